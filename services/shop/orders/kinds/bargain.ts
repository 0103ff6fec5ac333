/*
 * Sells a single goods or course at the price that a member's bargain has reached. `priceBargain`
 * checks the request and makes the purchase, and `bargained` adapts the ordinary goods and course
 * kinds to it. The bargain's `tid` marks it as used: `spendBargain` sets it and takes one from the
 * activity's stock, on placing for goods and on payment for a course. Releasing a goods order
 * undoes both.
 */
import { readRecords } from '../../../json.ts'
import type { World } from '../../../world.ts'
import {
  bargainOf,
  closureOf,
  findActivity,
  priceNow,
  type Activity,
} from '../../bargains/bargainBook.ts'
import { findCourse } from '../../courses/lessons.ts'
import { goods } from '../../data/goods.ts'
import type { Member, Shop } from '../../world.ts'
import type { Draft, Order } from '../orderBook.ts'
import type { OrderKind, Pricing, Purchase } from '../orderKind.ts'
import { courseLine, courseOrder } from './course.ts'
import { goodsOrder, priceGoods } from './goods.ts'

/** An order of this kind at the price that a bargain has reached, which no coupon lowers further. */
const bargained = (kind: OrderKind): OrderKind => ({
  ...kind,
  promotion: 'bargain',
  coupons: undefined,
  hasPromotions: false,
  draftFields: (draft, { shop }) => ({ oriFee: activityOf(draft, shop).listPrice.toFixed(2) }),
  // The bargain is checked again here because it may have closed, or been used by another order,
  // since the draft was made.
  obstacle: (order, member, world) =>
    obstacleToBuying(activityOf(order, world.shop), member, world.shop) ??
    kind.obstacle?.(order, member, world),
})

export const bargainGoodsOrder: OrderKind = {
  ...bargained(goodsOrder),
  listType: 5,
  // This is the catalogue's price, whereas the draft shows the activity's list price.
  rowFields: ({ lines }) => ({
    oriFee: goods.find(({ id }) => id === lines[0]!.gid)!.price.toFixed(2),
  }),
  // Replaces the hook that the spread brought in, so the goods' own one has to be called to take
  // the ordinary stock as well.
  whenPlaced(order, buyer, world) {
    goodsOrder.whenPlaced!(order, buyer, world)
    spendBargain(order, buyer, world)
  },
  whenReleased(order, buyer, world) {
    goodsOrder.whenReleased!(order, buyer, world)
    const activity = activityOf(order, world.shop)
    // Without its tid the bargain can be bought from again, with its cuts kept.
    delete bargainOf(buyer, activity, world.shop)!.tid
    activity.stock += 1
  },
}

/** No list shows it while it is unpaid, so the bargain stays open until the payment. */
export const bargainCourseOrder: OrderKind = {
  ...bargained(courseOrder),
  // Giving the course cancels the buyer's other unpaid orders for it. This order is already paid
  // by then, so it isn't caught.
  whenPaid(order, buyer, world) {
    courseOrder.whenPaid!(order, buyer, world)
    spendBargain(order, buyer, world)
  },
}

/** The price is that of this moment: a later cut changes no checkout that is open. */
export const priceBargain: Pricing = ({ baId, buys }, member, world) => {
  // Returning nothing passes the request on to the next pricing, while a text refuses it for good.
  if (!baId) return
  const { shop } = world
  const activity = findActivity(baId, shop)
  const [item, ...others] = readRecords(buys)
  // The lone item has to be what the activity sells, or its price could be applied to something
  // else.
  if (!activity || others.length || item?.gid !== String(activity.gid)) return '砍价活动不存在啦'
  if (item.num !== '1') return '砍价商品每人限购一件'
  const obstacle = obstacleToBuying(activity, member, shop)
  if (obstacle) return obstacle

  // The ordinary pricing supplies the line and its own refusals; the line's price is then replaced
  // by the bargain's.
  const alone = activity.isGoods
    ? priceGoods({ buys: buys! }, member, world)
    : course(activity, member, shop)
  if (typeof alone === 'string') return alone
  return {
    ...alone,
    kind: activity.isGoods ? bargainGoodsOrder : bargainCourseOrder,
    activity: activity.id,
    lines: [{ ...alone.lines[0]!, price: priceNow(bargainOf(member, activity, shop)!) }],
  }
}

function course({ gid, listPrice }: Activity, member: Member, shop: Shop): Purchase | string {
  if (member.courses.has(gid)) return '您已经购买过该课程了！'
  return { kind: courseOrder, merchant: 0, lines: [courseLine(findCourse(gid, shop)!, listPrice)] }
}

/**
 * An existing order is reported first, even if the activity has closed since. A member without a
 * bargain, or without a cut, is refused, which is why `priceBargain` can count on a bargain being
 * there.
 */
function obstacleToBuying(activity: Activity, member: Member, shop: Shop) {
  const bargain = bargainOf(member, activity, shop)
  if (bargain?.tid) return '您已经下过单了，请到砍价订单中查看'
  return closureOf(activity) ?? (bargain?.cuts.length ? undefined : '请先参加砍价，并砍下第一刀')
}

/**
 * Callers must be sure that the buyer has a bargain in this activity.
 */
function spendBargain(order: Order, buyer: Member, { shop }: World) {
  const activity = activityOf(order, shop)
  bargainOf(buyer, activity, shop)!.tid = order.tid
  activity.stock -= 1
}

function activityOf({ activity }: Draft, shop: Shop) {
  return findActivity(activity, shop)!
}
