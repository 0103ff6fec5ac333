/*
 * These browser tests follow what the user meets when the code of a page or sheet can't be loaded.
 * `loseFiles` swaps the page's loader and the server's answer to a request for the app, while
 * `countReloads` counts the reloads and stops them. The tests open the app before `loseFiles`,
 * which builds on the `fetch` mock as it stands at that moment. Between them they cover a reload
 * by itself, one the user must agree to, and a plain retry.
 */
import { h, type Component } from 'vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { home, openApp } from '../../tests/app'
import { read, tap } from '../../tests/user'
import { back, navigate } from './navigation'
import { holdReloads, loadAndAsk } from './parts'
import { screens } from './screens'

const about = '/pages/mines/aboutUs'
const advice = '/pages/mines/Suggestions'

/**
 * Only the `src` counts: it differs from that of the running document, so `findRemedy` answers
 * "reload" at the first failure.
 */
const newBuild = '<script type="module" src="./assets/index-new.js"></script>'
const sameBuild = () => document.documentElement.outerHTML

/** From now on this page can't be loaded, and the server answers so when it is asked for the app. */
function loseFiles(serves: () => string | Promise<never>) {
  const load = screens[about]!
  // Requests for anything but the app's own path still get their earlier answers.
  const fetchOthers = vi.mocked(fetch).getMockImplementation()!
  vi.mocked(fetch).mockImplementation(async (input, init) =>
    input === location.pathname ? new Response(await serves()) : fetchOthers(input, init),
  )
  screens[about] = () => Promise.reject(new TypeError('Failed to fetch'))
  // Only the loader comes back; the mocked `fetch` goes on answering as set above. `screens` is
  // shared, so this also runs when the test ends.
  const findAgain = () => void (screens[about] = load)
  onTestFinished(findAgain)
  return findAgain
}

const offline = () => Promise.reject<never>(new TypeError('Failed to fetch'))

/** Counts the reloads of the app, which would end the test. */
function countReloads() {
  const reloads = vi.fn((event: NavigateEvent) => {
    if (event.navigationType === 'reload') event.preventDefault()
  })
  navigation.addEventListener('navigate', reloads)
  onTestFinished(() => {
    navigation.removeEventListener('navigate', reloads)
    // `reloadApp` leaves `reloaded` in the history state, and `mayReload` refuses while it is
    // there.
    history.replaceState(null, '')
  })
  return () => reloads.mock.calls.filter(([event]) => event.navigationType === 'reload').length
}

test('a page whose file a new build has replaced loads the app anew', async () => {
  openApp(home)
  loseFiles(() => newBuild)
  const reloads = countReloads()
  navigate(about)
  await expect.poll(reloads).toBe(1)

  // Half of the servers have the new build, and the reload came to another one.
  openApp(about)
  // The loader saved here is already the failing one. Finish callbacks run last first, so the real
  // loader is still the one put back in the end.
  loseFiles(() => newBuild)
  await read('应用可能已更新')
  expect(reloads()).toBe(1)
})

test('what was typed below stays until the user agrees to the reload', async () => {
  openApp(advice)
  await page.getByRole('textbox').first().fill('很好用')
  loseFiles(() => newBuild)
  const reloads = countReloads()
  navigate(about)
  await read('应用可能已更新')
  expect(reloads()).toBe(0)
  back()
  await expect.element(page.getByRole('textbox').first()).toHaveValue('很好用')
  navigate(about)
  await tap('重新加载')
  await expect.poll(reloads).toBe(1)
})

test('a payment that goes on behind the page is not cut off', async () => {
  openApp(home)
  loseFiles(() => newBuild)
  const reloads = countReloads()
  let finish = () => {}
  holdReloads(new Promise<void>((resolve) => (finish = resolve)))
  navigate(about)
  await read('应用可能已更新')
  expect(reloads()).toBe(0)
  // The work under way is kept for the whole module, so a promise left open would hold back
  // reloads in later tests.
  finish()
})

test('an offline phone tries again until the page comes', async () => {
  openApp(home)
  // A failed request for the app names no build, so the remedy stays "retry" however often the
  // file fails.
  const findAgain = loseFiles(offline)
  navigate(about)
  await tap('重试')
  await read('页面没有打开')
  findAgain()
  await tap('重试')
  await read('微信公众号')
})

test('a file that fails twice though the server answers needs a reload', async () => {
  openApp(home)
  // The served script equals the running one, so the first failure offers a retry. With one
  // failure before it, the second offers a reload.
  loseFiles(sameBuild)
  const reloads = countReloads()
  navigate(about)
  await tap('重试')
  await read('应用可能已更新')
  expect(reloads()).toBe(0)
  await tap('重新加载')
  await expect.poll(reloads).toBe(1)
})

test('a sheet that cannot be loaded says why, and is dismissed or tried again', async () => {
  openApp(home)
  loseFiles(offline)
  const load = vi.fn(() => Promise.reject<{ default: Component }>(new TypeError()))
  const dismissed = loadAndAsk(load)
  await read('请检查网络')
  await tap('取消')
  expect(await dismissed).toBeUndefined()

  // Not awaited, since the answer is still open while the sheet shows.
  loadAndAsk(load)
  await read('请检查网络')
  load.mockResolvedValue({ default: { render: () => h('p', '选择日期') } })
  await tap('重试')
  await read('选择日期')
})
