import { ref } from 'vue'
import type { Reply } from '@/api/reply'
import { identity, restPost } from '@/api/rest'
import { usePayStep, type PayStep } from '@/composables/usePayStep'
import { showToast } from '@/host/feedback'
import { redirect } from '@/host/navigation'
import { records, same, type Value } from '@/utils/values'
import type { OrderRow } from './records'

export function askOrders(status: Value, page = 1) {
  const fields = { ...identity(), status, page }
  return restPost<{ orderData?: OrderRow[] }>('/v2/Orders/userOrderList', fields)
}

interface OrderPayment extends Pick<
  PayStep<Value>,
  'subject' | 'repeats' | 'order' | 'tellsCancel'
> {
  /** The order's number, of whichever kind. */
  clue: () => Value | undefined
}

/** Pays an order of the mall; the order list then takes the page's place. */
export function useOrderPayment(step: OrderPayment) {
  const openAttr = ref(false)
  const pay = usePayStep({ ...step, drawer: openAttr, isHeld, onPaid })
  return { openAttr, pay }
}

function onPaid() {
  showToast('支付成功', { icon: 'success' })
  redirect('/pages/mines/allItem')
}

async function isHeld(number?: Value) {
  const { data: order } = await findOrder(
    ({ order_id, total_no }) => same(order_id, number) || same(total_no, number),
  )
  if (order) return !same(order.status, 1) && !same(order.status, 6)
}

/** Only the list tells an order's state. A few pages reach far enough back for one at hand. */
export async function findOrder(isMeant: (row: OrderRow) => boolean): Promise<Reply<OrderRow>> {
  for (let page = 1; ; page++) {
    const reply = await askOrders(0, page)
    const rows = records(reply.data?.orderData)
    const order = rows.find(isMeant)
    if (order || rows.length < 10 || page === 5) return { ...reply, data: order }
  }
}
