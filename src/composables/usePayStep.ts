import type { Ref } from 'vue'
import { openSignIn } from '@/api/auth'
import { tellingLoss, tellRefusal } from '@/api/reply'
import type { RestReply } from '@/api/rest'
import { showToast, withLoading } from '@/host/feedback'
import { requestPayment, type OrderInfo } from '@/host/payment'
import type { Subject } from './paymentDoubts'
import { usePayment, type Payment } from './usePayment'

/** As the REST service names them in `pay_type`. */
export type PayWay = 'WeChat' | 'AliPay'

export interface PayStep<Clue = unknown> extends Pick<Payment<[PayWay], Clue>, 'repeats' | 'clue'> {
  /** What is paid, as `course:7`. */
  subject: () => Subject
  /** Asks the service for the signed order. */
  order: (way: PayWay) => Promise<RestReply<OrderInfo>>
  /** Asks the service whether the thing is held now. */
  isHeld: Payment<[PayWay], Clue>['isPaid']
  onPaid: () => void
  /** Whether the `PayDrawer` is open: once it is closed, no cashier opens. */
  drawer?: Ref<boolean>
  /** A WeChat payment that the user gives up is told; `'always'` tells any. */
  tellsCancel?: boolean | 'always'
  /** For a page that signs people in by itself. */
  signIn?: () => void
}

/** The pay step of the parenting half: it orders from the REST service and pays. */
export function usePayStep<Clue>(step: PayStep<Clue>) {
  const {
    subject,
    repeats,
    order,
    clue,
    isHeld,
    onPaid,
    drawer,
    tellsCancel,
    signIn = openSignIn,
  } = step
  let isWechat = false

  const { pay, isShown } = usePayment<[PayWay], Clue>({
    subject,
    repeats,
    order: orderAndSign,
    clue,
    isPaid: isHeld,
    onPaid() {
      showToast('支付成功', { icon: isWechat ? 'none' : 'success' })
      onPaid()
    },
    onUnpaid(outcome) {
      if (outcome === 'refused') showToast('支付失败')
      else if (tellsCancel === 'always' || (isWechat && tellsCancel)) showToast('取消支付')
    },
  })

  async function orderAndSign(way: PayWay) {
    isWechat = way === 'WeChat'
    const reply = await withLoading(tellingLoss(order(way)), '加载中...')
    if (!isShown() || drawer?.value === false) return
    if (reply.code === 403) return signIn()
    if (!reply.ok) return tellRefusal(reply)
    const provider = isWechat ? 'wxpay' : 'alipay'
    return () => requestPayment({ provider, orderInfo: reply.data })
  }

  return (way: PayWay): Promise<void> => pay(way)
}
