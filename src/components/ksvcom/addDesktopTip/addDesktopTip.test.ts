/*
 * Opens the tip with different stored values and moves a faked clock to check when its hint is on
 * screen.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../../../tests/app'
import { isReady } from '../../../../tests/user'
import addDesktopTip from './addDesktopTip.vue'

test('the hint shows for eight seconds, and again after a week', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const hint = page.getByText('点此“添加到我的小程序”')
  const open = (stored = {}) => openComponent(addDesktopTip, {}, { stored })

  open()
  await expect.element(hint).toBeVisible()
  vi.advanceTimersByTime(8000)
  await expect.element(hint).not.toBeInTheDocument()

  const now = Math.floor(Date.now() / 1000)
  // The deadline is stored as text in whole seconds. Sixty seconds ahead keeps the hint away;
  // sixty seconds past brings it back although `firstAddTip` still says no.
  open({ firstAddTip: 'no', firstAddTip_deadtime: String(now + 60) })
  await isReady()
  // Absence proves something only after the wait: before it, the hint could be missing because
  // nothing is drawn yet.
  expect(hint.query()).toBeNull()
  open({ firstAddTip: 'no', firstAddTip_deadtime: String(now - 60) })
  await expect.element(hint).toBeVisible()
})
