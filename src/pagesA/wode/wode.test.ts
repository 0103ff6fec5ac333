/*
 * Checks the course centre against records set by each test: the member's data, the switched
 * entries, and what stays on screen when the shop sends nothing or refuses. Several tests leave
 * the page and come back, because each show asks for the record again. The last one runs on the
 * mall centre as well.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { currentPage } from '@/host/navigation'
import { overlays } from '@/host/overlays'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { arrivesAt, goBack, isOn, miss, open, pullDown, read, tap, type } from '../../../tests/user'

const route = '/pagesA/wode/wode'
const centre = 'applet_member_center_cfg'

const openWith = (record: object) =>
  openApp(route, { stored: mother, replies: { [centre]: granted(record) } })

test('shows the member and gives the other shop pages their name', async () => {
  const { sent } = openWith({
    nickname: '阿柚',
    levelName: '金卡',
    coin: '9.50',
    hadAttendance: '1',
  })
  await read('阿柚')
  await read('金卡')
  await read('9.50')
  expect(currentPage.value?.window.navigationBarTitleText).toBe('个人中心')
  expect(sent(centre)).toMatchObject([{ memType: '1' }])
  await pullDown()
  // The nickname is also handed to the rest of the app through `globalData`.
  expect(globalData.userInfo.nickname).toBe('阿柚')
  await tap('已签到')
  await arrivesAt('/subpages/signin/signin', { title: '签到' })
})

test('shows the entries that are switched on, and their pages get the whole name', async () => {
  // Only a switch equal to 1 counts: `mystudyShow` is 2 and `mypl` has a name but no switch, so
  // both stay hidden. The & in the first name must survive the way into the query.
  const { sent } = openWith({
    myyqmShow: '1',
    myyqmName: '礼品&兑换',
    mystudyShow: 2,
    mystudyName: '学习情况',
    myplName: '我的评论',
  })
  await read('礼品&兑换')
  await miss('学习情况')
  await miss('我的评论')
  await tap('礼品&兑换')
  await arrivesAt('/subpages/fillInviteCode/fillInviteCode', { title: '礼品&兑换' })
  goBack()
  await expect.poll(() => sent(centre)).toHaveLength(2)
})

test('without a record the counters still lead on, and a refusal keeps the last one', async () => {
  const replies: Record<string, unknown> = { [centre]: null }
  openApp(route, { stored: mother, replies })
  await read('暂时没有加载出来')
  await read('设置')
  await open('我的订阅')
  await isOn('/pagesA/alreadyBuy/alreadyBuy')
  // Without a record there is no name to pass on, so the query has no title.
  expect(currentPage.value?.query).toEqual({})

  delete replies[centre]
  goBack()
  await read('小柚妈妈')
  // A refusal shows its reason but leaves the former record in place.
  replies[centre] = refused('系统维护中')
  await pullDown()
  await read('系统维护中')
  await read('小柚妈妈')
  // An empty list counts as no record, unlike a refusal, yet the nickname already handed to the
  // app remains.
  replies[centre] = granted([])
  await pullDown()
  await read('暂时没有加载出来')
  expect(globalData.userInfo.nickname).toBe('小柚妈妈')
})

test('asks on every show for a profile that the shop lacks, until it has one', async () => {
  openApp(route, { stored: mother, replies: { applet_member_info: granted({ slient: 1 }) } })
  await read('小柚妈妈')
  await expect.poll(() => globalData.slient).toBe(1)
  // Whether the first show already prompts depends on whether `slient` arrived before it, so the
  // prompt is closed only if it is there.
  if (page.getByText('小程序授权提示').query()) await tap('取消')
  await tap('兑换码')
  goBack()
  await read('允许小程序获得你的头像昵称信息')
  await tap('确定')
  await type('昵称', '柚子妈')
  await tap('保存')
  await read('柚子妈')
  await tap('兑换码')
  goBack()
  await isOn(route)
  // With the profile given, the new show must leave no prompt open.
  expect(overlays).toEqual([])
})

test.for(['wode', 'wodeMall'])(
  '%s tells a visitor to sign in, and offers no retry',
  async (name) => {
    openApp(`/pagesA/wode/${name}`, { stored: mother, replies: { [centre]: refused('请先登录') } })
    // The reason has to stand in the main part of the page, and a retry would be of no use before
    // signing in.
    await expect.element(page.getByRole('main').getByText('请先登录')).toBeVisible()
    await miss('重新加载')
  },
)
