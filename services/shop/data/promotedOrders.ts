/*
 * Builds four sample orders for one account by joining a short sample to its course and to the
 * fields that the orders share.
 */
import { payTypes, statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { dayLength } from '../../dates.ts'
import { courseLine, flashCourseOrder } from '../orders/kinds/course.ts'
import { groupCourseOrder } from '../orders/kinds/group.ts'
import type { Order } from '../orders/orderBook.ts'
import type { Course } from '../world.ts'

const { finished, refunded } = statuses

/** The courses that the mother has bought, or tried to buy, in groups and flash sales. */
export function promotedOrders(courses: Course[]): Order[] {
  // `total` serves twice, as the price of the single line and as the order's own total. Flash sale
  // samples carry no activity or group.
  const samples = [
    { gid: 2103, total: 12.9, kind: groupCourseOrder, activity: 804, group: 2, status: finished },
    { gid: 2008, total: 19.9, kind: groupCourseOrder, activity: 803, group: 3, status: refunded },
    { gid: 2201, total: 15.9, kind: flashCourseOrder, status: finished },
    { gid: 2001, total: 19.9, kind: flashCourseOrder, status: finished },
  ]
  return samples.map(({ gid, ...sample }, position) => {
    // This gives 30, 39, 48 and 57 days ago, so the newest order comes first.
    const createdAt = Date.now() - (30 + position * 9) * dayLength
    // The given courses must include these four ids, or `courseLine` receives undefined.
    const course = courses.find(({ id }) => id === gid)!
    return {
      tid: String(100_000_000_000_801 + position),
      uid: '1001',
      merchant: 0,
      lines: [courseLine(course, sample.total)],
      discount: 0,
      promotion: 0,
      payType: payTypes.wechat,
      note: '',
      answers: [],
      createdAt,
      paidAt: createdAt,
      ...sample,
    }
  })
}
