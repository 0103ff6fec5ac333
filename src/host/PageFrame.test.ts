/*
 * Opens a page of adjustable height in a real browser and checks how its frame answers scrolling,
 * pulling and being covered. The tests drive the page through its scroller and watch what reaches
 * the hooks that were registered in its setup.
 */
import { h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import { onLoad, onPageScroll, onReachBottom, usePage } from './hooks'
import { back, currentPage, navigate, scrollPage } from './navigation'

/**
 * Shared by the tests, so each sets it before opening its page. A later change makes the open page
 * grow.
 */
const height = ref(0)

function openList(hooks: () => void) {
  const setup = () => {
    hooks()
    return () => h('p', { style: { height: `${height.value}px` } }, '列表')
  }
  openComponent({ setup })
  return expect.element(page.getByText('列表')).toBeVisible()
}

const scrollTo = (top: number) => scrollPage(currentPage.value!, top, 0)

test('the end is reached once for each arrival, and again when the page grew', async () => {
  height.value = 2000
  const loadMore = vi.fn()
  await openList(() => onReachBottom(loadMore))
  scrollTo(1000)
  scrollTo(1990)
  await expect.poll(() => loadMore).toHaveBeenCalledTimes(1)
  // Like 1990, this lies past the furthest position of a 2000px page, so the view stays at the
  // same end and no second call is due.
  scrollTo(1995)
  height.value = 2020
  await expect.poll(() => currentPage.value!.scroller!.scrollHeight).toBe(2020)
  scrollTo(2020)
  await expect.poll(() => loadMore).toHaveBeenCalledTimes(2)
  scrollTo(0)
  // Scroll events come at most once per frame. Without this wait the jumps up and down could
  // merge, and the page would not notice that its end was left.
  await new Promise(requestAnimationFrame)
  scrollTo(2020)
  await expect.poll(() => loadMore).toHaveBeenCalledTimes(3)
})

test('a page too short to scroll asks for more when it is pulled', async () => {
  height.value = 100
  const loadMore = vi.fn()
  await openList(() => onReachBottom(loadMore))
  const { scroller } = currentPage.value!
  scroller!.dispatchEvent(new WheelEvent('wheel', { deltaY: -40 }))
  expect(loadMore).not.toHaveBeenCalled()
  await new Promise((resolve) => setTimeout(resolve, 310))
  // A positive deltaY pulls towards the end. The upward pull before asked for nothing, and these
  // two in direct succession make one call.
  scroller!.dispatchEvent(new WheelEvent('wheel', { deltaY: 40 }))
  scroller!.dispatchEvent(new WheelEvent('wheel', { deltaY: 40 }))
  expect(loadMore).toHaveBeenCalledTimes(1)
})

test('a covered page keeps its place, and a late answer titles the page that asked', async () => {
  height.value = 2000
  let answer = () => {}
  const positions: number[] = []
  await openList(() => {
    // Taken during setup, so it stays this page's own object when another page becomes the current
    // one.
    const own = usePage()
    onLoad(() => void (answer = () => (own.window.navigationBarTitleText = '迟到的标题')))
    onPageScroll((top) => positions.push(top))
  })
  scrollTo(700)
  await expect.poll(() => positions.at(-1)).toBe(700)
  navigate('/pages/register/xieyi')
  // The title is set while the other page shows. It must not replace that page's heading, and
  // appears only after the way back.
  answer()
  await expect.element(page.getByRole('heading', { name: '用户协议' }).first()).toBeVisible()
  back()
  await expect.element(page.getByRole('heading', { name: '迟到的标题' })).toBeVisible()
  expect(currentPage.value!.scroller!.scrollTop).toBe(700)
})
