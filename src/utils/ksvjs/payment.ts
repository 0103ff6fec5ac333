import { wantsSignIn } from '@/api/reply'
import { requestPayment, type OrderInfo, type PaymentOutcome } from '@/host/payment'
import { isRecord, same, type Value } from '@/utils/values'
import { askShop } from './askShop'
import { awaitingPayment } from './order'
import { payTypes, statuses } from './orderCodes'

interface PayAnswer {
  status?: string
  param?: OrderInfo
  params?: OrderInfo
}

const onlineTypes = [payTypes.online, payTypes.alipay, payTypes.wechat]

/** A page that offers no pay types pays online. */
export function isPaidOnline(payType?: Value) {
  return payType === undefined || onlineTypes.some((type) => same(type, payType))
}

/** What the shop's answer leaves to do: the parameters for the cashier, or else how it has ended. */
export function readPayAnswer(
  data: unknown,
  payType?: Value,
): { params?: OrderInfo; outcome?: PaymentOutcome } {
  const { status, param, params }: PayAnswer = isRecord(data) ? data : {}
  if (status && status !== awaitingPayment) return { outcome: 'paid' }
  const signed = [param, params, data].find(isSigned)
  if (signed && isPaidOnline(payType)) return { params: signed }
  if (status || isSigned(data)) return { outcome: 'refused' }
  return { outcome: isPaidOnline(payType) ? 'unknown' : 'paid' }
}

function isSigned(data: unknown): data is OrderInfo {
  if (typeof data === 'string') return data.includes('sign=')
  return isRecord(data) && ('sign' in data || 'json' in data)
}

/** Opens the cashier of a pay type. Screens pay through `useShopPay`. */
export function commonRequestPayment(params: OrderInfo, payType?: Value) {
  const provider = same(payType, payTypes.wechat) ? 'wxpay' : 'alipay'
  const inner = same(payType, payTypes.alipay) && (params as { json?: OrderInfo }).json
  return requestPayment({ provider, orderInfo: inner || params })
}

/** How an order stands with the shop. Nothing: the shop didn't say. */
export async function askOrderState(tid: Value) {
  const reply = await askShop<{ status?: Value }>({ map: 'applet_order_detail', tid })
  if (reply.lost || wantsSignIn(reply)) return
  if (!reply.ok) return 'none'
  const status = Number(reply.data?.status)
  return status > statuses.unpaid && status <= statuses.finished ? 'paid' : 'unpaid'
}

/** The `isPaid` of whatever is an order with a `tid`. */
export async function isOrderPaid(tid: Value) {
  const state = await askOrderState(tid)
  return state && state === 'paid'
}
