import { getUid } from '@/api/auth'
import { isUnsent, textOf, wantsSignIn, type Reply } from '@/api/reply'
import { hideToast, withLoading } from '@/host/feedback'
import { storage } from '@/host/storage'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { showNotice } from '@/utils/ksvjs/errorTip'
import { isPaidOnline } from '@/utils/ksvjs/payment'
import { pause } from '@/utils/pause'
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
  /** Otherwise it is at the cashier, or the bank hasn't said what became of it. */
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

  const { pay } = useShopPay<Fee>({
    subject,
    repeats: 'unshown',
    order: orderFee,
    payType,
    sheet,
    isPaid: isTaken,
    onCharged: () => taken || keep({ ...fee!, isPaid: true }),
    // Who has left the page has paid all the same, so the form goes out from below.
    onPaid() {},
    onUnpaid,
  })

  const { run, running } = useAction(async () => {
    key = `paidFee:${getUid()}:${purpose()}`
    fee = storage.get<KeptFee | ''>(key) || undefined
    taken = undefined
    if (fee?.isPaid || isFree?.()) await send()
    else await payAndSend()
    if (taken) return () => onSubmitted(taken!.data)
    if (!isFree?.() && !isPaidOnline(payType?.())) return refreshWays
  })

  async function payAndSend() {
    // A number that was at the cashier may be paid by now. Without an answer, the next tap asks again.
    const wasPaid = !!fee && (await isTaken())
    if (wasPaid === true || wasPaid === undefined) return
    await pay()
    if (fee?.isPaid) await send()
    else if (!findDoubt(subject())?.wasAtCashier) storage.remove(key)
  }

  async function orderFee() {
    const chosen = payType?.()
    // The same number is charged once, however often it is at the cashier.
    if (fee && same(fee.payType ?? '', chosen ?? '')) return fee.reply
    const reply = await order()
    if (reply?.lost) return tellUnanswered()
    if (reply?.ok) keep({ reply, payType: chosen })
    return reply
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
  async function send([seconds = 0, ...later] = looks.afterPaid): Promise<void> {
    if (seconds) await withLoading(pause(seconds * 1000), '正在查询支付结果')
    const reply = await submitOnce()
    if (!fee?.isPaid || !missesPayment(reply)) return
    if (later.length) {
      hideToast()
      return send(later)
    }
    keep({ ...fee, isPaid: false })
    setDoubt(subject(), { wasAtCashier: true })
  }

  async function submitOnce() {
    const reply = await submit(fee?.reply.data?.number)
    if (reply.ok) {
      taken = reply
      storage.remove(key)
      setDoubt(subject())
    } else if (reply.lost && fee) keep({ ...fee, mayBeSpent: true })
    else if (fee?.isPaid && fee.mayBeSpent && !isUnread(reply)) {
      // The form may be there, with this number: only a warned user pays another.
      storage.remove(key)
      setDoubt(subject(), { wasAtCashier: true })
    }
    return reply
  }

  function keep(kept: KeptFee) {
    fee = kept
    storage.set(key, kept)
  }

  return { payAndSubmit: run, paying: running }
}

/** The shop hands a number that is paid and not used out again, so the next tap charges nothing. */
async function tellUnanswered() {
  await showNotice('没有收到支付结果，请再提交一次。已经付过的费用不会重复扣款。')
}
