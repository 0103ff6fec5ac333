/*
 * Pays for a bargain order in a browser and checks that one order is confirmed once, however its
 * payment goes. A broken-off payment is taken up again under the same `tid`, and a lost answer is
 * settled by looking the order up.
 */
import { expect, test } from 'vitest'
import { storedOrder } from '@/utils/ksvjs/order'
import { expecting, takenButLost } from '../../../tests/app'
import { cashierAsks, openWithOrder } from '../../../tests/checkout'
import { arrivesAt, choose, miss, read, tap } from '../../../tests/user'

const form = '/subpages/bargainOrderForm/bargainOrderForm'
const buys = [{ gid: 1136611, num: 1 }]

test('a payment that was broken off goes on with the same order', async () => {
  const { sent, tid } = await openWithOrder(form, { buys })
  await read('配送费：￥6.00')
  await choose('在线支付')
  await tap('立即支付')
  await cashierAsks('38.00')
  await tap('暂不付款')
  await read('支付已取消')
  // Once the order is placed its pay type can no longer be changed.
  await miss('支付方式')
  await tap('立即支付')
  await tap('完成付款')
  await tap('确定')
  await arrivesAt('/subpages/bargainOrderDetail/bargainOrderDetail', { id: tid })
  await read('付款时间：')
  expect(sent('applet_order_confirm')).toMatchObject([{ tid, payType: '1', postFee: '6.00' }])
  // Two payments were asked for but one confirmation, as the second tap only pays.
  expect(sent('applet_order_pay')).toMatchObject([{ tid }, { tid }])
  expect(storedOrder()).toBeUndefined()
})

test('a payment from the balance whose answer was lost is found, not repeated', async () => {
  // The shop takes the order and the money, but the answer does not arrive.
  const replies = { applet_order_confirm: takenButLost }
  const { sent, tid } = await openWithOrder(form, { buys, replies })
  await choose('余额支付')
  await tap('立即支付')
  await arrivesAt('/subpages/bargainOrderDetail/bargainOrderDetail', { id: tid })
  await read('支付方式：余额支付')
  expect(sent('applet_order_confirm')).toHaveLength(1)
})

test('delivered goods need an address', async () => {
  // This buyer's address book is empty, so the form stops before anything is sent.
  const { sent } = await openWithOrder(form, { buys, buyer: expecting })
  await tap('立即支付')
  await read('请选择收货地址')
  expect(sent('applet_order_confirm')).toEqual([])
})
