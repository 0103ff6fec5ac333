/*
 * Drives the host's touch and back-key handling with real drags on a small page built for the
 * purpose. The page holds text, a list with its own scrolling, a fixed bar and a sheet, and it
 * reports refresh, reach-bottom and button taps to mocks. A positive drag distance pulls the
 * finger down and a negative one pushes it up. The later tests turn to the page stack, and check
 * that sheets, messages and the tab bar belong to the page that showed them.
 */
import { h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { home, openComponent } from '../../tests/app'
import { drag, hold } from '../../tests/finger'
import { isOn, isReady, miss, read, tap } from '../../tests/user'
import { hideLoading, showLoading, showNotification, showToast } from './feedback'
import { onPullDownRefresh, onReachBottom } from './hooks'
import { back, navigate, switchTab } from './navigation'
import Sheet from './Sheet.vue'
import { hideTabBar } from './tabBar'

const refreshing = '/pagesA/searchPage/searchPage'
const block = (name: string, style: string, inside?: ReturnType<typeof h>) =>
  h('div', { 'data-testid': name, style }, inside ?? name)

/** A short page with a fixed bar, a list that scrolls by itself, and a sheet. */
async function openPage(route = refreshing) {
  // Fresh mocks for each page, so that calls from one test can't count in another.
  const [refresh, reach, tapped] = [vi.fn(), vi.fn(), vi.fn()]
  const show = ref(false)
  const setup = () => {
    onPullDownRefresh(refresh)
    onReachBottom(reach)
    return () =>
      h('div', [
        h('button', { onClick: () => (show.value = true) }, '打开'),
        h('button', { onClick: tapped }, '保存'),
        block('text', 'height: 200px'),
        block('list', 'height: 200px; overflow: auto', block('rows', 'height: 900px')),
        block('bar', 'position: fixed; bottom: 0'),
        h(
          Sheet,
          { title: '规格', show: show.value, 'onUpdate:show': (open) => (show.value = open) },
          () => block('options', 'height: 400px'),
        ),
      ])
  }
  const { history } = openComponent({ setup }, {}, { route })
  await read('打开')
  return { refresh, reach, tapped, history, show }
}

const part = (name: string) => page.getByTestId(name)

test('a pull refreshes the page, and what is fixed to it stays in place', async () => {
  const { refresh } = await openPage()
  // In CSS, a transform on an ancestor makes a fixed element move along with it. A pull that
  // shifted the page that way would change this number.
  const bar = () => part('bar').element().getBoundingClientRect().bottom
  const before = bar()
  // The finger stays down until lift is called, so the indicator and the bar can be examined in
  // the middle of the pull.
  const lift = await hold(part('text'), 200)
  await expect.element(page.getByRole('status', { name: '下拉刷新' })).toBeVisible()
  expect(bar()).toBe(before)
  await lift()
  await expect.poll(() => refresh).toHaveBeenCalledTimes(1)
  await expect.element(page.getByRole('status')).not.toBeInTheDocument()
})

// The two cases differ from the working pull in one thing each: the first moves 60 instead of 200
// on the same route, the second moves the full 200 on another route.
test.for([
  ['a short pull', refreshing, 60],
  ['a route without it', '/pages/index/page/add', 200],
] as const)('%s refreshes nothing', async ([, route, distance]) => {
  const { refresh } = await openPage(route)
  await drag(part('text'), distance)
  expect(refresh).not.toHaveBeenCalled()
})

test('an inner list scrolls both ways, and the page hears nothing of it', async () => {
  const { refresh, reach } = await openPage()
  const list = part('list').element()
  // The rows are 900px high in a box of 200px, so the list scrolls from 0 to 700. Starting at 400
  // leaves room both ways, and neither drag runs into an end.
  list.scrollTop = 400
  await drag(part('list'), 150)
  await expect.poll(() => list.scrollTop).toBeLessThan(400)
  await drag(part('list'), -90)
  expect([refresh.mock.calls, reach.mock.calls]).toEqual([[], []])
  // The same push of 90 on the page's own text does reach the bottom. That shows the silence
  // before came from the list and not from too short a drag.
  await drag(part('text'), -90)
  await expect.poll(() => reach).toHaveBeenCalledTimes(1)
})

test('a drag on a sheet stays on the sheet, whose mask covers the bar too', async () => {
  const { refresh, reach } = await openPage()
  await tap('打开')
  await read('options')
  await drag(part('options'), 200)
  await drag(part('options'), -90)
  expect([refresh.mock.calls, reach.mock.calls]).toEqual([[], []])
  // The point lies near the top left corner, far from the sheet's content, so only a mask over the
  // whole page can be found there.
  expect(document.elementFromPoint(20, 20)).toHaveClass('van-overlay')
})

test('on a page opened by its address the back key closes the sheet, then leads home', async () => {
  const { history, show } = await openPage()
  await tap('打开')
  await read('options')
  history.go(-1)
  await expect.element(part('options')).not.toBeVisible()
  // The first step back is spent on the sheet: it closes while the address stays the same. Only
  // the second one leaves the page.
  expect([show.value, history.location]).toEqual([false, refreshing])
  history.go(-1)
  await isOn(home)
})

test('a sheet waits under a page that covers it, and one closed by hand takes no key', async () => {
  const { history } = await openPage()
  await tap('打开')
  navigate('/pages/register/xieyi')
  // This step takes away the covering page only. The sheet was left open beneath it and must still
  // be there.
  history.go(-1)
  await read('options')
  await tap('关闭')
  await expect.element(part('options')).not.toBeVisible()
  // Had the sheet closed by hand left its history entry behind, this step would be used up on it
  // and the page would stay.
  history.go(-1)
  await isOn(home)
})

test('a toast over a masked indicator lets no tap through', async () => {
  const { tapped } = await openPage()
  const save = page.getByRole('button', { name: '保存' })
  showLoading('上传中', { mask: true })
  showToast('图片太大')
  await read('图片太大')
  // A drag of no distance serves as the tap while the mask is up. Since the count at the end is
  // one, it must come from the click after hideLoading.
  await drag(save, 0)
  hideLoading()
  await save.click()
  expect(tapped).toHaveBeenCalledTimes(1)
})

test('a text message leaves the back arrow free and goes with the page', async () => {
  await openPage()
  navigate('/pages/register/xieyi')
  await isOn('/pages/register/xieyi')
  // The arrow is tapped while the message still shows, so a message lying over it would make the
  // test fail.
  await isReady()
  showNotification('您的验证码是 123456')
  await read('123456')
  await tap('返回')
  await isOn(refreshing)
  await miss('123456')
})

test('the tab bar is hidden only under the tab that asked', async () => {
  await openPage()
  back()
  const bar = page.getByRole('button', { name: '好物推荐' })
  await expect.element(bar).toBeVisible()
  // Without an argument the mark goes on the current page object and not on the bar, which is why
  // the next tab still shows its bar.
  hideTabBar()
  await expect.element(bar).not.toBeInTheDocument()
  switchTab('/pages/index/page/mine')
  await expect.element(bar).toBeVisible()
})
