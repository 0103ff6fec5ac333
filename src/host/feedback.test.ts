/*
 * Checks how a message and a loading indicator treat the page beneath them, and that an indicator
 * is tied to the page that asked for it. Apart from the message, the tests read the shared
 * `feedback` state instead of the screen.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { home, openApp, openComponent } from '../../tests/app'
import { feedback, showLoading, showToast, withLoading } from './feedback'
import { back, navigate } from './navigation'

test('a message lets taps through to the page', async () => {
  openComponent({ render: () => null })
  showToast('已保存')
  const message = page.getByText('已保存')
  await expect.element(message).toBeVisible()
  const { x, y } = message.element().getBoundingClientRect()
  expect(document.elementFromPoint(x + 5, y + 5)?.closest('.page')).not.toBeNull()
})

test('a masked indicator blocks for ten seconds at most', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  showLoading('正在保存', { mask: true })
  vi.advanceTimersByTime(9999)
  expect(feedback.loading?.mask).toBe(true)
  // This reaches 10000 ms: the mask goes, but the indicator and its text stay.
  vi.advanceTimersByTime(1)
  expect(feedback.loading).toEqual({ text: '正在保存', mask: false })
})

test("an indicator ends with its page, whose late answer leaves the next page's alone", async () => {
  openApp(home)
  navigate('/pages/register/xieyi')
  let answer = () => {}
  const call = withLoading(new Promise<void>((resolve) => (answer = resolve)), '加载中...')
  back()
  expect(feedback.loading).toBeUndefined()
  // This indicator belongs to the page returned to, so the late `answer()` must not end it.
  showLoading('正在保存')
  answer()
  await call
  expect(feedback.loading?.text).toBe('正在保存')
})

test('what a page that was left goes on to ask shows no indicator', async () => {
  openApp(home)
  navigate('/pages/register/xieyi')
  // Both later calls start after `back()`, since promise callbacks wait for synchronous code. The
  // last promise never settles; `void` keeps `steps` from waiting for it.
  const steps = withLoading(Promise.resolve())
    .then(() => withLoading(Promise.resolve()))
    .then(() => void withLoading(new Promise(() => {}), '设置中', { mask: true }))
  back()
  await steps
  expect(feedback.loading).toBeUndefined()
})
