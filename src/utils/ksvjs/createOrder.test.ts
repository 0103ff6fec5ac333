/*
 * Follows an order from its encoded items to the open checkout, and a refused one to its message.
 * The app runs against prepared shop data, and the user must be ready before an order is sent.
 */
import { expect, test } from 'vitest'
import { storage } from '@/host/storage'
import { home, mother, openApp } from '../../../tests/app'
import { isOn, isReady, read } from '../../../tests/user'
import { createOrder, encodeBuys } from './createOrder'
import { storedOrder } from './order'

const tray = [{ gid: 1136607, num: 1 }]

// Keys come out in a fixed order whatever the input's, and a missing variant drops out. Colons and
// commas stay unescaped.
test.for([
  [{ num: 2, gfid: 34, gid: 12 }, '%5B%7B%22gid%22:12,%22gfid%22:34,%22num%22:2%7D%5D'],
  [{ gid: 12, num: 1 }, '%5B%7B%22gid%22:12,%22num%22:1%7D%5D'],
] as const)('%j travels escaped', ([item, text]) => {
  expect(encodeBuys([item])).toBe(text)
})

test('an order from the cart reaches the checkout with its rows', async () => {
  openApp(home, { stored: mother })
  await isReady()
  const openCheckout = await createOrder(tray, { cartIds: [2, 3] })
  // createOrder only hands back this step; the checkout opens when it is called.
  openCheckout!()
  await isOn('/subpages0/waitBuyerPay/waitBuyerPay')
  expect([storage.get('delCart'), storedOrder()?.goodsTotal]).toEqual(['2,3', '36.00'])
})

test('an order that is refused opens nothing', async () => {
  openApp(home, { stored: mother })
  await isReady()
  expect(await createOrder([{ gid: 1136607, num: 99_999 }])).toBeUndefined()
  await read('商品库存不足')
})
