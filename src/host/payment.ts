import { config } from '@/config'
import { send } from './network'
import { loadAndAsk } from './overlays'

export type Provider = 'alipay' | 'wxpay'

/** What the service signed: as a query text, or as a record of the same fields. */
export type OrderInfo = string | Record<string, unknown>

export interface Order {
  subject: string
  total_amount: string
  out_trade_no: string
  sign: string
  /** Where the cashier reports the payment. */
  notify_url: string
}

export interface PaymentError {
  errMsg: string
  code: number
}

const cancelled: PaymentError = { errMsg: '支付已取消', code: 1 }
const failed: PaymentError = { errMsg: '支付失败', code: 2 }
const invalid: PaymentError = { errMsg: '订单信息无效', code: 3 }

/**
 * Lays the cashier over the page. Resolves once the service knows that the order is paid,
 * and rejects with a `PaymentError` when the user gives up or the payment fails.
 */
export async function requestPayment({
  provider,
  orderInfo,
}: {
  provider: Provider
  orderInfo: OrderInfo
}): Promise<{ errMsg: string }> {
  const order = readOrder(orderInfo)
  if (!order) throw invalid

  let payment: Promise<void> | undefined
  const pay = () => (payment ??= reportPayment(order))
  const answer = await loadAndAsk<'failed'>(() => import('./Cashier.vue'), { provider, order, pay })

  // A payment that is on its way counts, also when the cashier was closed meanwhile.
  if (!payment) throw answer === 'failed' ? failed : cancelled
  await payment
  return { errMsg: '支付成功' }
}

function readOrder(orderInfo: OrderInfo): Order | undefined {
  const order = (
    typeof orderInfo === 'string'
      ? Object.fromEntries(new URLSearchParams(orderInfo))
      : { ...orderInfo }
  ) as Partial<Order>
  if (order.sign && order.notify_url && isOwnService(order.notify_url)) return order as Order
}

function isOwnService(url: string) {
  const services = [location.href, config.apiUrl, config.domin]
  return services.some((service) => url.startsWith(`${new URL(service).origin}/`))
}

async function reportPayment(order: Order) {
  const reply = await send<{ code: number }>(order.notify_url, {
    method: 'POST',
    body: 'form',
    data: { ...order },
  }).catch(() => undefined)
  if (reply?.code !== 200) throw failed
}
