/*
 * Answers the request for the promotions page and lists what a member has bought in one kind of
 * promotion. The page is put together from advert slides and a table of sections, where each
 * section names the function that yields its goods, and the handler passes the whole request on to
 * it. The purchase list goes the other way, from the member's orders back to the courses they were
 * for.
 */
import type { HadBuyRow } from '../../../src/components/ksvcom/promotions/promotion.ts'
import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { picture, type Call } from '../../call.ts'
import { coursesInBargains } from '../bargains/bargainLists.ts'
import { courseCover } from '../courses/knowledge.ts'
import { findCourse } from '../courses/lessons.ts'
import { coursesInFlashSales } from '../flashSales/flashSales.ts'
import { coursesInGroups } from '../groups/groupLists.ts'
import { ordersOf } from '../orders/orderBook.ts'
import { success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'

/**
 * `rowsOf` stays on the server: the handler takes it off and sends the rest of the section with
 * the rows in `goods`.
 */
const sections = [
  { link: 1, title: '一起拼课', rowsOf: coursesInGroups },
  { link: 2, title: '限时秒杀', rowsOf: coursesInFlashSales },
  { link: 3, title: '好友帮砍', rowsOf: coursesInBargains },
]

/**
 * The key holds the words drawn on the picture, the value is the page that a tap opens. The slides
 * are sent in the order written here.
 */
const slides = {
  '急救常识两人拼|叫上队友，一起学': '/subpages/groupDetail/groupDetail?id=801',
  '产后伸展限时价|每天十分钟，慢慢恢复': '/subpages/seckillDetail/seckillDetail?id=2204',
}

export const hub: ShopTable = {
  applet_knowpay_activity: (fields, world, call) =>
    success({
      template: { title: '课程活动' },
      slide: Object.entries(slides).map(([words, url]) => ({
        img: picture(call, 'advert', words),
        url,
      })),
      activity: sections.map(({ rowsOf, ...section }) => ({
        ...section,
        goods: rowsOf(fields, world, call),
      })),
    }),
}

/** The member's orders of courses that were bought in one kind of promotion. */
export function boughtInPromotion(promotion: string, member: Member, shop: Shop, call: Call) {
  // Keeps finished orders only, and drops those whose kind is delivered, since a row describes a
  // course and not a parcel.
  return ordersOf(member, shop)
    .filter(({ kind }) => kind.promotion === promotion && !kind.isDelivered)
    .filter(({ status }) => status === statuses.finished)
    .map(({ tid, lines, total }): HadBuyRow => {
      // Only the first line is looked at. Both `!` rely on an order of this kind having a line,
      // and on its course still being in the shop.
      const course = findCourse(lines[0]!.gid, shop)!
      const { id, type, name, price } = course
      // `total` is what the order came to, `oriFee` the price the course has now. Both are texts
      // with two decimals, so 9.9 becomes "9.90".
      const amounts = { total: total.toFixed(2), oriFee: price.toFixed(2) }
      return {
        id,
        type,
        name,
        tid,
        statusNote: '已完成',
        cover: courseCover(course, call),
        ...amounts,
      }
    })
}
