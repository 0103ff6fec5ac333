/*
 * Checks that payment parameters reach the host's requestPayment just as the shop handed them
 * over. Each row of the table brings its own way to start a payment, and all of them end in the
 * same comparison. The cashier is replaced, so no payment is ever made.
 */
import { expect, test, vi } from 'vitest'
import { requestPayment } from '@/host/payment'
import { granted, mother, openApp } from './app'
import { openWithOrder } from './checkout'
import { openAsMother, tids } from './orders'
import { choose, open, tap, typeAt } from './user'

// Only requestPayment is replaced; the rest of the module stays real. It answers 'cancelled', so
// no page goes on as if it had been paid.
vi.mock(import('@/host/payment'), async (load) => ({
  ...(await load()),
  requestPayment: vi.fn(async () => 'cancelled' as const),
}))

/** As banks sign them: nothing in them is the app's. */
const wechat = { appid: 'wx7', prepay_id: 'wx26', paySign: 'C380', timeStamp: '1798', status: 1 }
const alipay = 'app_id=2026&method=trade.app.pay&charset=utf-8'
const tray = { buys: [{ gid: 1136607, num: 1 }] }

/**
 * Creates a real order first, then overrides only its confirmation, which is where the parameters
 * come from.
 */
async function submitOrder(way: string, param: unknown) {
  const replies = { applet_order_confirm: granted({ status: 'dzf', param }) }
  await openWithOrder('/subpages0/waitBuyerPay/waitBuyerPay', { ...tray, replies })
  await choose(way)
  await tap('提交订单')
}

/**
 * Shows an unpaid order whose detail and payment are both staged, so payType and the parameters
 * can be combined freely.
 */
async function payOrder(payType: number, data: unknown) {
  const order = { tid: tids.unpaid, status: 1, postType: 3, payType, total: '9.00' }
  openAsMother(`/subpages0/orderDetail/orderDetail?orderid=${tids.unpaid}`, {
    applet_order_detail: granted(order),
    applet_order_pay: granted(data),
  })
  await tap('去支付')
}

// The shapes differ on purpose. Alipay's string comes inside an object with json at the checkout,
// but bare from a placed order. The recharge brings JSON as a string, which must not be parsed on
// the way, while the reading card brings an object.
test.for<[string, () => Promise<void>, { provider: string; orderInfo: unknown }]>([
  [
    'an order by WeChat',
    () => submitOrder('微信支付', wechat),
    { provider: 'wxpay', orderInfo: wechat },
  ],
  [
    'an order by Alipay',
    () => submitOrder('支付宝支付', { json: alipay }),
    { provider: 'alipay', orderInfo: alipay },
  ],
  [
    'an order that the balance didn’t pay',
    () => payOrder(3, alipay),
    { provider: 'alipay', orderInfo: alipay },
  ],
  ['a placed order', () => payOrder(8, wechat), { provider: 'wxpay', orderInfo: wechat }],
  [
    'a recharge',
    async () => {
      const replies = { applet_member_recharge_pay: granted(JSON.stringify(wechat)) }
      openApp('/subpages/walletRecharge/walletRecharge', { stored: mother, replies })
      await typeAt('请输入充值面额', '8')
      await tap('立即充值')
    },
    { provider: 'alipay', orderInfo: JSON.stringify(wechat) },
  ],
  [
    'a reading card',
    async () => {
      const replies = { applet_information_pay: granted(wechat) }
      openApp('/subpages/payRead/payRead', { stored: mother, replies })
      await open('阅读月卡')
    },
    { provider: 'alipay', orderInfo: wechat },
  ],
])('the parameters of %s reach the cashier as the operator signed them', async ([, pay, given]) => {
  await pay()
  // Polled, because the request for the parameters is still under way when the tap returns.
  await expect.poll(() => requestPayment).toHaveBeenLastCalledWith(given)
})
