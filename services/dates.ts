/** Dates are texts like "2024-03-05", which compare and sort as they are. */

export const hourLength = 3_600_000
export const dayLength = 24 * hourLength

export function today() {
  const now = new Date()
  return toText(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate()))
}

/** Reads a date as people and pickers write it ("2024-3-5 "); undefined for a day that doesn't exist. */
export function readDate(text = '') {
  const parts = text.trim().match(/^(\d{4})-(\d{1,2})-(\d{1,2})$/)
  if (!parts) return undefined
  const date = `${parts[1]}-${parts[2]!.padStart(2, '0')}-${parts[3]!.padStart(2, '0')}`
  const time = Date.parse(date)
  return Number.isNaN(time) || toText(time) !== date ? undefined : date
}

export function addDays(date: string, days: number) {
  return toText(Date.parse(date) + days * dayLength)
}

export const inDays = (days: number) => addDays(today(), days)

export const daysAgo = (days: number) => inDays(-days)

/** A moment, in milliseconds. */
export const hoursAgo = (hours: number) => Date.now() - Math.round(hours * hourLength)

/** The 31st of a month that is shorter becomes its last day. */
export function addMonths(date: string, months: number) {
  const moved = new Date(date)
  const day = moved.getUTCDate()
  moved.setUTCMonth(moved.getUTCMonth() + months)
  if (moved.getUTCDate() !== day) moved.setUTCDate(0)
  return toText(moved.getTime())
}

export function daysBetween(from: string, to: string) {
  return Math.round((Date.parse(to) - Date.parse(from)) / dayLength)
}

/** Whole months and the days left over. */
export function monthsBetween(from: string, to: string) {
  let months = 0
  while (addMonths(from, months + 1) <= to) months += 1
  return { months, days: daysBetween(addMonths(from, months), to) }
}

export function weekday(date: string) {
  return `周${'日一二三四五六'[new Date(date).getUTCDay()]}`
}

/** A moment as "2024-03-05 09:07", in local time. */
export function timeText(time: number) {
  const local = new Date(time - new Date(time).getTimezoneOffset() * 60_000)
  return local.toISOString().slice(0, 16).replace('T', ' ')
}

function toText(time: number) {
  return new Date(time).toISOString().slice(0, 10)
}
