/*
 * Mounts the home button alone and checks in one run that a drag moves it up without shifting it
 * sideways, while a tap opens the index page.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { openComponent } from '../../../../../tests/app'
import backHome from './backHome.vue'

test('the button is dragged along the edge, and a tap leads home', async () => {
  openComponent(backHome)
  const button = page.getByText('返回首页')
  await expect.element(button).toBeVisible()
  const { route } = currentPage.value!
  const place = () => button.element().getBoundingClientRect()
  const before = place()

  await button.dropTo(page.elementLocator(document.body), { targetPosition: { x: 200, y: 80 } })
  expect(place().top).toBeLessThan(before.top - 100)
  expect(place().left).toBe(before.left)
  // Letting go after a drag must not count as the tap that leads home, so the route is compared
  // before the real click.
  expect(currentPage.value!.route).toBe(route)

  await button.click()
  expect(currentPage.value!.route).toBe('/pages/index/page/inoculations')
})
