import { showLoading, withLoading } from '@/host/feedback'
import { isReturning } from '@/host/page'
import { globalData } from '@/app-global'
import { askShop, type ShopFields, type ShopOptions, type ShopReply } from './askShop'
import { errorTip } from './errorTip'
import { wechatSq } from './session'

export interface ShopRequest extends Pick<ShopOptions, 'method' | 'body'> {
  data: ShopFields
  /** Sends to the address of the live rooms. */
  useLivePlugin?: boolean | string
  /** Shows no loading indicator. */
  noLoading?: boolean
  /** Leaves the loading indicator to the caller when the answer arrives. */
  noloading?: boolean
  /** Keeps a refusal (`ec` 400) from the user. */
  noTip?: boolean
  /** Runs once the shop has signed the member in again. */
  pointer?: () => unknown
}

/**
 * Calls the shop under the loading indicator, shows its refusals and renews a session that has ended.
 * It always resolves: with `ec` 450 when the pointer does the work again, as `lost` when no answer
 * came. Only `ec` 400 is a refusal of what was asked.
 */
export async function request<Data = unknown>(options: ShopRequest): Promise<ShopReply<Data>> {
  const { data, method, body, useLivePlugin, noLoading, noloading, noTip, pointer } = options
  const isAsked = !isReturning()
  const url = useLivePlugin ? globalData.liverqurl : undefined
  const call = askShop<Data>(data, { method, body, url })
  if (noloading && !noLoading) showLoading()
  const reply = await (noLoading || noloading ? call : withLoading(call))

  if (reply.ec === 450) wechatSq(pointer)
  else if (!isAsked) return reply
  else if (reply.ec === 400 && !noTip) errorTip(reply.em)
  else if (reply.ec !== 400 && !reply.ok) errorTip(reply.em, 1500)
  return reply
}
