import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import type { Fields } from '@/host/network'
import type { Value } from '@/utils/values'
import { callShop, type CallOptions } from './callShop'
import { errorTip, showNotice } from './errorTip'
import { awaitingPayment, storeOrder, type SubmitOrder } from './order'
import { getSubId } from './subscriptions'

export interface BuysItem {
  gid: Value
  /** The chosen variant. */
  gfid?: Value
  num: Value
}

export interface OrderOptions extends CallOptions {
  checkout?: keyof typeof checkouts
  /** The rows of the cart that are bought. */
  cartIds?: Value[]
  /** What a group buy or a bargain adds to the request, and to the checkout's query. */
  fields?: Fields
  query?: Record<string, Value>
}

const checkouts = {
  goods: '/subpages0/waitBuyerPay/waitBuyerPay',
  course: '/pagesA/submitOrder/submitOrder',
}

/**
 * Has the shop create an order and stores it for the checkout. Answers the step that opens the
 * checkout, as `useAction` wants it: `useAction(() => createOrder([{ gid, num: 1 }]))`.
 */
export async function createOrder(
  items: BuysItem[],
  { checkout = 'goods', cartIds, query, ...options }: OrderOptions = {},
) {
  if (cartIds && !isStored(() => storage.set('delCart', cartIds.join(',')))) return
  const order = await requestOrder(items, options)
  if (!order || !isStored(() => storeOrder(order))) return
  return () => navigate(checkouts[checkout], cartIds ? { ordersource: 'cartorder' } : query)
}

/** A free course needs no checkout. Answers whether it is the user's now, once they have read so. */
export async function subscribeForFree(gid: Value) {
  const order = await requestOrder([{ gid, num: 1 }])
  if (!order) return false
  await getSubId('applet_order_confirm')
  const confirmation = { map: 'applet_order_confirm', tid: order.tid, payType: '' }
  const { ok, data } = await callShop<{ status?: string }>(confirmation, { tellsLoss: true })
  if (!ok) return false
  const isFree = data?.status !== awaitingPayment
  if (isFree) await showNotice('订阅成功')
  else errorTip('该课程需要付费订阅')
  return isFree
}

export function encodeBuys(items: BuysItem[]) {
  return encodeURI(JSON.stringify(items.map(({ gid, gfid, num }) => ({ gid, gfid, num }))))
}

async function requestOrder(items: BuysItem[], { fields, ...options }: OrderOptions = {}) {
  const reply = await callShop<SubmitOrder>(
    { map: 'applet_order_create', buys: encodeBuys(items), ...fields },
    { tellsLoss: true, ...options },
  )
  return reply.ok ? reply.data : undefined
}

/** With a full storage, the checkout would show the order before this one. */
function isStored(store: () => void) {
  try {
    store()
    return true
  } catch {
    return false
  }
}
