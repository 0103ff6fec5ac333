import { readMoment } from '@/utils/dates'
import { amount, same, type Value } from '@/utils/values'
import type { OrderCoupon, Promotion } from './order'

const freeDelivery = 4

/** What there is to pay, with two decimals and never below 0. */
export function orderTotal(costs: (Value | undefined)[], reductions: (Value | undefined)[]) {
  return (Math.max(0, inCents(costs) - inCents(reductions)) / 100).toFixed(2)
}

/** What a promotion takes off an order whose delivery costs `fee`. */
export function worthOf(promotion: Promotion | undefined, fee: Value | undefined) {
  return amount(same(promotion?.type, freeDelivery) ? fee : promotion?.value)
}

/** The most valuable first. */
export function rankPromotions(promotions: Promotion[], postFee: Value | undefined) {
  return [...promotions].sort((a, b) => worthOf(b, postFee) - worthOf(a, postFee))
}

/** The one worth most; among equals the one that is valid for the shortest time, then the first. */
export function bestCoupon(coupons: OrderCoupon[]): OrderCoupon | undefined {
  const [best] = [...coupons].sort(
    (a, b) => amount(b.value) - amount(a.value) || remainTime(a) - remainTime(b) || 0,
  )
  return amount(best?.value) > 0 ? best : coupons[0]
}

export function couponTerms({ limit, value }: OrderCoupon) {
  return `${amount(limit) > 0 ? `满${limit}可用` : '无使用限制'},立减${value || 0}元`
}

function inCents(amounts: (Value | undefined)[]) {
  return amounts.reduce<number>((sum, yuan) => sum + Math.round(amount(yuan) * 100), 0)
}

/** In seconds. */
function remainTime({ start, end }: OrderCoupon) {
  return Math.trunc((readMoment(end) - readMoment(start)) / 1000)
}
