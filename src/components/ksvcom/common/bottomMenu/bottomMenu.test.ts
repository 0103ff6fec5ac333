/*
 * Mounts the menu by itself and checks its two kinds, its form on a page without an item of its
 * own, and the shop address it leaves in `globalData`. Taps run through the app's navigation, so
 * where they lead is read from `currentPage` and `stack`.
 */
import { defineComponent, h } from 'vue'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { currentPage, stack } from '@/host/navigation'
import { hideTabBar } from '@/host/tabBar'
import { rqcfg } from '@/utils/ksvjs/rqcfg'
import { openComponent } from '../../../../../tests/app'
import { tap } from '../../../../../tests/user'
import bottomMenu from './bottomMenu.vue'

const labels = () =>
  page
    .getByRole('navigation')
    .getByRole('button')
    .elements()
    .map((item) => item.textContent!.trim())

test.for([
  ['zsff', '首页', '/pagesA/courseIndex/courseIndex'],
  ['zsff', '已订阅', '/pagesA/alreadyBuy/alreadyBuy'],
  ['zsff', '我的', '/pagesA/wode/wode'],
  ['mall', '首页', '/pagesA/shoppingMall/shoppingMall'],
  ['mall', '购物车', '/pagesA/mallCart/mallCart'],
  ['mall', '我的', '/pagesA/wode/wodeMall'],
] as const)('in the menu "%s" the item "%s" opens %s alone', async ([menuType, label, route]) => {
  openComponent(bottomMenu, { menuType, pageType: 'cate' }, { stored: { uid: '1001' } })
  // '分类' is the open page's own item, so tapping it must not lead to the route under test.
  await tap('分类')
  expect(currentPage.value!.route).not.toBe(route)
  await tap(label)
  // The whole stack is compared: the new page must replace those before it, not lie on top of
  // them.
  expect(stack.map((page) => page.route)).toEqual([route])
})

test('each kind has its own items', async () => {
  openComponent(bottomMenu, { menuType: 'mall', pageType: 'cart' })
  await expect.element(page.getByText('购物车')).toHaveAttribute('aria-current', 'page')
  expect(labels()).toEqual(['首页', '分类', '购物车', '我的'])
})

test('without an item of its own a page has only the way back to the first tab', async () => {
  openComponent(bottomMenu)
  await expect.element(page.getByText('主页')).toBeVisible()
  expect(page.getByRole('navigation').elements()).toHaveLength(0)
  // With the tab bar hidden first, seeing '园区' proves that the way back shows the bar again.
  hideTabBar()
  await tap('主页')
  await expect.element(page.getByRole('navigation').getByText('园区')).toBeVisible()
})

test.for([
  [{ uid: '1001' }, `${rqcfg.rqurl}&uid=1001`],
  [{}, 'session'],
] as const)('with %o stored the menu has the shop asked at %s', async ([stored, address]) => {
  const host = () => {
    // A parent's setup runs before its child's, so the menu finds 'session' here and replaces it
    // only when a uid is stored.
    globalData.requestUrl = 'session'
    return () => h(bottomMenu)
  }
  openComponent(defineComponent(host), {}, { stored })
  await expect.element(page.getByText('主页')).toBeVisible()
  expect(globalData.requestUrl).toBe(address)
})
