import { inDays } from '../dates.ts'
import type { Course, Member } from './world.ts'

export const roundToFen = (yuan: number) => Math.round(yuan * 100) / 100

/** Holders of a member card pay nine tenths. */
export const memberPrice = (price: number) => Math.round(price * 90) / 100

/** What a course costs this buyer. A flash sale takes the place of the member price. */
export const coursePrice = ({ price, flashPrice }: Course, member?: Pick<Member, 'hasCard'>) =>
  flashPrice ?? (member?.hasCard ? memberPrice(price) : price)

/** A flash sale runs from midnight to midnight. In seconds since 1970. */
export function flashSaleTimes() {
  const midnight = (days: number) => Date.parse(`${inDays(days)}T00:00`) / 1000
  return { startTime: midnight(0), endTime: midnight(1) }
}
