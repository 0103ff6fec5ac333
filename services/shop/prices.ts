import { runningSale } from './flashSales/slots.ts'
import type { Course, Member } from './world.ts'

export const roundToFen = (yuan: number) => Math.round(yuan * 100) / 100

/** Holders of a member card pay nine tenths. */
export const memberPrice = (price: number) => Math.round(price * 90) / 100

/** What a course costs this buyer. A flash sale takes the place of the member price. */
export function coursePrice(course: Course, member?: Pick<Member, 'hasCard'>) {
  const sale = runningSale(course)
  if (sale) return roundToFen(course.price - sale.off)
  return member?.hasCard ? memberPrice(course.price) : course.price
}
