/*
 * Covers the life of a coupon: claimed in the hall, the centre, a strip or on the shop's home,
 * then held, offered at an order and used up. The tests go through the pages, except for one that
 * asks the shop's services directly. Where a coupon outlives a page, the same services are passed
 * to each openApp call. Staged replies supply what the shop doesn't offer by itself, such as a
 * lost answer or a coupon that opens later.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import indexCoupon from '@/components/ksvcom/coupons/indexCoupon.vue'
import { createServices } from '../services/index.ts'
import {
  expecting,
  granted,
  journey,
  mother,
  openApp,
  openComponent,
  refused,
  takenButLost,
} from './app'
import { cashierAsks } from './checkout'
import { doubleTap } from './finger'
import { openServices } from './services'
import { sharedTarget } from './sharing'
import { arrivesAt, choose, chooseTab, goBack, miss, open, read, searchFor, tap } from './user'

const hall = '/subpages/couponList/couponList'
const mine = '/subpages/myCoupon/myCoupon'
const shopHome = '/pagesA/index/index'
/**
 * At 241.20 these goods clear the 99 that the coupon of the hall asks for.
 */
const carrier = '/subpages0/goodDetail/goodDetail?id=1136622'
const centre = '/subpages0/receiveCouponCenter/receiveCouponCenter'

const row = (words: string) => page.getByRole('listitem').filter({ hasText: words })
/**
 * Exact, because 领取 is also part of 已领取 and 立即领取.
 */
const tapIn = (words: string, name: string) =>
  row(words).getByRole('button', { name, exact: true }).click()

test('a coupon from the hall is held, and the hall knows it', async () => {
  const { sent } = openApp(mine, { stored: expecting })
  await read('暂无可使用的优惠券哦~')
  await open('领券大厅')
  await tapIn('消费满299元可用', '领取')
  await read('领取成功')
  await tapIn('消费满299元可用', '已领取')
  // The claimed button can still be tapped, but it only tells her that she holds the coupon.
  await read('您已经领取过这张优惠券啦')
  goBack()
  await chooseTab('未使用')
  await expect.element(row('消费满299元可用')).toHaveTextContent('指定商品可用,每人限领1张')
  expect(sent('applet_my_coupon').at(-1)).toMatchObject({ page: '0', status: '0' })
})

test('a coupon from the hall pays part of an order, and is used', journey, async () => {
  const services = createServices()
  // Starts with no coupon held, so the one she claims is the only one that can lower the price or
  // appear under 已使用.
  services.world.shop.heldCoupons = []
  openApp(mine, { stored: mother, services })
  await open('领券大厅')
  await tapIn('消费满99元可用', '领取')
  await read('领取成功')

  openApp(carrier, { stored: mother, services })
  await tap('立即购买')
  await tap('下一步')
  // 241.20 and 6 for the post, less the shop's 20 and the coupon's 10.
  await read('合计：￥217.20')
  await choose('微信支付')
  await tap('提交订单')
  await cashierAsks('217.20')
  await tap('完成付款')
  await tap('确定')
  await arrivesAt('/subpages0/paySuccess/paySuccess')

  openApp(mine, { stored: mother, services })
  await chooseTab('已使用')
  await expect.element(row('消费满99元可用')).toHaveTextContent('已使用')
  await chooseTab('未使用')
  await read('暂无可使用的优惠券哦~')
})

test('a claim on the shop’s home is confirmed, and found among the held', journey, async () => {
  openApp(shopHome, { stored: expecting })
  await open('好课尝鲜券')
  await read('使用说明：指定商品可用 付费课程可用')
  await read('正好给宝宝囤点纸尿裤')
  await tap('查看')
  await arrivesAt(mine)
  await expect.element(row('消费满25元可用').getByRole('button')).toHaveTextContent('使用')
  goBack()
  await arrivesAt(shopHome)
})

// Asks the shop without a page, because the rule has to hold there: the coupon 509 counts only for
// goods of its own merchant.
test.for([
  ['that merchant’s goods', { gid: 1136629, gfid: 113662904 }, true],
  ['the shop’s own goods', { gid: 1136622 }, false],
] as const)('a merchant’s coupon on %s', async ([, item, applies]) => {
  const { ask, world } = openServices()
  const { uid } = mother
  await ask('applet_coupon_receive', { uid, cid: '509' })
  const { data } = await ask('applet_order_create', {
    uid,
    buys: JSON.stringify([{ ...item, num: 2 }]),
  })
  expect(data.coupon.some(({ id }: { id: number }) => id === 509)).toBe(applies)

  const delivery = { postType: '3', postFee: '6.00', addrid: String(data.address.id) }
  // Sends the coupon along even where it wasn't offered. The shop must then leave it unspent, so
  // its tid differs from that of the order.
  await ask('applet_order_confirm', { uid, tid: data.tid, payType: '8', yhqid: '509', ...delivery })
  expect(world.shop.heldCoupons.at(-1)!.tid === data.tid).toBe(applies)
})

test('two taps claim once, and a claim whose answer was lost shows as claimed', async () => {
  const replies = { applet_coupon_receive: takenButLost }
  const { sent } = openApp(mine, { stored: expecting, replies })
  await open('领券大厅')
  // Found without a name, as the label of the button changes once the coupon is claimed.
  await doubleTap(row('消费满99元可用').getByRole('button'))
  await read('领取成功')
  await expect.element(row('消费满99元可用').getByRole('button')).toHaveTextContent('已领取')
  // The page reached its state without a second claim, although the first answer was lost.
  expect(sent('applet_coupon_receive')).toHaveLength(1)
  goBack()
  await expect.element(row('消费满99元可用').getByRole('button')).toHaveTextContent('使用')
})

test.for([
  ['已使用', '已使用'],
  ['已失效', '已过期'],
] as const)('the tab %s offers nothing to use', async ([tab, mark]) => {
  openApp(mine, { stored: mother })
  await chooseTab(tab)
  await expect.element(row('优惠券').first()).toHaveTextContent(mark)
  await expect.element(page.getByRole('button', { name: '使用' })).not.toBeInTheDocument()
})

test.for([
  [refused('没有优惠券'), '暂无可领的优惠券哦~'],
  [null, '暂时没有加载出来'],
] as const)('the hall tells "none" from "no answer"', async ([applet_coupon_list, words]) => {
  openApp(hall, { stored: mother, replies: { applet_coupon_list } })
  await read(words)
})

test('a merchant’s coupon is shared, then claimed', async () => {
  const { sent } = openApp(centre, { stored: mother })
  await open('新人见面礼')
  await read('该优惠券为平台优惠券~')
  await chooseTab('品牌小店')
  await tapIn('绘本分享券', '分享领取')
  await expect.element(page.getByRole('dialog')).toBeVisible()
  // Goes back to close the sheet of the share; only then does the button offer the claim.
  goBack()
  await tapIn('绘本分享券', '立即领取')
  await arrivesAt(mine)
  // One request for each tab, in the order in which they were shown. Coming back from the share
  // asks for nothing new.
  expect(sent('applet_coupon_center_list').map(({ category }) => category)).toEqual(['1', '4'])
})

test('a friend finds a shared coupon on its merchant’s page', async () => {
  openApp(centre, { stored: mother })
  await chooseTab('品牌小店')
  await tapIn('绘本分享券', '分享领取')
  openApp(await sharedTarget(), { stored: expecting })
  await arrivesAt('/pagesA/shopDetail/shopDetail', { id: '301' })
  await read('满39')
})

// A type of 3 opens the url inside the page for web views, while 105 takes it as a route of the
// app.
test.for([
  [3, 'https://example.com/', '/pagesA/commonView/commonView'],
  [105, hall, hall],
] as const)('a banner of the type %i opens its url', async ([type, url, target]) => {
  // The null in front must be left out, so the banner after it is number 1.
  const replies = { applet_coupon_center: granted({ slide: [null, { type, url }] }) }
  openApp(centre, { stored: mother, replies })
  await tap('查看推荐 1')
  await arrivesAt(target)
})

test('a coupon opens by the clock', async () => {
  // 90061 seconds are one day, one hour, one minute and one second.
  const coupon = { id: 1, name: '整点券', value: 5, left: 3, received: 0, startLeft: 90_061 }
  openApp(centre, {
    stored: mother,
    replies: { applet_coupon_center_list: granted([null, coupon]) },
  })
  // The last digit is left off, so the text still matches when the second has run down from 01 to
  // 00.
  await read('01:01:01:0')
  await miss('立即领取')
  // Moves the clock one second past the opening without waiting. The countdown has to compare
  // times; one that only counted its own ticks would still stand near a day.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 90_062_000)
  await read('立即领取')
})

test('a centre that never came is asked for again, with its rows', async () => {
  const replies: Record<string, unknown> = { applet_coupon_center: null }
  openApp(centre, { stored: mother, replies })
  await read('暂时没有加载出来')
  delete replies.applet_coupon_center
  // One tap has to bring both the centre and its rows, though only the centre had failed.
  await tap('重新加载')
  await read('新人见面礼')
})

test('the search sends its keyword', async () => {
  const { sent } = openApp('/subpages0/searchCoupon/searchCoupon', { stored: mother })
  await read('新人见面礼')
  await searchFor('没有这张')
  await read('暂无相关内容哦~')
  expect(sent('applet_coupon_center_list').at(-1)).toMatchObject({
    category: '0',
    keyword: '没有这张',
  })
})

test('a strip’s coupon is claimed after its share', async () => {
  // The first coupon wants a share before its claim. The second opens in 60 seconds, and shows
  // 暂未开抢 until then.
  const couponList = [
    { id: 502, name: '分享券', value: 10, received: 0, startLeft: 0, needShare: 1 },
    { id: 503, name: '整点券', value: 30, received: 0, startLeft: 60, needShare: 0 },
  ]
  const { sent } = openComponent(indexCoupon, { couponList }, { stored: mother })
  await read('暂未开抢')
  await tap('分享领')
  await expect.element(page.getByRole('dialog')).toBeVisible()
  goBack()
  await tap('立即领取')
  await read('领取成功')
  // The share sends no claim; the single request comes from the tap after it.
  expect(sent('applet_coupon_receive')).toMatchObject([{ cid: '502' }])
})

// Nobody is stored, so both pages open for a visitor. The hall shows its coupons and asks at the
// claim, whereas the held coupons ask at once.
test('a visitor is shown the way to the sign-in, by a tap and by a list', async () => {
  openApp(hall)
  await tapIn('消费满299元可用', '领取')
  await arrivesAt('/pages/register/quickLogin')
  openApp(mine)
  await read('请先登录')
  await tap('去登录')
  await arrivesAt('/pages/register/quickLogin')
})
