/*
 * Covers the kindergarten tab and the pages reached from it, such as the list, a single
 * kindergarten, its gallery, the map and the enrolment form. The answer about the current child
 * steers the tab: it decides where joining leads, which ids the entries pass on and whether news
 * is asked for. `withChild` sets that answer, while the other tests use the test service or change
 * `replies` between two shows. Results are read from the current page, the toast, the overlays and
 * the requests sent.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { signIn } from '@/api/identity'
import { feedback, hideToast } from '@/host/feedback'
import { currentPage, switchTab } from '@/host/navigation'
import { overlays } from '@/host/overlays'
import { pageLink } from '@/host/share'
import { home, lateReply, mother, openApp } from '../../../../tests/app'
import { goBack, isOn, miss, open, read, standAt, tap } from '../../../../tests/user'

const tab = '/pages/index/page/recipe'
const details = '/v2/Homes/childrenDetails'
/**
 * The names mislead: `store_id` holds the kindergarten's name and `store_name_id` its id. That is
 * why the entries below carry 3 for the kindergarten, 9 for the class and 7 for the child.
 */
const child = { id: 7, child_name: '豆豆', store_id: '星星园', store_name_id: 3, class_id: 9 }
const withChild = (data: unknown) => ({
  stored: mother,
  replies: { [details]: { code: 200, data } },
})

/**
 * Several sections have a button with these words, so it is looked up within its own region.
 */
const more = (section: string) =>
  page.getByRole('region', { name: section }).getByRole('button', { name: '查看更多' }).click()

test('a visitor sees the recommended kindergartens and is asked to sign in', async () => {
  const { sent } = openApp(tab)
  await expect.element(page.getByRole('heading', { name: '宝宝' })).toBeVisible()
  for (const control of ['加入园区', '切换宝宝']) {
    // Both controls give the same message. Without clearing it, the first toast would answer for
    // the second tap.
    hideToast()
    await tap(control)
    expect(feedback.toast?.text).toBe('请先登录')
  }
  expect(sent('/v2/Homes/getStoreList')).toEqual([
    { lat: 34.76317, lng: 113.717716, page: 1, size: 10 },
  ])
  await open('距您直线2.4km')
  await read('周老师 136-0013-6001')
})

// An empty list or an empty text means that there is no child, so one has to be added first. The
// other rows have a child without a usable place, told by the words in `store_id`, by the code or
// by `is_refuse`, and go to the join page with its id.
test.for([
  [[], '/pages/garden/addbaby', ''],
  ['', '/pages/garden/addbaby', ''],
  [{ ...child, store_id: '还未加入幼儿园' }, '/pages/garden/joinGarden', 'id=7'],
  [{ ...child, code: '404' }, '/pages/garden/joinGarden', 'id=7'],
  [{ ...child, is_refuse: 1 }, '/pages/garden/joinGarden', 'id=7'],
] as const)('with the child %j, joining leads to %s', async ([data, route, rawQuery]) => {
  const { sent } = openApp(tab, withChild(data))
  await read('距您直线860m')
  await tap('加入园区')
  expect(currentPage.value).toMatchObject({ route, rawQuery })
  // No kindergarten, no news: the tab must not ask for activities in these cases.
  expect(sent('/v2/Homes/getActivityList')).toEqual([])
})

test('an expired trial is told at every show', async () => {
  const expiry = '您的体验已到期，请联系老师或者园长'
  openApp(tab, withChild({ ...child, is_refuse: '1' }))
  await read(expiry)
  await tap('切换宝宝')
  // The toast is cleared while another page is open, so the text found after the way back can only
  // come from the new show.
  hideToast()
  goBack()
  await expect.poll(() => feedback.toast?.text).toBe(expiry)
})

test('the words for no kindergarten lead to the join page', async () => {
  openApp(tab, withChild({ ...child, code: 404, store_id: '还未加入园区' }))
  await open('还未加入园区')
  // The words themselves lead to the join page without an id, unlike the button in the test above,
  // which passes `id=7`.
  expect(currentPage.value).toMatchObject({ route: '/pages/garden/joinGarden', rawQuery: '' })
})

test('each entry takes its ids from the child', async () => {
  openApp(tab, withChild(child))
  for (const [entry, address] of [
    ['一周计划', '/pages/garden/weekPlan?id=3&classId=9'],
    ['通知', '/pages/garden/notificationList?id=3'],
    ['园区活动', '/pages/index/page/recruitStu?storeId=3'],
    ['园区食谱', '/pages/garden/Babyrecipe?id=3'],
    ['园区相册', '/pages/garden/gardenAlbum?class_id=9&order_id=7'],
    ['园区环境', '/pages/garden/gardenAlbum?class_id=9&order_id=7'],
  ] as const) {
    await open(entry)
    expect(`${currentPage.value!.route}?${currentPage.value!.rawQuery}`).toBe(address)
    // Each entry opens a page of its own, so the tab has to be shown again before the next one can
    // be tapped.
    switchTab(tab)
  }
  // The news page is opened too, where the service has nothing for this kindergarten.
  await more('园区动态')
  await read('暂时没有更多了')
})

// `early` already stands in the preview, `late` only in the whole list. `previewFields` are what
// the preview sends beyond the shared ones.
test.for([
  ['园区环境', 'getEnvironmentList', {}, '午睡室', '戏水池'],
  ['园区动态', 'getActivityList', { type: 1 }, '爸爸来讲故事', '亲子运动会'],
] as const)('the preview of %s leads to the whole list', async (row) => {
  const [section, action, previewFields, early, late] = row
  const { sent } = openApp(tab, { stored: mother })
  await read(early)
  await miss(late)
  await more(section)
  await tap(`查看图片 ${late}`)
  expect(overlays[0]!.props.addresses).toHaveLength(1)
  // The preview takes the id from the child as a number, 1; the whole list takes it from its
  // address, hence the text '1', and asks with type 2.
  expect(sent(`/v2/Homes/${action}`)).toEqual([
    { ...mother, store_id: 1, ...previewFields },
    { ...mother, store_id: '1', type: 2 },
  ])
})

test('a lost answer leaves the tab as it was', async () => {
  const replies: Record<string, unknown> = {}
  const { sent } = openApp(tab, { stored: mother, replies })
  await tap('通知')
  replies[details] = null
  goBack()
  await expect.poll(() => sent(details)).toHaveLength(2)
  // The tap works only if the entries outlived the answer that failed.
  await tap('一周计划')

  // This answer never arrives, which keeps the tab waiting until the test ends.
  replies[details] = lateReply().reply
  goBack()
  await expect.poll(() => sent(details)).toHaveLength(3)
  // `element()` looks at once and does not wait, so the entry must be visible while the answer is
  // still open.
  expect(page.getByText('园区食谱').element()).toBeVisible()
})

test('the tab follows a sign-in that succeeds while it shows', async () => {
  openApp(tab)
  await read('距您直线860m')
  // The tab stays on the screen here, so only the sign-in itself can make it load the child and
  // its kindergarten.
  signIn(mother)
  await read('橙橙')
  await read('午睡室')
})

test.for([
  [mother, /距您860米620\+用户已入园/],
  [{}, /园区620\+用户已入园/],
] as const)('the list tells distances only to a user: %j', async ([stored, facts]) => {
  // The list fails first, so the retry is tried for a member and for a visitor as well. Deleting
  // the entry brings the ordinary answer back.
  const replies: Record<string, unknown> = { '/v2/Garden/gardenList': null }
  openApp('/pages/index/page/garden', { stored, replies })
  await read('暂时没有加载出来')
  delete replies['/v2/Garden/gardenList']
  await tap('重新加载')
  await expect.element(page.getByRole('button', { name: '西溪' })).toHaveTextContent(facts)
})

test('a kindergarten shows two places, and its gallery all', async () => {
  openApp('/pages/index/page/gardenDetail?id=1')
  await read('积木建构区')
  await miss('午睡室')
  // The call goes through a link that is clicked by code. The mock stops the browser from
  // following it and keeps the link as the call's `this`, where the address can be read.
  const calls = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  await tap('拨打电话')
  expect(calls.mock.contexts).toMatchObject([{ href: 'tel:13600136000' }])
  await more('园区环境')
  await read('戏水池')
})

test('a kindergarten that never came can be asked for again', async () => {
  const replies: Record<string, unknown> = { '/v2/Garden/gardenDetail': null }
  openApp('/pages/index/page/gardenDetail?id=1', { replies })
  await read('暂时没有加载出来')
  delete replies['/v2/Garden/gardenDetail']
  await tap('重新加载')
  await read('积木建构区')
  await miss('暂时没有加载出来')
})

test('a kindergarten without a phone offers no call', async () => {
  const replies = { '/v2/Garden/gardenDetail': { gardenInfo: { teacher: '王老师' } } }
  openApp('/pages/index/page/gardenDetail?id=1', { replies })
  // The pattern is closed at both ends, so nothing may stand beside the name in place of the
  // missing number.
  await expect.element(page.getByText('王老师')).toHaveTextContent(/^王老师$/)
  await expect.element(page.getByRole('button', { name: '拨打电话' })).not.toBeInTheDocument()
})

test('the gallery skips a group without pictures', async () => {
  // A group with an empty list and one with no list at all both drop out. The third has an entry
  // and keeps its heading.
  const groups = [{ name: '空的', img: [] }, { name: '缺的' }, { name: '操场', img: [{ img: '' }] }]
  const replies = { '/v2/Garden/oneGardenEnvironmentList': groups }
  openApp('/pages/index/page/gardenEnv?id=1', { replies })
  await read('操场')
  await miss('空的')
  await miss('缺的')
})

test('the map marks the phone, or says that it cannot', async () => {
  const marker = page.getByAltText('我的位置')
  openApp('/pages/index/page/map')
  // The position is given once the page is open: with no argument the search for it fails, with
  // latitude and longitude it succeeds.
  standAt()
  await read('获取地理位置失败')
  await expect.element(marker).not.toBeInTheDocument()
  openApp('/pages/index/page/map')
  standAt([30.27, 120.15])
  await expect.element(marker).toBeVisible()
})

test('a sign-up is checked in order, and only an accepted one empties the form', async () => {
  const path = '/v2/Recommend/addStoreStudent'
  const replies: Record<string, unknown> = {}
  const { sent } = openApp('/pages/index/page/recruitStu?storeId=1', { stored: mother, replies })
  // The four fields share one placeholder, so they are told apart by their place: name, sex,
  // parent, phone.
  const [name, sex, parent, phone] = [0, 1, 2, 3].map((n) => page.getByPlaceholder('请输入').nth(n))
  // Each row holds the complaint that must come before its field is filled. '男 ' with a space at
  // its end is refused like an empty field, and the phone is checked before the parent although it
  // stands below.
  const steps = [
    ['请输入孩子姓名', name!, '豆豆'],
    ['请输入正确的性别(男或女)', sex!, '男 '],
    ['请输入正确的性别(男或女)', sex!, '男'],
    ['请输入正确的手机号', phone!, '13700137000'],
    ['请输入家长姓名', parent!, '豆妈'],
  ] as const
  for (const [complaint, field, text] of steps) {
    await tap('立即报名')
    expect(feedback.toast?.text).toBe(complaint)
    await field.fill(text)
  }
  await tap('立即报名')
  await expect.poll(() => feedback.toast).toMatchObject({ text: '报名成功', icon: 'success' })
  // One request in all, so the refused attempts stayed on the page.
  expect(sent(path)).toEqual([
    { child_name: '豆豆', sex: '男', name: '豆妈', phone: '13700137000', store_id: '1' },
  ])
  await expect.element(name!).toHaveValue('')

  replies[path] = { code: 203, msg: '名额已满' }
  // Refills the emptied form. The sex is written twice, and the valid '男' comes last.
  for (const [, field, text] of steps) await field.fill(text)
  await tap('立即报名')
  await expect.poll(() => feedback.toast).toMatchObject({ text: '名额已满', icon: 'none' })
  await expect.element(name!).toHaveValue('豆豆')
  await tap('首页')
  await isOn(home)
})

test('a shared enrolment page has no buttons of its own, and can be shared on', async () => {
  const data = { name: '星星园', desc: '欢迎', img: 'a.png', classList: [{ type: '托小班' }] }
  const replies = { '/v2/Healthys/getStoreStudent': { code: 200, data } }
  openApp('/pages/index/page/recruitStu?storeId=3&isShare=1', { replies })
  await read('托小班')
  await miss('首页')
  await tap('分享给朋友')
  await tap('朋友圈')
  // The card describes the kindergarten from the answer, and its link keeps `isShare=1`, so
  // whoever opens it gets the page without the buttons too.
  expect(overlays[0]!.props.card).toEqual({
    scene: 'WXSceneTimeline',
    href: pageLink('/pages/index/page/recruitStu?storeId=3&isShare=1'),
    title: '星星园',
    summary: '欢迎',
    imageUrl: 'a.png',
  })
})
