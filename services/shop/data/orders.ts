/*
 * Turns short descriptions of purchases into full orders for the seeded mother. A `Sample` gives
 * the state, the age and the goods; `sampleOrders` looks up the goods, adds defaults and times,
 * lets the sample override them, and works out the total last. bargainOrders.ts feeds its own
 * samples through the same function, so a change of defaults reaches those orders too. Times count
 * back from the call.
 */
import { payTypes, statuses, ways } from '../../../src/utils/ksvjs/orderCodes.ts'
import { dayLength, hourLength } from '../../dates.ts'
import type { StockedGoods } from '../goods/catalogue.ts'
import { goodsOrder } from '../orders/kinds/goods.ts'
import { groupGoodsOrder } from '../orders/kinds/group.ts'
import { goodsFeeOf, type Claim, type Order } from '../orders/orderBook.ts'
import { roundToFen } from '../prices.ts'
import { stores } from './delivery.ts'

export const carrier = '青柚速递'
/** What the stores' staff type on a buyer's phone. */
export const verifyPassword = '8888'

/** How long each side has to answer in a refund claim. */
export const claimDays = { seller: 3, buyer: 7 }

/** What the carrier reports, by the hours since the parcel left. */
export const parcelStations = [
  { hours: 0, status: '商家已发货，等待快递员揽收' },
  { hours: 2, status: '快递员已揽收' },
  { hours: 9, status: '快件已到达转运中心' },
  { hours: 20, status: '快件已到达收件人所在城市' },
  { hours: 28, status: '快递员正在派送，请保持电话畅通' },
]

const receiver = { name: '林小柚', phone: '13800138000' }
const home = { ...receiver, address: '浙江省杭州市西湖区桂花巷12号3幢502室' }
/**
 * The fees here and in `byRider` are written by hand. They equal the 浙江 postage and the riders'
 * fee in delivery.ts, but a change there doesn't reach these orders.
 */
const byPost = { ...home, way: ways.express, fee: 6 }
const byRider = { ...home, way: ways.merchant, fee: 5 }
export const fetched = { ...receiver, way: ways.pickup, fee: 0, address: '', store: stores[0] }

/** `buys` holds the number of pieces by the goods' id. */
export type Sample = Partial<Order> & {
  /**
   * Required here, though the rest of an order is optional, because the times of payment and
   * shipping are derived from it.
   */
  status: number
  /**
   * May be a fraction: 0.02 is about half an hour.
   */
  daysAgo: number
  buys: Record<number, number>
  /**
   * Replaces the price of every line in the order, as for a group or a bargain.
   */
  specialPrice?: number
}

/**
 * A function rather than a constant, so that the claims inside get fresh times on each call.
 */
function samples(): Sample[] {
  const { unpaid, grouping, paid, shipped, toVerify, finished, closed, refunded } = statuses
  const refusal = '请说明是否洗过，再重新申请'
  return [
    { status: unpaid, daysAgo: 0.02, buys: { 1136606: 1 } },
    { status: paid, daysAgo: 0.3, buys: { 1136607: 2, 1136611: 1, 1136623: 1 }, promotion: 6 },
    {
      status: grouping,
      daysAgo: 0.6,
      buys: { 1136608: 1 },
      kind: groupGoodsOrder,
      activity: 815,
      group: 1,
      specialPrice: 39,
    },
    { status: paid, daysAgo: 0.9, buys: { 1136603: 1 }, delivery: fetched },
    { status: shipped, daysAgo: 1.5, buys: { 1136618: 1 }, discount: 10, note: '请放在门口' },
    { status: shipped, daysAgo: 1.7, buys: { 1136612: 1 }, delivery: byRider },
    { status: toVerify, daysAgo: 2, buys: { 1136609: 1 }, delivery: fetched },
    {
      status: shipped,
      daysAgo: 4,
      buys: { 1136631: 1 },
      merchant: 302,
      claim: claim('sellersTurn', '鞋子买小了一码', 94),
    },
    {
      status: finished,
      daysAgo: 6,
      buys: { 1136619: 1 },
      claim: claim('buyersTurn', '尺寸和小床不合适', 81, refusal),
    },
    { status: finished, daysAgo: 9, buys: { 1136626: 1, 1136628: 1 }, merchant: 301 },
    { status: finished, daysAgo: 14, buys: { 1136614: 1 }, delivery: fetched, isReviewed: true },
    { status: closed, daysAgo: 18, buys: { 1136622: 1 } },
    { status: refunded, daysAgo: 25, buys: { 1136601: 1 }, payType: payTypes.alipay },
  ]
}

/** The mother's orders, one in each state that a screen can show. */
export function sampleOrders(
  goods: StockedGoods[],
  wanted = samples(),
  firstTid = 100_000_000_000_001,
): Order[] {
  // These three are taken out here so that they don't end up as fields of the order.
  return wanted.map(({ daysAgo, buys, specialPrice, ...sample }, position) => {
    const { unpaid, shipped, finished, closed } = statuses
    const createdAt = Date.now() - daysAgo * dayLength
    // Object keys are strings, hence the comparison with `String(id)`. Goods that aren't found
    // make this throw. The first variant is chosen, at the price of the goods unless a special one
    // is given; `??` lets a special price of 0 stand.
    const lines = Object.entries(buys).map(([gid, num]) => {
      const { id, name, price, variants } = goods.find(({ id }) => String(id) === gid)!
      const { id: gfid, name: spec } = variants[0]!
      return { gid: id, gfid, name, spec, picture: 'goods', price: specialPrice ?? price, num }
    })
    // An unpaid or closed order has no time of payment; others count as paid when they were
    // created. The sample is spread last, so even a field it sets to undefined replaces the
    // default.
    const order = {
      tid: String(firstTid + position),
      uid: '1001',
      kind: goodsOrder,
      merchant: 0,
      lines,
      delivery: byPost,
      discount: 0,
      promotion: 0,
      payType: payTypes.wechat,
      note: '',
      answers: [],
      createdAt,
      paidAt: [unpaid, closed].includes(sample.status) ? undefined : createdAt,
      shippedAt: [shipped, finished].includes(sample.status)
        ? createdAt + 4 * hourLength
        : undefined,
      ...sample,
    }
    // Needs the merged order, since a sample may change the delivery or the reductions. With
    // postage of 6 and a discount of 10, the total is the goods' fee less 4. Without a delivery
    // the fee counts as 0.
    const total = goodsFeeOf(order) + (order.delivery?.fee ?? 0) - order.discount - order.promotion
    return { ...order, total: roundToFen(total) }
  })
}

/**
 * The claim was made a day ago and has two days left, whatever the age of its order, so give it to
 * orders older than a day. A `note` becomes the seller's answer, three hours after the
 * application; without one there is no answer.
 */
export function claim(state: Claim['state'], reason: string, money: number, note?: string): Claim {
  const createdAt = Date.now() - dayLength
  const answer = note ? { note, createdAt: createdAt + 3 * hourLength } : undefined
  const applications = [{ money, reason, contact: receiver.phone, createdAt, answer }]
  return { state, applications, endsAt: Date.now() + 2 * dayLength }
}
