import { shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import type { Value } from '@/utils/values'
import { useAction } from './useAction'

interface Claim {
  msg?: string
  coupon?: unknown
  receiveList?: unknown
}

/** Like an action, it may answer the step that follows. */
type OnClaimed = (claim?: Claim) => void | (() => void)

/** Answers the function that claims a coupon, one at a time. Most pages then tell the shop's words. */
export function useClaimCoupon(onClaimed: OnClaimed = (claim) => errorTip(claim?.msg)) {
  const { run: getCoupon } = useAction(async (cid: Value) => {
    const map = 'applet_coupon_receive'
    await getSubId(map)
    const reply = await shopSubmit<Claim>({ map, cid }, { loading: '领取中', mask: true })
    if (reply.ok) return onClaimed(reply.data)
  })
  return getCoupon
}
