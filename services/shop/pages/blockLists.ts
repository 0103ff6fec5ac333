import { findMember } from '../identity.ts'
import { claimableCoupons } from '../orders/coupons.ts'
import { success, type ShopTable } from '../protocol.ts'

/** The lists that blocks of the configured pages name as their source. */
export const blockLists: ShopTable = {
  applet_custom_coupon_list(fields, world) {
    const kind = (['goods', 'course'] as const).find((kind) => kind === fields.kind)
    const coupons = claimableCoupons(findMember(fields, world), world.shop, kind)
    return success(coupons.sort((one, other) => one.hadReceive - other.hadReceive))
  },
}
