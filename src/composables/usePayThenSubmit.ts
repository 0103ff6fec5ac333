import { getUid } from '@/api/auth'
import { textOf, type Reply } from '@/api/reply'
import { hideToast, showToast } from '@/host/feedback'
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
}

const day = 24 * 60 * 60_000

const missesPayment = (reply: Reply) => /支付|付款|缴/.test(textOf(reply))

/**
 * Pays a fee, then submits a form with its number. What is paid pays for the form: nothing more is
 * charged until the shop has taken it.
 */
export function usePayThenSubmit<Result>(step: PayThenSubmit<Result>) {
  const { purpose, isFree, order, payType, onUnpaid, sheet, submit, onSubmitted, refreshWays } =
    step
  const page = usePage()
  /** Of whatever plan: who chooses another one while a fee is in doubt is asked. */
  const subject = () => `fee:${purpose().split(':')[0]}` as const
  let key = ''
  let fee: KeptFee | undefined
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
      if (answer?.ok) return
      answer = undefined
      keep({ ...fee!, isPaid: true, since: Date.now() })
    },
    // Who has left the page has paid all the same, so the form goes out from below.
    onPaid() {},
    onUnpaid,
  })

  const { run, running } = useAction(async () => {
    begin()
    if (isFree?.()) await submitOnce()
    else await payAndSubmit()
    if (answer?.ok) return () => onSubmitted(answer?.data)
    if (!isFree?.() && !isPaidOnline(payType?.())) return refreshWays
  })

  function begin() {
    key = `paidFee:${getUid()}:${purpose()}`
    fee = storage.get<KeptFee | ''>(key) || undefined
    if (fee && Date.now() - fee.since > day) fee = undefined
    answer = undefined
  }

  async function payAndSubmit() {
    if (!fee?.isPaid) await pay()
    if (!fee?.isPaid) {
      // A number is worth keeping only while it may have been paid.
      if (!findDoubt(subject())?.wasAtCashier) storage.remove(key)
      return
    }
    // The balance has paid at once, a kept number before.
    if (!answer) await waitUntilHeard(look(isTaken, looks.afterPaid))
    await sending
    if (answer?.ok) return
    setDoubt(subject(), { since: fee.since, wasAtCashier: true, isPaid: true })
    if (answer && missesPayment(answer))
      showToast('支付已经成功，请稍后再提交一次，不会重复扣款', { duration: 3000 })
  }

  async function orderFee() {
    const chosen = payType?.()
    // The same number is charged once, however often it is at the cashier.
    if (fee && same(fee.payType ?? '', chosen ?? '')) return fee.reply
    const reply = await order()
    if (reply?.lost)
      return tellOf(subject(), '没有收到支付结果，请再提交一次。已经付过的费用不会重复扣款。')
    if (reply?.ok) keep({ reply, payType: chosen, since: Date.now() })
    return reply
  }

  /** The shop takes the form only with a number that is paid. */
  async function isTaken(): Promise<PaidAnswer> {
    // Who is at the form again sends it herself.
    if (!running.value && stack.includes(page)) return 'untold'
    // Another plan was paid for.
    if (!fee) return false
    const reply = await (sending ??= submitOnce().finally(() => (sending = undefined)))
    if (reply.ok) return true
    // What may have arrived is sent again by the user alone.
    if (reply.lost) return fee.isPaid ? 'untold' : undefined
    if (!missesPayment(reply)) return 'untold'
    hideToast()
    return false
  }

  async function submitOnce() {
    if (answer?.ok) return answer
    answer = await submit(fee?.reply.data?.number)
    if (answer.ok) {
      storage.remove(key)
      setDoubt(subject())
    }
    return answer
  }

  function keep(kept: KeptFee) {
    fee = kept
    storage.set(key, kept)
  }

  return { payAndSubmit: run, paying: running }
}
