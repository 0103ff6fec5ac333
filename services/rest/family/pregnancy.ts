import { addDays, daysBetween, readDate, today } from '../../dates.ts'
import type { Baby } from '../../world.ts'
import { Refusal } from '../operations.ts'

export const wholeTime = 280
const usualCycle = 28

/** How far a pregnancy is, counted from the last period. */
export function progress({ dueDate }: Baby) {
  const daysLeft = daysBetween(today(), dueDate)
  const days = Math.max(0, wholeTime - daysLeft)
  return { daysLeft, days, week: Math.floor(days / 7), dayOfWeek: days % 7 }
}

/** The due date by the last period; a cycle longer or shorter than usual moves it. */
export function dueDateOf(lastPeriod?: string, cycle?: string) {
  const start = readDate(lastPeriod)
  if (!start) return undefined
  const length = Number(cycle) >= 20 && Number(cycle) <= 45 ? Number(cycle) : usualCycle
  return addDays(start, wholeTime + length - usualCycle)
}

/** A due date can lie some weeks back, as some babies take their time. */
export function isRunning(dueDate?: string): dueDate is string {
  if (!dueDate) return false
  const daysLeft = daysBetween(today(), dueDate)
  return daysLeft >= -21 && daysLeft <= wholeTime + 17
}

export function readDueDate(text?: string) {
  const dueDate = readDate(text)
  if (!dueDate) throw new Refusal('请选择预产期')
  if (!isRunning(dueDate)) throw new Refusal('预产期应在今天起的280天内')
  return dueDate
}
