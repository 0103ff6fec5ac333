import { callShop } from '@/utils/ksvjs/callShop'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import type { Value } from '@/utils/values'

interface Claim {
  msg?: string
  coupon?: unknown
  receiveList?: unknown
}

/** Claims a coupon for the member. A refusal is shown; what follows a success is the page's. */
export async function claimCoupon(cid: Value, { tellsLoss = false } = {}) {
  const map = 'applet_coupon_receive'
  await getSubId(map)
  return callShop<Claim>({ map, cid }, { loading: '领取中', mask: true, tellsLoss })
}
