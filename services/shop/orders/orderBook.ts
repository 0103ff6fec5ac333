import { payTypes, statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import type { Call } from '../../call.ts'
import { signShopOrder, withdrawPayments } from '../../payment.ts'
import { userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import type { Store } from '../data/delivery.ts'
import { memberOf } from '../identity.ts'
import { changeBalance } from '../members/balance.ts'
import { gainPoints, pointsHeld } from '../members/points.ts'
import { roundToFen } from '../prices.ts'
import type { Member, Shop } from '../world.ts'
import { returnCoupon } from './coupons.ts'
import type { OrderEffect, OrderKind } from './orderKind.ts'

const fleetingTime = 15 * 60_000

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
  kind: OrderKind
  /** The seller's id; 0 is the operator's own shop. */
  merchant: number
  lines: Line[]
  /** The id of what its kind sells it through: a group buy, a bargain. */
  activity?: number
  /** The id of the group that it is to join and, once it is paid, belongs to. */
  group?: number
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
  state: 'sellersTurn' | 'buyersTurn' | 'grantedInPart' | 'granted' | 'lapsed'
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
  /** Only of a kind that is delivered. */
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
  /** The buyer has asked for more time to receive it. */
  isExtended?: boolean
  isReviewed?: boolean
  claim?: Claim
  /** What of the total went back to the buyer. */
  paidBack?: number
}

export function createOrderBook(orders: Order[], afterPayment: OrderEffect[]) {
  return {
    drafts: new Map<string, Draft>(),
    /** The newest first. */
    orders,
    afterPayment,
  }
}

interface Step {
  from: number[]
  to: number
  effect?: OrderEffect
  /** Not while the seller has yet to answer the buyer's wish for money back. */
  waitsForClaim?: boolean
}

const { unpaid, grouping, paid, shipped, toVerify, finished, closed, refunded } = statuses

const steps = {
  pay: { from: [unpaid], to: paid, effect: receivePayment },
  /** Cash on delivery goes on its way unpaid. */
  trust: { from: [unpaid], to: paid },
  cancel: { from: [unpaid], to: closed, effect: release },
  /** It waits for its group. */
  gather: { from: [paid], to: grouping },
  fill: { from: [grouping], to: paid, effect: fillGroup },
  /** There is nothing to deliver. */
  complete: { from: [paid], to: finished },
  ship: { from: [paid], to: shipped, effect: noteShipment, waitsForClaim: true },
  /** It lies ready in the store. */
  prepare: { from: [paid], to: toVerify, waitsForClaim: true },
  receive: { from: [shipped], to: finished, effect: collectCash, waitsForClaim: true },
  verify: { from: [paid, toVerify], to: finished, effect: collectCash, waitsForClaim: true },
  refund: { from: [grouping, paid, shipped, toVerify, finished], to: refunded },
} satisfies Record<string, Step>

export function canTake(order: Order, name: keyof typeof steps) {
  const { from, waitsForClaim }: Step = steps[name]
  return from.includes(order.status) && !(waitsForClaim && awaitsAnswer(order))
}

/** The seller has yet to answer the buyer's claim. */
export const awaitsAnswer = ({ claim }: Order) => claim?.state === 'sellersTurn'

export const hasOpenClaim = ({ claim }: Order) =>
  claim?.state === 'sellersTurn' || claim?.state === 'buyersTurn'

/** The buyer may apply for money back: for the first time, after a refusal, or for the rest. */
export const isClaimable = ({ claim }: Order) =>
  !claim || claim.state === 'buyersTurn' || claim.state === 'grantedInPart'

/** The only way in which a status changes. Answers whether the order could take the step. */
export function advance(order: Order, name: keyof typeof steps, world: World) {
  const { to, effect }: Step = steps[name]
  if (!canTake(order, name)) return false
  order.status = to
  effect?.(order, buyerOf(order, world), world)
  return true
}

/** Lists a confirmed order, which holds what it needs from now on. */
export function placeOrder(order: Order, world: World) {
  const buyer = buyerOf(order, world)
  dropFleetingOrders(buyer, world)
  world.shop.drafts.delete(order.tid)
  world.shop.orders.unshift(order)
  order.kind.whenPlaced?.(order, buyer, world)
}

/** The buyer has moved on: what was left unpaid gives way, and frees its coupon. */
export function dropFleetingOrders(buyer: Member, world: World) {
  for (const order of ordersOf(buyer, world.shop))
    if (order.kind.isFleeting) advance(order, 'cancel', world)
}

export function closeLapsedOrders(world: World) {
  for (const order of world.shop.orders) {
    const { kind, createdAt } = order
    if (kind.isOver?.(order) || (kind.isFleeting && Date.now() - createdAt > fleetingTime))
      advance(order, 'cancel', world)
  }
}

/**
 * Pays `money` back, and takes the points that it earned. Of the ways to pay, only the balance is
 * the shop's. The order goes on for the rest. Answers whether it could be refunded.
 */
export function refundOrder(order: Order, money: number, world: World) {
  if (!canTake(order, 'refund')) return false
  const buyer = buyerOf(order, world)
  const earned = pointsOf(order)
  order.paidBack = roundToFen((order.paidBack ?? 0) + money)
  const points = Math.min(earned - pointsOf(order), pointsHeld(buyer))
  if (points) gainPoints(buyer, -points, '订单退款')
  if (order.payType === payTypes.balance) changeBalance(buyer, money, '订单退款')
  if (!restOf(order)) endRefunded(order, buyer, world)
  return true
}

function endRefunded(order: Order, buyer: Member, world: World) {
  const hasLeft = [shipped, finished].includes(order.status)
  advance(order, 'refund', world)
  if (!hasLeft) order.kind.whenReleased?.(order, buyer, world)
}

/** What the app hands to the cashier. */
export function paymentOf(order: Order, call: Call, world: World) {
  const [first, ...others] = order.lines
  const subject = others.length ? `${first!.name}等${order.lines.length}种商品` : first!.name
  const { total: amount, tid: number, payType } = order
  const onPaid = () => advance(order, 'pay', world)
  return signShopOrder({ subject, amount, number, payType, onPaid }, call, world)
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

/** What of the total didn't go back to the buyer. */
export const restOf = ({ total, paidBack = 0 }: Order) => roundToFen(total - paidBack)

/** One for each whole yuan that was paid, and not paid back. */
export const pointsOf = (order: Order) => (order.paidAt ? Math.floor(restOf(order)) : 0)

function receivePayment(order: Order, buyer: Member, world: World) {
  order.paidAt = Date.now()
  // A cashier that is still open for this order takes nothing more.
  for (const payment of world.payments.values()) payment.paid ||= payment.number === order.tid
  order.kind.whenPaid?.(order, buyer, world)
  for (const follow of world.shop.afterPayment) follow(order, buyer, world)
}

function noteShipment(order: Order) {
  order.shippedAt = Date.now()
}

/** Cash on delivery is paid when the goods change hands. */
function collectCash(order: Order, buyer: Member, world: World) {
  if (order.paidAt || order.payType !== payTypes.onDelivery) return
  order.paidAt = Date.now()
  for (const follow of world.shop.afterPayment) follow(order, buyer, world)
}

function fillGroup(order: Order, buyer: Member, world: World) {
  order.kind.whenFilled?.(order, buyer, world)
}

function release(order: Order, buyer: Member, world: World) {
  order.kind.whenReleased?.(order, buyer, world)
  returnCoupon(order.tid, world.shop)
  withdrawPayments(order.tid, world)
}
