import { tellingLoss } from '@/api/reply'
import { withLoading } from '@/host/feedback'
import { askShop, type ShopFields } from './askShop'
import { errorTip, showNotice } from './errorTip'

export interface CallOptions {
  /** The indicator's text, or false for none. */
  loading?: string | false
  mask?: boolean
  /** How the shop's `em` reaches the user. */
  refusal?: 'toast' | 'dialog' | 'silent'
}

/** Loads from the shop as most pages do: under the indicator, and a refusal is shown. */
export async function callShop<Data = unknown, Beside = unknown>(
  fields: ShopFields,
  { loading = '加载中', mask, refusal = 'toast' }: CallOptions = {},
) {
  const call = askShop<Data, Beside>(fields)
  const reply = await (loading ? withLoading(call, loading, { mask }) : call)
  if (reply.ok || !reply.em) return reply
  if (refusal === 'toast') errorTip(reply.em)
  if (refusal === 'dialog') showNotice(reply.em)
  return reply
}

/** The call of a tap that saves, orders, sends or deletes: it also says so when no answer comes. */
export function shopSubmit<Data = unknown, Beside = unknown>(
  fields: ShopFields,
  options?: CallOptions,
) {
  return tellingLoss(callShop<Data, Beside>(fields, options))
}
