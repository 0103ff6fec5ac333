import type { Ref } from 'vue'
import { withLoading } from '@/host/feedback'
import type { PaymentOutcome } from '@/host/payment'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { leadingToSignIn } from '@/utils/ksvjs/callShop'
import { errorTip, showNotice } from '@/utils/ksvjs/errorTip'
import { payTypes } from '@/utils/ksvjs/orderCodes'
import { commonRequestPayment, isPaidOnline, readPayAnswer } from '@/utils/ksvjs/payment'
import { pause } from '@/utils/pause'
import { same, type Value } from '@/utils/values'
import { usePayment } from './usePayment'

export interface ShopPay<Data, Args extends unknown[]> {
  /**
   * Asks the shop with `callShop`, in as many calls as it takes, and answers the last reply; or
   * nothing, after telling the user what is missing.
   */
  order: (...args: Args) => Promise<ShopReply<Data> | void> | void
  /** Leave it out where the page offers no pay types: the payment is made online then. */
  payType?: (...args: NoInfer<Args>) => Value | undefined
  /** Asks the shop how it stands when an answer is lost. Nothing: it didn't say, or can't. */
  isPaid: (data?: Data) => Promise<boolean | undefined>
  /** Runs only while the page shows. `data` is missing when the shop's answer was lost. */
  onPaid: (data?: Data) => unknown
  /** In place of the toast "支付已取消" or "支付失败". */
  onUnpaid?: (outcome: 'cancelled' | 'refused') => unknown
  /** For what must be kept of a payment, also when the page was left. */
  onCharged?: (data?: Data) => void
  /** Told to a user who has left the page, in place of "支付成功". */
  paidText?: string
  /** A dialog after the cashier. */
  notice?: string
  /** Where the payment can begin: no cashier opens for who has closed it meanwhile. */
  sheet?: Ref<boolean>
  /** How long the shop gets to hear of a payment at the cashier, in milliseconds. */
  wait?: number
}

export function tellUnpaid(outcome: 'cancelled' | 'refused') {
  errorTip(outcome === 'cancelled' ? '支付已取消' : '支付失败')
}

/** The pay step of the shop half: it asks the shop, opens the cashier if that is due, and goes on. */
export function useShopPay<Data, Args extends unknown[] = []>(step: ShopPay<Data, Args>) {
  const { order, isPaid, onPaid, onUnpaid = tellUnpaid, onCharged, notice, wait = 1000 } = step
  let data: Data | undefined
  let payType: Value | undefined
  let wasAtCashier = false

  const { pay, paying, isShown } = usePayment({
    attempt,
    isPaid: () => isPaid(data),
    onCharged: letPaymentArrive,
    onPaid: () => onPaid(data),
    onUnpaid,
    paidText: () => (same(payType, payTypes.onDelivery) ? '下单成功' : step.paidText),
  })

  async function attempt(...args: Args): Promise<PaymentOutcome | void> {
    payType = step.payType?.(...args)
    wasAtCashier = false
    const wasInSheet = step.sheet?.value
    const reply = await leadingToSignIn(order(...args))
    if (step.sheet?.value !== wasInSheet && isPaidOnline(payType)) return
    data = reply?.ok ? reply.data : undefined
    if (reply?.lost) return 'unknown'
    if (!reply?.ok) return
    const { params, outcome } = readPayAnswer(data, payType)
    if (!params) return outcome
    wasAtCashier = isShown()
    if (wasAtCashier) return commonRequestPayment(params, payType)
  }

  async function letPaymentArrive() {
    onCharged?.(data)
    if (!wasAtCashier) return
    if (notice && isShown()) await showNotice(notice)
    if (wait && isShown()) await withLoading(pause(wait), '加载中', { mask: true })
  }

  return { pay, paying }
}
