import { sendOnce } from '@/api/sendOnce'
import { useAction } from '@/composables/useAction'
import { usePage } from '@/host/hooks'
import { askShop } from '@/utils/ksvjs/askShop'
import { shopSubmit, type CallOptions } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { records, same, type Value } from '@/utils/values'
import type { CouponClaimReply, CouponRow } from './coupon'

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
  const page = usePage()
  const { run: getCoupon } = useAction(async (cid: Value) => {
    const map = 'applet_coupon_receive'
    await getSubId(map)
    let claim: CouponClaimReply | undefined
    const reply = await sendOnce(
      page,
      () => shopSubmit<CouponClaimReply>({ map, cid, esId }, { loading, mask: true }),
      () => askShop<CouponRow[]>({ map: 'applet_coupon_list', esId }),
      ({ data }) => {
        const coupon = records(data).find(({ id }) => same(id, cid))
        claim = { msg: '领取成功', ...coupon, coupon }
        return same(claim.received, 1) || same(claim.canReceive, 2)
      },
    )
    if (reply.ok) return onClaimed(reply.data ?? claim, cid)
  })
  return getCoupon
}
