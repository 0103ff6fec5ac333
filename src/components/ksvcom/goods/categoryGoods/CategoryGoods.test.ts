/*
 * Runs the goods list in a browser against canned shop replies. The tests tap through sorting,
 * layouts and paging, then compare what the page shows with the requests recorded by `sent`.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { granted, mother, openApp } from '../../../../../tests/app'
import { arrivesAt, reachEnd, read, tap } from '../../../../../tests/user'

const map = 'applet_goods_list'
const route = '/subpages0/allgoodsPage/allgoodsPage'

test('sorts by price up and down in turn, and forgets the direction for another order', async () => {
  const { sent } = openApp(route, { stored: mother })
  await read('睡前故事绘本礼盒')
  for (const entry of [/^价格/, /^价格/, /^价格/, /^销量$/])
    await page.getByRole('button', { name: entry }).click()
  // Each entry joins the two fields: "1up" is `sortType` 1 with `priceSort` up. A missing
  // `priceSort` would read "6undefined", so the field must be sent even where there is no
  // direction.
  await expect
    .poll(() => sent(map).map(({ sortType, priceSort }) => sortType! + priceSort))
    .toEqual(['6', '1up', '1down', '1up', '2'])
  expect(sent(map)[0]).toMatchObject({ independent: '1', kind2: '', page: '0' })
  expect(sent(map)[0]).not.toHaveProperty('kind1')
})

test('a row tells its figures, gains its mark in the other layout, and opens the goods', async () => {
  const goods = { id: 7, name: '奶瓶', price: '9.90', oriPrice: 20, seckill: '1', isVipPrice: 1 }
  const { sent } = openApp(route, { replies: { [map]: granted([goods]) } })
  const row = page.getByRole('button', { name: '奶瓶' })
  await expect.element(row).toHaveTextContent(/秒杀 奶瓶\s*￥9.90￥20\s*销量：0\s*会员价/)
  await tap('切换为列表')
  await expect.element(row).toHaveTextContent('购买')
  // Changing the layout must redraw the rows at hand without asking the shop again.
  expect(sent(map)).toHaveLength(1)
  await row.click()
  await arrivesAt('/subpages0/goodDetail/goodDetail', { id: '7' })
})

test('goods that come twice while the list grows leave with it', async () => {
  const goods = (...ids: number[]) => granted(ids.map((id) => ({ id, name: `奶瓶${id}号` })))
  // The second page repeats 10 twice and adds 11; the third answer, 12 and 10, is for the new
  // order.
  const answers = [goods(1, 2, 3, 4, 5, 6, 7, 8, 9, 10), goods(10, 10, 11), goods(12, 10)]
  openApp(route, { replies: { [map]: () => answers.shift() } })
  await read('奶瓶9号')
  await reachEnd()
  await read('奶瓶11号')
  await page.getByRole('button', { name: /^销量$/ }).click()
  await read('奶瓶12号')
  // Just 12 and 10 may remain. Rows that share a key can leave a stale copy behind when Vue
  // replaces the list, which a repeated 10 would bring to light.
  expect(page.getByText(/奶瓶\d+号/).elements()).toHaveLength(2)
})

test.for([
  ['/pagesA/allgoods/allgoods', '商城', 1],
  [route, '', 0],
] as const)('an empty category on %s', async ([route, title, shown]) => {
  openApp(route, { replies: { [map]: granted([]) } })
  await read('暂无对应商品哦~')
  expect(currentPage.value!.window.navigationBarTitleText).toBe(title)
  expect(page.getByText('综合').elements()).toHaveLength(shown)
})
