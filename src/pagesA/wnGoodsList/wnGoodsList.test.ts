/*
 * Checks the goods list with its category strip and the panel of all categories. The tests follow
 * the selected tab through switching, deep links, the back key and refused pages, and compare it
 * with the requests and the share link that result.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { tell } from '@/host/page'
import { mother, openApp, refused } from '../../../tests/app'
import { arrivesAt, goBack, miss, open, pullDown, read, tap } from '../../../tests/user'

const map = 'applet_mall_goodList'
const route = '/pagesA/wnGoodsList/wnGoodsList'
/**
 * A locator is looked up anew at each use, so this one constant follows the selection.
 */
const chosen = page.getByRole('tab', { selected: true })

test('marks the first category, switches from the panel, and shares what is chosen', async () => {
  const { sent } = openApp(`${route}?title=A%26B`, { stored: mother })
  await expect.element(chosen).toHaveTextContent('孕妈用品')
  await tap('全部分类')
  await tap('玩具绘本')
  await read('触摸布书')
  await miss('孕妇侧睡枕')
  await expect.element(page.getByRole('region')).not.toBeInTheDocument()
  await expect.element(chosen).toHaveTextContent('玩具绘本')
  // The first request carries an empty `type` although the first category is marked; only the
  // switch sends an id, here "5".
  expect(sent(map)).toMatchObject([{ type: '', page: '0', independence: '500' }, { type: '5' }])
  // The title arrives encoded as A%26B, shows as A&B, and must be encoded again in the path, or
  // the & would cut the query in two.
  expect(tell(currentPage.value, 'shareAppMessage', { from: 'menu' })).toMatchObject([
    { title: 'A&B', path: `${route}?enterfrom=share&id=5&title=A%26B` },
  ])
})

test('opens at the category of its link; the back key closes the panel first', async () => {
  openApp(`${route}?id=5`)
  await expect.element(chosen).toHaveTextContent('玩具绘本')
  // The strip has to scroll until the chosen tab is in view, which happens some time after the tab
  // is marked.
  await expect.poll(() => page.getByRole('tablist').element().scrollLeft).toBeGreaterThan(0)
  await tap('全部分类')
  await expect.element(page.getByRole('region')).toBeVisible()
  goBack()
  await expect.element(page.getByRole('region')).not.toBeInTheDocument()
  // The first back only closed the panel, so the page itself must still be the current one.
  await arrivesAt(route)
})

test('the strip comes with a repeated first page, and goes with a refused one', async () => {
  const replies: Record<string, unknown> = { [map]: null }
  openApp(route, { replies })
  await read('暂时没有加载出来')
  // Without an entry here the test shop gives its usual answer again.
  delete replies[map]
  await open('重新加载')
  await expect.element(chosen).toBeVisible()
  replies[map] = refused('店铺休息中')
  await pullDown()
  await read('暂无对应商品哦~')
  await expect.element(chosen).not.toBeInTheDocument()
})
