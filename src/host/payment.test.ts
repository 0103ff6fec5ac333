/*
 * These tests take orders through the simulated cashier and check the outcome that
 * `requestPayment` resolves with. `pay` opens the app with a chosen reply for the report of the
 * payment and hands back the pending result, so that a test can tap a button before awaiting it.
 * The outcome depends on whether a payment was sent at all and, if so, on the `code` in the reply.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { config } from '@/config'
import type { Call } from '../../services/call.ts'
import { signOrder, signShopOrder } from '../../services/payment.ts'
import { errorPage, openApp } from '../../tests/app'
import { tap } from '../../tests/user'
import { feedback } from './feedback'
import { dismissOverlay } from './overlays'
import { requestPayment, type OrderInfo } from './payment'

/**
 * `readOrder` accepts an order only with a `sign` and a `notify_url` on one of the app's own
 * origins, hence `location.origin`.
 */
const order = {
  subject: '睡前故事',
  total_amount: '19.90',
  out_trade_no: 'A1',
  sign: 'signed',
  notify_url: `${location.origin}/local/pay/notify`,
}

function pay(orderInfo: OrderInfo, reply?: unknown) {
  const { requests } = openApp('/pages/register/register', { replies: { '/notify': reply } })
  const result = requestPayment({ provider: 'wxpay', orderInfo })
  return { result, requests }
}

test.each([
  ['text', signOrder],
  ['record', signShopOrder],
])(
  'a payment succeeds once the service knows of it, with the order as a %s',
  async (_form, sign) => {
    const { world } = openApp('/pages/register/register')
    const onPaid = vi.fn()
    const call = { base: `${location.origin}/local` } as Call
    const bought = { subject: '睡前故事', amount: 19.9, number: 'A1', payType: 8, onPaid }
    const orderInfo = sign(bought, call, world)

    const payment = requestPayment({ provider: 'alipay', orderInfo })
    await expect.element(page.getByText('19.90')).toBeVisible()
    expect(onPaid).not.toHaveBeenCalled()
    await tap('完成付款')
    expect(await payment).toBe('paid')
    expect(onPaid).toHaveBeenCalledOnce()
    await expect.element(page.getByText('19.90')).not.toBeInTheDocument()
  },
)

// Neither button starts a report. Closing without an answer becomes "cancelled", while "refused"
// is the cashier's own answer.
test.each([
  ['暂不付款', 'cancelled'],
  ['模拟失败', 'refused'],
])('"%s" pays nothing', async (button, outcome) => {
  const { result, requests } = pay(order)
  await tap(button)
  await expect(result).resolves.toBe(outcome)
  expect(requests).not.toContainEqual(expect.objectContaining({ path: '/notify' }))
})

// 404 is a code other than 200, so the service has refused. A reply without any code leaves it
// open whether the money arrived.
test.each([
  ['refused', { code: 404 }],
  ['unknown', null],
  ['unknown', errorPage()],
])('a payment is %s when the service answers %j', async (outcome, reply) => {
  const { result } = pay(order, reply)
  await tap('完成付款')
  await expect(result).resolves.toBe(outcome)
})

test('a payment that is on its way counts, also when the cashier is closed meanwhile', async () => {
  const { result } = pay(order)
  let answer: (reply: Response) => void = () => {}
  // Set after `pay` has opened the app, this keeps the report pending until `answer` is called.
  vi.mocked(window.fetch).mockReturnValue(new Promise((resolve) => (answer = resolve)))
  await tap('完成付款')
  // The cashier closes without an answer, but `payment` is already set, so `requestPayment` waits
  // for it instead of answering "cancelled".
  dismissOverlay()
  answer(Response.json({ code: 200 }))
  await expect(result).resolves.toBe('paid')
})

test('a service may be set by its path alone', async () => {
  const { apiUrl } = config
  // `new URL('/api')` would throw without a base; `isOwnService` resolves it against
  // `location.href`. "cancelled" below shows that the cashier did open.
  config.apiUrl = '/api'
  onTestFinished(() => void (config.apiUrl = apiUrl))
  const { result } = pay(order)
  await tap('暂不付款')
  await expect(result).resolves.toBe('cancelled')
})

// The first order fails on the origin of its `notify_url`, the second on having neither `sign` nor
// `notify_url`.
test.for([
  ['that reports elsewhere', { ...order, notify_url: 'https://elsewhere.example/pay' }],
  ['of another bank', { prepay_id: 'wx1', paySign: 'A1' }],
] as const)('an order %s opens no cashier, and is not called refused', async ([, orderInfo]) => {
  const { result } = pay(orderInfo)
  await expect(result).resolves.toBeUndefined()
  expect(feedback.toast?.text).toContain('无法打开收银台')
})
