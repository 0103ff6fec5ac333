import type { CouponClaimReply } from '@/components/ksvcom/coupons/coupon'
import { shopSubmit, type CallOptions } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import type { Value } from '@/utils/values'
import { useAction } from './useAction'

/** Like an action, it may answer the step that follows. */
type OnClaimed = (claim: CouponClaimReply | undefined, id: Value) => void | (() => void)

interface ClaimOptions extends Pick<CallOptions, 'loading'> {
  /** The merchant on whose page it is claimed. */
  esId?: Value
}

/** Answers the function that claims a coupon, one at a time. Most pages then tell the shop's words. */
export function useClaimCoupon(
  onClaimed: OnClaimed = (claim) => errorTip(claim?.msg),
  { loading = '领取中', esId }: ClaimOptions = {},
) {
  const { run: getCoupon } = useAction(async (cid: Value) => {
    const map = 'applet_coupon_receive'
    await getSubId(map)
    const reply = await shopSubmit<CouponClaimReply>({ map, cid, esId }, { loading, mask: true })
    if (reply.ok) return onClaimed(reply.data, cid)
  })
  return getCoupon
}
