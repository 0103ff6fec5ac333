import { ref } from 'vue'
import { tellUnpaid, useShopPay } from '@/composables/useShopPay'
import { tellNoAnswer } from '@/host/feedback'
import { onLoad, usePage } from '@/host/hooks'
import { currentPage, redirect } from '@/host/navigation'
import type { Fields } from '@/host/network'
import { storage } from '@/host/storage'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { askOrderState, isPaidOnline, readPayAnswer } from '@/utils/ksvjs/payment'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { same, type Value } from '@/utils/values'
import { isOrderAddressChanging } from '../addresses/orderAddress'

interface Checkout {
  tid: Value
  payType(): Value
  /** The other fields to send, or nothing after telling the buyer what is missing. */
  prepare(): Fields | undefined | Promise<Fields | undefined>
  /** The shop wants nothing more for the order. */
  onSettled(): unknown
  /** The buyer has paid at the cashier. */
  onPaid(): unknown
  /** The order awaits a payment that the app can't start. Without it, the order's page opens. */
  onUnpayable?(): unknown
  /** Asks for the cashier's parameters each time, where the confirmation's own don't serve. */
  orderPay?(): Promise<ShopReply>
}

/** A checkout's one button: it confirms the order, and from then on pays it. */
export function useConfirmation(checkout: Checkout) {
  const { tid, payType, prepare, onSettled, onPaid, onUnpayable = openOrder, orderPay } = checkout
  const page = usePage()
  /** The shop has taken the order, which can't be changed then. */
  const locked = ref(false)
  let payable: ShopReply | undefined
  let isUnpayable = false
  let state: Awaited<ReturnType<typeof askOrderState>>

  const { pay, paying } = useShopPay({
    order: async () => (payable ? (orderPay?.() ?? payable) : confirm()),
    payType,
    isPaid,
    notice: '支付成功',
    onCharged: () => (locked.value = true),
    onPaid: () => (payable ? onPaid() : onSettled()),
    onUnpaid(outcome) {
      if (payable) tellUnpaid(outcome)
      else if (isUnpayable) onUnpayable()
      else if (state === 'unpaid') openOrder()
      else tellNoAnswer()
    },
  })

  // After a reload the choices are gone that the order was placed with: its own page has them.
  onLoad(() => wasSent() && leaveIfPlaced())

  async function confirm() {
    if (isOrderAddressChanging()) return void errorTip('收货地址正在更新，请稍后再提交')
    if (wasSent() && (await leaveIfPlaced())) return
    await getSubId('applet_order_confirm')
    const chosen = payType()
    const fields = await prepare()
    if (!fields) return
    const wasInDoubt = wasSent()
    storage.set('sentOrder', tid)
    const reply = await callShop(
      { map: 'applet_order_confirm', tid, payType: chosen, ...fields },
      { mask: true },
    )
    if (!reply.ok && !reply.lost && !wasInDoubt) storage.remove('sentOrder')
    const due = reply.ok ? readPayAnswer(reply.data, chosen) : {}
    isUnpayable = due.outcome === 'refused'
    if (!due.params && !(orderPay && isUnpayable && isPaidOnline(chosen))) return reply
    payable = reply
    locked.value = true
    return orderPay?.() ?? reply
  }

  async function isPaid() {
    state = await askOrderState(tid)
    return state && state === 'paid'
  }

  async function leaveIfPlaced() {
    state = await askOrderState(tid)
    const isPlaced = state === 'paid' || state === 'unpaid'
    if (isPlaced && page === currentPage.value) openOrder()
    return isPlaced
  }

  function wasSent() {
    return same(storage.get('sentOrder'), tid)
  }

  function openOrder() {
    redirect('/subpages0/orderDetail/orderDetail', { orderid: tid })
  }

  // Any other answer ends the indicator and its mask, so the form has to hold still by itself.
  return { locked, isConfirming: paying, submitOrder: () => pay() }
}
