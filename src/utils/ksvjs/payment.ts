import { saysNone } from '@/api/reply'
import { tellNoAnswer } from '@/host/feedback'
import { recordOf, requestPayment, type OrderInfo } from '@/host/payment'
import { isRecord, same, type Value } from '@/utils/values'
import { askShop, type ShopReply } from './askShop'
import { awaitingPayment } from './order'
import { payTypes, statuses } from './orderCodes'

interface PayAnswer {
  status?: string
  /** For the cashier: the one of an order, the other of a fee. */
  param?: OrderInfo
  params?: OrderInfo
  /** The shop has settled it by itself, and says so. */
  msg?: string
}

const onlineTypes = [payTypes.online, payTypes.alipay, payTypes.wechat]

/** A page that offers no pay types pays online. */
export function isPaidOnline(payType?: Value) {
  return payType === undefined || onlineTypes.some((type) => same(type, payType))
}

/** Of an operation whose whole answer is for the cashier: without it, nothing can have been paid. */
export function forCashier(reply: ShopReply): ShopReply<PayAnswer> | void {
  if (reply.lost) return tellNoAnswer()
  return { ...reply, data: { params: reply.data as OrderInfo } }
}

/**
 * What the shop's answer leaves to do: the parameters for the cashier, or else how it has ended.
 * Unknown: only the order tells.
 */
export function readPayAnswer(
  data: unknown,
  payType?: Value,
): { params: OrderInfo } | 'paid' | 'unknown' {
  const { status, param, params, msg }: PayAnswer = isRecord(data) ? data : {}
  if (status && status !== awaitingPayment) return 'paid'
  if (!isPaidOnline(payType))
    return status && !same(payType, payTypes.onDelivery) ? 'unknown' : 'paid'
  const given = [param, params].find(isGiven)
  if (given) return { params: given }
  return msg && !status ? 'paid' : 'unknown'
}

/** Where there are no parameters, a shop may answer an empty text or list. */
const isGiven = (params?: OrderInfo) =>
  typeof params === 'object' ? Object.keys(params ?? {}).length > 0 : !!params

/** Opens the cashier of a pay type. Screens pay through `useShopPay`. */
export function commonRequestPayment(params: OrderInfo, payType?: Value) {
  const provider = same(payType, payTypes.wechat) ? 'wxpay' : 'alipay'
  const inner = same(payType, payTypes.alipay) && (recordOf(params).json as OrderInfo)
  return requestPayment({ provider, orderInfo: inner || params })
}

/** The operations that show an order. */
export const detailMaps = {
  order: 'applet_order_detail',
  booking: 'applet_appointment_order_detail',
  exchange: 'applet_community_order_detail',
}

export type OrderKind = keyof typeof detailMaps

interface ShownOrder {
  status?: Value
  statusNote?: string
  payType?: Value
}

const askOrder = (tid: Value, kind: OrderKind = 'order') =>
  askShop<ShownOrder>({ map: detailMaps[kind], tid })

/** How an order stands with the shop. Nothing: the shop didn't say. */
export const askOrderState = async (...order: Parameters<typeof askOrder>) =>
  stateOf(await askOrder(...order))

/**
 * Whether the shop has taken an order that was to be paid with `payType`. A draft may read as unpaid,
 * too, but shows nothing of what was chosen.
 */
export async function isOrderTaken(tid: Value, payType: Value) {
  const reply = await askOrder(tid)
  const state = stateOf(reply)
  return state === 'unpaid' ? same(reply.data?.payType, payType) : state && state === 'paid'
}

function stateOf(reply: ShopReply<ShownOrder>) {
  if (!reply.ok) return saysNone(reply) ? 'none' : undefined
  const { status, statusNote } = reply.data ?? {}
  if (!status && !statusNote) return
  const isPaid = status
    ? Number(status) > statuses.unpaid && Number(status) <= statuses.finished
    : // An exchange has only words for its state, as "等待买家付款".
      !/[待未][^已]{0,2}[付支]|关闭|取消/.test(statusNote!)
  return isPaid ? 'paid' : 'unpaid'
}

/** The `isPaid` of an order that was placed: "there is none" says nothing of one that exists. */
export async function isOrderPaid(...order: Parameters<typeof askOrderState>) {
  const state = await askOrderState(...order)
  return state && state !== 'none' ? state === 'paid' : undefined
}
