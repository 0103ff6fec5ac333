import { hideLoading, showDialog, showToast, withLoading } from '@/host/feedback'
import { onHide, onShow, usePage } from '@/host/hooks'
import { currentPage, stack, type Page } from '@/host/navigation'
import { tell } from '@/host/page'
import type { PaymentOutcome } from '@/host/payment'
import { pause } from '@/utils/pause'
import { findDoubt, setDoubt, type Subject } from './paymentDoubts'
import { useAction } from './useAction'

/**
 * Asks the service whether a payment went through. `'untold'`: it can't tell, however often it is
 * asked. Nothing: it didn't say.
 */
export type PaidCheck<Clue = unknown> = (clue?: Clue) => Promise<boolean | 'untold' | undefined>

type Outcome = PaymentOutcome | void

export interface Payment<Args extends unknown[], Clue = unknown> {
  /** While this is in doubt, nothing is paid for it without a warning. */
  subject: (...args: Args) => Subject
  /**
   * It may be paid for again on purpose, as a recharge. So the bank's "paid" is enough, and a payment
   * before this one doesn't stand for it.
   */
  repeats?: boolean
  /**
   * Answers what opens the cashier, or how it has ended without one. Nothing: it came to no payment,
   * and there is no more to say.
   */
  order: (...args: Args) => Promise<(() => Promise<Outcome>) | Outcome>
  /** What `isPaid` needs even after a reload: an order's number, or how the thing stood before. */
  clue?: () => Clue | undefined
  isPaid: PaidCheck<Clue>
  /** Runs at once, also when the page was left. */
  onCharged?: () => unknown
  /** These two run only while the page shows. */
  onPaid: () => unknown
  onUnpaid: (outcome: 'cancelled' | 'refused') => unknown
  /** For a user who has left the page. */
  paidText?: () => string | undefined
}

/** Seconds before each look at a payment: banks take 5 to 30 to tell the service. Tests shorten them. */
export const looks = { afterCashier: [1, 2, 3, 4, 5, 7, 8] }

/**
 * What the pay steps of both halves share; screens use `usePayStep` or `useShopPay`. One payment runs
 * at a time. After a cashier only the bank can say that nothing was paid: what the service doesn't show
 * yet is in doubt, and is looked into before anything is paid for the same again.
 */
export function usePayment<Args extends unknown[], Clue>(payment: Payment<Args, Clue>) {
  const { subject, repeats, order, clue, isPaid, onCharged, onPaid, onUnpaid, paidText } = payment
  const page = usePage()
  const isShown = () => page === currentPage.value
  let isOwedNextStep = false

  const { run: pay, running: paying } = useAction(async (...args: Args) => {
    const below = stack[stack.indexOf(page) - 1]
    const outcome = await settle(subject(...args), args)
    if (outcome === 'paid') await finish(below)
    else if (outcome === 'unknown') await tellUnknown()
    else if (outcome && isShown()) await onUnpaid(outcome)
  })

  async function settle(thing: Subject, args: Args): Promise<Outcome> {
    const doubt = findDoubt(thing)
    if (doubt) {
      const paid = await look([0], doubt.clue as Clue)
      const isOver = paid === true || (paid === false && !doubt.wasAtCashier)
      if (isOver) setDoubt(thing)
      if (paid === true && !(repeats && isShown() && (await wantsAnother()))) return 'paid'
      if (!isOver && !(isShown() && (await insists()))) return
    }

    const due = await order(...args)
    const wasAtCashier = typeof due === 'function'
    if (due === 'paid') return markPaid(thing)
    if (!wasAtCashier && due !== 'unknown') return due

    // What comes of this payment says nothing of one before it.
    const earlier = findDoubt(thing)
    const leaveUnpaid = (word: Outcome) => (setDoubt(thing, earlier), word)
    const ownClue = clue?.()
    setDoubt(thing, { clue: ownClue, wasAtCashier })
    const word = wasAtCashier ? await due() : due
    if (word !== 'paid' && word !== 'unknown') return leaveUnpaid(word)
    if (word === 'unknown') showToast('支付结果暂未确认，正在查询', { duration: 1000 })
    const waits = wasAtCashier ? looks.afterCashier : [1]
    const paid = await look(word === 'paid' ? [0, ...waits] : waits, ownClue)
    const isSettled = paid === true || (word === 'paid' && (repeats || paid === 'untold'))
    if (isSettled) return markPaid(thing)
    return paid === false && !wasAtCashier ? leaveUnpaid('refused') : word
  }

  /** The indicator locks nobody in: who leaves is told the result wherever they are. */
  function look(waits: number[], ownClue?: Clue) {
    const looking = lookUntilTold(waits, ownClue)
    return isShown() ? withLoading(looking, '正在查询支付结果') : looking
  }

  async function lookUntilTold(
    [seconds = 0, ...later]: number[],
    ownClue?: Clue,
  ): ReturnType<PaidCheck> {
    await pause(seconds * 1000)
    const paid = await isPaid(ownClue)
    const isTold = paid === true || paid === 'untold' || !later.length
    return isTold ? paid : lookUntilTold(later, ownClue)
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
  // The page that covers this one isn't waiting for anything.
  onHide(() => paying.value && hideLoading())

  return { pay, paying, isShown }
}

function markPaid(thing: Subject): Outcome {
  setDoubt(thing)
  return 'paid'
}

function tellUnknown() {
  const text = '暂未查到支付结果，请稍后查看，不要重复支付'
  return showDialog({ title: '提示', text, cancelText: '' })
}

function wantsAnother() {
  const text = '上一笔支付已经成功，还要再付一笔吗？'
  return showDialog({ title: '提示', text, cancelText: '不用了', confirmText: '再付一笔' })
}

function insists() {
  const text = '上一笔支付的结果还没有查到，再次支付可能重复扣款'
  return showDialog({ title: '提示', text, cancelText: '再等等', confirmText: '仍要支付' })
}
