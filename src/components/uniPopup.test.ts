/*
 * Checks how the popup closes and where its mask lies. The parent here owns `show` and turns it
 * off on `hidePopup`, so a popup that sends no such event stays open.
 */
import { h, ref } from 'vue'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import uniPopup from './uniPopup.vue'

const mask = () => page.elementLocator(document.querySelector('.van-overlay')!)
const closeMark = page.getByRole('button', { name: '关闭' })

test.for([
  { props: { position: 'bottom' }, byMask: true, hasMark: false },
  { props: {}, byMask: false, hasMark: true },
  { props: { mode: 'fixed' }, byMask: true, hasMark: false },
] as const)('a popup with $props asks to be closed', async ({ props, byMask, hasMark }) => {
  const show = ref(true)
  openComponent({
    render: () =>
      h(uniPopup, { ...props, show: show.value, onHidePopup: () => (show.value = false) }, () =>
        h('p', '门诊'),
      ),
  })
  await expect.element(page.getByText('门诊')).toBeVisible()
  await expect.element(page.getByText('当前的获赞和收藏数为')).not.toBeInTheDocument()
  expect(closeMark.elements()).toHaveLength(hasMark ? 1 : 0)

  // Taps near the corner, because the popup itself may cover the middle of the mask.
  await mask().click({ position: { x: 10, y: 10 } })
  expect(show.value).toBe(!byMask)
  if (hasMark) await closeMark.click()
  await expect.element(page.getByText('门诊')).not.toBeVisible()
})

// Only a change to true counts. `h5Top` starts as true and the mask stays at 0px, going to false
// leaves it there, and the next true moves it to 44px.
test('the mask moves below the bar when it is told to, not from the start', async () => {
  const h5Top = ref(true)
  openComponent({ render: () => h(uniPopup, { show: true, msg: 12, h5Top: h5Top.value }) })
  await expect.element(page.getByText('当前的获赞和收藏数为12')).toBeVisible()
  await expect.element(mask()).toHaveStyle({ top: '0px' })
  h5Top.value = false
  await expect.element(mask()).toHaveStyle({ top: '0px' })
  h5Top.value = true
  await expect.element(mask()).toHaveStyle({ top: '44px' })
})
