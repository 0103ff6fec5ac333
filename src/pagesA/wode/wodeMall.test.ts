/*
 * Checks the mall centre both through the page and by calling `serviceGroups` and `slotEntries`
 * directly where only their result matters. `openWith` lays a test's fields over a small record in
 * grid style. It also returns the table of replies, which tests change midway to make the shop
 * answer differently from then on. The rest covers sign-in, binding a phone number and recovery
 * from missing answers.
 */
import { afterEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { pointsHeld } from '../../../services/shop/members/points.ts'
import { granted, lateReply, mother, openApp, refused, takenButLost } from '../../../tests/app'
import {
  arrivesAt,
  goBack,
  isOn,
  miss,
  open,
  pullDown,
  read,
  tap,
  tapAtOnce,
} from '../../../tests/user'
import { serviceGroups, slotEntries } from './mallEntries'

const route = '/pagesA/wode/wodeMall'
const centre = 'applet_member_center_cfg'
const shop = { myshopShow: 1, myshopName: '我的店铺', shopapplyName: '商家入驻' }

function openWith(record: object, others = {}) {
  const replies: Record<string, unknown> = {
    [centre]: granted({ nickname: '阿柚', styleType: 2, ...record }),
    ...others,
  }
  return { ...openApp(route, { stored: mother, replies }), replies }
}

// The platform functions are put on a shared object, so they must go before the next test runs.
afterEach(() => {
  delete miniProgram.getPhoneNumber
  delete miniProgram.login
})

test('the order bar counts the orders that wait, and opens their tab', async () => {
  const { sent } = openWith({ myddShow: 1, myddName: '我的订单', dfkNum: 0, dshNum: '12' })
  // The exact name proves that a count of 0 adds no badge; a button named 待付款 0 would not match.
  await expect.element(page.getByRole('button', { name: '待付款', exact: true })).toBeVisible()
  expect(sent(centre)).toMatchObject([{ memType: '2' }])
  await tap('待收货 12')
  await arrivesAt('/subpages0/myorder/myorder', { type: 'ship' })
  goBack()
  await open('全部订单')
  await arrivesAt('/subpages0/myorder/myorder', { type: 'all' })
})

test.for([
  ['', '商家入驻'],
  [0, '商家入驻'],
  ['2', '我的店铺'],
  [4, undefined],
  [undefined, undefined],
])('with the shop status "%s" the merchant entry is %s', ([shopStatus, name]) => {
  // With status 4 or undefined nothing is offered, so `entry` is undefined and both values are
  // too.
  const [entry] = serviceGroups(shop, { shopStatus, appletad: false }).flat()
  expect([entry?.name, entry?.query?.title]).toEqual([name, name])
})

// In cards, 收藏 belongs to the second group and 客服 to the third, ahead of the live list. The grid
// puts the live entry before 客服 and gives it another name.
test('the two styles order and name the services in their own ways', () => {
  const info = { myscShow: 1, myscName: '收藏', kefuShow: 1, kefuName: '客服', playLive: 1 }
  const names = (styleType: number) =>
    serviceGroups({ ...info, styleType }, { appletad: true }).map((group) =>
      group.map(({ name }) => name),
    )
  expect(names(1)).toEqual([['收藏'], ['客服', '直播列表']])
  expect(names(2)).toEqual([['收藏', '直播间入口', '客服']])
})

test('a slot leads where its place says', () => {
  // Places 2 and 4 are open, the former by the string "1". Place 4 lies beyond the fixed slots and
  // is dropped, so one entry remains.
  const navList = [0, 0, '1', 0, 1].map((open, place) => ({ open, name: `第${place}` }))
  expect(slotEntries({ navList })).toMatchObject([{ name: '第2', query: { title: '积分商城' } }])
})

test('a sign-up made on another page shows before the shop answers', async () => {
  const { replies } = openWith({ ...shop, shopStatus: 0 })
  await read('商家入驻')
  replies[centre] = lateReply().reply
  globalData.shopStatus = 1
  // Not awaited, since the refresh cannot finish while the shop's answer is held back. The name
  // must change from the global status alone.
  pullDown()
  await read('我的店铺')
})

// A refusal shows the shop's own words, no answer at all a general text. Either way the button
// stays usable.
test.for([
  [refused('活动已结束'), '活动已结束'],
  [null, '网络不太顺畅，请稍后再试'],
] as const)('a sign-in that fails can be tried again', async ([reply, text]) => {
  const { replies } = openWith({}, { applet_knowpay_attendance: reply })
  await tap('签到')
  await read(text)
  replies.applet_knowpay_attendance = granted({ point: 3, msg: '明天见' })
  await tap('签到')
  await read('+3 明天见')
  await read('已签到')
})

test('a sign-in whose answer was lost shows', async () => {
  // The shop records the sign-in but its answer gets lost, so the page has to learn of it from the
  // points shop.
  openApp(route, { stored: mother, replies: { applet_knowpay_attendance: takenButLost } })
  await tap('签到')
  await read('已签到')
})

test('two quick taps sign in once, and the course centre counts the points', async () => {
  const { sent, world } = openApp(route, { stored: mother })
  await read('签到')
  // Read before the taps, as the sign-in adds 5 points to this number.
  const before = pointsHeld(world.shop.members.get(mother.uid)!)
  await tapAtOnce('签到', 2)
  await read('已签到')
  expect(sent('applet_knowpay_attendance')).toHaveLength(1)
  navigate('/pagesA/wode/wode')
  await read(String(before + 5))
})

test('offers no sign-in while its state is unknown', async () => {
  openWith({}, { applet_community_points_shop: null })
  // Waits for the record first; otherwise the missing button would prove nothing.
  await read('阿柚')
  await miss('签到')
})

test('a number that is bound shows at once', async () => {
  miniProgram.getPhoneNumber = async () => ({ encryptedData: 'data', iv: 'iv' })
  miniProgram.login = async () => ({ code: '1001' })
  // Card style, where an unbound number reads 立即绑定. The grid says 未绑定.
  openWith({ styleType: 1, myphoneShow: 1, myphoneName: '手机号', myphoneNum: '' })
  await read('立即绑定')
  await tap('获取手机号')
  await read('13800138000')
  await expect.element(page.getByLabelText('获取手机号')).not.toBeInTheDocument()
})

test('no number is bound without the whole answer of the platform, or when the shop refuses', async () => {
  const bind = 'applet_bind_member_mobile'
  // Handed out one per tap. The first lacks its `iv` and must not reach the shop; the second is
  // sent and refused, so one request is expected in all.
  const answers = [{ encryptedData: 'data' }, { encryptedData: 'data', iv: 'iv' }]
  miniProgram.getPhoneNumber = async () => answers.shift()!
  miniProgram.login = async () => ({ code: '1001' })
  const { sent } = openWith({ myphoneShow: 1 }, { [bind]: refused('号码已被使用') })
  await tap('获取手机号')
  await tap('获取手机号')
  await read('号码已被使用')
  await read('未绑定')
  expect(sent(bind)).toMatchObject([{ code: '1001', encryptedData: 'data', iv: 'iv' }])
})

test('the support entry loses its badge once it was used', async () => {
  openWith({ appletadShow: 1, appletadName: '我也要做' })
  await tap('我也要做 HOT')
  await isOn('/subpages/technicalPage/technicalPage')
  goBack()
  await miss('HOT')
  // The visit is remembered in storage. With the mark removed, a refresh brings the badge back.
  storage.remove('appletad')
  await pullDown()
  await read('HOT')
})

// No answer and an empty list both count as a record that never came, and both offer the retry.
test.for([null, granted([])])('a record that never came can be asked for again', async (reply) => {
  const { replies } = openWith({}, { [centre]: reply })
  await read('暂时没有加载出来')
  delete replies[centre]
  await tap('重新加载')
  await read('小柚妈妈')
})
