import { dayLength, hourLength, today } from '../../dates.ts'
import type { Course } from '../world.ts'

/** A stretch of time in which things cost less. All times are in milliseconds. */
export interface Slot {
  id: number
  name: string
  startsAt: number
  length: number
  /** Once it is over, it comes again this long after its start. */
  period?: number
}

/** A goods or a course in a slot. `off` is in yuan, for every variant. */
export interface Sale {
  id: number
  slot: Slot
  off: number
}

const minute = 60_000

/** What each slot takes off, by the id of the goods. */
const goodsOnSale = {
  today: { 1136617: 10, 1136604: 16, 1136627: 12.1 },
  soon: { 1136630: 40, 1136632: 10, 1136613: 13, 1136626: 9.1 },
  tomorrow: { 1136625: 50, 1136619: 16, 1136623: 12, 1136628: 13, 1136601: 20 },
  over: { 1136611: 8 },
}

/** Puts the sample goods and courses into their slots. */
export function createFlashSales(goods: { id: number; sale?: Sale }[], courses: Course[]) {
  const midnight = Date.parse(`${today()}T00:00`)
  const daily = { length: dayLength, period: dayLength }
  const slots = {
    today: { id: 1, name: '今日秒杀', startsAt: midnight, ...daily },
    soon: {
      id: 2,
      name: '限时闪购',
      startsAt: inMinutes(2),
      length: 20 * minute,
      period: 30 * minute,
    },
    tomorrow: {
      id: 3,
      name: '明星专场',
      startsAt: midnight + dayLength + 10 * hourLength,
      length: 14 * hourLength,
      period: 2 * dayLength,
    },
    over: { id: 4, name: '上期回顾', startsAt: midnight - dayLength, length: dayLength },
  } satisfies Record<keyof typeof goodsOnSale, Slot>

  let id = 70
  for (const [name, offs] of Object.entries(goodsOnSale))
    for (const [gid, off] of Object.entries(offs)) {
      const slot = slots[name as keyof typeof slots]
      goods.find((one) => String(one.id) === gid)!.sale = { id: ++id, slot, off }
    }
  for (const course of courses)
    if (course.flashPrice)
      course.sale = { id: ++id, slot: slots.today, off: course.price - course.flashPrice }
  return { slots: Object.values<Slot>(slots) }
}

/** On a whole second, as the app counts. */
export const inMinutes = (minutes: number) =>
  Math.floor(Date.now() / 1000) * 1000 + minutes * minute

/** Its present or next round, else its last. In seconds since 1970. */
export function timesOf({ startsAt, length, period }: Slot) {
  const sinceEnd = Date.now() - startsAt - length
  const start =
    period && sinceEnd >= 0 ? startsAt + (Math.floor(sinceEnd / period) + 1) * period : startsAt
  return { startTime: start / 1000, endTime: (start + length) / 1000 }
}

export function phaseOf(slot: Slot) {
  const { startTime, endTime } = timesOf(slot)
  const now = Date.now() / 1000
  if (now < startTime) return 'upcoming'
  return now < endTime ? 'running' : 'ended'
}

/** The sale whose price holds now. */
export const runningSale = ({ sale }: { sale?: Sale }) =>
  sale && phaseOf(sale.slot) === 'running' ? sale : undefined

/** The sale that runs or is announced. */
export const currentSale = ({ sale }: { sale?: Sale }) =>
  sale && phaseOf(sale.slot) !== 'ended' ? sale : undefined
