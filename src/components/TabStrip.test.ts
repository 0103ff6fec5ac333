/*
 * Mounts twenty tabs whose chosen one is held in a ref, and measures where they lie once the strip
 * has scrolled.
 */
import { h, ref } from 'vue'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import { chooseTab } from '../../tests/user'
import TabStrip from './TabStrip.vue'

test('the chosen tab stays in view, with the two before it', async () => {
  const tabs = Array.from({ length: 20 }, (_, value) => ({ name: `分类${value}`, value }))
  const current = ref('9')
  const onChoose = (value: string | number) => (current.value = String(value))
  openComponent({
    render: () => h('div', h(TabStrip, { tabs, current: current.value, onChoose })),
  })
  const leftOf = (name: string) =>
    page.getByRole('tab', { name, exact: true }).element().getBoundingClientRect().left

  await expect.element(page.getByRole('tab', { selected: true })).toHaveTextContent('分类9')
  // Tabs 7 and 8 come before 9, so 7 ends at the left edge, give or take less than a pixel.
  await expect.poll(() => Math.abs(leftOf('分类7'))).toBeLessThan(1)
  await chooseTab('分类1')
  // Tab 1 has a single tab before it, so the strip stops at its very start.
  await expect.poll(() => leftOf('分类0')).toBe(0)
})
