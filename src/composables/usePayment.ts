import { hideLoading, showDialog, showToast } from '@/host/feedback'
import { onHide, onShow, usePage } from '@/host/hooks'
import { currentPage, stack, type Page } from '@/host/navigation'
import { tell } from '@/host/page'
import type { PaymentOutcome } from '@/host/payment'
import {
  findDoubt,
  nameOf,
  rememberDoubts,
  replaceDoubt,
  setDoubt,
  type Doubt,
  type Subject,
} from './paymentDoubts'
import { useAction } from './useAction'
import { looks, usePaymentLooks, type PaidAnswer } from './usePaymentLooks'

type Outcome = PaymentOutcome | void

const minute = 60_000

/** What the user is asked before she pays for the same again. */
const questions = {
  another: {
    text: '上一笔支付已经成功，还要再付一笔吗？',
    cancelText: '不用了',
    confirmText: '再付一笔',
  },
  unheard: {
    text: '上一笔已经支付成功，商家还没有确认。还要再付一笔吗？',
    cancelText: '不用了',
    confirmText: '再付一笔',
  },
  unknown: {
    text: '上一笔支付的结果还没有查到，再次支付可能重复扣款',
    cancelText: '再等等',
    confirmText: '仍要支付',
  },
}

export interface Payment<Args extends unknown[], Clue = unknown> {
  /**
   * While this is in doubt, nothing is paid for it without a question. It is read anew once `order` has
   * answered, which may have given it a number.
   */
  subject: (...args: Args) => Subject
  /**
   * It may be paid for again on purpose, so a payment before this one doesn't stand for it. Is a single
   * payment `'shown'` by the service, as that of an order, or `'unshown'`? Then `isPaid` can only guess
   * from what has changed since `order`, as a balance.
   */
  repeats?: 'shown' | 'unshown'
  /**
   * Answers what opens the cashier, or how it has ended without one. Nothing: it came to no payment,
   * and there is no more to say.
   */
  order: (...args: Args) => Promise<(() => Promise<Outcome>) | Outcome>
  /** What `isPaid` needs even after a reload: an order's number, or how the thing stood before. */
  clue?: () => Clue | undefined
  isPaid: (clue?: Clue) => Promise<PaidAnswer>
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
 * at a time. Only the bank can say that nothing was paid at a cashier, and only the service what follows
 * from its "paid". Until it has, the payment is in doubt.
 */
export function usePayment<Args extends unknown[], Clue>(payment: Payment<Args, Clue>) {
  const { subject, repeats, order, clue, isPaid, onCharged, onPaid, onUnpaid, paidText } = payment
  const page = usePage()
  const { isShown, look, lookWithUser, waitUntilHeard } = usePaymentLooks()
  let isOwedNextStep = false
  /** The bank has said "paid", and the service is asked whether it has heard. */
  let hearing: Promise<PaidAnswer> | undefined
  let latestAnswer: PaidAnswer

  const { run: pay, running: paying } = useAction(async (...args: Args) => {
    const below = stack[stack.indexOf(page) - 1]
    hearing = undefined
    const outcome = await settle(args)
    if (outcome === 'paid') await finish(below)
    else if (outcome === 'unknown')
      await tellOf(subject(...args), '暂未查到支付结果，请稍后查看，不要重复支付')
    else if (outcome && isShown()) await onUnpaid(outcome)
  })

  async function settle(args: Args): Promise<Outcome> {
    const before = await lookBack(subject(...args))
    if (before !== 'over') return before

    const due = await order(...args)
    const thing = subject(...args)
    const wasAtCashier = typeof due === 'function'
    if (due === 'paid') setDoubt(thing)
    if (!wasAtCashier && due !== 'unknown') return due

    // What comes of this payment says nothing of one before it.
    const restoreDoubts = rememberDoubts(thing)
    const doubt = { since: Date.now(), clue: clue?.(), wasAtCashier }
    setDoubt(thing, doubt)
    const word = wasAtCashier ? await due() : due
    // Nobody waits for how the thing stood before: it may have come while the cashier was open.
    doubt.clue ??= clue?.()
    if (word === 'paid') {
      hearing = hear(thing, { ...doubt, isPaid: true })
      return word
    }
    const result = word === 'unknown' ? await askService(doubt) : word
    if (result === 'paid') setDoubt(thing)
    else if (result !== 'unknown') restoreDoubts()
    return result
  }

  const ask = ({ clue }: Doubt) => isPaid(clue as Clue)

  async function askService(doubt: Doubt): Promise<Outcome> {
    showToast('支付结果暂未确认，正在查询', { duration: 1000 })
    const waits = doubt.wasAtCashier ? looks.afterSilence : [1]
    const paid = await lookWithUser(() => ask(doubt), waits)
    if (paid === true) return 'paid'
    const isUnpaid = paid === false || paid === 'unchanged'
    return isUnpaid && !doubt.wasAtCashier ? 'refused' : 'unknown'
  }

  /** It goes on when nobody waits for it any more. */
  async function hear(thing: Subject, doubt: Doubt) {
    setDoubt(thing, doubt)
    const paid = await look(async () => (latestAnswer = await ask(doubt)), looks.afterPaid)
    if (paid === true) replaceDoubt(thing, doubt)
    else if (paid === 'untold') replaceDoubt(thing, doubt, { ...doubt, until: Date.now() + minute })
    return paid
  }

  /** An earlier payment for the same: `'over'` where it is no reason not to pay. */
  async function lookBack(thing: Subject): Promise<'over' | 'paid' | void> {
    const doubt = findDoubt(thing)
    if (!doubt) return 'over'
    const agrees = async (question: keyof typeof questions) =>
      isShown() && (await showDialog({ title: nameOf(thing), ...questions[question] }))

    const isUnshown = repeats === 'unshown'
    const isSame = !repeats || (!isUnshown && !!doubt.clue && doubt.clue === clue?.())
    // What has changed can't tell whether a silent bank was paid.
    const mayTell = !isUnshown || doubt.isPaid
    const paid = mayTell ? await lookWithUser(() => ask(doubt), [0]) : undefined
    if (paid === true) {
      setDoubt(thing)
      return !isSame && (await agrees('another')) ? 'over' : 'paid'
    }
    if (doubt.isPaid) {
      const isOld = Date.now() > doubt.since + 5 * minute
      return (isOld && mayNeverShow(paid)) || (await agrees('unheard')) ? 'over' : undefined
    }
    const isUnpaid = paid === false && !doubt.wasAtCashier
    if (!isUnpaid && !(await agrees('unknown'))) return
    // Who was warned knows of it: from now on the service's own word is enough.
    setDoubt(thing, isUnpaid || isUnshown ? undefined : { ...doubt, wasAtCashier: false })
    return 'over'
  }

  /** Who has moved on may be paying for something else by now. */
  async function tellOf(thing: Subject, text: string) {
    const title = nameOf(thing)
    if (isShown()) await showDialog({ title, text, cancelText: '' })
    else showToast(`${title}：${text}`, { duration: 3000 })
  }

  async function finish(below?: Page) {
    tell(below, 'paidAbove')
    await onCharged?.()
    const isHeard = !hearing || (await waitUntilHeard(hearing, () => mayNeverShow(latestAnswer)))
    if (!isHeard) hearing!.then((paid) => paid === true && renewShownPage())
    if (isShown()) {
      await onPaid()
      if (!isHeard && latestAnswer !== 'untold')
        showToast('支付成功，可能稍后才会显示', { duration: 2000 })
      return
    }
    showToast(paidText?.() ?? '支付成功', { icon: 'success' })
    isOwedNextStep = true
    renewShownPage()
  }

  /** The change may never show, unless there was nothing before. */
  const mayNeverShow = (answer: PaidAnswer) => repeats === 'unshown' && answer !== false

  onShow(() => {
    if (!isOwedNextStep) return
    isOwedNextStep = false
    onPaid()
  })
  // The page that covers this one isn't waiting for anything.
  onHide(() => {
    if (paying.value) hideLoading()
  })

  return { pay, paying, isShown, waitUntilHeard, look, tellOf }
}

/** It loaded before the payment counted. */
const renewShownPage = () => tell(currentPage.value, 'show')
