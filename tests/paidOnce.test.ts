/*
 * Makes payments stay in doubt and checks that none of them is made twice. Each test opens a page,
 * pays at the cashier while the reply to `/notify` keeps the shop from hearing of it, and then
 * tries to pay again. `payAll` later lets the shop hear. What counts is how many order requests
 * `sent` has recorded and, for some tests, the member's balance. The doubt itself is kept in
 * storage under `paymentsInDoubt`, so it has to survive a reload, a change of page and another way
 * of paying.
 */
import { describe, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { watch } from 'vue'
import { feedback } from '@/host/feedback'
import { navigate, redirect } from '@/host/navigation'
import { storage } from '@/host/storage'
import { pause } from '@/utils/pause'
import { createServices } from '../services/index.ts'
import { expecting, granted, mother, openApp } from './app'
import { cashierAsks, openWithOrder } from './checkout'
import { answer } from './orders'
import { payAll, setLooks } from './payments'
import { choose, goBack, isOn, miss, open, pick, read, tap, type, typeAt } from './user'

/**
 * Taps its way to the payment drawer but hands the last tap back undone, so that a test can repeat
 * just that tap without opening the drawer again.
 */
const drawer = async (...buttons: string[]) => {
  for (const button of buttons) await tap(button)
  return () => tap('确认支付')
}

/** These may be bought again on purpose, and the service can't show a single payment. */
const untraced = [
  'applet_buy_member_card',
  'applet_member_recharge_pay',
  'applet_information_post_reward',
  '/v2/Doctor/buyVipUser',
]

/** Each opens what is bought, and answers the tap that pays. */
const steps = {
  applet_buy_member_card: [
    '/subpages/memberCardPay/memberCardPay?id=11',
    async () => () => tap('立即支付'),
    () => tap('确定'),
  ],
  applet_member_recharge_pay: [
    '/subpages/walletRecharge/walletRecharge',
    async () => (await typeAt('请输入充值面额', '8'), () => tap('立即充值')),
  ],
  applet_information_post_reward: [
    '/pagesA/informationDetail/informationDetail?id=2',
    async () => {
      // The number of givers is read first, so that the tap comes when this part of the article is
      // there.
      await read('等1人赞赏过')
      await tap('赞赏支持')
      await type('金额', '5')
      // The dialog's button has the same name as the button that opened it, so the search has to
      // stay within the dialog.
      return () => page.getByRole('dialog').getByRole('button', { name: '赞赏支持' }).click()
    },
  ],
  applet_information_pay: [
    '/pagesA/informationDetail/informationDetail?id=7',
    async () => () => tap('支付￥1.9'),
  ],
  '/v2/Course/buyCourse': ['/pages/mines/course?coursId=1', () => drawer('立即购买')],
  '/v2/Doctor/buyVipUserDoctor': [
    '/pages/detail/sirenyisheng',
    async () => (await open('程砚舟'), drawer('结算')),
  ],
  '/v2/Doctor/buyVipUser': ['/pages/mines/myvip', () => drawer('立即续费')],
  '/label/shopOrders': ['/pages/detail/OrderBy?order_no=170820460913507', () => drawer('提交订单')],
} satisfies Record<string, [string, () => Promise<() => Promise<void>>, (() => Promise<void>)?]>

// Runs once for each entry of `steps`, whose key is also the request that is counted. The entry's
// own `choose` hides the imported one in here: it prepares the purchase and returns the tap that
// pays. `confirm` exists for the member card alone, hence the optional call.
test.for(Object.entries(steps))(
  'while the bank is silent, %s is not sent again, also after a reload',
  async ([order, [route, choose, confirm]]) => {
    // Only `/v2/Doctor/buyVipUserDoctor` contains `UserDoctor`; `/v2/Doctor/buyVipUser` does not,
    // and is bought by `mother` like the rest.
    const person = order.includes('UserDoctor') ? { ...expecting, threeUserId: 'c' } : mother
    // Both openings get this same `services` object, so the payment that the first one starts is
    // still known to the service after the reload.
    const phone = { services: createServices(), replies: { '/notify': null } }
    const app = openApp(route, { ...phone, stored: person })
    await (
      await choose()
    )()
    await confirm?.()
    await tap('完成付款')
    await read('暂未查到支付结果')
    await answer('确定')
    expect(app.sent(order)).toHaveLength(1)

    // The reload is a second opening that takes over the doubt from storage and nothing else that
    // the first one stored. Without `paymentsInDoubt` the page would have no reason to ask before
    // it pays.
    const { sent } = openApp(route, {
      ...phone,
      stored: { ...person, paymentsInDoubt: storage.get('paymentsInDoubt') },
    })
    const pay = await choose()
    await pay()
    await read('可能重复扣款')
    await answer('再等等')
    // From here on the shop knows of the payment, so the second tap can find it and read success.
    // For the `untraced` requests nothing can be looked up, so the same question has to come
    // again, and waiting is chosen again.
    payAll(app)
    await pay()
    if (untraced.includes(order)) await answer('再等等')
    else await read('成功')
    // Counts what the second opening sent. Neither of its two taps may order again, whether it
    // ended in the question or in success.
    expect(sent(order)).toHaveLength(0)
  },
)

test('a fee whose payment is in doubt is not paid from the balance as well', async () => {
  const app = openApp('/subpages/releaseDetail/releaseDetail', {
    stored: mother,
    replies: { '/notify': null },
  })
  // Remembered before anything is paid, so that a fee taken from the balance would show at the
  // end. 268.5 is used if the shop has no member 1001 at this point.
  const { money } = app.world.shop.members.get('1001') ?? { money: 268.5 }
  await page.getByPlaceholder('请输入要发布的内容').fill('求推荐理发店')
  await page.getByRole('switch').click()
  await tap('立即发布￥2.00')
  await cashierAsks('2.00')
  await tap('完成付款')
  await read('暂未查到支付结果')
  await answer('确定')
  // The way of paying changes while the first payment is still open. A balance payment would
  // succeed at once, so the tap has to ask first; the last tap then publishes with the payment
  // that the shop has heard of meanwhile.
  await choose('余额')
  await tap('立即发布￥2.00')
  await answer('再等等')
  payAll(app)
  await tap('立即发布￥2.00')
  await read('发布成功')
  expect(app.sent('applet_city_post_pay')).toHaveLength(1)
  expect(app.world.shop.members.get('1001')!.money).toBe(money)
})

const recharge = async (sum: string) => {
  await typeAt('请输入充值面额', sum)
  await tap('立即充值')
}

test('a second recharge on purpose is paid, also when the first came late to the shop', async () => {
  // The bank confirms but the shop hears nothing, so the page would go on waiting for the shop. A
  // patience of 0.2 brings the text about a late result soon.
  setLooks({ patience: 0.2 })
  const app = openApp('/subpages/walletRecharge/walletRecharge', {
    stored: mother,
    replies: { '/notify': { code: 200 } },
  })
  await recharge('8')
  await tap('完成付款')
  await read('支付成功，可能稍后才会显示')
  payAll(app)
  // The doubt is cleared some time after `payAll`, not within it. Recharging before that could
  // bring up the question about a double payment instead of the cashier.
  await expect.poll(() => storage.get('paymentsInDoubt')).toEqual({})
  navigate('/subpages/walletRecharge/walletRecharge')
  await recharge('9')
  await cashierAsks('9.00')
})

test('where no cashier could open, nothing is in doubt', async () => {
  // Kept in a variable because the test deletes a key while the app runs. With both replies null,
  // neither the recharge nor the member's data gets an answer.
  const replies: Record<string, unknown> = {
    applet_member_recharge_pay: null,
    applet_member_info: null,
  }
  openApp('/subpages/walletRecharge/walletRecharge', { stored: mother, replies })
  await recharge('8')
  await read('网络不太顺畅')
  delete replies.applet_member_recharge_pay
  await tap('立即充值')
  // The cashier opens straight away, with no question about a double payment: the failed try has
  // left no doubt behind.
  await cashierAsks('8.00')
})

test('a balance that something else has raised doesn’t read as a recharge', async () => {
  const { world, sent } = openApp('/subpages/walletRecharge/walletRecharge', {
    stored: mother,
    replies: { '/notify': null },
  })
  await recharge('80')
  await tap('完成付款')
  await read('暂未查到支付结果')
  await answer('确定')
  // The balance rises by 5, while the recharge in doubt was for 80. Taking any rise for the
  // recharge would report a payment that the bank never confirmed, so the question must still
  // come.
  world.shop.members.get('1001')!.money += 5
  await tap('立即充值')
  await read('可能重复扣款')
  await answer('再等等')
  expect(sent('applet_member_recharge_pay')).toHaveLength(1)
})

test('an order in doubt at the checkout is known on its own page', async () => {
  const app = await openWithOrder('/subpages0/waitBuyerPay/waitBuyerPay', {
    buys: [{ gid: 1136607, num: 1 }],
    replies: { '/notify': null },
  })
  await choose('微信支付')
  await tap('提交订单')
  await tap('完成付款')
  await read('暂未查到支付结果')
  await answer('确定')
  redirect('/subpages0/orderDetail/orderDetail', { orderid: app.tid })
  await read('待付款')
  // The page has already shown the order as unpaid, so the tap on 去支付 has to find out for itself
  // that this has changed. It must end at 待发货 without a single `applet_order_pay`.
  payAll(app)
  await tap('去支付')
  await read('待发货')
  expect(app.sent('applet_order_pay')).toHaveLength(0)
})

test('a course whose payment is in doubt is not paid with another order', async () => {
  const app = openApp('/pagesA/courseIndex/courseIndex', {
    stored: mother,
    replies: { '/notify': null },
  })
  await open('十分钟产后伸展')
  await tap('立即订阅')
  await choose('微信支付')
  await tap('确认订阅')
  await tap('完成付款')
  await read('暂未查到支付结果')
  await answer('确定')
  // Going back and subscribing again leads through a fresh checkout, which could place a second
  // order for the same course. The doubt therefore has to be found by what is bought, and
  // `applet_order_confirm` stays at one.
  goBack()
  await tap('立即订阅')
  await choose('微信支付')
  await tap('确认订阅')
  await read('可能重复扣款')
  await answer('再等等')
  expect(app.sent('applet_order_confirm')).toHaveLength(1)
})

test('a fee in doubt is told before another plan is paid', async () => {
  const { sent } = openApp('/subpages/releaseDetail/releaseDetail', {
    stored: mother,
    replies: { '/notify': null },
  })
  await page.getByPlaceholder('请输入要发布的内容').fill('求推荐理发店')
  await page.getByRole('switch').click()
  await tap('立即发布￥2.00')
  await tap('完成付款')
  await read('暂未查到支付结果')
  await answer('确定')
  await open('选择置顶天数')
  await pick('3天')
  // The button's label carries the price, which depends on the chosen days, so it is looked up
  // here without the sum.
  await open('立即发布')
  await read('可能重复扣款')
  await answer('再等等')
  expect(sent('applet_city_post_pay')).toHaveLength(1)
})

/** Pays for an article, at a bank that tells the app this and the shop nothing. */
async function payArticle(word: unknown) {
  // Returns right after the tap at the cashier, without waiting for a result. With `{ code: 200 }`
  // callers go on to read success, with null they meet the search for the payment.
  const article = '/pagesA/informationDetail/informationDetail?id=7'
  const app = openApp(article, { stored: mother, replies: { '/notify': word } })
  await tap('支付￥1.9')
  await tap('完成付款')
  return app
}

test('a payment that the shop hears of later is not made again', async () => {
  const app = await payArticle({ code: 200 })
  await read('支付成功')
  await answer('确定')
  payAll(app)
  // The article is still locked on the page although the shop now has the payment. This tap finds
  // the first payment and opens the text, so one `applet_information_pay` is enough.
  await tap('支付￥1.9')
  await read('支付成功')
  await answer('确定')
  await read('之后三周')
  expect(app.sent('applet_information_pay')).toHaveLength(1)
})

test('who comes back while a payment is looked for sees that', async () => {
  // A hundred waits of 0.1 add up to 10, which keeps the search going while the test leaves the
  // page and comes back.
  setLooks({ afterSilence: Array(100).fill(0.1) })
  await payArticle(null)
  await read('正在查询支付结果')
  navigate('/pages/register/xieyi')
  await miss('正在查询支付结果')
  goBack()
  await read('正在查询支付结果')
})

describe('a fee before a form', () => {
  const release = '/subpages/releaseDetail/releaseDetail'
  const button = '立即发布￥2.00'

  async function write() {
    await page.getByPlaceholder('请输入要发布的内容').fill('求推荐理发店')
    await page.getByRole('switch').click()
  }

  /** The phone has lost the page while the cashier was open. */
  async function reloadAtCashier(replies: Record<string, unknown> = {}) {
    const app = openApp(release, { stored: mother, replies })
    await write()
    await tap(button)
    await cashierAsks('2.00')
    // The cashier is left without an answer, so nobody knows whether the fee was paid. The callers
    // don't write the form again; they count on its content being there after the reload.
    return app.reload()
  }

  test('of which nothing was paid is paid in another way', async () => {
    const { world } = await reloadAtCashier()
    await choose('余额')
    await tap(button)
    await answer('仍要支付')
    await read('发布成功')
    // 268.5 less the fee of 2.00, taken once.
    expect(world.shop.members.get('1001')!.money).toBe(266.5)
  })

  test.for(['暂不付款', '模拟失败'])('is settled by the bank’s word: %s', async (word) => {
    const { sent } = await reloadAtCashier()
    await tap(button)
    await answer('仍要支付')
    await tap(word)
    await answer('确定')
    // The reloaded page opens the cashier with the order it already had, so no new one is sent.
    // After the bank's word that nothing was paid, the balance payment below goes through without
    // the question 仍要支付.
    expect(sent('applet_city_post_pay')).toHaveLength(0)
    await choose('余额')
    await tap(button)
    await read('发布成功')
  })

  test('that opened no cashier is asked for anew', async () => {
    // A single reply whose parameters open no cashier. For the second tap the list is empty,
    // `shift()` gives undefined, and the request leads to the cashier; that makes two requests in
    // all.
    const answers = [granted({ number: 'N1', params: { foreign: 1 } })]
    const { sent } = openApp(release, {
      stored: mother,
      replies: { applet_city_post_pay: () => answers.shift() },
    })
    await write()
    await tap(button)
    await read('暂时无法打开收银台')
    await tap(button)
    await cashierAsks('2.00')
    expect(sent('applet_city_post_pay')).toHaveLength(2)
  })

  test('pays for its form, and for no other, until the shop has taken it', async () => {
    const app = openApp(release, { stored: mother, replies: { '/notify': { code: 200 } } })
    const { sent, world } = app
    await write()
    await tap(button)
    await tap('完成付款')
    await read('请稍后再提交一次，不会重复扣款')
    // Another number of days makes it another form, which the fee already paid doesn't cover. The
    // page has to offer a second payment, and the test declines it.
    await open('选择置顶天数')
    await pick('3天')
    await open('立即发布')
    await read('商家还没有确认。还要再付一笔吗？')
    await answer('不用了')
    const again = app.reload()
    payAll(app)
    await open('选择置顶天数')
    await pick('1天')
    await tap(button)
    await read('发布成功')
    // Both openings are added up: the bank was asked to take money once. The last form that was
    // sent carries the number of that one payment, which ties the fee to the form across the
    // reload.
    expect([...sent('/notify'), ...again.sent('/notify')]).toHaveLength(1)
    expect(again.sent('applet_community_submit_post').at(-1)).toMatchObject({
      number: [...world.payments.values()][0]!.number,
    })
  })

  test('is looked for in silence once its page was left', async () => {
    setLooks({ afterSilence: Array(100).fill(0.05) })
    const { sent } = openApp(release, { stored: mother, replies: { '/notify': null } })
    await write()
    await tap(button)
    await tap('完成付款')
    await read('正在查询支付结果')
    redirect('/pages/register/xieyi')
    await isOn('/pages/register/xieyi')
    // The submissions so far, to show further down that the search goes on after the page was
    // left: with 5 here, at least 9 are needed.
    const { length } = sent('applet_community_submit_post')
    const seen = new Set()
    // With `flush: 'sync'` each change is seen at once, even an indicator that is shown and
    // removed again before Vue would run a normal watcher. The value at the start isn't recorded,
    // so an empty set means that nothing changed.
    const stopWatching = watch(
      () => feedback.loading,
      (loading) => seen.add(loading),
      { flush: 'sync' },
    )
    await expect.poll(() => sent('applet_community_submit_post').length).toBeGreaterThan(length + 3)
    stopWatching()
    expect([...seen]).toEqual([])
  })

  test('shows one indicator for as long as its payment is looked for', async () => {
    setLooks({ afterSilence: Array(100).fill(0.1) })
    openApp(release, { stored: mother, replies: { '/notify': null } })
    await write()
    await tap(button)
    await tap('完成付款')
    await read('正在查询支付结果')
    // Samples the indicator twenty times with short pauses, so that one which vanishes or changes
    // its text between two searches is likely to be caught.
    for (let look = 0; look < 20; look++) {
      expect(feedback.loading?.text).toBe('正在查询支付结果')
      await pause(20)
    }
  })
})
