import { payTypes } from '../../../src/utils/ksvjs/orderCodes.ts'
import type { Call } from '../../call.ts'
import { newId } from '../../ids.ts'
import { signShopOrder } from '../../payment.ts'
import type { World } from '../../world.ts'
import { refusal, success } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { changeBalance } from './balance.ts'

interface Bill {
  /** What is bought, as the cashier and the wallet's history show it. */
  subject: string
  /** In yuan. */
  amount: number
  payType: number
  /** Runs once, when it is paid. */
  onPaid?: () => void
}

/** A payment for a thing that is no order: a card, a recharge, an article, a fee, a reward. */
export interface Charge extends Pick<Bill, 'subject' | 'amount'> {
  number: string
  uid: string
  state: 'unpaid' | 'paid' | 'spent'
  /** What the app hands to the cashier. A charge that was paid at once has none. */
  params?: Record<string, string>
}

const cashierTypes = [payTypes.online, payTypes.alipay, payTypes.wechat]

export function createCharges() {
  /** By their number. */
  return { charges: new Map<string, Charge>() }
}

/** The charge, paid at once where it needs no cashier, or the text that says why there is none. */
export function charge(bill: Bill, member: Member, world: World, call: Call): Charge | string {
  const { subject, amount, payType } = bill
  const obstacle = obstacleToPaying(amount, payType, member)
  if (obstacle) return obstacle

  const number = newId()
  const made: Charge = { number, uid: member.account.uid, subject, amount, state: 'unpaid' }
  world.shop.charges.set(number, made)
  function onPaid() {
    made.state = 'paid'
    bill.onPaid?.()
  }

  if (amount && payType !== payTypes.balance) {
    made.params = signShopOrder({ subject, amount, number, payType, onPaid }, call, world)
    return made
  }
  if (amount) changeBalance(member, -amount, subject)
  onPaid()
  return made
}

export function obstacleToPaying(amount: number, payType: number, member: Member) {
  if (!Number.isFinite(amount) || amount < 0) return '请输入正确的金额'
  if (!amount || cashierTypes.includes(payType)) return
  if (payType !== payTypes.balance) return '请选择支付方式'
  if (member.money < amount) return '余额不足，请先充值'
}

export function findCharge(number: string | undefined, { account }: Member, shop: Shop) {
  const found = shop.charges.get(number ?? '')
  return found?.uid === account.uid ? found : undefined
}

/**
 * Answers the request for a fee that is paid before its form. What the member has paid for the same
 * and not used serves again: the answer that brought its number may never have reached the app.
 */
export function chargeFee(fee: Bill, member: Member, world: World, call: Call) {
  const made = unspentCharge(fee, member, world.shop) ?? charge(fee, member, world, call)
  if (typeof made === 'string') return refusal(made)
  const { number, state, params } = made
  return success(state === 'paid' ? { number } : { number, params })
}

/** For what is paid first and submitted after: a paid number buys what it was paid for, once. */
export function spendCharge(
  { number, subject, amount }: Pick<Bill, 'subject' | 'amount'> & { number?: string },
  member: Member,
  shop: Shop,
) {
  const found = findCharge(number, member, shop)
  if (found?.state !== 'paid' || found.subject !== subject || found.amount !== amount) return false
  found.state = 'spent'
  return true
}

function unspentCharge({ subject, amount }: Bill, { account }: Member, shop: Shop) {
  return [...shop.charges.values()].find(
    (made) =>
      made.uid === account.uid &&
      made.state === 'paid' &&
      made.subject === subject &&
      made.amount === amount,
  )
}
