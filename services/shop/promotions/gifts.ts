import type { CollectGiftSetting } from '../../../src/subpages0/collectGift/gift.ts'
import { picture } from '../../call.ts'
import { today } from '../../dates.ts'
import { userById } from '../../rest/users.ts'
import { shopSettings } from '../data/settings.ts'
import { findMember } from '../identity.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'
import type { Shop } from '../world.ts'

const statuses = { none: 0, inReview: 1, credited: 2, rejected: 3 }
const prizeCoupon = 520

/** The state of each member's screenshot, by uid. */
export const createGifts = () => ({ giftProofs: new Map<string, number>() })

export const gifts: ShopTable = {
  applet_collection_prize_setting: (fields, world, call) => {
    const { giftProofs, coupons } = world.shop
    return success({
      status: giftProofs.get(findMember(fields, world)?.account.uid ?? '') ?? statuses.none,
      appName: shopSettings.name,
      appLogo: picture(call, 'logo', shopSettings.name),
      prizeName: `${coupons.find(({ id }) => id === prizeCoupon)!.value}元优惠券`,
      dealNote: '',
    } satisfies CollectGiftSetting)
  },

  applet_collection_prize_submit: membersOnly(({ image = '' }, { account }, { shop }) => {
    const status = shop.giftProofs.get(account.uid)
    if (status === statuses.inReview) return refusal('截图正在审核中，请耐心等待')
    if (status === statuses.credited) return refusal('您已经领过奖励啦')
    if (!shop.files.has(image)) return refusal('请上传截图')
    shop.giftProofs.set(account.uid, statuses.inReview)
    return success()
  }),
}

export const giftsSection: SellerSection = {
  title: '收藏有礼',
  entries: (world) =>
    [...world.shop.giftProofs]
      .filter(([, status]) => status === statuses.inReview)
      .map(([uid]) => ({
        id: uid,
        title: `${userById(uid, world)?.nickname}提交了截图`,
        moves: {
          通过: () => credit(uid, world.shop),
          驳回: () => world.shop.giftProofs.set(uid, statuses.rejected),
        },
      })),
}

function credit(uid: string, shop: Shop) {
  shop.giftProofs.set(uid, statuses.credited)
  shop.heldCoupons.push({ uid, coupon: prizeCoupon, claimedOn: today() })
}
