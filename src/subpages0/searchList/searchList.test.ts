/*
 * Opens the goods list of a coupon, searches in it and checks both the requests and the texts. The
 * coupon's id and type must go along with each search, and its limit and value only word the line
 * above the goods.
 */
import { expect, test } from 'vitest'
import { mother, openApp } from '../../../tests/app'
import { miss, read, searchFor } from '../../../tests/user'

const map = 'applet_goods_list'
const route = '/subpages0/searchList/searchList'

test("searches within a coupon's goods, and sends no keyword for an empty box", async () => {
  const { sent } = openApp(`${route}?id=502&type=2&limit=99&value=10`, { stored: mother })
  await read('以下商品可以使用满99减10的优惠券')
  await searchFor('奶瓶')
  await read('宽口玻璃奶瓶')
  await miss('睡前故事绘本礼盒')
  const [first, second] = sent(map)
  expect(first).toMatchObject({ page: '0', cid: '502', ctype: '2', independent: '1' })
  expect(first).not.toHaveProperty('keyword')
  // Equality with the first request proves that a search adds the keyword alone: page stays '0'
  // and cid stays '502'.
  expect(second).toEqual({ ...first, keyword: '奶瓶' })

  await searchFor('飞船')
  await read('暂无对应商品哦~')
  await miss('以下商品')
  await miss('没有更多数据了')
})

test('a coupon without a least amount names none', async () => {
  openApp(`${route}?type=2&limit=0&value=5`)
  await read('以下商品可以使用的优惠券')
})
