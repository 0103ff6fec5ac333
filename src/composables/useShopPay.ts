import type { Ref } from 'vue'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { leadingToSignIn } from '@/utils/ksvjs/callShop'
import { errorTip, showNotice } from '@/utils/ksvjs/errorTip'
import { payTypes } from '@/utils/ksvjs/orderCodes'
import { commonRequestPayment, isPaidOnline, readPayAnswer } from '@/utils/ksvjs/payment'
import { same, type Value } from '@/utils/values'
import { usePayment, type Payment } from './usePayment'

export interface ShopPay<Data, Args extends unknown[], Clue = unknown> extends Pick<
  Payment<Args, Clue>,
  'subject' | 'repeats' | 'clue' | 'isPaid'
> {
  /**
   * Asks the shop with `callShop`, in as many calls as it takes, and answers the last reply, which is
   * wrapped in `forCashier` where all of it is; or nothing, after telling the user what is missing.
   */
  order: (...args: Args) => Promise<ShopReply<Data> | void> | void
  /** Leave it out where the page offers no pay types: the payment is made online then. */
  payType?: (...args: NoInfer<Args>) => Value | undefined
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
}

export function tellUnpaid(outcome: 'cancelled' | 'refused') {
  errorTip(outcome === 'cancelled' ? '支付已取消' : '支付失败')
}

/** The pay step of the shop half: it asks the shop, opens the cashier if that is due, and goes on. */
export function useShopPay<Data, Args extends unknown[] = [], Clue = unknown>(
  step: ShopPay<Data, Args, Clue>,
) {
  const {
    subject,
    repeats,
    clue,
    isPaid,
    onPaid,
    onUnpaid = tellUnpaid,
    onCharged,
    notice,
    sheet,
  } = step
  let data: Data | undefined
  let payType: Value | undefined
  let wasAtCashier = false

  const { pay, paying, isShown, ...looking } = usePayment<Args, Clue>({
    subject,
    repeats,
    order,
    clue,
    isPaid,
    async onCharged() {
      onCharged?.(data)
      if (notice && wasAtCashier && isShown()) await showNotice(notice)
    },
    onPaid: () => onPaid(data),
    onUnpaid,
    paidText: () => (same(payType, payTypes.onDelivery) ? '下单成功' : step.paidText),
  })

  async function order(...args: Args) {
    payType = step.payType?.(...args)
    wasAtCashier = false
    const wasInSheet = sheet?.value
    const reply = await leadingToSignIn(step.order(...args))
    if (sheet?.value !== wasInSheet && isPaidOnline(payType)) return
    data = reply?.ok ? reply.data : undefined
    if (reply?.lost) return 'unknown'
    if (!reply?.ok) return
    const due = readPayAnswer(data, payType)
    if (typeof due === 'string') return due
    wasAtCashier = isShown()
    if (wasAtCashier) return () => commonRequestPayment(due.params, payType)
  }

  return { pay, paying, ...looking }
}
