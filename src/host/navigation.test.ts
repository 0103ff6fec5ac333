/*
 * Drives the page stack from both sides, by the calls of `navigation` and by steps of the
 * browser's history, and checks that stack and address agree. `openApp` starts each test at a
 * given target, and some tests take the history from it. The stack changes at once while the
 * address may follow later, so a test polls `history.location` before it steps on from there.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { home, openApp } from '../../tests/app'
import { isReady } from '../../tests/user'
import { showDialog } from './feedback'
import {
  back,
  currentPage,
  forgetPages,
  navigate,
  redirect,
  relaunch,
  stack,
  switchTab,
} from './navigation'

const mine = '/pages/index/page/mine'
const register = '/pages/register/register'
const agreement = '/pages/register/xieyi'
const policy = '/pages/register/zhengce/zhengce'

const routes = () => stack.map(({ route }) => route)

test('each kind of navigation leaves its own stack', () => {
  openApp(home)
  navigate(register)
  navigate(agreement)
  expect(routes()).toEqual([home, register, agreement])
  redirect(policy)
  expect(routes()).toEqual([home, register, policy])
  navigate(register)
  back(2)
  expect(routes()).toEqual([home, register])
  // More steps than there are pages stop at the first one.
  back(10)
  expect(routes()).toEqual([home])
  navigate(register)
  switchTab(mine)
  expect(routes()).toEqual([mine])
  relaunch(agreement)
  expect(routes()).toEqual([agreement])
  // With a single page that is not home, going back leads home instead of emptying the stack.
  back()
  expect(routes()).toEqual([home])
})

// `mine` is a tab page, which only `switchTab` and `relaunch` could open here, and `agreement` is
// none, so `switchTab` refuses it.
test('a target that the kind of navigation cannot reach changes nothing', () => {
  openApp(register)
  navigate('/pages/nowhere')
  navigate(mine)
  redirect(mine)
  relaunch('../../nowhere')
  switchTab(agreement)
  expect(routes()).toEqual([register])
})

test('a page reads each value of its query as it was given', () => {
  openApp(home)
  const given = { name: '50% & 1=1 的“柚子”', id: 7, note: '' }
  navigate(register, { ...given, missing: undefined })
  // The number comes back as text, the empty note stays, and the undefined value leaves no key.
  expect(currentPage.value!.query).toEqual({ ...given, id: '7' })
})

test('a covered page and a tab page behind the others stay as they were', async () => {
  openApp(home)
  const homeId = currentPage.value!.id
  navigate(register)
  await page.getByPlaceholder('请输入手机号').fill('138')
  navigate(agreement)
  await expect.element(page.getByPlaceholder('请输入手机号')).not.toBeVisible()
  back()
  await expect.element(page.getByPlaceholder('请输入手机号')).toHaveValue('138')
  switchTab(mine)
  switchTab(home)
  // Each created page gets a new id, so an equal id means the tab page was kept and not built
  // again.
  expect(currentPage.value!.id).toBe(homeId)
})

test("the phone's back key follows the stack, and a page may refuse it", async () => {
  const { history } = openApp(home)
  navigate(register)
  navigate(agreement)
  await expect.poll(() => history.location).toBe(agreement)
  history.go(-1)
  expect(routes()).toEqual([home, register])

  // `tell` calls no hooks until the page is ready, so a key pressed earlier would not be refused.
  await isReady()
  currentPage.value!.hooks.backPress.push(() => true)
  history.go(-1)
  expect(routes()).toEqual([home, register])
  // The key has already moved the history when the page refuses, so the address has to be brought
  // back to `register`.
  await expect.poll(() => history.location).toBe(register)
})

test('a page that asks before it is left keeps its entry, however quick the second press', async () => {
  const { history } = openApp(home)
  navigate(register)
  await isReady()
  // `showDialog` answers a promise, which is truthy, so the hook refuses at once, whatever the
  // user picks later.
  currentPage.value!.hooks.backPress.push(() => !!showDialog({ text: '要离开吗？' }))
  const go = vi.spyOn(history, 'go')
  history.go(-1)
  // A browser ignores a step past its last entry.
  expect(go.mock.calls).toEqual([[-1], [1]])
  await expect.element(page.getByText('要离开吗？')).toBeVisible()
  // The second press is spent on closing the dialog; the page stays and does not ask again.
  history.go(-1)
  await expect.element(page.getByText('要离开吗？')).not.toBeInTheDocument()
  expect([routes(), history.location]).toEqual([[home, register], register])
})

test('before a restart the history forgets the pages', async () => {
  const { history } = openApp(mine)
  navigate(register)
  navigate(agreement)
  await forgetPages()
  // One step is enough to reach home, as the two opened pages no longer have entries.
  history.go(-1)
  expect([routes(), history.location]).toEqual([[home], home])
})

test('the back key closes what lies over the first page, and the app stays open', async () => {
  const { history } = openApp(home)
  const answer = showDialog({ text: '要离开吗？' })
  await expect.element(page.getByText('要离开吗？')).toBeVisible()
  history.go(-1)
  // Dismissing the dialog counts as a refusal, and the waiting caller gets its answer.
  expect(await answer).toBe(false)
  expect(routes()).toEqual([home])
})

test("the address follows the stack although a page's frame takes steps of its own", async () => {
  const { history } = openApp(home)
  navigate(register)
  // Swallows one step, so that `back()` shortens the stack while the history stays where it was.
  vi.spyOn(history, 'go').mockImplementationOnce(() => {})
  back()
  navigate(agreement)
  await expect.poll(() => history.location).toBe(agreement)
  history.go(-1)
  // A single step back from `agreement` reaches home, so the page left earlier has no entry in
  // between.
  expect([routes(), history.location]).toEqual([[home], home])
})

test('after steps back and forward in quick succession the address is that of the page', async () => {
  const { history } = openApp(home)
  navigate(register)
  back()
  navigate(agreement)
  redirect(policy)
  await expect.poll(() => history.location).toBe(policy)
  history.go(-1)
  expect(routes()).toEqual([home])
  // A step forward opens the page again from its entry, although it had left the stack.
  history.go(1)
  expect(routes()).toEqual([home, policy])
})

test('a query reaches its page decoded once, whatever it holds', async () => {
  // The name is encoded once, so its "%25" travels as "%2525" and must come out as "%25"; a second
  // decoding would leave "%". The last "%" of `rate` starts no escape and stays, and only the
  // first "=" of a pair separates name from value.
  openApp(`${register}?name=${encodeURIComponent('柚&子 #1%25')}&rate=%E6%BB%A1100%&url=a=b&empty=`)
  expect(currentPage.value!.query).toEqual({
    name: '柚&子 #1%25',
    rate: '满100%',
    url: 'a=b',
    empty: '',
  })
})

test.for([
  ['/pages/detail/business', '商家好物', 'rgb(248, 248, 248)'],
  ['/pagesA/voteIndex/voteIndex', '', 'rgb(248, 248, 248)'],
  ['/pagesA/mallCart/mallCart', '', 'rgb(248, 248, 248)'],
  ['/pages/information/chat', '私人医生', 'rgb(249, 87, 87)'],
  ['/components/chatInput', '隐私政策', 'rgb(248, 248, 248)'],
] as const)('the bar of %s says "%s"', async ([route, title, background]) => {
  openApp(route)
  // The anchors matter for an empty title: `^$` matches only an empty heading, while an empty
  // pattern would match every text.
  await expect.element(page.getByRole('heading')).toHaveTextContent(new RegExp(`^${title}$`))
  expect(getComputedStyle(document.querySelector('header')!).backgroundColor).toBe(background)
})
