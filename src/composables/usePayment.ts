import { hideLoading, holdLoading, keepQuiet, showDialog, showToast } from '@/host/feedback'
import { onHide, onShow, usePage } from '@/host/hooks'
import { currentPage, stack, type Page } from '@/host/navigation'
import { tell } from '@/host/page'
import type { PaymentOutcome } from '@/host/payment'
import { pause } from '@/utils/pause'
import { findDoubt, nameOf, setDoubt, type Subject } from './paymentDoubts'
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
   * It may be paid for again on purpose, so a payment before this one doesn't stand for it. Is a single
   * payment `'shown'` by the service, as that of an order, or `'unshown'`? Then `isPaid` can only guess
   * from what has changed, as a balance: it is asked after a silent bank, and never else.
   */
  repeats?: 'shown' | 'unshown'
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

/**
 * Seconds before each look at a payment. Banks take 5 to 30 to tell the service, but who has their
 * "paid" waits for `moment` at most. Tests shorten them.
 */
export const looks = { afterSilence: [1, 2, 3, 4, 5, 7, 8], afterPaid: [0, 1, 1, 2], moment: 5 }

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
  /** The bank has said "paid", and the service doesn't show it yet. */
  let isUnheard = false
  let isLooking = false
  let hideIndicator = () => {}

  const { run: pay, running: paying } = useAction(async (...args: Args) => {
    const below = stack[stack.indexOf(page) - 1]
    const thing = subject(...args)
    const outcome = await settle(thing, args)
    if (outcome === 'paid') await finish(below)
    else if (outcome === 'unknown')
      await tellOf(thing, '暂未查到支付结果，请稍后查看，不要重复支付')
    else if (outcome && isShown()) await onUnpaid(outcome)
  })

  async function settle(thing: Subject, args: Args): Promise<Outcome> {
    isUnheard = false
    const before = await lookBack(thing)
    if (before !== 'over') return before

    const due = await order(...args)
    const wasAtCashier = typeof due === 'function'
    if (due === 'paid') setDoubt(thing)
    if (!wasAtCashier && due !== 'unknown') return due

    // What comes of this payment says nothing of one before it.
    const earlier = findDoubt(thing)
    const ownDoubt = { clue: clue?.(), wasAtCashier }
    const isOwnPaid = () => isPaid(ownDoubt.clue)
    setDoubt(thing, ownDoubt)
    const word = wasAtCashier ? await due() : due
    const result = word === 'unknown' ? await askService() : word
    if (word === 'paid') await letServiceHear()
    else if (result !== 'unknown') setDoubt(thing, result === 'paid' ? undefined : earlier)
    return result

    async function askService(): Promise<Outcome> {
      showToast('支付结果暂未确认，正在查询', { duration: 1000 })
      const paid = await look(isOwnPaid, wasAtCashier ? looks.afterSilence : [1])
      if (paid === true) return 'paid'
      return paid === false && !wasAtCashier ? 'refused' : 'unknown'
    }

    /** So that the next page is fresh. The bank's "paid" is enough all the same. */
    async function letServiceHear() {
      if (repeats === 'unshown') return setDoubt(thing)
      setDoubt(thing, { ...ownDoubt, isPaid: true })
      const paid = await look(isOwnPaid, looks.afterPaid, looks.moment)
      isUnheard = !paid
      if (repeats || paid) setDoubt(thing)
    }
  }

  /** An earlier payment for the same: `'over'` where it is no reason not to pay. */
  async function lookBack(thing: Subject): Promise<'over' | 'paid' | void> {
    const doubt = findDoubt(thing)
    if (!doubt) return 'over'
    const paid =
      repeats === 'unshown' ? undefined : await look(() => isPaid(doubt.clue as Clue), [0])
    if (paid === true) {
      setDoubt(thing)
      return repeats && isShown() && (await wantsAnother(thing)) ? 'over' : 'paid'
    }
    const isUnpaid = paid === false && !doubt.wasAtCashier
    if (!isUnpaid && !(isShown() && (await insists(thing)))) return
    // Who was warned knows of it: from now on the service's own word is enough.
    const isKept = !isUnpaid && repeats !== 'unshown'
    setDoubt(thing, isKept ? { ...doubt, wasAtCashier: false } : undefined)
    return 'over'
  }

  /** The indicator locks nobody in: who leaves is told the result wherever they are. */
  async function look(check: PaidCheck, waits: number[], longest?: number) {
    isLooking = true
    showIndicator()
    const looking = lookUntilTold(check, waits)
    const isOver = longest && pause(longest * 1000).then(() => undefined)
    const paid = await (isOver ? Promise.race([looking, isOver]) : looking)
    isLooking = false
    hideIndicator()
    return paid
  }

  function showIndicator() {
    if (isLooking && isShown()) hideIndicator = holdLoading('正在查询支付结果')
  }

  async function lookUntilTold(
    check: PaidCheck,
    [seconds = 0, ...later]: number[],
  ): ReturnType<PaidCheck> {
    await pause(seconds * 1000)
    if (!isShown()) keepQuiet()
    const paid = await check()
    const isTold = paid === true || paid === 'untold' || !later.length
    return isTold ? paid : lookUntilTold(check, later)
  }

  /** Who has moved on may be paying for something else by now. */
  async function tellOf(thing: Subject, text: string) {
    const title = nameOf(thing)
    if (isShown()) await showDialog({ title, text, cancelText: '' })
    else showToast(`${title}：${text}`, { duration: 3000 })
  }

  async function finish(below?: Page) {
    await onCharged?.()
    if (isShown()) {
      await onPaid()
      // What shows now says that it is still to be paid.
      if (isUnheard) showToast('支付成功，可能稍后才会显示', { duration: 2000 })
      return
    }
    showToast(paidText?.() ?? '支付成功', { icon: 'success' })
    isOwedNextStep = true
    // It loaded when the user came back to it, which was before the payment counted.
    if (below === currentPage.value) tell(below, 'show')
  }

  onShow(() => {
    showIndicator()
    if (!isOwedNextStep) return
    isOwedNextStep = false
    onPaid()
  })
  // The page that covers this one isn't waiting for anything.
  onHide(() => {
    hideIndicator()
    if (paying.value) hideLoading()
  })

  return { pay, paying, isShown, look, tellOf }
}

function wantsAnother(thing: Subject) {
  const text = '上一笔支付已经成功，还要再付一笔吗？'
  return showDialog({ title: nameOf(thing), text, cancelText: '不用了', confirmText: '再付一笔' })
}

function insists(thing: Subject) {
  const text = '上一笔支付的结果还没有查到，再次支付可能重复扣款'
  return showDialog({ title: nameOf(thing), text, cancelText: '再等等', confirmText: '仍要支付' })
}
