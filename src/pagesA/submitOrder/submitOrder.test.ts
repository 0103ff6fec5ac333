/*
 * Drives the checkout page through paying, with the shop's and cashier's answers set per test.
 * Each test opens the page with one course in the order, makes its choices as a user would, and
 * then looks at where the app went and at what was sent as `applet_order_confirm`. Together they
 * cover online payment, balance payment, an order left unpaid, missing pay types and a choice that
 * must be made first.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { back, currentPage, navigate } from '@/host/navigation'
import { storeOrder } from '@/utils/ksvjs/order'
import { expecting, granted, home, refused } from '../../../tests/app'
import { cashierAsks, openWithOrder } from '../../../tests/checkout'
import { choose, isOn, open, read, tap, tapAtOnce } from '../../../tests/user'

const checkout = '/pagesA/submitOrder/submitOrder'
/** 49 yuan, and 44.10 with the mother's member card. */
const buys = [{ gid: 2203, num: 1 }]

test('a course is paid with a coupon, at the second try', async () => {
  const { sent, world, tid } = await openWithOrder(checkout, { buys })
  // Starts as false, so that the true after payment can only come from this order.
  globalData.showGroupCode = false
  await read('结算：￥44.10')
  await open('您有1张可用优惠券')
  await choose('新人见面礼')
  await tap('确定')
  // The coupon takes 5 yuan off the member price: 44.10 - 5.00 = 39.10. It counts once the sheet
  // is confirmed.
  await read('结算：￥39.10')
  await tapAtOnce('确认订阅', 2)
  await cashierAsks('39.10')
  await tap('模拟失败')
  await choose('支付宝支付')
  await read('订单已确认无法修改！')
  expect(world.shop.members.get('1001')!.courses).not.toContain(2203)

  // The order was confirmed before the payment failed, so the second try only pays. That and the
  // double tap above still leave a single confirm request, which the one-element match at the end
  // proves.
  await tap('立即支付')
  await tap('完成付款')
  await tap('确定')
  await expect.poll(() => currentPage.value?.route).toBe(home)
  expect(globalData.showGroupCode).toBe(true)
  expect(world.shop.members.get('1001')!.courses).toContain(2203)
  expect(sent('applet_order_confirm')).toMatchObject([{ tid, payType: '8', yhqid: '501' }])
})

test('a group order paid from the balance leads to its group, and a tick alone spends no coupon', async () => {
  const { sent, tid } = await openWithOrder(`${checkout}?type=group`, { buys })
  await choose('余额支付 (268.50元)')
  await open('您有1张可用优惠券')
  await choose('新人见面礼')
  // Closing the sheet instead of confirming it drops the tick, so no `yhqid` may go out.
  await tap('关闭')
  await tap('确认订阅')
  await read('订阅成功')
  await tap('确定')
  await isOn('/subpages/groupResult/groupResult')
  expect(currentPage.value!.query).toEqual({ tid })
  expect(sent('applet_order_confirm')[0]).not.toHaveProperty('yhqid')
})

test('an order that still awaits its payment leads to where it can be paid', async () => {
  const replies = { applet_order_confirm: granted({ status: 'dzf' }) }
  await openWithOrder(checkout, { buys, replies })
  await choose('余额支付')
  await tap('确认订阅')
  await isOn('/subpages0/orderDetail/orderDetail')
  await read('去支付')
})

test('without pay types the course is paid online', async () => {
  const replies = { applet_pay_cfg: refused('未配置') }
  const { sent } = await openWithOrder(checkout, { buys, buyer: expecting, replies })
  await read('暂无可用优惠券')
  await tap('确认订阅')
  await cashierAsks('49.00')
  expect(sent('applet_order_confirm')[0]!.payType).toBe('1')
})

test('cash on delivery is no choice, and a required time is asked for', async () => {
  const list = [
    { type: 2, typeNote: '货到付款' },
    { type: 7, typeNote: '支付宝支付' },
  ]
  const { sent } = await openWithOrder(checkout, {
    buys,
    changes: { remarkExtra: [{ name: '上课', type: 'time', require: true }] },
    replies: { applet_pay_cfg: granted(list) },
  })
  // A locator that matches several elements fails here, so this also proves that one radio is left
  // of the two pay types.
  await expect.element(page.getByRole('radio')).not.toBeChecked()
  await tap('确认订阅')
  await read('请选择支付方式')
  await choose('支付宝支付')
  await tap('确认订阅')
  await read('请选择上课的日期')
  expect(sent('applet_order_confirm')).toEqual([])
})

test('an order that is stored later does not take over the page', async () => {
  const { sent, tid } = await openWithOrder(checkout, { buys })
  await choose('微信支付')
  navigate('/subpages/addressManage/addressManage')
  // Another order enters the store while the address page covers the checkout. Back on the page,
  // both the sum and the `tid` must still be those of the first order.
  storeOrder({ tid: 'another', total: '9.00' })
  back()
  await tap('确认订阅')
  await cashierAsks('44.10')
  expect(sent('applet_order_confirm')).toMatchObject([{ tid }])
})
