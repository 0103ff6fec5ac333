/*
 * Changes the signed-in user from outside the running page and checks what the app does about it.
 * Another user, or none, must close what belonged to the former one: private pages, open questions
 * and drafts. A visitor who becomes signed in keeps the page and the text, and a mere change of
 * token moves nothing. Most tests go through `elsewhere`, which writes to the shared storage from
 * a second document and then waits, so what follows it sees the app after it has reacted.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { back, currentPage, navigate, stack } from '@/host/navigation'
import { overlays } from '@/host/overlays'
import { storage } from '@/host/storage'
import { expecting, home, mother, openApp } from './app'
import { goBack, isOn, miss, read, tap, type } from './user'

const wallet = '/subpages/myBank/myBank'

/** Signs somebody in, or out, in another tab of this browser, and gives this one time to notice. */
async function elsewhere(user?: typeof mother) {
  // A browser reports a change of localStorage to the other documents of the origin and not to the
  // one that wrote it. Writing through a frame's window therefore makes this page hear of it as it
  // would from another tab.
  const tab = document.body.appendChild(document.createElement('iframe'))
  onTestFinished(() => tab.remove())
  const { localStorage } = tab.contentWindow!
  for (const key of ['uid', 'token'] as const) {
    localStorage.removeItem(key)
    // Values are written as JSON. Each key is removed first, so even the same user signing in
    // again passes through a moment without a uid.
    if (user) localStorage.setItem(key, JSON.stringify(user[key]))
  }
  await new Promise((resolve) => setTimeout(resolve, 300))
}

test.for([
  ['nobody', undefined, '我的私人医生'],
  ['somebody else', expecting, '孕中期'],
] as const)('a wallet closes when %s is signed in elsewhere', async ([, user, seen]) => {
  const { sent } = openApp('/pages/mines/aboutUs', { stored: mother })
  navigate(wallet)
  await read('268.50')
  await elsewhere(user)
  await isOn(home)
  await read(seen)
  await miss('268.50')
  // The wallet and the page beneath it are both gone, so going back can't bring up the former
  // user's pages.
  expect(stack).toHaveLength(1)
  expect(globalData.userInfo.money).not.toBe('268.50')
  // The last request for member details must carry the new user's uid, or none at all when nobody
  // is signed in.
  expect(sent('applet_member_info').at(-1)?.uid).toBe(user?.uid)
})

test('a question to the former user is not answered for the next one', async () => {
  const replies = { '/login/checkUserPassword': { is_password: 0 } }
  openApp('/pages/mines/sheZhi', { stored: expecting, replies })
  await tap('退出登录')
  await read('为了下次方便登录请设置密码')
  await elsewhere(mother)
  await read('小柚子')
  // The question has closed without an answer, and the sign-out it belonged to must not strike the
  // user who has come since.
  expect([overlays.length, storage.get('uid')]).toEqual([0, mother.uid])
})

test('an exam that ends so is saved for the one who sat it', async () => {
  const { sent } = openApp('/subpages/examAnswer/examAnswer?id=1', { stored: mother })
  await page.getByRole('radio').first().click()
  await elsewhere(expecting)
  await isOn(home)
  // By the time this is sent the stored user is already the other one, so the uid has to be the
  // one the exam began with.
  expect(sent('applet_exam_save_answer')).toMatchObject([{ uid: mother.uid }])
})

test('an address that the former user was typing is forgotten', async () => {
  openApp('/subpages/addAddress/addAddress', { stored: mother })
  await page.getByPlaceholder('街道门牌信息').fill('青柚路8号')
  const drafts = () => Object.values(sessionStorage).filter((text) => text.includes('青柚路'))
  // The draft must have been written before the change of user, or its absence afterwards would
  // prove nothing.
  await expect.poll(drafts).toHaveLength(1)
  await elsewhere(expecting)
  await expect.poll(drafts).toEqual([])
})

test('the same user signs in again elsewhere, and nothing moves', async () => {
  const { sent } = openApp('/pages/mines/Suggestions', { stored: mother })
  // Waits for the first request, so that the count of one below shows that no second has followed.
  await expect.poll(() => sent('applet_member_info')).toHaveLength(1)
  await elsewhere({ ...mother, token: 'token-new' })
  expect(currentPage.value?.route).toBe('/pages/mines/Suggestions')
  expect(sent('applet_member_info')).toHaveLength(1)
  expect(storage.get('token')).toBe('token-new')
})

test('a visitor keeps what they typed, and is signed in', async () => {
  openApp(home)
  navigate('/pages/register/quickLogin')
  await type('请输入手机号', '13800138000')
  await elsewhere(mother)
  await expect.element(page.getByPlaceholder('请输入手机号')).toHaveValue('13800138000')
  // The address base has taken on the mother's uid, although the visitor's page stayed as it was.
  expect(globalData.requestUrl).toContain('&uid=1001')
  goBack()
  await read('小柚子')
})

test('a comment that a visitor was writing stays', async () => {
  openApp('/pages/news/medicalheadline?article_id=501')
  const comment = page.getByRole('textbox').first()
  await comment.fill('说得真好')
  await elsewhere(mother)
  await expect.element(comment).toHaveValue('说得真好')
})

test.for([
  [wallet, '268.50'],
  ['/subpages0/myorder/myorder', '待付款'],
  ['/pagesA/generalForm/generalForm?id=1', '提交'],
] as const)('a visitor who signs in elsewhere finds %s open', async ([route, seen]) => {
  openApp(route)
  await read('去登录')
  await elsewhere(mother)
  await expect.element(page.getByText(seen).first()).toBeVisible()
  await miss('去登录')
})

test('a page under the sign-in opens, too, when its visitor signs in elsewhere', async () => {
  openApp('/subpages/myStudy/myStudy')
  await tap('去登录')
  await isOn('/pages/register/quickLogin')
  await elsewhere(mother)
  // The page that asked for the sign-in still lies beneath and has to open by itself once it shows
  // again.
  back()
  await read('学习历史记录')
})

test('a tab that slept meanwhile notices when it shows again', async () => {
  openApp(home, { stored: mother })
  navigate(wallet)
  await read('268.50')
  // Removed from this very window, which therefore gets no storage event. Just the visibility
  // event below can tell the app.
  localStorage.removeItem('uid')
  localStorage.removeItem('token')
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  // Checked without waiting: the app has to act within the event itself, before the wallet can be
  // seen again.
  expect(currentPage.value?.route).toBe(home)
})
