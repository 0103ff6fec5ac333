/*
 * Checks the sums, the default coupon and the ranking of promotions on plain values, without
 * opening the app.
 */
import { expect, test } from 'vitest'
import { bestCoupon, orderTotal, rankPromotions } from './orderTotal'

test.for([
  [['0.10', 0.2], [], '0.30'],
  [['89.10', '6.00'], ['5', undefined], '90.10'],
  [[19.9], [30], '0.00'],
  [['1.15', ''], ['none'], '1.15'],
] as const)('%j less %j is %s', ([costs, reductions, total]) => {
  // Sums run in whole cents: 8910 + 600 - 500 gives 9010, so "90.10". Empty, missing or unreadable
  // amounts count as 0.
  expect(orderTotal([...costs], [...reductions])).toBe(total)
})

const none = { id: 'none', name: '', value: '' }
const coupon = (id: string, value: string, end = '2024-05-31 00:00:00') => ({
  id,
  name: '',
  value,
  start: '2024-05-01 00:00:00',
  end,
})

test.for([
  ['worth most', [coupon('less', '9'), coupon('worth most', '10')]],
  ['shorter', [coupon('longer', '5'), coupon('shorter', '5', '2024-05-30 23:59:59')]],
  ['first', [coupon('first', '5'), coupon('second', '5')]],
  ['unreadable', [coupon('unreadable', '5', '长期'), coupon('second', '5')]],
  ['none', [coupon('worthless', '0')]],
] as const)('the default coupon is the one: %s', ([id, coupons]) => {
  // The unreadable end makes the remaining time NaN, which `|| 0` turns into a tie, and the stable
  // sort keeps the first. With nothing worth more than 0, the entry for no coupon wins.
  expect(bestCoupon([none, ...coupons])?.id).toBe(id)
})

test('free delivery ranks with the post fee', () => {
  const promotions = [
    { id: 'fixed', name: '', type: 1, value: '8' },
    { id: 'free', name: '', type: '4', value: 0 },
  ]
  const best = (fee: string) => rankPromotions(promotions, fee)[0]!.id
  // Free delivery is worth the fee itself: 6 loses to 8, 8 ties and keeps the given order, 10
  // wins.
  expect(['6.00', '8.00', '10.00'].map(best)).toEqual(['fixed', 'fixed', 'free'])
})
