/*
 * Checks how a charge moves from unpaid to paid to spent, and that a refused one changes nothing.
 * Every case starts from a fresh world in which the member 1001 holds 268.5 yuan, so the expected
 * balances follow from that sum.
 */
import { expect, test, vi } from 'vitest'
import type { Call } from '../../call.ts'
import { payOrder } from '../../payment.ts'
import { createWorld } from '../../world.ts'
import { findMember } from '../identity.ts'
import { charge, spendCharge, type Charge } from './charges.ts'

const call = { base: 'http://phone/local' } as Call
const subject = '入驻费'

function chargeMother(amount: number, payType: number) {
  const world = createWorld()
  const mother = findMember({ uid: '1001' }, world)!
  const onPaid = vi.fn()
  const made = charge({ subject, amount, payType, onPaid }, mother, world, call)
  return { world, mother, onPaid, made }
}

// 268.5 less 18.6 is 249.9. The history reaches the same sum only if the payment was recorded
// below zero.
test('the balance pays at once, and its history adds up to it', () => {
  const { mother, onPaid } = chargeMother(18.6, 3)
  expect(onPaid).toHaveBeenCalledOnce()
  expect([mother.money, mother.balanceChanges[0]]).toMatchObject([249.9, { desc: subject }])
  expect(mother.balanceChanges.reduce((sum, { money }) => sum + money, 0)).toBeCloseTo(249.9)
})

test.for([1, 7, 8])('pay type %i goes through the cashier, and its number buys once', (payType) => {
  const { world, mother, onPaid, made } = chargeMother(30, payType)
  const { number, params } = made as Charge
  // The params may carry their fields packed as a query string in json, so both shapes are brought
  // to the plain fields that payOrder gets.
  const fields = params!.json ? Object.fromEntries(new URLSearchParams(params!.json)) : params!
  const spend = (amount = 30, member = mother) =>
    spendCharge({ number, subject, amount }, member, world.shop)
  expect([spend(), onPaid.mock.calls.length]).toEqual([false, 0])
  payOrder({ ...call, fields }, world)
  expect([mother.money, onPaid.mock.calls.length]).toEqual([268.5, 1])
  const other = findMember({ uid: '1002' }, world)
  // The order matters: the wrong amount and the wrong member have to fail while the number is
  // still unspent. The third call spends it, and the fourth finds it used.
  expect([spend(99), spend(30, other), spend(), spend()]).toEqual([false, false, true, false])
})

test.for<[number, number, string]>([
  [300, 3, '余额不足，请先充值'],
  [30, 2, '请选择支付方式'],
  [-1, 3, '请输入正确的金额'],
  [NaN, 8, '请输入正确的金额'],
])('%d yuan by pay type %i are refused', ([amount, payType, text]) => {
  const { mother, onPaid, made } = chargeMother(amount, payType)
  expect([made, mother.money, onPaid.mock.calls.length]).toEqual([text, 268.5, 0])
})
