/*
 * Follows buyers whose payment has gone through, or may have, before the shop confirms it. Each
 * test buys through a page, holds the shop's knowledge back by the reply to `/notify`, and looks
 * at where the buyer ends up. `payAll` then delivers the news, and the page has to catch up.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { expecting, mother, openApp } from './app'
import { answer } from './orders'
import { payAll, setLooks } from './payments'
import { choose, goBack, isOn, miss, read, tap } from './user'
import { waysToPay } from './waysToPay'

/**
 * The app is told that the bank took the money, while the shop stays unaware until `payAll`.
 */
const bankOnly = { '/notify': { code: 200 } }

test('a group that was paid is not denied before the shop has heard', async () => {
  setLooks({ patience: 0.2 })
  const { route, buy } = waysToPay['a group']!
  const app = openApp(route, { stored: mother, replies: bankOnly })
  await buy()
  await tap('完成付款')
  await answer('确定')
  await tap('不等了')
  await read('商家确认后就能看到您的团')
  await miss('没有找到这个团')
  payAll(app)
  await read('参团的人')
})

test('who needs no second order sees the one that was paid', async () => {
  setLooks({ afterSilence: [0.1] })
  const { route, buy } = waysToPay['a goods']!
  const replies = { '/notify': null }
  const app = openApp(route, { stored: mother, replies })
  await buy()
  await tap('完成付款')
  await read('暂未查到支付结果')
  await answer('确定')
  payAll(app)
  goBack()
  await tap('下一步')
  await choose('微信支付')
  await tap('提交订单')
  await answer('不用了')
  await read('支付金额：')
  // The buyer declined a second order, so the page that shows must belong to the first one: its
  // `orderid` is compared with the `tid` that was sent.
  const [paid] = app.sent('applet_order_confirm')
  expect(currentPage.value?.query.orderid).toBe(paid!.tid)
})

test('who leaves a paid course’s checkout is invited to its group all the same', async () => {
  setLooks()
  const course = '/pagesA/audioDetail/audioDetail'
  const app = openApp(`${course}?id=2104`, { stored: expecting, replies: bankOnly })
  await tap('立即订阅')
  await choose('微信支付')
  await tap('确认订阅')
  await tap('完成付款')
  await answer('确定')
  await read('支付成功，正在等待商家确认')
  goBack()
  await isOn(course)
  await read('加入家长学习群')
  payAll(app)
  await expect.element(page.getByRole('button', { name: '已订阅' })).toBeVisible()
})
