import { globalData } from '@/app-global'
import { send, type Fields, type RequestOptions } from '@/host/network'

/** The fields of a shop call: `map` names the operation, the others are its arguments. */
export type ShopFields = Fields & { map: string }

/** What became of a shop call. `em` is the shop's text for the user; `ec` is 0 when no answer came. */
export type ShopReply<Data = unknown> =
  | { ok: true; ec: number; em: string; data: Data }
  | { ok: false; ec: number; em: string; data?: Data }

export interface ShopOptions extends Pick<RequestOptions, 'method' | 'body'> {
  url?: string
}

/** Calls an operation of the shop. It always resolves, and shows nothing by itself. */
export async function askShop<Data = unknown>(
  data: ShopFields,
  { url = addressOf(data.map), ...options }: ShopOptions = {},
): Promise<ShopReply<Data>> {
  const reply = await send<Partial<ShopReply<Data>>>(url, { ...options, data }).catch(() => ({}))
  return toReply(reply)
}

export function toReply<Data>(body: Partial<ShopReply<Data>>) {
  const { ec = 0, em = '', data } = body
  return { ok: Number(ec) === 200, ec: Number(ec), em: em ?? '', data } as ShopReply<Data>
}

/** Live rooms have an address of their own. */
function addressOf(operation: string) {
  const isLive = operation.startsWith('applet_appletlive_')
  return isLive ? globalData.liverqurl : globalData.requestUrl
}
