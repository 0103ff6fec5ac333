/*
 * Opens the two category pages, which ask the shop for the same tree but differ in their start:
 * one chooses the first category, the other shows all. The tests cover choosing, pulling down to
 * reload, and a reload that is refused.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, mother, openApp, refused } from '../../../../../tests/app'
import { arrivesAt, chooseTab, miss, pullDown, read, tap } from '../../../../../tests/user'

const map = 'applet_goods_category_list'
const heading = (name: string) => page.getByRole('heading', { name })

test('starts at the first category, returns to it on a pull, and leads to the goods of an entry', async () => {
  const { sent } = openApp('/pagesA/allFlGoods/allFlGoods', { stored: mother })
  await read('待产用品')
  expect(sent(map)[0]).toMatchObject({ independent: '1' })
  await chooseTab('喂养用品')
  await miss('待产用品')
  await pullDown()
  await read('待产用品')
  // This entry belongs to the second category, so its absence shows that the pull has reset the
  // choice.
  await miss('奶瓶水杯')

  await chooseTab('喂养用品')
  await tap('奶瓶水杯')
  await arrivesAt('/subpages0/allgoodsPage/allgoodsPage', {
    oneid: '2',
    secondid: '21',
    title: '奶瓶水杯',
  })
  await read('宽口玻璃奶瓶')
  await miss('辅食碗勺套装')
})

test('the copy shows all categories with entries, and an empty one only when it is chosen', async () => {
  const tree = [
    { id: 1, name: '喂养', subordinate: [{ id: 11, name: '奶瓶' }] },
    { id: 2, name: '出行', subordinate: [] },
  ]
  openApp('/subpages0/allFlGoodsPage/allFlGoodsPage', { replies: { [map]: granted(tree) } })
  await expect.element(heading('喂养')).toBeVisible()
  await expect.element(heading('出行')).not.toBeInTheDocument()
  // No selected tab stands for all categories, which is why the empty one has no heading until it
  // is chosen.
  expect(page.getByRole('tab', { selected: true }).elements()).toHaveLength(0)
  await chooseTab('出行')
  await expect.element(heading('出行')).toBeVisible()
})

test.for([
  ['/pagesA/allFlGoods/allFlGoods', 0],
  ['/subpages0/allFlGoodsPage/allFlGoodsPage', 6],
] as const)('after a refused reload %s has %i categories', async ([route, count]) => {
  // The object is changed while the page is open: first an answer without data, then the default
  // one, then a refusal.
  const replies: Record<string, unknown> = { [map]: null }
  openApp(route, { replies })
  await read('暂时没有加载出来')
  delete replies[map]
  await tap('重新加载')
  await read('待产用品')
  replies[map] = refused('店铺休息中')
  await pullDown()
  // The refusal clears the tree on the first page, hence 0 tabs, while the copy keeps its six.
  await expect.poll(() => page.getByRole('tab').elements()).toHaveLength(count)
  await miss('店铺休息中')
})
