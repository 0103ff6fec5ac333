import { tabStorage } from '@/host/storage'
import { texts } from '@/utils/values'
import type { ShopFields } from './askShop'

/** What the shop's own pages read their lists with. */
const ownLists = ['applet_knowpay_index_goods_list', 'applet_knowpay_expert_list']

const place = 'configuredLists'
const configuredLists = () => texts(tabStorage.get(place))

/**
 * A page that the shop has configured names this operation, so a link to its whole list may too, also
 * when the phone loads that list anew.
 */
export function allowList(operation: string) {
  const known = configuredLists()
  if (!known.includes(operation)) tabStorage.set(place, [...known, operation])
}

const identity = /^(map|uid|token|suid|appid|vesk_session_applet)$/i

/**
 * The request that a link to a list carries. Anybody can write one: it may read a list, in the
 * member's own name, and nothing else.
 */
export function listRequest(fields: Record<string, unknown>): ShopFields | undefined {
  const { map } = fields
  if (typeof map !== 'string' || ![...ownLists, ...configuredLists()].includes(map)) return
  // A service reads " map" or "map.x" as another field than the one that is written here.
  const isPlain = (name: string) => /^\w+$/.test(name) && !identity.test(name)
  return { ...Object.fromEntries(Object.entries(fields).filter(([name]) => isPlain(name))), map }
}
