import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import type { Fields } from '@/host/network'
import type { Value } from '@/utils/values'
import { shopSubmit, type CallOptions } from './callShop'
import { storeOrder, type SubmitOrder } from './order'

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
  if (cartIds) storage.set('delCart', cartIds.join(','))
  const order = await requestOrder(items, options)
  if (!order) return
  storeOrder(order)
  return () => navigate(checkouts[checkout], cartIds ? { ordersource: 'cartorder' } : query)
}

export function encodeBuys(items: BuysItem[]) {
  return encodeURI(JSON.stringify(items.map(({ gid, gfid, num }) => ({ gid, gfid, num }))))
}

export async function requestOrder(items: BuysItem[], { fields, ...options }: OrderOptions = {}) {
  const reply = await shopSubmit<SubmitOrder>(
    { map: 'applet_order_create', buys: encodeBuys(items), ...fields },
    options,
  )
  return reply.ok ? reply.data : undefined
}
