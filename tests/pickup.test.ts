/*
 * Follows one order from the mall to a review, in a single long test in which each step relies on
 * the one before. The buyer picks a store, pays, has the order checked off with the store's
 * password, and rates it. The page's texts are compared with the order in `world.shop.orders`, so
 * the screen and the shop have to agree.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { addPictures, answer, barOffers, rate } from './orders'
import { choose, open, pick, read, standAt, tap, typeAt } from './user'

test('a mother fetches her order from a store, and her review shows', journey, async () => {
  const { world } = openApp('/pagesA/shoppingMall/shoppingMall', { stored: mother })
  standAt([30.27, 120.15])
  await open('婴儿电子体温计')
  await tap('立即购买')
  await choose('两支装')
  await tap('下一步')

  await choose('门店自取')
  await tap('自提门店 杭州市-西湖区-柚子路店')
  await pick('滨江区')
  await typeAt('请输入取货人姓名', '林小柚')
  await typeAt('请输入取货人电话', '13800138000')
  // 71.90, with a coupon of 5 and no post.
  await read('合计：￥66.90')
  await choose('微信支付')
  await tap('提交订单')
  await cashierAsks('66.90')
  await tap('完成付款')
  await tap('确定')

  await tap('查看订单')
  await read('江畔店')
  await read('合计：￥66.90')
  const order = world.shop.orders[0]!
  expect(order).toMatchObject({ status: 3, total: 66.9 })
  await tap('未核销')
  // The figure has to carry the number of this very order, since it is what the store checks off.
  await expect.element(page.getByRole('figure')).toHaveTextContent(order.tid)
  await typeAt('请输入核销密码', '8888')
  await tap('核销')
  await answer('确定')
  await page.getByRole('dialog', { name: '核销成功' }).getByRole('button').click()
  await read('已核销')

  await tap('评价')
  await rate('评分', 4)
  await typeAt('宝贝不错，很喜欢', '半夜量体温，宝宝没有醒')
  await addPictures(2)
  await expect.element(page.getByRole('button', { name: '查看第2张图片' })).toBeVisible()
  await rate('发货速度', 5)
  await rate('服务态度', 5)
  await tap('发表评论')
  await read('评价成功')
  await answer('确定')
  await barOffers(['申请退款', '删除订单'])

  await open('婴儿电子体温计')
  const review = page.getByRole('article').filter({ hasText: '半夜量体温，宝宝没有醒' })
  await expect.element(review).toHaveTextContent('小柚妈妈')
  // Only uploaded pictures are counted, so that other images in the review, such as a portrait,
  // don't add to the two.
  const pictures = [...review.element().querySelectorAll('img[src*="/uploads/"]')]
  expect(pictures).toHaveLength(2)
})
