/*
 * Turns a draft into an order and tells the app how to pay for it. Confirming prices the draft
 * again on the server, tests the buyer's choices, and only then spends the coupon, places the
 * order and clears the cart. Orders that need no cashier are settled in the same request; the
 * others get payment details, which can be asked for again later. Throughout, a function that can
 * fail returns either its result or the text of the refusal.
 */
import type { PayTypeItem } from '../../../src/components/ksvcom/buying/checkout/usePayTypes.ts'
import { payTypes, statuses, ways } from '../../../src/utils/ksvjs/orderCodes.ts'
import { picture, type Fields } from '../../call.ts'
import { readRecords } from '../../json.ts'
import type { World } from '../../world.ts'
import { riders } from '../data/delivery.ts'
import { removeFromCart } from '../goods/cart.ts'
import { findMember } from '../identity.ts'
import { changeBalance } from '../members/balance.ts'
import { obstacleToPaying } from '../members/charges.ts'
import { roundToFen } from '../prices.ts'
import { membersOnly, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import { spendCoupon } from './coupons.ts'
import { readDelivery } from './delivery.ts'
import {
  advance,
  findDraft,
  findOrder,
  goodsFeeOf,
  paymentOf,
  payTypeNotes,
  placeOrder,
  pointsOf,
  type Draft,
  type Order,
} from './orderBook.ts'
import { couponsFor, promotionsFor, sellerOf } from './orderDrafts.ts'

/**
 * The app gets the pay types in this order. Each one needs an entry in `payTypeNotes`, because the
 * lookup below asserts it.
 */
const offeredPayTypes = [
  payTypes.wechat,
  payTypes.alipay,
  payTypes.online,
  payTypes.balance,
  payTypes.onDelivery,
]
/**
 * The promotion type that is worth the delivery fee and not a value of its own.
 */
const freeDelivery = 4

export const checkout: ShopTable = {
  applet_pay_cfg(fields, world) {
    // A visitor who isn't a member sees 0.00.
    const balance = (findMember(fields, world)?.money ?? 0).toFixed(2)
    return success(
      offeredPayTypes.map((type): PayTypeItem => ({
        type,
        typeNote: payTypeNotes[type]!,
        balance: type === payTypes.balance ? balance : undefined,
      })),
    )
  },

  applet_order_confirm: membersOnly((fields, member, world, call) => {
    const order = confirmOrder(fields, member, world)
    if (typeof order === 'string') return refusal(order)
    // Read after `confirmOrder`, which may already have settled the order. The payment details go
    // along just when something is left to pay.
    const status = payStatusOf(order)
    return success(
      status === 'zfcg' ? { status } : { status, param: paymentOf(order, call, world) },
    )
  }),

  /** The amount is the order's, whatever `money` says. */
  applet_order_pay: membersOnly(({ tid }, member, world, call) => {
    const order = findOrder(tid, member, world.shop)
    if (!order) return refusal('订单不存在')
    // Closed orders are told apart first, as the next line would tell their buyer that no payment
    // is needed.
    if (order.status === statuses.closed) return refusal('订单已关闭，请重新下单')
    if (order.status !== statuses.unpaid) return refusal('该订单无需支付')
    return success(paymentOf(order, call, world))
  }),

  applet_community_orderFinish_detail: membersOnly(({ tid }, member, { shop }, call) => {
    const order = findOrder(tid, member, shop)
    if (!order) return refusal('订单不存在')
    if ([statuses.unpaid, statuses.closed].includes(order.status)) return refusal('订单尚未支付')
    return success({
      shopname: sellerOf(order).name,
      total: order.total.toFixed(2),
      discount: (order.discount + order.promotion).toFixed(2),
      paytype: payTypeNotes[order.payType] ?? '无需支付',
      return: 0,
      points: pointsOf(order),
      openPrize: 1,
      prizeImg: picture(call, 'banner', '幸运抽奖'),
      openSubject: 1,
      subjectImg: picture(call, 'banner', '趣味答题'),
    })
  }),
}

/**
 * The order that is made of the draft `tid`, or the text that says why not. The app sends no total:
 * the shop works it out again.
 */
export function confirmOrder(fields: Fields, member: Member, world: World) {
  const { shop } = world
  // An order keeps the `tid` of its draft, so a second confirmation is caught here and gets its
  // own text, not the one for a lost draft.
  if (findOrder(fields.tid, member, shop)) return '订单已提交，请勿重复提交'
  const draft = findDraft(fields.tid, member, shop)
  if (!draft) return '订单已失效，请重新下单'
  const order = priceOrder(draft, fields, member, world)
  if (typeof order === 'string') return order
  // The kind's own objection goes first; the general terms are tested when it has none.
  const obstacle = order.kind.obstacle?.(order, member, world) ?? obstacleToTerms(order, member)
  if (obstacle) return obstacle

  // Looked up again because the order keeps the discount but not the coupon itself.
  const coupon = chosenCoupon(draft, fields, member, world)
  // Writing starts here. Whatever can refuse has to stay above, or a refused order would cost the
  // buyer a coupon.
  if (coupon) spendCoupon(member, coupon, order.tid, shop)
  placeOrder(order, world)
  removeFromCart(fields.cartids, member, world)
  // Comes after `placeOrder`, since it moves the placed order on to its next status.
  settleAtOnce(order, member, world)
  return order
}

export const payStatusOf = ({ status }: Order) => (status === statuses.unpaid ? 'dzf' : 'zfcg')

/** The order that the buyer's choices make of a draft, or the text that says which doesn't fit. */
function priceOrder(draft: Draft, fields: Fields, member: Member, world: World): Order | string {
  const delivery = draft.kind.isDelivered
    ? readDelivery(fields, draft, member, world.shop)
    : undefined
  if (typeof delivery === 'string') return delivery
  const coupon = chosenCoupon(draft, fields, member, world)
  // A chosen coupon that no longer fits is refused, not ignored, so the buyer doesn't pay more
  // than expected. The promotion below follows the same rule.
  if (wholeNumber(fields.yhqid) && !coupon) return '优惠券已使用或已失效'
  const offer = promotionsFor(draft).find(({ id }) => String(id) === fields.cxid)
  if (wholeNumber(fields.cxid) && !offer) return '促销活动已结束'

  const fee = delivery?.fee ?? 0
  const discount = coupon?.value ?? 0
  // With goods for 72, a fee of 6, a coupon of 5 and free delivery, the promotion is 6 and the
  // total 72 + 6 - 5 - 6 = 67.
  const promotion = offer?.type === freeDelivery ? fee : (offer?.value ?? 0)
  // Reductions can't push the total below zero: goods for 3 with a coupon of 5 cost 0. Such an
  // order gets pay type 0 below and is settled at once.
  const total = Math.max(0, roundToFen(goodsFeeOf(draft) + fee - discount - promotion))
  return {
    ...draft,
    status: statuses.unpaid,
    delivery,
    discount,
    promotion,
    total,
    payType: total ? wholeNumber(fields.payType) : 0,
    note: fields.note ?? '',
    answers: readAnswers(draft, fields),
    createdAt: Date.now(),
  }
}

function chosenCoupon(draft: Draft, { yhqid }: Fields, member: Member, { shop }: World) {
  return couponsFor(draft, member, shop).find(({ id }) => String(id) === yhqid)
}

/**
 * Walks through the kind's questions, not the sent answers: unknown names are dropped, and a
 * question without an answer gets an empty value.
 */
function readAnswers({ kind }: Draft, { remarkExtra }: Fields) {
  const given = readRecords(remarkExtra)
  return kind.questions.map(({ name, type }) => ({
    name,
    type,
    value: given.find((answer) => answer.name === name)?.value ?? '',
  }))
}

function obstacleToTerms({ total, payType, delivery, kind }: Order, member: Member) {
  if (delivery?.way === ways.merchant && total < riders.leastTotal)
    return `商家配送${riders.leastTotal}元起送`
  // Paying on delivery needs a delivery or a use in store. For other kinds it falls through to the
  // general check, which refuses it for a course.
  if ((delivery || kind.isUsedInStore) && payType === payTypes.onDelivery) return
  return obstacleToPaying(total, payType, member)
}

/** Some orders need no cashier. */
function settleAtOnce(order: Order, member: Member, world: World) {
  // The balance is charged before the order counts as paid. A total of zero has pay type 0, so it
  // skips the charge and is still advanced by 'pay'.
  const isFromBalance = order.payType === payTypes.balance
  if (isFromBalance) changeBalance(member, -order.total, order.kind.ledgerNote)
  if (isFromBalance || !order.total) advance(order, 'pay', world)
  if (order.payType === payTypes.onDelivery) advance(order, 'trust', world)
}
