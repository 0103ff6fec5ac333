import { ref } from 'vue'
import { tellUnpaid, useShopPay } from '@/composables/useShopPay'
import { hideToast, tellNoAnswer } from '@/host/feedback'
import { onLoad, usePage } from '@/host/hooks'
import { currentPage, redirect } from '@/host/navigation'
import type { Fields } from '@/host/network'
import { storage } from '@/host/storage'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { askOrderState, isOrderTaken, isPaidOnline, readPayAnswer } from '@/utils/ksvjs/payment'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { same, type Value } from '@/utils/values'
import { isOrderAddressChanging } from '../addresses/orderAddress'

interface Checkout {
  tid: Value
  /** What is bought. A course is never bought twice, whatever the order. */
  subject?: `course:${Value}` | `goods:${string}`
  /** Whether the buyer has it, where the shop may show no order of it. */
  isHeld?(): Promise<boolean | undefined>
  payType(): Value
  /** The other fields to send, or nothing after telling the buyer what is missing. */
  prepare(): Fields | undefined | Promise<Fields | undefined>
  /** Runs at once, also when the page was left. */
  onCharged?(): unknown
  /** The shop wants nothing more for the order. It can be an earlier one, paid for the same. */
  onSettled(tid: Value): unknown
  /** The buyer has paid at the cashier. */
  onPaid(tid: Value): unknown
  /** The order awaits a payment that the app can't start. Without it, the order's page opens. */
  onUnpayable?(): unknown
  /** Asks for the cashier's parameters each time, where the confirmation's own don't serve. */
  orderPay?(): Promise<ShopReply | void>
}

/** The order that a checkout sent last. Until the shop has answered, it may still be a draft. */
interface SentOrder {
  tid: Value
  payType: Value
  isPlaced: boolean
}

/** A checkout's one button: it confirms the order, and from then on pays it. */
export function useConfirmation(checkout: Checkout) {
  const { tid, payType, prepare, onSettled, onPaid, onUnpayable = openOrder, orderPay } = checkout
  const page = usePage()
  /** The shop has taken the order, which can't be changed then. */
  const locked = ref(false)
  let payable: ShopReply | undefined
  let paidTid = tid

  const { pay, paying } = useShopPay({
    subject: () => (checkout.subject ? [checkout.subject, `order:${tid}`] : `order:${tid}`),
    repeats: checkout.subject?.startsWith('goods') ? 'shown' : undefined,
    async order() {
      paidTid = tid
      return payable ? (orderPay?.() ?? payable) : confirm()
    },
    payType,
    clue: () => tid,
    isPaid,
    notice: '支付成功',
    onCharged() {
      locked.value = true
      checkout.onCharged?.()
    },
    onPaid: () => (payable ? onPaid(paidTid) : onSettled(paidTid)),
    onUnpaid(outcome) {
      if (payable) tellUnpaid(outcome)
      else if (sentOrder()?.isPlaced) onUnpayable()
      else tellNoAnswer()
    },
  })

  // After a reload the choices are gone that the order was placed with: its own page has them.
  onLoad(async () => {
    const sent = sentOrder()
    if (sent && (sent.isPlaced || (await isTaken(sent)))) openOrder()
  })

  async function confirm() {
    if (isOrderAddressChanging()) return void errorTip('收货地址正在更新，请稍后再提交')
    await getSubId('applet_order_confirm')
    const chosen = payType()
    const fields = await prepare()
    if (!fields) return
    const reply = await send(chosen, fields)
    if (!reply.ok && sentOrder()?.isPlaced) {
      // The buyer has tapped once: the refusal of a second try is none of theirs.
      hideToast()
      return openOrder()
    }
    if (!reply.ok) return reply
    const due = readPayAnswer(reply.data, chosen)
    const hasParams = typeof due !== 'string'
    if (!isPaidOnline(chosen) || !(hasParams || (orderPay && due === 'unknown'))) return reply
    payable = reply
    locked.value = true
    return orderPay?.() ?? reply
  }

  async function send(payType: Value, fields: Fields) {
    const order = { map: 'applet_order_confirm', tid, payType, ...fields }
    const ask = () => callShop(order, { mask: true })
    let unanswered = sentOrder()
    const sent = { tid, payType, isPlaced: false }
    keep(sent)
    let reply = await ask()
    // A draft reads as unpaid too, and lacks what was chosen here: only the shop tells them apart.
    if (reply.lost && (await isPaid()) === false) {
      unanswered = sent
      reply = await ask()
    }
    if (reply.lost) return reply
    // Only after a try without an answer can a refusal mean that the shop has the order.
    const isPlaced = reply.ok || (unanswered && (await isTaken(unanswered)))
    keep(isPlaced ? { ...sent, isPlaced } : isPlaced === undefined && unanswered)
    return reply
  }

  async function isPaid(order = tid) {
    const state = await askOrderState(order)
    if (state === 'paid') paidTid = order
    if (state === 'none' && checkout.isHeld) return checkout.isHeld()
    return state ? state === 'paid' : undefined
  }

  const isTaken = (sent: SentOrder) => isOrderTaken(tid, sent.payType)

  function sentOrder() {
    const sent = storage.get<SentOrder | ''>('sentOrder')
    return sent && same(sent.tid, tid) ? sent : undefined
  }

  function openOrder() {
    if (page === currentPage.value) redirect('/subpages0/orderDetail/orderDetail', { orderid: tid })
  }

  // Any other answer ends the indicator and its mask, so the form has to hold still by itself.
  return { locked, isConfirming: paying, submitOrder: () => pay() }
}

const keep = (sent?: SentOrder | false) => storage.set('sentOrder', sent || '')
