/*
 * Sells goods and courses through group buys, where a paid order waits until its group is full.
 * `priceGroupBuy` recognises such a request and adds the activity and group to the purchase.
 * `inGroup` then wraps the ordinary kinds: payment takes a seat, and a release gives it up. The
 * seat is checked both when pricing and through `obstacle`, because a group can fill or fail in
 * between.
 */
import { payTypes } from '../../../../src/utils/ksvjs/orderCodes.ts'
import type { Fields } from '../../../call.ts'
import { isRecord, readJson, readRecords, toTexts } from '../../../json.ts'
import type { World } from '../../../world.ts'
import { findCourse } from '../../courses/lessons.ts'
import { findGoods, type StockedGoods } from '../../goods/catalogue.ts'
import {
  findActivity,
  findGroup,
  formingGroups,
  leaveSeat,
  payBack,
  seatOf,
  takeSeat,
  type Activity,
} from '../../groups/groupBook.ts'
import { roundToFen } from '../../prices.ts'
import type { Member, Shop } from '../../world.ts'
import type { Draft, Order } from '../orderBook.ts'
import type { OrderKind, Pricing, Purchase } from '../orderKind.ts'
import { courseLine, courseOrder } from './course.ts'
import { goodsOrder, priceGoods } from './goods.ts'

const closures = { ended: '拼团活动已结束', upcoming: '拼团活动还未开始' }

/** An order of this kind that waits, once it is paid, for its group. */
const inGroup = (kind: OrderKind): OrderKind => ({
  ...kind,
  promotion: 'group',
  draftFields: () => ({ tradeType: 2 }),
  rowFields: () => ({ orderType: 2 }),
  // The payment type comes first, then the obstacles of the kind itself, and last the seat.
  obstacle: (order, member, world) =>
    obstacleToPayType(order) ??
    kind.obstacle?.(order, member, world) ??
    obstacleToSeat(order, member, world.shop),
  whenPaid: takeSeat,
  // The wrapped kind frees its own holdings first. A course has none, so its hook may be absent.
  whenReleased(order, buyer, world) {
    kind.whenReleased?.(order, buyer, world)
    leaveSeat(order, world)
  },
})

export const groupGoodsOrder = inGroup(goodsOrder)

/**
 * `whenPaid` is `takeSeat` here, so paying doesn't yet give the course. That waits for
 * `whenFilled`, by which time the order is back at `paid`, the status from which `complete`
 * starts.
 */
export const groupCourseOrder: OrderKind = {
  ...inGroup(courseOrder),
  whenFilled(order, buyer, world) {
    // Bought in another way while the group was forming.
    if (buyer.courses.has(order.lines[0]!.gid)) payBack(order, world)
    else courseOrder.whenPaid!(order, buyer, world)
  },
}

export const priceGroupBuy: Pricing = (fields, member, world) => {
  // An empty `extra` means buying alone from an offer's page. Other requests without the type
  // 'group' fall through to the next pricing.
  if (fields.extra === '') return priceAlone(fields, member, world)
  const extra = readJson(fields.extra)
  const { type, actid, gbid } = isRecord(extra) ? toTexts(extra) : ({} as Fields)
  if (type !== 'group') return

  const { shop } = world
  const activity = findActivity(actid, shop)
  // A group order holds exactly one item, and it must be the one that the offer sells.
  const [item, ...others] = readRecords(fields.buys)
  if (!activity || others.length || item?.gid !== String(activity.offer.gid))
    return '拼团活动不存在'
  const group = findGroup(gbid, shop)
  // An unknown `gbid` is refused along with a group of another activity. No `gbid` at all opens a
  // new group.
  if (gbid && group?.activity !== activity.id) return '该团不存在'

  const purchase = activity.offer.isGoods
    ? goodsInGroup({ gfid: String(group?.gfid ?? ''), ...item }, activity, member, world)
    : courseInGroup(activity, member, shop)
  if (typeof purchase === 'string') return purchase
  const seat = { activity: activity.id, group: group?.id }
  // The seat's fields go into the purchase, so that the later hooks can find the activity and
  // group again.
  return obstacleToSeat(seat, member, shop) ?? { ...purchase, ...seat }
}

/** Where a page offers no choice of variant, it shows and sells the first. */
export const variantFor = ({ variants }: StockedGoods, gfid?: string | number) =>
  variants.find(({ id }) => id === Number(gfid)) ?? (Number(gfid) ? undefined : variants[0])

/** The page of a course's offer also sells goods alone, and names no variant then. */
function priceAlone({ buys }: Fields, member: Member, world: World) {
  // Returns nothing for a course, which leaves it to the course pricing.
  const [item] = readRecords(buys)
  const offer = world.shop.groupOffers.find(({ gid }) => String(gid) === item?.gid)
  if (item && offer?.isGoods) return priceItem(item, member, world)
}

function priceItem(item: Fields, member: Member, world: World) {
  // An unknown variant keeps its id, so that `priceGoods` refuses it instead of the first variant
  // being sold unasked.
  const gfid = variantFor(findGoods(item.gid, world)!, item.gfid)?.id ?? item.gfid
  return priceGoods({ buys: JSON.stringify([{ ...item, gfid }]) }, member, world)
}

/**
 * The ordinary pricing checks stock and builds the line; then the price is replaced. A group price
 * of 59 and a variant with an `extra` of 10 make 69.
 */
function goodsInGroup(item: Fields, { price }: Activity, member: Member, world: World) {
  const alone = priceItem(item, member, world)
  if (typeof alone === 'string') return alone
  const line = alone.lines[0]!
  const { extra } = variantFor(findGoods(line.gid, world)!, line.gfid)!
  return { ...alone, kind: groupGoodsOrder, lines: [{ ...line, price: roundToFen(price + extra) }] }
}

/**
 * Checked here so that a member who owns the course is told before an order exists.
 */
function courseInGroup({ offer, price }: Activity, member: Member, shop: Shop): Purchase | string {
  if (member.courses.has(offer.gid)) return '您已经购买过该课程了！'
  const lines = [courseLine(findCourse(offer.gid, shop)!, price)]
  return { kind: groupCourseOrder, merchant: 0, lines }
}

/** Only money that was paid can be given back. */
const obstacleToPayType = ({ payType }: Order) =>
  payType === payTypes.onDelivery ? '拼团订单不支持货到付款' : undefined

/**
 * Without a group the tests on its state and seats are skipped, as a new one is to be opened.
 */
function obstacleToSeat(seat: Pick<Draft, 'activity' | 'group'>, member: Member, shop: Shop) {
  const activity = findActivity(seat.activity, shop)!
  const { closed, isGoods } = activity.offer
  const group = findGroup(seat.group, shop)
  if (closed) return closures[closed]
  if (group && group.state !== 'forming')
    return group.state === 'failed' ? '该团已结束' : '该团已满员，可以自己开一个团哦'
  if (group && seatOf(member, group)) return '您已经在这个团里了，快邀请好友来参团吧'
  // A course is needed once, so a seat in any forming group of this activity blocks another. Goods
  // can be bought in several groups at a time.
  if (!isGoods && formingGroups(activity, shop).some((other) => seatOf(member, other)))
    return '您已经参加了这门课的拼团，请等待成团'
}
