import { ref } from 'vue'
import { useAction } from '@/composables/useAction'
import type { Fields } from '@/host/network'
import type { OrderInfo } from '@/host/payment'
import { callShop } from '@/utils/ksvjs/callShop'
import { showNotice } from '@/utils/ksvjs/errorTip'
import { awaitingPayment } from '@/utils/ksvjs/order'
import { commonRequestPayment, letPaymentArrive } from '@/utils/ksvjs/payment'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { same, type Value } from '@/utils/values'
import { payTypes } from './usePayTypes'

type Confirmation = Fields & { payType: Value }

interface Checkout {
  /** The fields to send, or nothing after telling the buyer what is missing. */
  prepare(): Confirmation | undefined | Promise<Confirmation | undefined>
  /** The shop wants nothing more for the order. */
  onSettled(): unknown
  /** The buyer has paid at the cashier. */
  onPaid(): unknown
  /** The order awaits a payment that the app can't start. */
  onUnpayable(): unknown
}

const throughCashier = [payTypes.online, payTypes.alipay, payTypes.wechat]

/** A checkout's one button: it confirms the order, and from then on pays it. */
export function useConfirmation({ prepare, onSettled, onPaid, onUnpayable }: Checkout) {
  /** Set once the shop has taken the order, which can't be changed then. */
  const orderstatus = ref('')
  let payment: { payParams: OrderInfo; payType: Value } | undefined

  const confirm = useAction(async () => {
    await getSubId('applet_order_confirm')
    const fields = await prepare()
    if (!fields) return
    const reply = await callShop<{ status?: string; param?: OrderInfo } | null>(
      { map: 'applet_order_confirm', ...fields },
      { mask: true, tellsLoss: true },
    )
    if (!reply.ok) return
    const { status, param } = reply.data ?? {}
    const isPayable = param && throughCashier.some((type) => same(type, fields.payType))
    if (status === awaitingPayment && !isPayable) return onUnpayable
    orderstatus.value = status || 'settled'
    if (status !== awaitingPayment) return onSettled
    payment = { payParams: param!, payType: fields.payType }
    return orderPay.run
  })

  const orderPay = useAction(async () => {
    if (!payment || !(await commonRequestPayment(payment.payParams, payment.payType))) return
    payment = undefined
    await showNotice('支付成功')
    await letPaymentArrive()
    return onPaid
  })

  const submitOrder = () => (orderstatus.value ? orderPay.run() : confirm.run())
  // Any other answer ends the indicator and its mask, so the form has to hold still by itself.
  return { orderstatus, isConfirming: confirm.running, submitOrder }
}
