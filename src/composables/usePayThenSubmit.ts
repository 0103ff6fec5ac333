import { getUid } from '@/api/auth'
import { isUnsent, textOf, wantsSignIn, type Reply } from '@/api/reply'
import { hideToast } from '@/host/feedback'
import { storage } from '@/host/storage'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { isPaidOnline } from '@/utils/ksvjs/payment'
import { same, type Value } from '@/utils/values'
import { findDoubt, setDoubt } from './paymentDoubts'
import { useAction } from './useAction'
import { looks } from './usePayment'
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
  /** A submit went unanswered, and may have used the number. */
  mayBeSpent?: boolean
}

/** The form wasn't looked at, nor was its number. */
const isUnread = (reply: Reply) => reply.lost || wantsSignIn(reply) || isUnsent(reply)

const missesPayment = (reply: Reply) => !reply.ok && /支付|付款|缴/.test(textOf(reply))

/** Pays a fee, then submits a form with its number, which is kept until the shop takes the form. */
export function usePayThenSubmit<Result>(step: PayThenSubmit<Result>) {
  const { purpose, isFree, order, payType, onUnpaid, sheet, submit, onSubmitted, refreshWays } =
    step
  /** Of whatever plan: who chooses another one while a fee is in doubt is warned. */
  const subject = () => `fee:${purpose().split(':')[0]}` as const
  let key = ''
  let fee: KeptFee | undefined
  let taken: Reply<Result | undefined> | undefined

  const { pay, look, tellOf } = useShopPay<Fee>({
    subject,
    repeats: 'unshown',
    order: orderFee,
    payType,
    sheet,
    isPaid: isTaken,
    onCharged() {
      if (taken) return
      keep({ ...fee!, isPaid: true })
      // Until the shop has taken the form, only a warned user pays for another.
      setDoubt(subject(), { wasAtCashier: true })
    },
    // Who has left the page has paid all the same, so the form goes out from below.
    onPaid() {},
    onUnpaid,
  })

  const { run, running } = useAction(async () => {
    key = `paidFee:${getUid()}:${purpose()}`
    fee = storage.get<KeptFee | ''>(key) || undefined
    taken = undefined
    if (isFree?.()) await submitOnce()
    else if (!fee || (await isNumberUseless())) await payAndSend()
    if (taken) return () => onSubmitted(taken!.data)
    if (!isFree?.() && !isPaidOnline(payType?.())) return refreshWays
  })

  /** A kept number may be paid by now. Without an answer, the next tap asks again. */
  async function isNumberUseless() {
    const { isPaid, mayBeSpent } = fee!
    const answer = await isTaken()
    // The shop wants the form changed, unless it has used the number already.
    if (answer === 'untold') return !isPaid || mayBeSpent
    return answer === false
  }

  async function payAndSend() {
    const earlier = fee
    await pay()
    if (taken) return
    if (fee?.isPaid && fee !== earlier) {
      if (!(await look(isHeardOf, looks.afterPaid))) await tellUnanswered()
    } else if (!findDoubt(subject())?.wasAtCashier) {
      // Who has given up a second payment still has the first.
      if (earlier?.isPaid) keep(earlier)
      else storage.remove(key)
    }
  }

  async function orderFee() {
    const chosen = payType?.()
    // The same number is charged once, however often it is at the cashier.
    if (fee && !fee.isPaid && same(fee.payType ?? '', chosen ?? '')) return fee.reply
    const reply = await order()
    if (reply?.lost) return tellUnanswered()
    if (reply?.ok) keep({ reply, payType: chosen })
    return reply
  }

  /** A number that is paid and not used serves again, so the next tap charges nothing. */
  async function tellUnanswered() {
    await tellOf(subject(), '没有收到支付结果，请再提交一次。已经付过的费用不会重复扣款。')
  }

  /** The shop takes the form only with a number that is paid. */
  async function isTaken() {
    const reply = await submitOnce()
    if (reply.ok) return true
    if (isUnread(reply)) return
    if (!missesPayment(reply)) return 'untold'
    hideToast()
    return false
  }

  /** The shop may hear of a payment a moment later than the bank has told it. */
  const isHeardOf = async () => (await isTaken()) !== false

  async function submitOnce() {
    const reply = await submit(fee?.reply.data?.number)
    if (reply.ok) {
      taken = reply
      storage.remove(key)
      setDoubt(subject())
    } else if (reply.lost && fee) keep({ ...fee, mayBeSpent: true })
    return reply
  }

  function keep(kept: KeptFee) {
    fee = kept
    storage.set(key, kept)
  }

  return { payAndSubmit: run, paying: running }
}
