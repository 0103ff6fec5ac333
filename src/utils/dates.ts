import { amount, type Value } from './values'

/** The same day some years from now; negative years lie back. */
export function inYears(years: number) {
  const today = new Date()
  return new Date(today.getFullYear() + years, today.getMonth(), today.getDate())
}

/** "2024-03-05", in local time. */
export function toDateText(date: Date) {
  const [month, day] = [date.getMonth() + 1, date.getDate()]
  return [date.getFullYear(), pad(month), pad(day)].join('-')
}

/**
 * The day that a moment stands for, like "2024-03-05"; none for no moment. The services keep their days
 * by the clock in China: a birthday is the same day wherever it is read.
 */
export function dayOfMoment(seconds: Value) {
  const day = new Date((amount(seconds) + 8 * 3600) * 1000)
  return amount(seconds) && !Number.isNaN(day.getTime()) ? day.toISOString().slice(0, 10) : ''
}

/** In milliseconds. Some phones read a date with a time only when slashes part it. */
export const readMoment = (text = '') => Date.parse(String(text).replaceAll('-', '/'))

/** Two digits at least. */
export const pad = (part: number) => String(part).padStart(2, '0')
