import { tellNoAnswer, withLoading } from '@/host/feedback'
import { askShop, type ShopFields } from './askShop'
import { errorTip, showNotice } from './errorTip'

export interface CallOptions {
  /** The indicator's text, or false for none. */
  loading?: string | false
  mask?: boolean
  /** How the shop's `em` reaches the user. */
  refusal?: 'toast' | 'dialog' | 'silent'
  /** For what the user tapped and waits for: says so when no answer comes. */
  tellsLoss?: boolean
}

/** Calls the shop as most pages do: under the indicator, and a refusal is shown. */
export async function callShop<Data = unknown, Beside = unknown>(
  fields: ShopFields,
  { loading = '加载中', mask, refusal = 'toast', tellsLoss }: CallOptions = {},
) {
  const call = askShop<Data, Beside>(fields)
  const reply = await (loading ? withLoading(call, loading, { mask }) : call)
  if (!reply.ec && tellsLoss) tellNoAnswer()
  if (reply.ok || !reply.em) return reply
  if (refusal === 'toast') errorTip(reply.em)
  if (refusal === 'dialog') showNotice(reply.em)
  return reply
}
