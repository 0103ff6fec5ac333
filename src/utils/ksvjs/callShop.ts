import { getUid, openQuickLogin } from '@/api/auth'
import { tellingLoss, wantsSignIn, type Reply } from '@/api/reply'
import { askBeforeRepeat } from '@/api/sendOnce'
import { withLoading } from '@/host/feedback'
import { currentPage } from '@/host/navigation'
import { isReturning } from '@/host/page'
import { askShop, type ShopFields } from './askShop'
import { errorTip, showNotice } from './errorTip'

export interface CallOptions {
  /** The indicator's text, or false for none. */
  loading?: string | false
  mask?: boolean
  /** How the shop's `em` reaches the user. */
  refusal?: 'toast' | 'dialog' | 'silent'
}

/**
 * Loads from the shop as most pages do: under the indicator, and a refusal is shown. At a page's return
 * nobody has asked, and it stays unsaid.
 */
export async function callShop<Data = unknown, Beside = unknown>(
  fields: ShopFields,
  { loading = '加载中', mask, refusal = 'toast' }: CallOptions = {},
) {
  const isAsked = !isReturning()
  const call = askShop<Data, Beside>(fields)
  const reply = await (loading ? withLoading(call, loading, { mask }) : call)
  if (reply.ok || !reply.em || !isAsked) return reply
  if (refusal === 'toast') errorTip(reply.em)
  if (refusal === 'dialog') showNotice(reply.em)
  return reply
}

/** The call of a tap that saves, orders, sends or deletes: it also says so when no answer comes. */
export function shopSubmit<Data = unknown, Beside = unknown>(
  fields: ShopFields,
  options?: CallOptions,
) {
  return leadingToSignIn(tellingLoss(callShop<Data, Beside>(fields, options)))
}

/** The same for a tap that creates or spends: after a lost answer, the next equal one asks first. */
export function shopCreate<Data = unknown, Beside = unknown>(
  fields: ShopFields,
  options?: CallOptions,
  find?: () => Promise<Data | undefined>,
) {
  const send = () => shopSubmit<Data, Beside>(fields, options)
  return askBeforeRepeat([getUid(), fields], send, find)
}

/** A shared link brings visitors: one whose tap needs a member is shown where to become one. */
export async function leadingToSignIn<Answer extends Reply | void>(call: Answer | Promise<Answer>) {
  const page = currentPage.value
  const reply = await call
  if (reply && wantsSignIn(reply) && !getUid() && page === currentPage.value) openQuickLogin()
  return reply
}
