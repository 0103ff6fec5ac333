import { getUid } from '@/api/auth'
import { textOf, type Reply } from '@/api/reply'
import { hideToast, showToast, withLoading } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { stack } from '@/host/navigation'
import { storage } from '@/host/storage'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { isPaidOnline } from '@/utils/ksvjs/payment'
import { same, type Value } from '@/utils/values'
import { findDoubt, setDoubt } from './paymentDoubts'
import { useAction } from './useAction'
import { looks, type PaidAnswer } from './usePaymentLooks'
import { useShopPay, type ShopPay } from './useShopPay'

interface Fee {
  number?: Value
}

type FeeStep = Pick<ShopPay<Fee, []>, 'order' | 'payType' | 'onUnpaid' | 'sheet'>

interface PayThenSubmit<Result> extends FeeStep {
  /** What the fee is for, as `lecturer:${plan}`: a paid number serves the same again, and no other. */
  purpose: () => string
  isFree?: () => boolean
  /** Sends the form, with `sendOnce` where the shop can tell whether it has it. */
  submit: (number?: Value) => Promise<Reply<Result | undefined>>
  /** Without a result it was taken, but its answer was lost. */
  onSubmitted: (result?: Result) => unknown
  /** Runs when the balance may have paid while the form is still on the screen. */
  refreshWays: () => unknown
}

interface KeptFee {
  reply: ShopReply<Fee>
  payType?: Value
  /** The bank has said so. Otherwise it is at the cashier, or nobody knows what became of it. */
  isPaid?: boolean
  since: number
  /** The page whose form it pays for: where the button was tapped last. */
  page: number
}

const day = 24 * 60 * 60_000
/** By then a shop has heard of a payment, or never will. */
const longestNews = 5 * 60_000

const missesPayment = (reply?: Reply) => !!reply && !reply.ok && /付|缴/.test(textOf(reply))

/**
 * Pays a fee, then submits a form with its number. What is paid pays for the form: nothing more is
 * charged until the shop has taken it.
 */
export function usePayThenSubmit<Result extends { msg?: string }>(step: PayThenSubmit<Result>) {
  const { purpose, isFree, order, payType, onUnpaid, sheet, submit, onSubmitted, refreshWays } =
    step
  const page = usePage()
  const isLeft = () => !stack.some(({ id }) => id === page.id)
  /** Of whatever plan: who chooses another one while a fee is in doubt is asked. */
  const subject = () => `fee:${purpose().split(':')[0]}` as const
  const currentKey = () => `paidFee:${getUid()}:${purpose()}`
  /** That of the last tap. */
  let key = ''
  /** The shop's answer to the form since it was tapped, or paid for. */
  let answer: Reply<Result | undefined> | undefined
  /** One at a time, however many looks are under way. */
  let sending: Promise<Reply> | undefined

  const { pay, look, waitUntilHeard, tellOf } = useShopPay<Fee>({
    subject,
    order: orderFee,
    payType,
    sheet,
    isPaid: isTaken,
    onCharged() {
      const fee = findFee()
      if (!fee) return
      answer = undefined
      const paid = { isPaid: true, since: Date.now() }
      keep({ ...fee, ...paid })
      setDoubt(subject(), { ...paid, wasAtCashier: true })
    },
    onPaid() {},
    onUnpaid,
    get paidText() {
      return takenText()
    },
  })

  const { run, running } = useAction(async () => {
    begin()
    if (isFree?.()) await submitOnce()
    else await payAndSubmit()
    if (answer?.ok) return () => onSubmitted(answer?.data)
    if (!isFree?.() && !isPaidOnline(payType?.())) return refreshWays
  })

  function begin() {
    answer = undefined
    key = currentKey()
    const fee = findFee()
    if (fee) keep(fee)
  }

  async function payAndSubmit() {
    const fee = findFee()
    const isOld = !!fee && Date.now() - fee.since > longestNews
    if (fee?.isPaid) await submitWhenHeard(isOld ? [0] : looks.afterPaid)
    // An old number that doesn't count has perhaps paid for a form whose answer never came.
    if (!fee?.isPaid || (isOld && missesPayment(answer))) await pay()
    // The balance has paid at once.
    if (!answer && !sending && findFee()?.isPaid) await submitWhenHeard(looks.afterPaid)
    // Who didn't want to wait has the form on its way all the same.
    if (sending) await (isLeft() ? sending : withLoading(sending))
    if (answer?.ok) return
    const isPaid = findFee()?.isPaid
    const doubt = findDoubt(subject())
    // Who has given up a second payment still has the first.
    if (fee?.isPaid && !isPaid && doubt?.isPaid) keep(fee)
    // A number is worth keeping only while it may have been paid.
    else if (!isPaid && !doubt?.wasAtCashier) storage.remove(key)
    if (isPaid && missesPayment(answer) && !isLeft())
      showToast('支付已经成功，请稍后再提交一次，不会重复扣款', { duration: 3000 })
  }

  const submitWhenHeard = (waits: number[]) => waitUntilHeard(look(isTaken, waits))

  async function orderFee() {
    const chosen = payType?.()
    const fee = findFee()
    // The same number is charged once, however often it is at the cashier.
    if (fee && !fee.isPaid && same(fee.payType ?? '', chosen ?? '')) return fee.reply
    const reply = await order()
    if (reply?.lost)
      return tellOf(subject(), '没有收到支付结果，请再提交一次。已经付过的费用不会重复扣款。')
    if (reply?.ok) keep({ reply, payType: chosen, since: Date.now() })
    return reply
  }

  /** The shop takes the form only with a number that is paid. */
  async function isTaken(): Promise<PaidAnswer> {
    if (answer?.ok) return true
    const fee = findFee()
    // Another plan was chosen since, or somebody else has signed in.
    if (!fee || key !== currentKey()) return false
    // Who is at the form again sends it herself. Who has left it has paid all the same.
    if (!running.value && !isLeft()) return false
    if (fee.page !== page.id) return 'untold'
    const reply = await (sending ??= submitOnce().finally(() => (sending = undefined)))
    if (reply.ok) return true
    const isOver = reply.lost ? fee.isPaid && !isLeft() : !missesPayment(reply)
    if (isOver) return 'untold'
    hideToast()
    return reply.lost ? undefined : false
  }

  async function submitOnce() {
    const fee = findFee()
    answer = await submit(fee?.reply.data?.number)
    if (answer.ok && fee) {
      storage.remove(key)
      setDoubt(subject())
    }
    if (answer.ok && isLeft()) showToast(takenText()!)
    return answer
  }

  const takenText = () => (answer?.ok ? answer.data?.msg || '提交成功' : undefined)

  function findFee() {
    const fee = storage.get<KeptFee | ''>(key)
    if (fee && Date.now() - fee.since < day) return fee
  }

  const keep = (fee: Omit<KeptFee, 'page'>) => storage.set(key, { ...fee, page: page.id })

  return { payAndSubmit: run, paying: running }
}
