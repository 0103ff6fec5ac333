/*
 * Opens the shop's home in a browser and checks its layouts, its links, and what it leaves behind
 * for other pages. The stored member decides the usual home: `expecting` sees layout 59 and
 * `mother` layout 65, while `openHome` puts a made-up answer in place of the usual one. Later
 * tests follow the member to another page and back, or replace an answer, and count the requests
 * that went out.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { currentPage } from '@/host/navigation'
import { tell } from '@/host/page'
import { storage } from '@/host/storage'
import { expecting, granted, mother, openApp, refused } from '../../../tests/app'
import { goBack, isOn, miss, open, pullDown, read, tap } from '../../../tests/user'

const route = '/pagesA/index/index'
const index = 'applet_knowpay_index'
const recommend = 'applet_knowpay_recommend_goods'
const binding = 'applet_three_set_level_new'

/**
 * Entries in `replies` are spread last, so a test can override further requests, or even the home
 * itself.
 */
function openHome(info: object, replies = {}) {
  return openApp(route, { stored: mother, replies: { [index]: granted(info), ...replies } })
}

test('layout 59 offers the member card and batch after batch of courses', async () => {
  openApp(route, { stored: expecting })
  await read('睡前故事绘本礼盒')
  await miss('随身听')
  await miss('手指画颜料')
  await tap('换一批')
  await read('手指画颜料')
  await tap('开通会员')
  expect(currentPage.value?.query).toEqual({ title: '开通会员' })
})

test('layout 65 has picks of its own, and no offer for a member', async () => {
  openApp(route, { stored: mother })
  await read('随身听')
  await miss('换一批')
  await expect.element(page.getByRole('button', { name: '开通会员' })).not.toBeInTheDocument()
  // The exact name keeps longer button names that contain 更多 out of the match.
  await page.getByRole('button', { name: '更多', exact: true }).first().click()
  expect(currentPage.value?.query).toEqual({ type: '2', name: '随身听' })
})

test('layout 0 is the configured page that the shop chooses', async () => {
  const { sent } = openHome({ template: { temp: '0' } })
  await read('欢迎来坐坐')
  await pullDown()
  // The first request belongs to opening the page, so a count above one proves that the pull asked
  // again.
  await expect.poll(() => sent('applet_custom_tpl_base').length).toBeGreaterThan(1)
  expect(sent('applet_custom_tpl_base')[0]).toMatchObject({ tplId: '' })
})

test("the whole of a course block's title bar leads on", async () => {
  const url = '/pagesA/appletList/appletList'
  openHome({ template: { temp: 65 }, kinds: [{ name: '精选', url, link: 1, goods: [{ id: 1 }] }] })
  await read('精选')
  // `force` skips the check that the text itself receives the click, so whatever lies over the
  // title at that point may take it.
  await page.getByText('精选').click({ force: true })
  await isOn(url)
})

test('a home without lists still stands', async () => {
  openHome({ template: { temp: '59' } }, { [recommend]: granted([]) })
  await read('搜索关键字')
  await read('暂无相关内容哦~')
})

test.for([
  [5, 1, 0],
  [8, 2, 0],
  [9, 2, 0],
  [21, 2, 3],
])('%i shortcuts stand in %i rows over %i dots', async ([length, rows, dots]) => {
  const shortcut = Array.from({ length: length! }, () => ({ name: '入口' }))
  openHome({ template: { temp: 65 }, shortcut })
  const entries = page.getByText('入口')
  await expect.poll(() => entries.elements()).toHaveLength(length!)
  // Rows are counted as distinct top edges. With 21 shortcuts there are three dots, yet still two
  // edges, since the slides stand side by side at the same height.
  const tops = entries.elements().map((entry) => entry.getBoundingClientRect().top)
  expect(new Set(tops).size).toBe(rows)
  expect(document.querySelectorAll('.van-swipe__indicator')).toHaveLength(dots!)
})

test("the shop's settings reach its other pages and the share cards", async () => {
  const shop = { name: '小店', logo: 'l.png', mobile: '400-1', shareUrl: 'p.png', shareOpen: 1 }
  // The template has no title, so the published name and share title are 小店, while the home's own
  // card keeps 来看看.
  openHome({ ...shop, template: { temp: 1 }, phoneOpen: '1', shareTitle: '来看看' })
  await tap('联系店铺')
  await read('拨打电话 400-1')
  expect(globalData).toMatchObject({
    namelogo: { name: '小店', logo: 'l.png' },
    sharedata: { shareOpen: 1, shareUrl: 'p.png', shareTitle: '小店' },
    sessionForm: '',
  })
  // The member's id has to be set before the cards are asked for, as both carry it as `mid`.
  globalData.userInfo.mid = 80001
  expect(tell(currentPage.value, 'shareAppMessage', { from: 'menu' })).toMatchObject([
    { title: '来看看', path: `${route}?mid=80001` },
  ])
  expect(tell(currentPage.value, 'shareTimeline')).toMatchObject([
    { title: '来看看', query: expect.stringMatching(/^suid=.+&appid=.+&mid=80001$/) },
  ])
})

test('the badge follows a sign-in without a reload', async () => {
  const { sent } = openApp(route, { stored: mother })
  await tap('签到')
  await isOn('/subpages/signin/signin')
  // Stands in for a successful sign-in. The home must pick the value up on return, with its single
  // request still the first one.
  globalData.hadAttendance = 1
  goBack()
  await read('已签到')
  expect(sent(index)).toHaveLength(1)
})

test('a claimed coupon goes to the page that shows it; a refused one goes nowhere', async () => {
  openApp(route, { stored: mother })
  await open('新人见面礼')
  await read('已经领取过')
  // The refused claim must store nothing, which is checked before the second coupon fills the same
  // key.
  expect(storage.get('couponInfo')).toBe('')
  await open('好课尝鲜券')
  await isOn('/subpages/useCoupon/useCoupon')
  expect(storage.get('couponInfo')).toMatchObject({
    couponDetail: { id: 504 },
    receiveList: expect.any(Array),
  })
})

test.for([
  [refused('已绑定'), 2],
  [null, 3],
] as const)('an inviter is sent again only after no answer: %j', async ([reply, times]) => {
  const { sent } = openApp(`${route}?mid=80001`, {
    stored: expecting,
    replies: { [binding]: reply },
  })
  await tap('签到')
  goBack()
  // Matching the array fixes its length too: a refusal is an answer and leaves two sendings, a
  // lost reply leads to a third.
  await expect.poll(() => sent(binding)).toMatchObject(Array(times).fill({ mid: '80001' }))
})

test('a refused home says why and can be asked for again', async () => {
  const replies = { [index]: refused('店铺休息中') as object | undefined }
  const { sent } = openApp(route, { stored: mother, replies })
  await expect
    .element(page.getByRole('paragraph').filter({ hasText: '店铺休息中' }).first())
    .toBeVisible()
  // The recommendations are asked for even though the home itself was refused.
  await expect.poll(() => sent(recommend)).toHaveLength(1)
  replies[index] = undefined
  await pullDown()
  await read('随身听')
})
