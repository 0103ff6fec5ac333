import { ref, watch } from 'vue'
import type { Reply } from '@/api/reply'
import { onShow, usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { askShop } from '@/utils/ksvjs/askShop'
import {
  storedOrder,
  storeOrder,
  type AddressRow,
  type OrderAddress,
  type SubmitOrder,
} from '@/utils/ksvjs/order'
import { orderTotal } from '@/utils/ksvjs/orderTotal'
import { amount, records, same, type Value } from '@/utils/values'

/** Counts the saved edits and deletions. Their answer may come when the form has been left. */
export const addressEdits = ref(0)
const orderChanges = ref(0)
let lastChoice: OrderAddress | '' = ''
/** The addresses whose edit or deletion the shop hasn't answered yet. */
const changing = new Set<Value | undefined>()

/** Runs when a checkout shows, and again when a late answer to an address page changes its order. */
export function onShowOrNewAddress(readOrder: () => void) {
  const checkout = usePage()
  onShow(readOrder)
  watch(orderChanges, () => currentPage.value === checkout && readOrder())
}

export function isOrderAddress(id?: Value) {
  const address = storedOrder()?.address
  return !!address && same(address.id, id)
}

/** What is ordered now may go to another street than the one that the page shows. */
export const isAddressChanging = (id: Value) => [...changing].some((other) => same(other, id))
export const isOrderAddressChanging = () => [...changing].some(isOrderAddress)

/** Where points goods go: it is stored from one exchange to the next. */
export const pointsAddress = () => storage.get<OrderAddress | ''>('jfGoodaddress') || undefined

export const askAddresses = () => askShop<AddressRow[]>({ map: 'applet_address_list' })

/**
 * Waits for an edit or a deletion, which the points goods follow. When its answer is lost, they and
 * the order learn how their address stands.
 */
export async function changeAddress(
  id: Value | undefined,
  call: Promise<Reply<{ msg: string; address?: OrderAddress } | undefined>>,
) {
  changing.add(id)
  const reply = await call
  if (reply.ok) replacePointsAddress(id, reply.data?.address)
  if (reply.lost && (isOrderAddress(id) || same(pointsAddress()?.id, id))) {
    const { data } = await askAddresses()
    const address = records(data).find((row) => same(row.id, id))
    if (isOrderAddress(id)) replaceOrderAddress(address)
    replacePointsAddress(id, address)
  }
  changing.delete(id)
  return reply
}

function replacePointsAddress(id?: Value, address?: OrderAddress) {
  if (!same(pointsAddress()?.id, id)) return
  if (address) storage.set('jfGoodaddress', address)
  else storage.remove('jfGoodaddress')
  orderChanges.value++
}

/** Whether the stored order's post fee is that of another place. */
export function needsPostFee({ id, province, city }: OrderAddress) {
  const order = storedOrder()
  if (!order) return false
  const known = order.address || undefined
  return !(same(known?.id, id) && known?.province === province && known.city === city)
}

/** The order's address was changed or deleted: while a new fee is on its way, the order has none. */
export async function replaceOrderAddress(address?: OrderAddress, ask = askShop<Value>) {
  const order = storedOrder()
  if (!order) return
  const hasMoved = address && needsPostFee(address)
  lastChoice = !address || hasMoved ? '' : address
  keepAddress(order, lastChoice)
  if (!hasMoved) return
  const outcome = await sendOrderTo(address, ask)
  const isForOther = order.address && !same(order.address.id, address.id)
  // No fee: the order goes where it went before or, where there is no such place, for the fee it has.
  if (outcome === 'refused') keepAddress(order, isForOther ? order.address : address)
  if (outcome === 'lost' && isForOther) keepAddress(order, order.address)
}

function keepAddress(order: SubmitOrder, address: SubmitOrder['address']) {
  storeOrder({ ...order, address })
  orderChanges.value++
}

/** Gives the stored order an address together with its post fee, or neither. */
export async function sendOrderTo(address: OrderAddress, ask: typeof askShop<Value>) {
  const order = storedOrder()
  if (!order) return
  lastChoice = address
  const goods = records(order.goodsData).map(({ id, num, gfid }) => ({ gid: id, num, gfid }))
  const { province: prov, city } = address
  const reply = await ask({ map: 'applet_get_post_fee', prov, city, goods })
  // A late answer must not bring back an address or an order that another one has replaced.
  if (lastChoice !== address || !same(storedOrder()?.tid, order.tid)) return
  if (!reply.ok) return reply.lost ? 'lost' : 'refused'
  const total = orderTotal([order.total, reply.data], [order.postTotal])
  const postTotal = amount(reply.data).toFixed(2)
  keepAddress({ ...order, total, postTotal }, address)
  return 'sent'
}
