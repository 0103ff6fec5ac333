/*
 * Trades points for rewards or courses and shows members their past exchanges. A reward takes the
 * ordinary order path, drafted and then confirmed, and can later be read through the list and the
 * detail. A course is handed over at once, with the points taken here and no order to show. The
 * list and the detail recognise exchanges among a member's orders by the promotion `points`.
 */
import type {
  PointsOrderDetail,
  PointsOrderRow,
} from '../../../src/components/ksvcom/points/points.ts'
import { payTypes, statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { picture, type Call } from '../../call.ts'
import { readRecords } from '../../json.ts'
import type { World } from '../../world.ts'
import { findCourse } from '../courses/lessons.ts'
import { gainPoints, lackOfPoints } from '../members/points.ts'
import { confirmOrder, payStatusOf } from '../orders/checkout.ts'
import { giveCourse } from '../orders/kinds/course.ts'
import { exchangeOf, rewardOf } from '../orders/kinds/exchange.ts'
import { findOrder, ordersOf, type Order } from '../orders/orderBook.ts'
import { draftOrder } from '../orders/orderDrafts.ts'
import { orderRecord, statusNoteOf } from '../orders/orders.ts'
import { store } from '../pages/store.ts'
import { membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import { findReward } from './pointsMall.ts'

/**
 * Keyed by order status and read with no fallback, so a status that an exchange can reach needs an
 * entry here.
 */
const postNotes = {
  [statuses.unpaid]: '还未付款。15分钟后订单自动关闭，积分原数退回。',
  [statuses.paid]: '商家正在备货，两个工作日内快递发出。',
  [statuses.shipped]: '快递已发出，请留意电话。',
  [statuses.finished]: '快递已签收。',
  [statuses.closed]: '订单已关闭，积分已退回。',
}

export const exchanges: ShopTable = {
  applet_community_points_trade: membersOnly((fields, member, world) => {
    // Just the first record of `buys` counts, so one request exchanges one item.
    const gid = readRecords(fields.buys)[0]?.gid
    const reward = findReward(gid, world.shop)
    // An id that matches no reward is tried as a course. Rewards are looked up first, so a reward
    // wins if both share an id.
    if (!reward) return exchangeCourse(gid, member, world)
    // The draft must come first, because confirming needs the `tid` it yields.
    const { tid } = draftOrder(exchangeOf(reward), member, world)
    const { addrid = '', postFee = '' } = fields
    const terms = { tid, addrid, postFee, payType: `${payTypes.online}` }
    const order = confirmOrder(terms, member, world)
    // A string from `confirmOrder` is the reason for refusal; otherwise it is the confirmed order.
    return typeof order === 'string' ? refusal(order) : success({ tid, status: payStatusOf(order) })
  }),

  applet_community_order_list: membersOnly(({ page }, member, { shop }, call) => {
    // Filtered before paging, so that ordinary orders leave no gaps in the pages.
    const own = ordersOf(member, shop).filter(isExchange)
    return success(pageOf(own, page).map((order) => exchangeRow(order, call)))
  }),

  applet_community_order_detail: membersOnly(({ tid }, member, { shop }, call) => {
    const order = findOrder(tid, member, shop)
    // An ordinary order of the same member is refused like a missing one, since the reply needs
    // the reward behind the order.
    if (!order || !isExchange(order)) return refusal('订单不存在')
    // A finished order without delivery is used at the store, so its note gives the address
    // instead of the parcel wording for that status.
    const isUsable = !order.delivery && order.status === statuses.finished
    const { consignee, phone, address, goods, goodsFee, freight } = orderRecord(order, call)
    return success({
      ...{ consignee, phone, address, goods, goodsFee, freight },
      ...exchangeRow(order, call),
      virtual: order.delivery ? 0 : 1,
      points: rewardOf(order, shop).points,
      postDesc: isUsable ? `请到${store.address}，出示订单编号使用。` : postNotes[order.status],
    } satisfies PointsOrderDetail)
  }),
}

/** A course needs no order: it is the member's at once. */
function exchangeCourse(gid: string | undefined, member: Member, world: World) {
  const course = findCourse(gid, world.shop)
  if (!course?.points) return refusal('该商品不支持积分兑换')
  // Ownership and balance are both checked before points are taken, so a refused exchange costs
  // nothing and a repeated request is not charged twice.
  if (member.courses.has(course.id)) return refusal('您已经订阅过了')
  const lack = lackOfPoints(member, course.points)
  if (lack) return refusal(lack)
  gainPoints(member, -course.points, '兑换课程')
  giveCourse(course, member, world)
  return success({ status: 'zfcg', msg: '兑换成功' })
}

const isExchange = ({ kind }: Order) => kind.promotion === 'points'

function exchangeRow(order: Order, call: Call): PointsOrderRow {
  // The first line alone names the row, which relies on an exchange having at least one line.
  const { name } = order.lines[0]!
  const cover = picture(call, 'goods', name)
  return { tid: order.tid, title: name, cover, statusNote: statusNoteOf(order) }
}
