import { loadAndAsk } from '@/host/parts'

export interface DateChoice {
  title: string
  /** Where the wheels open; without it, at today. */
  date?: string
  min: Date
  max: Date
}

/** Offers the days from `min` to `max` and answers the confirmed one, like "2024-03-05". */
export function pickDate(choice: DateChoice) {
  return loadAndAsk<string>(() => import('./DateSheet.vue'), { ...choice })
}
