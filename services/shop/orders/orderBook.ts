import type { Call } from '../../call.ts'
import { signShopOrder } from '../../payment.ts'
import { userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { findCourse } from '../courses/lessons.ts'
import type { Store } from '../data/delivery.ts'
import { findItem, returnStock, takeStock } from '../goods/catalogue.ts'
import { memberOf } from '../identity.ts'
import { gainPoints } from '../members/points.ts'
import { roundToFen } from '../prices.ts'
import type { Course, Member, Shop } from '../world.ts'
import { returnCoupon } from './coupons.ts'

export const statuses = {
  unpaid: 1,
  grouping: 2,
  paid: 3,
  shipped: 4,
  toVerify: 5,
  finished: 6,
  closed: 7,
  refunded: 8,
}

export const ways = { merchant: 1, pickup: 2, express: 3 }

export const payTypes = { online: 1, onDelivery: 2, balance: 3, alipay: 7, wechat: 8 }

export const payTypeNotes = {
  [payTypes.online]: '在线支付',
  [payTypes.onDelivery]: '货到付款',
  [payTypes.balance]: '余额支付',
  [payTypes.alipay]: '支付宝支付',
  [payTypes.wechat]: '微信支付',
}

/** Something bought, as it was when the order was created. All amounts of an order are in yuan. */
export interface Line {
  gid: number
  /** 0 for a goods without variants. */
  gfid: number
  name: string
  spec: string
  /** The kind of picture that shows it. */
  picture: string
  price: number
  num: number
}

/** Created and not yet confirmed: it holds no stock, and no list shows it. */
export interface Draft {
  tid: string
  uid: string
  kind: 'goods' | 'course'
  /** The seller's id; 0 is the operator's own shop. */
  merchant: number
  lines: Line[]
}

export interface Delivery {
  way: number
  fee: number
  /** Who receives it, or fetches it from the store. */
  name: string
  phone: string
  address: string
  store?: Store
}

export interface Answer {
  name: string
  type: string
  value: string
}

/** A buyer's wish for money back: it goes to and fro until it is granted, withdrawn or left to lapse. */
export interface Claim {
  state: 'sellersTurn' | 'buyersTurn' | 'granted' | 'lapsed'
  /** When the turn ends. */
  endsAt: number
  applications: {
    money: number
    reason: string
    contact: string
    createdAt: number
    answer?: { note: string; createdAt: number }
  }[]
}

export interface Order extends Draft {
  status: number
  /** A course has none. */
  delivery?: Delivery
  /** What the coupon and the promotion took off. */
  discount: number
  promotion: number
  total: number
  /** 0 where there was nothing to pay. */
  payType: number
  note: string
  /** To the shop's own questions. */
  answers: Answer[]
  createdAt: number
  paidAt?: number
  shippedAt?: number
  /** The id of the group buy that it belongs to. */
  group?: number
  /** The buyer has asked for more time to receive it. */
  isExtended?: boolean
  isReviewed?: boolean
  claim?: Claim
}

export function createOrderBook(orders: Order[]) {
  return {
    drafts: new Map<string, Draft>(),
    /** The newest first. */
    orders,
  }
}

interface Step {
  from: number[]
  to: number
  effect?: (order: Order, world: World) => void
}

const { unpaid, grouping, paid, shipped, toVerify, finished, closed, refunded } = statuses

const steps = {
  pay: { from: [unpaid], to: paid, effect: receivePayment },
  /** Cash on delivery goes on its way unpaid. */
  trust: { from: [unpaid], to: paid },
  cancel: { from: [unpaid], to: closed, effect: release },
  fill: { from: [grouping], to: paid },
  ship: { from: [paid], to: shipped, effect: (order) => (order.shippedAt = Date.now()) },
  /** It lies ready in the store. */
  prepare: { from: [paid], to: toVerify },
  receive: { from: [shipped], to: finished },
  verify: { from: [paid, toVerify], to: finished },
  refund: { from: [grouping, paid, shipped, toVerify, finished], to: refunded },
} satisfies Record<string, Step>

export const canTake = ({ status }: Order, name: keyof typeof steps) =>
  steps[name].from.includes(status)

export const hasOpenClaim = ({ claim }: Order) =>
  claim?.state === 'sellersTurn' || claim?.state === 'buyersTurn'

/** The only way in which a status changes. Answers whether the order could take the step. */
export function advance(order: Order, name: keyof typeof steps, world: World) {
  const { to, effect }: Step = steps[name]
  if (!canTake(order, name)) return false
  order.status = to
  effect?.(order, world)
  return true
}

/** Lists a confirmed order, whose goods are set aside from now on. */
export function placeOrder(order: Order, world: World) {
  world.shop.drafts.delete(order.tid)
  world.shop.orders.unshift(order)
  for (const { item, num } of stockedLines(order, world)) takeStock(item, num)
}

/** A course is paid once: earlier attempts that were never paid give way, and free their coupons. */
export function dropAttempts(course: number, member: Member, world: World) {
  for (const order of ordersOf(member, world.shop))
    if (order.kind === 'course' && order.lines[0]!.gid === course) advance(order, 'cancel', world)
}

/** However it was got, nothing is left to pay for it. */
export function giveCourse(course: Course, member: Member, world: World) {
  dropAttempts(course.id, member, world)
  member.courses.add(course.id)
  course.sold += 1
}

/** What the app hands to the cashier. */
export function paymentOf(order: Order, call: Call, world: World) {
  const [first, ...others] = order.lines
  const subject = others.length ? `${first!.name}等${order.lines.length}种商品` : first!.name
  const onPaid = () => advance(order, 'pay', world)
  return signShopOrder({ subject, amount: order.total, number: order.tid, onPaid }, call, world)
}

export function findDraft(tid: string | undefined, { account }: Member, shop: Shop) {
  const draft = shop.drafts.get(tid ?? '')
  return draft?.uid === account.uid ? draft : undefined
}

export const ordersOf = ({ account }: Member, shop: Shop) =>
  shop.orders.filter(({ uid }) => uid === account.uid)

export const findOrder = (tid: string | undefined, member: Member, shop: Shop) =>
  ordersOf(member, shop).find((order) => order.tid === tid)

export const buyerOf = ({ uid }: Draft, world: World) => memberOf(userById(uid, world)!, world)

export const goodsFeeOf = ({ lines }: Draft) =>
  roundToFen(lines.reduce((sum, { price, num }) => sum + price * num, 0))

/** One for each whole yuan that was paid. */
export const pointsOf = ({ paidAt, total }: Order) => (paidAt ? Math.floor(total) : 0)

/** The lines that lie on a shelf: a course may share its id with a goods. */
export function stockedLines({ kind, lines }: Draft, world: World) {
  if (kind === 'course') return []
  return lines.map(({ gid, gfid, num }) => ({ item: findItem(gid, gfid, world)!, num }))
}

function receivePayment(order: Order, world: World) {
  const member = buyerOf(order, world)
  order.paidAt = Date.now()
  // A cashier that is still open for this order takes nothing more.
  for (const payment of world.payments.values()) payment.paid ||= payment.number === order.tid
  const isCourse = order.kind === 'course'
  if (pointsOf(order)) gainPoints(member, pointsOf(order), isCourse ? '订阅课程' : '购买商品')
  if (!isCourse) return
  giveCourse(findCourse(order.lines[0]!.gid, world.shop)!, member, world)
  order.status = finished
}

function release(order: Order, world: World) {
  for (const { item, num } of stockedLines(order, world)) returnStock(item, num)
  returnCoupon(order.tid, world.shop)
  for (const [sign, { number }] of world.payments)
    if (number === order.tid) world.payments.delete(sign)
}
