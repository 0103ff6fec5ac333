import { hideToast, showDialog, showToast, withLoading } from '@/host/feedback'
import { onShow, usePage } from '@/host/hooks'
import { currentPage, stack, type Page } from '@/host/navigation'
import { tell } from '@/host/page'
import type { PaymentOutcome } from '@/host/payment'
import { pause } from '@/utils/pause'
import { useAction } from './useAction'

/** Asks the service whether a payment went through. Nothing: it didn't say. */
export type PaidCheck = () => Promise<boolean | undefined>

interface Payment<Args extends unknown[]> {
  /** Answers nothing when it came to no payment, and there is no more to say. */
  attempt: (...args: Args) => Promise<PaymentOutcome | void>
  isPaid: PaidCheck
  /** Runs at once, also when the page was left. */
  onCharged?: () => unknown
  /** These two run only while the page shows. */
  onPaid: () => unknown
  onUnpaid: (outcome: 'cancelled' | 'refused') => unknown
  /** For a user who has left the page. */
  paidText?: () => string | undefined
}

/**
 * What the pay steps of both halves share; screens use `usePayStep` or `useShopPay`. One payment runs
 * at a time, and one without an answer is looked into before another starts.
 */
export function usePayment<Args extends unknown[]>(payment: Payment<Args>) {
  const { attempt, isPaid, onCharged, onPaid, onUnpaid, paidText } = payment
  const page = usePage()
  const isShown = () => page === currentPage.value
  let isInDoubt = false
  let isOwedNextStep = false

  const { run: pay, running: paying } = useAction(async (...args: Args) => {
    const below = stack[stack.indexOf(page) - 1]
    const outcome = await settle(args)
    if (outcome === 'paid') await finish(below)
    else if (outcome === 'unknown') await tellUnknown()
    else if (outcome && isShown()) await onUnpaid(outcome)
  })

  async function settle(args: Args) {
    if (isInDoubt) {
      if ((await findOut()) === 'paid') return 'paid'
      if (!isShown() || (isInDoubt && !(await insists()))) return
    }
    isInDoubt = false
    const outcome = await attempt(...args)
    return outcome === 'unknown' ? findOut() : outcome
  }

  async function findOut(): Promise<PaymentOutcome> {
    showToast('支付结果暂未确认，正在查询', { duration: 10_000 })
    const asking = pause(1000).then(hideToast).then(isPaid)
    const paid = await (isShown()
      ? withLoading(asking, '正在查询支付结果', { mask: true })
      : asking)
    isInDoubt = paid === undefined
    if (isInDoubt) return 'unknown'
    return paid ? 'paid' : 'refused'
  }

  async function finish(below?: Page) {
    await onCharged?.()
    if (isShown()) return onPaid()
    showToast(paidText?.() ?? '支付成功', { icon: 'success' })
    isOwedNextStep = true
    // It loaded when the user came back to it, which was before the payment counted.
    if (below === currentPage.value) tell(below, 'show')
  }

  onShow(() => {
    if (!isOwedNextStep) return
    isOwedNextStep = false
    onPaid()
  })

  return { pay, paying, isShown }
}

function tellUnknown() {
  const text = '暂未查到支付结果，请稍后查看，不要重复支付'
  return showDialog({ title: '提示', text, cancelText: '' })
}

function insists() {
  const text = '上一笔支付的结果还没有查到，再次支付可能重复扣款'
  return showDialog({ title: '提示', text, cancelText: '再等等', confirmText: '仍要支付' })
}
