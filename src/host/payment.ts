import { config } from '@/config'
import { showToast, withLoading } from './feedback'
import { currentPage } from './navigation'
import { send } from './network'
import { loadAndAsk } from './parts'

export type Provider = 'alipay' | 'wxpay'

/** What the service signed for the bank, which alone knows its fields: a text, or a record. */
export type OrderInfo = string | Record<string, unknown>

/** What this simulated cashier needs of it. */
export interface Order {
  subject: string
  total_amount: string
  out_trade_no: string
  sign: string
  /** Where the cashier reports the payment. */
  notify_url: string
}

/** Unknown: the payment went out and no answer came, so only the service can tell. */
export type PaymentOutcome = 'paid' | 'cancelled' | 'refused' | 'unknown'

/**
 * Lays the cashier over the page. An order is paid once the service knows that it is. Nothing: the
 * cashier couldn't open, and has said so.
 */
export async function requestPayment({
  provider,
  orderInfo,
}: {
  provider: Provider
  orderInfo: OrderInfo
}): Promise<PaymentOutcome | void> {
  const order = readOrder(orderInfo)
  if (!order) return showToast('暂时无法打开收银台，请稍后再试', { duration: 2000 })

  const page = currentPage.value
  let payment: Promise<PaymentOutcome> | undefined
  const pay = () => (payment ??= reportPayment(order))
  const answer = await loadAndAsk<'refused'>(() => import('./Cashier.vue'), {
    provider,
    order,
    pay,
  })

  if (!payment) return answer ?? 'cancelled'
  // A payment that is on its way counts, also when the cashier was closed meanwhile.
  return page === currentPage.value ? withLoading(payment, '正在查询支付结果') : payment
}

/** A text is JSON or a query. */
export function recordOf(orderInfo: OrderInfo): Record<string, unknown> {
  if (typeof orderInfo !== 'string') return Object(orderInfo)
  try {
    return Object(JSON.parse(orderInfo))
  } catch {
    return Object.fromEntries(new URLSearchParams(orderInfo))
  }
}

function readOrder(orderInfo: OrderInfo): Order | undefined {
  const { json, ...fields } = recordOf(orderInfo)
  const order = (json ? recordOf(json as OrderInfo) : fields) as Partial<Order>
  if (order.sign && order.notify_url && isOwnService(order.notify_url)) return order as Order
}

function isOwnService(url: string) {
  const services = [location.href, config.apiUrl, config.domin]
  return services.some((service) => url.startsWith(`${new URL(service, location.href).origin}/`))
}

async function reportPayment(order: Order): Promise<PaymentOutcome> {
  const reply = await send<{ code?: unknown }>(order.notify_url, {
    method: 'POST',
    body: 'form',
    data: { ...order },
  }).catch(() => undefined)
  if (reply?.code === undefined) return 'unknown'
  return Number(reply.code) === 200 ? 'paid' : 'refused'
}
