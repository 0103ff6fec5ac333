/*
 * Gives an approved partner a link, its QR code and a poster that carries it. The poster is kept
 * on the partner's record, so ordinary requests return the same one, and the reset operation draws
 * the next edition.
 */
import type { ExtendInfo } from '../../../src/components/ksvcom/affiliates/records.ts'
import { picture } from '../../call.ts'
import { publishPoster } from '../posters.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'

const slogans = [
  '我在用的宝宝好物，也分享给你',
  '好绘本好课程，和你一起慢慢养娃',
  '辅食不发愁，好物一起挑',
]

export const promotionCodes: ShopTable = {
  applet_three_share_code_new: promotion(false),
  applet_three_reset_spread_new: promotion(true),
}

/** The code opens the page that binds a friend. It stays the same on every poster. */
function promotion(drawsAnew: boolean) {
  return membersOnly((_, { mid }, world, call) => {
    const partner = world.shop.partners.get(mid)
    if (!partner?.isApproved) return refusal('您还不是分销商')
    const page = `/pagesA/distributionTip/distributionTip?scene=${mid}`
    // Only the origin of the base address is kept, and the page follows the `#` with the partner's
    // mid as `scene`.
    const link = `${new URL(call.base).origin}/#${page}`
    if (drawsAnew || !partner.poster) {
      // The first poster gets edition -1 + 1 = 0. Slogans take turns by edition, so edition 3 is
      // back at the first of the three.
      const edition = (partner.poster?.edition ?? -1) + 1
      const subject = { name: slogans[edition % slogans.length]!, kind: 'course', page }
      partner.poster = { address: publishPoster(subject, link, world, call), edition }
    }
    return success({
      level: { level: '柚子推荐官' },
      qrcode: picture(call, 'qrcode', link),
      spreadImage: partner.poster.address,
    } satisfies ExtendInfo)
  })
}
