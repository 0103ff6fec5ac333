import { loadAndAsk } from '@/host/parts'
import type { Value } from '@/utils/values'

export interface WheelOption<Choice extends Value = Value> {
  text: string
  value: Choice
  children?: WheelOption<Choice>[]
}

export interface WheelsChoice<Choice extends Value = Value> {
  title: string
  /** Each with its options, or one tree: then a wheel offers the `children` of the one before. */
  wheels: WheelOption<Choice>[][] | WheelOption<Choice>[]
  /** The values at which the wheels open; without them they open at their first. */
  start?: Choice[]
}

/** Offers wheels side by side and answers the confirmed value of each. */
export function pickWheels<Choice extends Value>(choice: WheelsChoice<Choice>) {
  return loadAndAsk<Choice[]>(() => import('./PickerSheet.vue'), { ...choice })
}
