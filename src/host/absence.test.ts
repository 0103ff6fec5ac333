/*
 * Checks when a return to the app counts as a new show of the page. The first test goes through
 * the home tab and counts its requests; the others use a small list page and count calls of its
 * show hook. Each leaves the page in use, returns after a long absence and then ends that use.
 */
import { h, ref } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { leaveFor } from '../../tests/absence'
import { home, mother, openApp, openComponent } from '../../tests/app'
import { answersArrive, read } from '../../tests/user'
import { onReachBottom, onShow } from './hooks'
import { currentPage, scrollPage } from './navigation'
import Sheet from './Sheet.vue'

const evening = new Date(2026, 4, 3, 20)

// Only Date is faked, so the page's timers and the polling of expect go on in real time.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: evening }))
afterEach(() => void vi.useRealTimers())

test('in the morning the home tab shows the new day, but not after a glance elsewhere', async () => {
  const { sent } = openApp(home, { stored: mother })
  const child = () => sent('/v2/baby/babayTx').length
  await read('今日提醒')
  // Five minutes on the same day are below the limit of 30, so no second request is due. The 11
  // hours after that lead from 20:05 to 7:05 on the next day.
  leaveFor(5)
  await answersArrive()
  expect(child()).toBe(1)
  leaveFor(11 * 60)
  await expect.poll(child).toBe(2)
})

const isOpen = ref(false)

/** A long list with a field and a sheet. */
async function openList() {
  isOpen.value = false
  const show = vi.fn()
  const setup = () => {
    onShow(show)
    // The handler does nothing but must be there: a scrolled page counts as being read only if it
    // has a reachBottom hook.
    onReachBottom(() => {})
    return () => [
      h('input', { 'aria-label': '留言' }),
      h('p', { style: 'height: 2000px' }, '列表'),
      h(Sheet, { title: '规格', show: isOpen.value, 'onUpdate:show': (is) => (isOpen.value = is) }),
    ]
  }
  openComponent({ setup })
  await read('列表')
  return show
}

const scrollTo = (top: number) => scrollPage(currentPage.value!, top, 0)
const field = page.getByRole('textbox', { name: '留言' })

test.for<[string, () => unknown, () => unknown]>([
  ['reads on', () => scrollTo(900), () => scrollTo(0)],
  ['types', () => field.fill('你好'), () => field.fill('')],
  ['has a sheet open', () => void (isOpen.value = true), () => void (isOpen.value = false)],
])('who %s is left alone until then', async ([, start, end]) => {
  const show = await openList()
  await start()
  leaveFor(60)
  // A scroll makes the app check again whether the show is due. The page is still in use, so the
  // count stays at the one from opening.
  scrollTo(950)
  await new Promise(requestAnimationFrame)
  expect(show).toHaveBeenCalledTimes(1)
  await end()
  // Emptying the field or closing the sheet does not trigger the check by itself; this scroll to
  // the top does, and the waiting show follows.
  scrollTo(0)
  await expect.poll(() => show).toHaveBeenCalledTimes(2)
})
