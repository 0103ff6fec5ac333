/*
 * Rewards members with a coupon for a screenshot that the seller approves. A submission puts a
 * proof in review, the seller's section lists it, and a decision changes its status there. The
 * member's setting reads the same map, so it shows the outcome. A rejected member may submit
 * again, while one who is in review or credited may not.
 */
import type { CollectGiftSetting } from '../../../src/subpages0/collectGift/gift.ts'
import { picture } from '../../call.ts'
import { today } from '../../dates.ts'
import { userById } from '../../rest/users.ts'
import { shopSettings } from '../data/settings.ts'
import { findMember } from '../identity.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'

const statuses = { none: 0, inReview: 1, credited: 2, rejected: 3 }
const prizeCoupon = 520

/** Each member's screenshot, by uid. */
export const createGifts = () => ({
  giftProofs: new Map<string, { status: number; image: string }>(),
})

export const gifts: ShopTable = {
  applet_collection_prize_setting: (fields, world, call) => {
    // Open to visitors too: without a member there is no proof, and the status is `none`. The
    // coupon `prizeCoupon` must exist in the shop, as its value is part of the prize name.
    const { giftProofs, coupons } = world.shop
    return success({
      status: giftProofs.get(findMember(fields, world)?.account.uid ?? '')?.status ?? statuses.none,
      appName: shopSettings.name,
      appLogo: picture(call, 'logo', shopSettings.name),
      prizeName: `${coupons.find(({ id }) => id === prizeCoupon)!.value}元优惠券`,
      dealNote: '',
    } satisfies CollectGiftSetting)
  },

  applet_collection_prize_submit: membersOnly(({ image = '' }, { account }, { shop }) => {
    const status = shop.giftProofs.get(account.uid)?.status
    if (status === statuses.inReview) return refusal('截图正在审核中，请耐心等待')
    if (status === statuses.credited) return refusal('您已经领过奖励啦')
    // `image` must be the key of a file the shop already holds, so the upload has to come before
    // this call.
    if (!shop.files.has(image)) return refusal('请上传截图')
    // Replaces a rejected proof, since the map keeps one entry per uid.
    shop.giftProofs.set(account.uid, { status: statuses.inReview, image })
    return success()
  }),
}

export const giftsSection: SellerSection = {
  title: '收藏有礼',
  // Lists just the proofs in review. The moves change the stored proof itself, so a decided one is
  // absent the next time the entries are built.
  entries: (world) =>
    [...world.shop.giftProofs]
      .filter(([, { status }]) => status === statuses.inReview)
      .map(([uid, proof]) => ({
        id: uid,
        title: `${userById(uid, world)?.nickname}提交了截图`,
        pictures: [proof.image],
        moves: {
          通过() {
            // The status changes along with the coupon grant; it is what later stops the member
            // from submitting again for a second coupon.
            proof.status = statuses.credited
            const claim = { uid, coupon: prizeCoupon, claimedOn: today() }
            world.shop.heldCoupons.push(claim)
          },
          驳回: () => (proof.status = statuses.rejected),
        },
      })),
}
