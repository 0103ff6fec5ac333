import { getUid } from '@/api/auth'
import { isUnsent, textOf, wantsSignIn, type Reply } from '@/api/reply'
import { hideToast } from '@/host/feedback'
import { storage } from '@/host/storage'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { showNotice } from '@/utils/ksvjs/errorTip'
import { isPaidOnline } from '@/utils/ksvjs/payment'
import { same, type Value } from '@/utils/values'
import { findDoubt, setDoubt } from './paymentDoubts'
import { useAction } from './useAction'
import { tellUnpaid, useShopPay, type ShopPay } from './useShopPay'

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
  /** Otherwise it is at the cashier, or in doubt. */
  isPaid?: boolean
  /** A submit went unanswered, and may have used the number. */
  mayBeSpent?: boolean
}

/** The form wasn't looked at, nor was its number. */
const isUnread = (reply: Reply) => reply.lost || wantsSignIn(reply) || isUnsent(reply)

const missesPayment = (reply: Reply) => /支付|付款|缴/.test(textOf(reply))

/** Pays a fee, then submits a form with its number, which is kept until the shop takes the form. */
export function usePayThenSubmit<Result>(step: PayThenSubmit<Result>) {
  const { purpose, isFree, order, payType, sheet, submit, onSubmitted, refreshWays } = step
  const { onUnpaid = tellUnpaid } = step
  /** Of whatever plan: who chooses another one while a fee is in doubt is warned. */
  const subject = () => `fee:${purpose().split(':')[0]}`
  const isInDoubt = () => findDoubt(subject())?.clue === purpose()
  let key = ''
  let fee: KeptFee | undefined
  let taken: Reply<Result | undefined> | undefined
  let isFormOwed = false
  let wasFormRefused = false

  const { pay } = useShopPay<Fee, [], string>({
    subject,
    order: orderFee,
    payType,
    sheet,
    clue: purpose,
    isPaid: submitToFindOut,
    onCharged() {
      setDoubt(subject())
      if (taken) return
      keep({ ...fee!, isPaid: true })
      isFormOwed = !wasFormRefused
    },
    onPaid: async () => (await send())?.(),
    onUnpaid(outcome) {
      if (!isInDoubt()) storage.remove(key)
      return onUnpaid(outcome)
    },
  })

  const { run, running } = useAction(async () => {
    key = `paidFee:${getUid()}:${purpose()}`
    fee = storage.get<KeptFee | ''>(key) || undefined
    taken = undefined
    wasFormRefused = false
    isFormOwed = !!fee?.isPaid || !!isFree?.()
    if (isFormOwed) return send()
    await pay()
    // Who has left the page has paid all the same.
    if (isFormOwed) await submitOnce()
    if (!taken && !isPaidOnline(payType?.())) return refreshWays
  })

  /** A fee in doubt is paid under its old number, which is charged once, and in no other way. */
  async function orderFee() {
    const chosen = payType?.()
    if (fee && same(fee.payType ?? '', chosen ?? '')) return fee.reply
    if (fee && isInDoubt()) return tellToWait()
    const reply = await order()
    if (reply?.lost) return tellUnanswered()
    if (reply?.ok) keep({ reply, payType: chosen })
    return reply
  }

  /** The shop takes the form only with a number that is paid. */
  async function submitToFindOut(paidFor?: string) {
    if (!fee || paidFor !== purpose()) return 'untold'
    const reply = await submitOnce()
    if (reply.ok) return true
    wasFormRefused = !isUnread(reply) && !missesPayment(reply)
    if (wasFormRefused) return 'untold'
    hideToast()
    return isUnread(reply) ? undefined : false
  }

  async function send() {
    if (isFormOwed) await submitOnce()
    return taken && (() => onSubmitted(taken!.data))
  }

  async function submitOnce() {
    isFormOwed = false
    const reply = await submit(fee?.reply.data?.number)
    if (reply.ok) taken = reply
    if (reply.ok) storage.remove(key)
    else if (reply.lost && fee) keep({ ...fee, mayBeSpent: true })
    else if (fee?.isPaid && fee.mayBeSpent && !isUnread(reply)) {
      // The form may be there, with this number: only a warned user pays another.
      storage.remove(key)
      setDoubt(subject(), { clue: purpose(), wasAtCashier: true })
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

async function tellToWait() {
  await showNotice('上一笔支付还没有结果，请稍后再试，或用原来的方式支付：同一笔费用不会重复扣款。')
}
