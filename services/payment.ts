import { payTypes } from '../src/utils/ksvjs/orderCodes.ts'
import type { Call } from './call.ts'
import type { World } from './world.ts'

interface NewOrder {
  /** What is bought, as the cashier shows it. */
  subject: string
  amount: number | string
  number: string
  /** Runs once, when the order is paid. */
  onPaid: () => void
}

export interface WaitingOrder extends NewOrder {
  paid: boolean
}

/** The signed order text that an app hands to the platform's payment. */
export function signOrder(order: NewOrder, call: Call, world: World): string {
  const sign = crypto.randomUUID()
  world.payments.set(sign, { ...order, paid: false })
  return new URLSearchParams({
    subject: order.subject,
    total_amount: Number(order.amount).toFixed(2),
    out_trade_no: order.number,
    sign,
    notify_url: `${call.base}/pay/notify`,
  }).toString()
}

/** The same order as the shop hands it out: a record, which for Alipay only holds the text. */
export function signShopOrder(
  order: NewOrder & { payType: number },
  call: Call,
  world: World,
): Record<string, string> {
  const text = signOrder(order, call, world)
  if (order.payType === payTypes.alipay) return { json: text }
  return Object.fromEntries(new URLSearchParams(text))
}

/** Nothing more can be paid for an order that is over. */
export function withdrawPayments(number: string, { payments }: World) {
  for (const [sign, order] of payments) if (order.number === number) payments.delete(sign)
}

/** The cashier reports a payment here. Reported twice, an order is still paid once. */
export function payOrder({ fields }: Call, world: World) {
  const order = world.payments.get(fields.sign ?? '')
  if (!order) return { code: 404, msg: '订单不存在' }
  if (!order.paid) order.onPaid()
  order.paid = true
  return { code: 200, msg: '支付成功' }
}
