import { ref } from 'vue'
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

interface OrderPayment extends Pick<PayStep, 'order' | 'tellsCancel'> {
  /** Finds the order that was paid in the order list. */
  isMeant: (row: OrderRow) => boolean
}

/** Pays an order of the mall; the order list then takes the page's place. */
export function useOrderPayment({ isMeant, ...step }: OrderPayment) {
  const openAttr = ref(false)
  const pay = usePayStep({ ...step, drawer: openAttr, isHeld: () => isPaid(isMeant), onPaid })
  return { openAttr, pay }
}

function onPaid() {
  showToast('支付成功', { icon: 'success' })
  redirect('/pages/mines/allItem')
}

/** Only the list tells an order's state. A few pages reach far enough back for one being paid. */
async function isPaid(isMeant: OrderPayment['isMeant']) {
  for (let page = 1; page <= 5; page++) {
    const rows = records((await askOrders(0, page)).data?.orderData)
    const order = rows.find(isMeant)
    if (order) return !same(order.status, 1) && !same(order.status, 6)
    if (rows.length < 10) return
  }
}
