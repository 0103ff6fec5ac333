import { getUid } from '@/api/auth'
import { isUnsent, wantsSignIn, type Reply } from '@/api/reply'
import { storage } from '@/host/storage'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { showNotice } from '@/utils/ksvjs/errorTip'
import { isPaidOnline } from '@/utils/ksvjs/payment'
import { same, type Value } from '@/utils/values'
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
  /** Sends the form with `shopSubmit`. */
  submit: (number?: Value) => Promise<ShopReply<Result>>
  onSubmitted: (result: Result) => unknown
  /** Runs when the balance may have paid while the form is still on the screen. */
  refreshWays: () => unknown
}

interface KeptFee {
  reply: ShopReply<Fee>
  payType?: Value
  /** Otherwise the cashier's answer was lost. */
  isPaid: boolean
  /** A submit went unanswered, and may have used the number. */
  mayBeSpent?: boolean
}

/** The form wasn't looked at, nor was its number. */
const isUnread = (reply: Reply) => reply.lost || wantsSignIn(reply) || isUnsent(reply)

/** Pays a fee, then submits a form with its number, which is kept until the shop takes the form. */
export function usePayThenSubmit<Result>(step: PayThenSubmit<Result>) {
  const { purpose, isFree, order, payType, sheet, submit, onSubmitted, refreshWays } = step
  const { onUnpaid = tellUnpaid } = step
  let key = ''
  let fee: KeptFee | undefined
  let taken: { data: Result } | undefined
  let isFormOwed = false
  let wasInDoubt = false

  const { pay } = useShopPay<Fee>({
    order: orderFee,
    payType,
    sheet,
    isPaid: submitToFindOut,
    onCharged() {
      isFormOwed = !taken
      if (isFormOwed) keep({ ...fee!, isPaid: true })
    },
    onPaid: async () => (await send())?.(),
    onUnpaid(outcome) {
      // A number that the cashier no longer takes would stand in the way for good.
      if (outcome === 'refused' && !wasInDoubt) storage.remove(key)
      return onUnpaid(outcome)
    },
  })

  const { run, running } = useAction(async () => {
    key = `paidFee:${getUid()}:${purpose()}`
    fee = storage.get<KeptFee | ''>(key) || undefined
    taken = undefined
    wasInDoubt = false
    if (fee?.isPaid || isFree?.()) return send()
    // A number in doubt may well be paid: the form goes first.
    const reply = fee && (await submitOnce())
    if (taken) return send()
    if (!reply || !isUnread(reply)) await pay()
    // Who has left the page has paid all the same.
    if (isFormOwed) await submitOnce()
    if (!taken && !isPaidOnline(payType?.())) return refreshWays
  })

  /** A fee in doubt is paid under its old number, which the shop charges once, or in another way. */
  async function orderFee() {
    const chosen = payType?.()
    if (fee && same(fee.payType ?? '', chosen ?? '')) return fee.reply
    fee = undefined
    const reply = await order()
    if (reply?.lost) return tellUnanswered()
    if (reply?.ok) fee = { reply, payType: chosen, isPaid: false }
    return reply
  }

  /** The shop hands a number that is paid and not used out again, so the next tap charges nothing. */
  async function tellUnanswered() {
    await showNotice('没有收到支付结果，请再提交一次。已经付过的费用不会重复扣款。')
  }

  /** The shop takes the form only with a number that is paid. */
  async function submitToFindOut() {
    if (!fee) return
    wasInDoubt = true
    keep(fee)
    const reply = await submitOnce()
    return isUnread(reply) ? undefined : reply.ok
  }

  async function send() {
    if (!taken) await submitOnce()
    return taken && (() => onSubmitted(taken!.data))
  }

  async function submitOnce() {
    isFormOwed = false
    const reply = await submit(fee?.reply.data?.number)
    if (reply.ok) taken = reply
    if (reply.lost && fee) keep({ ...fee, mayBeSpent: true })
    else if (reply.ok || (fee?.mayBeSpent && !isUnread(reply))) storage.remove(key)
    return reply
  }

  function keep(kept: KeptFee) {
    fee = kept
    storage.set(key, kept)
  }

  return { payAndSubmit: run, paying: running }
}
