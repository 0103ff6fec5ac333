/*
 * Tests the page of a group offer: its countdown and open groups, the two ways to buy, and the
 * tabs below. The buying tests follow a tap to the page it leads to and check which order, if any,
 * was created; the tab tests check which content is asked for, depending on the kind of goods.
 * Most replies come from the test shop, and canned ones set up the rare cases.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { arrivesAt, chooseTab, miss, open, read, tap, tapAtOnce } from '../../../tests/user'

const route = '/subpages/groupDetail/groupDetail'

test('counts the hours of an open group beyond a day, and leads to it', async () => {
  // A total of 3 means inviting 2 others. 360000 seconds are exactly 100 hours, which must not
  // roll over into days, and the null in the list must not break the page.
  const offer = granted({
    detail: { id: 2203, gbid: 12, type: 3, total: '3' },
    show_list: [null, { tid: 77, less: 2, left_time: '360000' }],
  })
  openApp(`${route}?scene=id%3D12`, {
    stored: mother,
    replies: { applet_mall_group_detail: offer },
  })
  await read('支付开团并邀请2人参团，人数不足自动退款。')
  // Either the full time or up to ten seconds less, for the time that passes while the page loads.
  await expect.element(page.getByRole('timer')).toHaveTextContent(/^(100:00:00|99:59:5\d)$/)
  await tap('去参团')
  await arrivesAt('/subpages/joinGroup/joinGroup', { tid: '77', actid: '12', goodid: '2203' })
})

// Offer 818 appears twice to show that only the group price sends `extra`; bought alone, the same
// goods go out with an empty one.
test.each([
  [801, '￥44.1 单独购买', '/pagesA/submitOrder/submitOrder', ''],
  [818, '￥129 单独购买', '/subpages0/waitBuyerPay/waitBuyerPay', ''],
  [818, '￥99 2人团', '/subpages0/waitBuyerPay/waitBuyerPay', '{"type":"group","actid":818}'],
])('offer %i: "%s" makes one order, for %s', async (id, button, checkout, extra) => {
  const { sent } = openApp(`${route}?id=${id}`, { stored: mother })
  await tapAtOnce(button, 2)
  await arrivesAt(checkout)
  // The expected list has one entry, so the second of the two simultaneous taps must not create
  // another order.
  expect(sent('applet_order_create')).toMatchObject([{ extra }])
})

test('a goods with variants is ordered where they can be chosen', async () => {
  const { sent } = openApp(`${route}?id=813`, { stored: mother })
  await tap('￥46 5人团')
  await arrivesAt('/subpages0/groupGoodDetail/groupGoodDetail', { goodid: '813' })
  // No order may exist before a variant has been chosen on the next page.
  expect(sent('applet_order_create')).toEqual([])
})

// The first row gives no reply of its own, the second stands for an answer that never came, and
// the third is a refusal whose text is shown as it is.
test.each([
  [804, '￥12.9 2人团', undefined, '您已经购买过该课程了！'],
  [801, '￥29 2人团', null, '网络不太顺畅'],
  [801, '￥29 2人团', refused('活动太火爆了'), '活动太火爆了'],
])('offer %i says why "%s" made no order', async (id, button, reply, told) => {
  openApp(`${route}?id=${id}`, { stored: mother, replies: { applet_order_create: reply } })
  await tap(button)
  await read(told)
  // The member is still on the offer and can try again.
  await arrivesAt(route)
})

test('the service can be called from a shared link', async () => {
  // Nothing is stored here, so this visitor is not signed in as the mother of the other tests.
  openApp(`${route}?id=801`)
  await tap('客服')
  await read('拨打电话')
})

test('a course has lessons, locked ones too, and takes comments', async () => {
  const { sent } = openApp(`${route}?id=802`, { stored: mother })
  await page.getByRole('tab', { name: '节目' }).click()
  await tap('倒序')
  await read('正序')
  await open('未解锁')
  await read('订阅后才能查看哦~')
  // Turning the order round asks the shop again with the other `sort`; the loaded lessons aren't
  // just reversed.
  expect(sent('applet_knowpay_goods_knowledge').map(({ sort }) => sort)).toEqual(['asc', 'desc'])

  await chooseTab('全部评论')
  await tap('发布评论')
  await page.getByPlaceholder('有何见解，不妨说说').fill('有人一起拼吗')
  await tap('发送')
  await read('全部评论(4条)')
  await read('有人一起拼吗')
})

test('an article of the mall has reviews in their place', async () => {
  const { sent } = openApp(`${route}?id=816`, { stored: mother })
  await chooseTab('全部评论')
  await expect.element(page.getByText('做工很细').first()).toBeVisible()
  await expect.element(page.getByRole('tab')).toHaveLength(2)
  await miss('发布评论')
  // Goods without lessons must not ask for any.
  expect(sent('applet_knowpay_goods_knowledge')).toEqual([])
})
