/*
 * Follows whole errands through the mall and the film pages, with few answers prepared, so that
 * the services' own records have to agree from step to step. The seller has no page here:
 * `makeMove` changes an order in `world` directly, and the buyer's list is then loaded again by
 * choosing a tab. Where two people take part, both openings of the app share one services object.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { stack } from '@/host/navigation'
import { mallOrdersSection } from '../services/rest/mall/orderBook.ts'
import { createServices } from '../services/index.ts'
import { makeMove } from '../services/shop/seller/section.ts'
import { expecting, journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { chooseTab, goBack, isOn, miss, open, pick, read, tap, type, typeAt } from './user'

const orders = '/pages/mines/allItem'

test('a first buyer goes from the mall to a parcel received', journey, async () => {
  const services = createServices()
  const { world } = openApp('/pages/index/page/index', { stored: expecting, services })
  await open('宽口径防胀气奶瓶')
  await tap('立即购买')
  await tap('240ml')
  await tap('增加数量')
  await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()

  await read('请先去添加地址')
  // The order can't be submitted until an address is chosen, so this must be checked before one is
  // added.
  await expect.element(page.getByRole('button', { name: '提交订单' })).toBeDisabled()
  await tap('去添加地址')
  await tap('新增收货地址')
  await typeAt('收货人', '晚晚')
  await typeAt('手机号码', '13900139000')
  await open('所在地区')
  await pick('青海省', '西宁市', '城西区')
  await read('青海省-西宁市-城西区')
  await typeAt('详细地址', '丁香路1号')
  await tap('提交')
  // The new address has to be chosen from the list as well; saving it isn't enough.
  await open('青海省西宁市城西区丁香路1号')

  await tap('提交订单')
  await tap('确认支付')
  await cashierAsks('158.00')
  await tap('完成付款')
  await read('等待发货')
  // The paid order's form must be gone from the stack, or going back would lead to it again.
  expect(stack.map(({ route }) => route)).not.toContain('/pages/detail/orderTable')

  // The order just placed stands first in the list, ahead of older ones.
  const [order] = world.mall.orders
  expect(order!.receiver?.receiving_address).toBe('青海省西宁市城西区丁香路1号')
  // The parcel is sent before the tab is chosen, so that the list it loads already contains it.
  makeMove(mallOrdersSection, order!.number, '发货', world)
  await chooseTab('待收货')
  await tap('查看物流')
  await read('已发货 柚子速运')
  goBack()
  await tap('确认收货')
  // Receipt takes the order out of this tab, and it turns up under the finished ones.
  await read('空空如也')
  await chooseTab('已完成')
  await tap('删除订单')
  await read('删除成功！')
  await read('空空如也')
})

test('a refund waits for the seller, and then reads as granted', journey, async () => {
  const { world, sent } = openApp(`${orders}?itemId=3`, { stored: mother })
  await page.getByRole('button', { name: '退款', exact: true }).first().click()
  await typeAt('说说哪里不合适', '买重了')
  await tap('退款')
  await read('退款申请已提交')
  await isOn(orders)
  const [asked] = sent('/label/orderRefund')
  expect(asked).toMatchObject({ amount: '189.00', text: '买重了', goodname: '可折叠爬行垫' })

  // The page sends the order's number with "NO" in front, while the seller's side looks it up
  // without.
  makeMove(mallOrdersSection, asked!.order_id!.replace('NO', ''), '同意退款', world)
  await chooseTab('全部')
  await read('退款成功')
})

test('one mother answers a film, and its author answers her', journey, async () => {
  const services = createServices()
  openApp('/pages/detail/video?videoId=201', { stored: expecting, services })
  await tap('点赞 5')
  await read('点赞成功')
  await open('收藏')
  await tap('关注')
  await read('关注成功')
  await tap('评论 5')
  await type('评论内容', '几个月可以吃？')
  await tap('发送')
  await read('发表评论成功')

  openApp('/pages/detail/video?videoId=201&type=2', { stored: mother, services })
  // The first user's like has raised the count from 5 to 6, but the button isn't pressed, because
  // the mother herself hasn't liked the film.
  await expect.element(page.getByRole('button', { name: '点赞 6', pressed: false })).toBeVisible()
  await tap('评论 6')
  await open('几个月可以吃？')
  await typeAt('回复晚晚', '满六个月')
  await tap('发送')
  await read('评论回复:满六个月')
  await miss('发表评论成功')

  // User 1001 is the mother, so the one who followed her above must now be among her fans.
  openApp('/pages/detail/fans?perId=1001&type=1', { stored: mother, services })
  await open('晚晚')
  await read('孕24周，开始整理待产包')
})
