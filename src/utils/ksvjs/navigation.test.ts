/*
 * Drives the app's page stack to check where `backHomePage` lands and which page a late title from
 * `useNavtitle` reaches.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { defineComponent, ref } from 'vue'
import { globalData } from '@/app-global'
import { currentPage, navigate, stack } from '@/host/navigation'
import { home, openApp, openComponent } from '../../../tests/app'
import { isReady } from '../../../tests/user'
import { backHomePage, useNavtitle } from './navigation'

const mall = '/pagesA/shoppingMall/shoppingMall'
const course = '/pagesA/courseIndex/courseIndex'
const orders = '/subpages0/myorder/myorder'
const detail = '/subpages0/orderDetail/orderDetail'

test.for([
  ['mall', mall, mall],
  ['mall', home, mall],
  ['course', mall, course],
  ['', mall, home],
] as const)('with the home "%s" a page opened from %s returns to %s', ([type, from, to]) => {
  openApp(from, { stored: { uid: '1001' } })
  const opener = currentPage.value!
  navigate(orders)
  navigate(detail)
  globalData.backHomeType = type
  backHomePage()
  expect(stack.map(({ route }) => route)).toEqual([to])
  // A home that is already in the stack must come back as the same page object, as from mall to
  // mall. From the first tab to the mall it is a new one.
  expect(currentPage.value === opener).toBe(from === to)
})

test('a late title goes to the page that asked for it', async () => {
  const title = ref<string>()
  openComponent(defineComponent(() => (useNavtitle(title), () => null)))
  await isReady()
  // Held before navigating, since `currentPage` then means the detail page.
  const asking = currentPage.value!
  navigate(detail)
  title.value = '我的订单'
  // `useNavtitle` took its page's window during setup, so the late text must not show up over the
  // page now in front.
  await expect.element(page.getByText('我的订单')).not.toBeVisible()
  expect(asking.window.navigationBarTitleText).toBe('我的订单')
})
