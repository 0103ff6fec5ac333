/*
 * Shows the coupons on offer and those a member holds. The offer pages filter the shop's coupons
 * and turn them into rows with couponRow; the member's page starts from the held coupons and looks
 * up the coupon behind each. Whether something is on offer is decided by isOffered for both offer
 * pages, so a new condition belongs there.
 */
import { picture } from '../../call.ts'
import { today } from '../../dates.ts'
import { merchants } from '../data/goods.ts'
import { findMember } from '../identity.ts'
import { couponRow, isValid, type Coupon, type HeldCoupon } from '../orders/coupons.ts'
import { to } from '../pages/blocks.ts'
import { places } from '../pages/places.ts'
import { fits, membersOnly, pageOf, success, wholeNumber, type ShopTable } from '../protocol.ts'

/**
 * A coupon without a limit in only appears under both goods and courses; one with 'goods' is kept
 * out of the courses. The first entry must hold everything, as it also serves unknown categories.
 */
const categories = [
  { id: 1, name: '今日精选', holds: () => true },
  { id: 2, name: '母婴好物', holds: ({ only }: Coupon) => only !== 'course' },
  { id: 3, name: '育儿好课', holds: ({ only }: Coupon) => only !== 'goods' },
  { id: 4, name: '品牌小店', holds: ({ merchant }: Coupon) => !!merchant },
]

const shortcuts = [
  { name: '我的优惠券', shows: '券', url: places.myCoupons },
  { name: '送朋友', shows: '礼物', url: places.couponGift },
  { name: '去逛好物', shows: '商城', url: places.allGoods },
  { name: '去选好课', shows: '课程', url: places.catalogue },
]

/**
 * Prizes are left out of the offer, but one that a member holds still shows in their own list.
 */
const isOffered = (coupon: Coupon) => isValid(coupon) && !coupon.isPrize

export const couponPages: ShopTable = {
  /**
   * What a tap can claim: these pages have no countdown and no share button. A shared coupon of a
   * merchant leads the friend to that merchant's page, so there it is listed.
   */
  applet_coupon_list(fields, world) {
    const member = findMember(fields, world)
    // A coupon without a merchant is compared as merchant 0.
    const rows = world.shop.coupons
      .filter((coupon) => isOffered(coupon) && fits(coupon.merchant ?? 0, fields.esId))
      .map((coupon) => couponRow(coupon, member, world.shop))
    return success(
      rows.filter(
        ({ left, startLeft, needShare }) => left && !startLeft && (fields.esId || !needShare),
      ),
    )
  },

  applet_coupon_center: (_fields, _world, call) =>
    success({
      title: '领券中心',
      category: categories.map(({ id, name }) => ({ id, name })),
      shortcut: shortcuts.map(({ name, shows, url }) => ({
        name,
        icon: picture(call, 'icon', shows),
        ...to(url),
      })),
      slide: [
        { img: picture(call, 'advert', '囤货先领券|纸尿裤满299减30'), ...to(places.allGoods) },
        { img: picture(call, 'advert', '好课尝鲜|睡前故事课立减8元'), ...to(places.catalogue) },
      ],
    }),

  // Unlike the plain list, this one keeps coupons that are used up, haven't started or need
  // sharing; their rows carry the fields that say so.
  applet_coupon_center_list(fields, world, call) {
    const { category, keyword = '', page } = fields
    const member = findMember(fields, world)
    const { holds } = categories.find(({ id }) => id === wholeNumber(category)) ?? categories[0]!
    const found = world.shop.coupons.filter(
      (coupon) => isOffered(coupon) && holds(coupon) && coupon.name.includes(keyword.trim()),
    )
    return success(
      pageOf(found, page).map((coupon) => {
        // Without a merchant the picture is drawn from the coupon's own name.
        const giver = merchants.find(({ id }) => id === coupon.merchant)
        return {
          ...couponRow(coupon, member, world.shop),
          shopLogo: giver ? picture(call, 'logo', giver.name) : picture(call, 'icon', coupon.name),
        }
      }),
    )
  },

  applet_my_coupon: membersOnly(({ page, status }, member, { shop }) => {
    const rows = shop.heldCoupons
      .filter(({ uid }) => uid === member.account.uid)
      .map((held) => {
        // Relies on held coupons never outliving their entry in shop.coupons. If one were removed
        // there, this page would throw for whoever holds it.
        const coupon = shop.coupons.find(({ id }) => id === held.coupon)!
        // The status goes after the spread so that it wins over one from couponRow. The filter
        // below compares it as text, because the request sends text; '0' is not empty and so does
        // filter.
        return { ...couponRow(coupon, member, shop), status: statusOf(held, coupon) }
      })
      .filter((row) => !status || String(row.status) === status)
    // rows is a new array, so reversing it doesn't disturb shop.heldCoupons. It has to happen
    // before paging, or only the order within a page would turn.
    return success(pageOf(rows.reverse(), page))
  }),
}

/**
 * Answers 1 for a coupon with a tid, even when its end has passed, 2 for an expired one and 0 for
 * one still usable. The end day itself still counts: an end equal to today gives 0.
 */
function statusOf({ tid }: HeldCoupon, { end }: Coupon) {
  if (tid) return 1
  return end < today() ? 2 : 0
}
