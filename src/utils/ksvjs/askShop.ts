import { bodyOfFailure } from '@/api/reply'
import { globalData } from '@/app-global'
import { send, type Fields, type RequestOptions } from '@/host/network'

/** The fields of a shop call: `map` names the operation, the others are its arguments. */
export type ShopFields = Fields & { map: string }

/**
 * What became of a shop call. `em` is the shop's text for the user; `ec` is 0 when no answer came.
 * A few operations answer more fields beside `data`.
 */
export type ShopReply<Data = unknown, Beside = unknown> = Partial<Beside> &
  (
    | { ok: true; lost: false; ec: number; em: string; data: Data }
    | { ok: false; lost: boolean; ec: number; em: string; data?: Data }
  )

export interface ShopOptions extends Pick<RequestOptions, 'method' | 'body'> {
  url?: string
}

/** Calls an operation of the shop. It always resolves, and shows nothing by itself. */
export async function askShop<Data = unknown, Beside = unknown>(
  data: ShopFields,
  { url = addressOf(data.map), ...options }: ShopOptions = {},
) {
  return toReply<Data, Beside>(await send(url, { ...options, data }).catch(bodyOfFailure))
}

/** A server in trouble answers a text or nothing in place of a record: that is no answer. */
export function toReply<Data, Beside = unknown>(body: unknown) {
  const answer = (typeof body === 'object' && body) || {}
  const { ec, em } = answer as Partial<ShopReply>
  const code = Number(ec ?? 0)
  const [ok, lost] = [code === 200, !code]
  return { ...answer, ok, lost, ec: code, em: em ?? '' } as ShopReply<Data, Beside>
}

/** Live rooms have an address of their own. */
function addressOf(operation: string) {
  const isLive = operation.startsWith('applet_appletlive_')
  return isLive ? globalData.liverqurl : globalData.requestUrl
}
