/*
 * Tests how commissions are earned, settled and taken back, by sending requests to freshly opened
 * services and moving orders through their steps directly. `mother` is the seeded partner and
 * `friend` the buyer who comes to belong to her team. The expected amounts rest on her seeded
 * income of 86.00, so a change to the sample data can break them.
 */
import { expect, test } from 'vitest'
import { payTypes } from '../../../src/utils/ksvjs/orderCodes.ts'
import { openServices } from '../../../tests/services.ts'
import { advance, refundOrder } from '../orders/orderBook.ts'

const [mother, friend] = [{ uid: '1001' }, { uid: '1002' }]

test('the seeded commissions add up to what is withdrawn, under review and left', async () => {
  const { data } = await openServices().ask('applet_three_member_info_new', mother)
  const parts = [data.deduct_ktx, data.deduct_ytx, data.deduct_dsh].map(Number)
  // Each part must be above zero, or the sum below could hold while one of the three states is
  // missing from the samples.
  expect(parts.every((part) => part > 0)).toBe(true)
  expect(parts.reduce((sum, part) => sum + part)).toBeCloseTo(Number(data.deductAmount))
})

test('a goods that a friend opened by a poster earns once it is received, until a refund', async () => {
  const { ask, world } = openServices()
  const income = async () => (await ask('applet_member_info', mother)).data.deduct_ktx
  await ask('applet_goods_detail', { ...friend, gid: '1136607', sharemid: '80001' })
  // Copies a seeded order so that lines and delivery are filled in, then gives it the friend as
  // buyer. The 10.00 expected below is the level 1 rate on 106 less any delivery fee.
  const order = { ...world.shop.orders[0]!, ...friend, tid: '7', total: 106 }
  advance(order, 'pay', world)
  const { data: awaited } = await ask('applet_three_order_list_new', { ...mother, status: '1' })
  expect(awaited[0]).toMatchObject({ tid: '7', amount: '10.00' })
  expect(await income()).toBe('86.00')

  advance(order, 'ship', world)
  advance(order, 'receive', world)
  // Income is read twice to show that a settled sale isn't paid out again: 86 + 10 stays 96.
  expect([await income(), await income()]).toEqual(['96.00', '96.00'])
  refundOrder(order, order.total, world)
  expect(await income()).toBe('86.00')
})

test('nobody joins their own team', async () => {
  const { ask, world } = openServices()
  const { data: newcomer } = await ask('applet_member_info', friend)
  await ask('applet_three_set_level_new', { ...friend, mid: '80001' })
  // Removes the mother's own inviter first, so that the refusal turns on the newcomer already
  // being below her.
  delete world.shop.members.get('1001')!.inviter
  const reply = await ask('applet_three_set_level_new', { ...mother, mid: newcomer.mid })
  expect(reply.em).toBe('对方已经在您的团队里了')
})

test('cash on delivery earns once the goods are received', async () => {
  const { ask, world } = openServices()
  await ask('applet_three_set_level_new', { ...friend, mid: '80001' })
  const terms = { tid: '7', total: 106, payType: payTypes.onDelivery }
  const order = { ...world.shop.orders[0]!, ...friend, ...terms }
  // There is no 'pay' step on this path, yet the sale must still be recorded and settled by the
  // time the goods are received.
  for (const step of ['trust', 'ship', 'receive'] as const) advance(order, step, world)
  expect((await ask('applet_member_info', mother)).data.deduct_ktx).toBe('96.00')
})
