/*
 * Plays through checkouts in which an answer is lost, late or a refusal, and checks what the buyer
 * is told and how often an order is sent. Most tests go through the real pages, with `replies`
 * deciding what the shop answers to single requests. Two of them run a composable directly,
 * mounted by `onPage` on the page that shows. A list emptied with `shift()` scripts successive
 * answers; once it is empty, requests are handled as if no reply had been set.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { createApp, defineComponent, h } from 'vue'
import { useFreeSubscription } from '@/composables/useFreeSubscription'
import { usePayThenSubmit } from '@/composables/usePayThenSubmit'
import { currentPage, redirect } from '@/host/navigation'
import { pageKey } from '@/host/hooks'
import { toReply } from '@/utils/ksvjs/askShop'
import { granted, home, lateReply, mother, openApp, refused, takenButLost } from './app'
import { cashierAsks, openWithOrder } from './checkout'
import { answer, openAsMother, tids } from './orders'
import { choose, goBack, isOn, isReady, miss, open, read, tap } from './user'

const goodsCheckout = '/subpages0/waitBuyerPay/waitBuyerPay'
const courseCheckout = '/pagesA/submitOrder/submitOrder'
const orderDetail = '/subpages0/orderDetail/orderDetail'
const tray = [{ gid: 1136607, num: 1 }]
const course = [{ gid: 2203, num: 1 }]

const readSoon = (text: string) => expect.element(page.getByText(text).first()).toBeVisible()

/** Runs a composable as a part of the page that shows. */
async function onPage<Step>(use: () => Step) {
  // A page has to be there first, since `currentPage` is provided to the composable. `mount` runs
  // the setup function before it returns, so `step` is set by the time it is handed back. The
  // element isn't attached to the document.
  await isReady()
  let step!: Step
  createApp(defineComponent(() => ((step = use()), () => h('p'))))
    .provide(pageKey, currentPage.value!)
    .mount(document.createElement('div'))
  return step
}

test('a balance payment whose answer is lost is looked up, and reads as paid', async () => {
  const replies = { applet_order_confirm: takenButLost }
  const { sent } = await openWithOrder(goodsCheckout, { buys: tray, replies })
  await choose('余额支付')
  await tap('提交订单')
  await read('支付结果暂未确认')
  await readSoon('支付成功')
  await isOn('/subpages0/paySuccess/paySuccess')
  expect(sent('applet_order_confirm')).toHaveLength(1)
})

test('while nobody knows the result, another tap asks again and pays nothing', async () => {
  // The shop takes the payment but its answer is lost, and asking for the order brings nothing
  // either. Deleting `applet_order_detail` from this same object later lets the lookup succeed, so
  // the third tap reads success without a second `applet_order_confirm`.
  const replies: Record<string, unknown> = {
    applet_order_confirm: takenButLost,
    applet_order_detail: null,
  }
  const { sent } = await openWithOrder(courseCheckout, { buys: course, replies })
  await choose('余额支付')
  await tap('确认订阅')
  await readSoon('暂未查到支付结果')
  await answer('确定')
  await tap('确认订阅')
  await readSoon('可能重复扣款')
  await answer('再等等')
  delete replies.applet_order_detail
  await tap('确认订阅')
  await readSoon('订阅成功')
  expect(sent('applet_order_confirm')).toHaveLength(1)
})

test('an order that was placed without an answer leads to where it can be paid', async () => {
  // Only the first answer is lost, and the order exists by then. As nothing was paid, the buyer
  // belongs on the order's page, where 去支付 opens the cashier.
  const answers = [takenButLost]
  const replies = { applet_order_confirm: () => answers.shift() }
  await openWithOrder(goodsCheckout, { buys: tray, replies })
  await choose('微信支付')
  await tap('提交订单')
  await isOn(orderDetail)
  await readSoon('待付款')
  await tap('去支付')
  await read('完成付款')
})

test('a refusal leaves the buyer at the checkout, whatever its words', async () => {
  // The words speak of buying twice, which could be mistaken for a sign that the order already
  // exists. It is a plain refusal, so the page stays and the next tap can order.
  const answers = [refused('限购一件，请勿重复购买')]
  const replies = { applet_order_confirm: () => answers.shift() }
  await openWithOrder(goodsCheckout, { buys: tray, replies })
  await choose('微信支付')
  await tap('提交订单')
  await read('请勿重复购买')
  await tap('提交订单')
  await read('完成付款')
  await isOn(goodsCheckout)
})

test('after a try without an answer, the order itself tells whether the shop has it', async () => {
  // Used up in order over two taps. The first tap meets null and then 系统繁忙; no order exists, so
  // the buyer stays. The second meets an order that was taken but not answered, and leads to its
  // page in spite of the refusal that is next in the list.
  const answers = [null, refused('系统繁忙'), takenButLost, refused('订单状态不正确')]
  const replies = { applet_order_confirm: () => answers.shift() }
  await openWithOrder(goodsCheckout, { buys: tray, replies })
  await choose('微信支付')
  await tap('提交订单')
  await read('系统繁忙')
  await isOn(goodsCheckout)
  await tap('提交订单')
  await isOn(orderDetail)
  await read('待付款')
})

test('an order that the bank has paid reads as paid, also when the shop hears late', async () => {
  await openWithOrder(goodsCheckout, { buys: tray, replies: { '/notify': { code: 200 } } })
  await choose('微信支付')
  await tap('提交订单')
  await tap('完成付款')
  await answer('确定')
  await isOn('/subpages0/paySuccess/paySuccess')
  await expect.element(page.getByRole('heading', { name: '支付成功' }).last()).toBeVisible()
  await miss('订单尚未支付')
})

test('a checkout that is opened anew leads to the order that it has placed', async () => {
  await openWithOrder(goodsCheckout, { buys: tray })
  await choose('微信支付')
  await tap('提交订单')
  await tap('暂不付款')
  await expect.element(page.getByText('支付已取消', { exact: true })).toBeVisible()
  // Opens the checkout afresh after the cashier was cancelled. It must not offer the same goods
  // for a second order, but lead to the one that waits for payment.
  redirect(goodsCheckout)
  await isOn(orderDetail)
  await read('待付款')
})

test('a payment at the cashier whose answer is lost shows in the order', async () => {
  openAsMother(`${orderDetail}?orderid=${tids.unpaid}`, { '/notify': takenButLost })
  await tap('去支付')
  await tap('完成付款')
  await read('支付结果暂未确认')
  await readSoon('待发货')
  await miss('支付失败')
})

test('a payment that is answered after the back key is told, and unlocks the course', async () => {
  const confirmation = lateReply()
  const { sent } = openAsMother('/pagesA/courseIndex/courseIndex', {
    applet_order_confirm: confirmation.reply,
  })
  const locks = page.getByRole('img', { name: '未解锁' })
  await open('十分钟产后伸展')
  await tap('立即订阅')
  await choose('余额支付')
  await tap('确认订阅')
  // Going back is only meaningful once the payment is under way, so the test waits for the
  // request. The answer is held until `arrive()`, when the checkout is already gone.
  await expect.poll(() => sent('applet_order_confirm')).toHaveLength(1)
  goBack()
  await miss('确认订阅')
  await expect.element(locks).toHaveLength(2)
  confirmation.arrive()
  await read('支付成功')
  await expect.element(locks).toHaveLength(0)
})

test('cash on delivery never reads as paid', async () => {
  await openWithOrder(goodsCheckout, { buys: tray })
  await choose('货到付款')
  await tap('提交订单')
  await readSoon('下单成功')
  await miss('支付成功')
  await tap('查看订单')
  await read('商家已发货')
  await miss('买家已付款')
})

test('a free course is subscribed, whatever status the shop answers', async () => {
  // The answer carries a status that isn't checked anywhere here: being granted is enough for the
  // course to count as subscribed.
  openApp(home, { stored: mother, replies: { applet_order_confirm: granted({ status: 'dzf' }) } })
  const onSubscribed = vi.fn()
  const subscribeForFree = await onPage(() => useFreeSubscription(onSubscribed))
  subscribeForFree(2203)
  await read('订阅成功')
  await answer('确定')
  await expect.poll(() => onSubscribed).toHaveBeenCalledOnce()
})

test.for([
  ['answered', { code: 200 }],
  ['lost', null],
] as const)('a fee is ordered once until its form is taken, the cashier %s', async ([, notify]) => {
  const replies: Record<string, unknown> = { '/notify': notify }
  openApp(home, { stored: mother, replies })
  const params = {
    total_amount: '9.00',
    sign: 's',
    notify_url: `${location.origin}/local/pay/notify`,
  }
  // Orders always yield the number N1, and the first form is refused for its phone number. The fee
  // is then paid but unused, which is the state that the second form has to pick up.
  const order = vi.fn(async () => toReply<{ number: string }>(granted({ number: 'N1', params })))
  const submit = vi.fn(async () => toReply(refused('手机号有误')))
  const onSubmitted = vi.fn()
  const calls = { order, submit, onSubmitted, refreshWays: vi.fn() }
  const openForm = () =>
    onPage(() => usePayThenSubmit({ purpose: () => 'post', payType: () => 8, ...calls }))

  // Not awaited, because it can't finish before the cashier has been answered below.
  const first = (await openForm()).payAndSubmit()
  await cashierAsks('9.00')
  await tap('完成付款')
  if (!notify) {
    await readSoon('暂未查到支付结果')
    await answer('确定')
  }
  await first
  expect(onSubmitted).not.toHaveBeenCalled()

  submit.mockResolvedValue(toReply(granted()))
  // A newly mounted composable with the same mocks, like a page that was opened again. It must
  // submit with N1 and skip the order: two submissions, one order.
  const form = await openForm()
  await form.payAndSubmit()
  expect(submit.mock.calls).toEqual([['N1'], ['N1']])
  expect([order.mock.calls.length, onSubmitted.mock.calls.length]).toEqual([1, 1])

  // The form has been taken, so the fee is spent and a further one needs its own order. The call
  // is left pending, as the cashier stays open.
  form.payAndSubmit()
  await cashierAsks('9.00')
  expect(order).toHaveBeenCalledTimes(2)
})
