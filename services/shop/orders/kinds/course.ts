import { readRecords } from '../../../json.ts'
import type { World } from '../../../world.ts'
import { courseKind } from '../../courses/knowledge.ts'
import { findCourse } from '../../courses/lessons.ts'
import { runningSale } from '../../flashSales/slots.ts'
import { coursePrice } from '../../prices.ts'
import { wholeNumber } from '../../protocol.ts'
import type { Course, Member } from '../../world.ts'
import { advance, ordersOf, type Line } from '../orderBook.ts'
import type { OrderKind, Pricing } from '../orderKind.ts'

const alreadyHeld = '您已经订阅过该课程了'

/** No list of orders shows it: a course is found among the bought content. */
export const courseOrder: OrderKind = {
  coupons: 'course',
  questions: [{ name: '宝宝生日', type: 'date', require: false, placeholder: '方便老师给出建议' }],
  isFleeting: true,
  ledgerNote: '订阅课程',

  obstacle: ({ lines }, member) => (member.courses.has(lines[0]!.gid) ? alreadyHeld : undefined),
  whenPaid(order, buyer, world) {
    giveCourse(findCourse(order.lines[0]!.gid, world.shop)!, buyer, world)
    advance(order, 'complete', world)
  },
}

export const flashCourseOrder: OrderKind = { ...courseOrder, promotion: 'limit' }

/** A goods that shares its id with a course has options, so it is never bought without `gfid`. */
export const priceCourse: Pricing = ({ buys }, member, { shop }) => {
  const [item, ...others] = readRecords(buys)
  if (!item || others.length || wholeNumber(item.gfid)) return
  const course = findCourse(item.gid, shop)
  if (!course) return
  if (member.courses.has(course.id)) return alreadyHeld
  if (course.points) return '该课程只能用积分兑换'
  const lines = [courseLine(course, coursePrice(course, member))]
  return { kind: runningSale(course) ? flashCourseOrder : courseOrder, merchant: 0, lines }
}

export function courseLine(course: Course, price: number): Line {
  const { id: gid, name } = course
  return { gid, gfid: 0, name, spec: '', picture: courseKind(course), price, num: 1 }
}

/** However it was got, nothing is left to pay for it. */
export function giveCourse(course: Course, member: Member, world: World) {
  for (const order of ordersOf(member, world.shop))
    if (!order.kind.isDelivered && order.lines[0]!.gid === course.id)
      advance(order, 'cancel', world)
  member.courses.add(course.id)
  course.sold += 1
}
