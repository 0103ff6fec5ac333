import { callShop } from '@/utils/ksvjs/callShop'
import { storedOrder, storeOrder, type OrderAddress } from '@/utils/ksvjs/order'
import { orderTotal } from '@/utils/ksvjs/orderTotal'
import { amount, records, same, type Value } from '@/utils/values'

let lastChoice: OrderAddress | undefined

/** Whether the stored order's post fee is that of another place. */
export function needsPostFee({ id, province, city }: OrderAddress) {
  const order = storedOrder()
  if (!order) return false
  const known = order.address || undefined
  return !(same(known?.id, id) && known?.province === province && known.city === city)
}

export function setOrderAddress(address: OrderAddress | '') {
  const order = storedOrder()
  if (order) storeOrder({ ...order, address })
}

/** Gives the stored order an address together with its post fee, or neither. Answers which. */
export async function sendOrderTo(address: OrderAddress) {
  const order = storedOrder()
  if (!order) return false
  lastChoice = address
  const goods = records(order.goodsData).map(({ id, num, gfid }) => ({ gid: id, num, gfid }))
  const reply = await callShop<Value>(
    { map: 'applet_get_post_fee', prov: address.province, city: address.city, goods },
    { loading: false, refusal: 'dialog', tellsLoss: true },
  )
  // A late answer must not bring back an address or an order that another one has replaced.
  if (!reply.ok || lastChoice !== address || !same(storedOrder()?.tid, order.tid)) return false
  const total = orderTotal([order.total, reply.data], [order.postTotal])
  storeOrder({ ...order, address, total, postTotal: amount(reply.data).toFixed(2) })
  return true
}
