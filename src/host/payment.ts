import { config } from '@/config'
import { send } from './network'
import { loadAndAsk } from './parts'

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

/** Unknown: the payment went out and no answer came, so only the service can tell. */
export type PaymentOutcome = 'paid' | 'cancelled' | 'refused' | 'unknown'

/** Lays the cashier over the page. An order is paid once the service knows that it is. */
export async function requestPayment({
  provider,
  orderInfo,
}: {
  provider: Provider
  orderInfo: OrderInfo
}): Promise<PaymentOutcome> {
  const order = readOrder(orderInfo)
  if (!order) return 'refused'

  let payment: Promise<PaymentOutcome> | undefined
  const pay = () => (payment ??= reportPayment(order))
  const answer = await loadAndAsk<'refused'>(() => import('./Cashier.vue'), {
    provider,
    order,
    pay,
  })

  // A payment that is on its way counts, also when the cashier was closed meanwhile.
  return payment ?? answer ?? 'cancelled'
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
