/*
 * Answers the two requests about applying for membership: one tells the start page whether the
 * visitor can apply and how far an application has got, the other takes a name and a mobile
 * number. No state is stored with an application. statusOf works it out from the time of sending
 * on each request, so approval needs no timer.
 */
import { picture } from '../../call.ts'
import { isPhone } from '../../rest/users.ts'
import { homePath, shopSettings } from '../data/settings.ts'
import { findMember } from '../identity.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'

const statuses = { none: 0, inReview: 1, approved: 2 }
const reviewTime = 30_000

export function createApplications() {
  /** By uid. */
  const applications = new Map([['1001', { name: '林柚', mobile: '13800138000', sentAt: 0 }]])
  return { applications }
}

export const access: ShopTable = {
  /** It asks for no number and no profile: only a mini-program host could give the number. */
  applet_start_page(fields, world, call) {
    const member = findMember(fields, world)
    return success({
      applyOpen: member ? 1 : 0,
      applyStatus: member ? statusOf(member, world.shop) : statuses.none,
      applyTip: '姓名和手机号只用于核对会员身份。\n审核通常不到一分钟，下拉页面就能看到结果。',
      applyMsg: '',
      authMobile: 0,
      authNickname: 0,
      indexUrl: `/${homePath}`,
      appletLogo: picture(call, 'logo', shopSettings.name),
      appletName: shopSettings.name,
    })
  },

  applet_member_mobile_apply: membersOnly(({ name, mobile = '' }, member, { shop }) => {
    if (!name?.trim() || !isPhone(mobile)) return refusal('请填写姓名和正确的手机号')
    // An application in either state blocks another one, so sending again can't replace sentAt and
    // restart the wait.
    if (statusOf(member, shop) !== statuses.none) return refusal('您已经提交过申请了')
    shop.applications.set(member.account.uid, { name, mobile, sentAt: Date.now() })
    return success({ applyMsg: '申请已提交，我们会尽快审核' })
  }),
}

/** Nobody reviews here: an application is approved once it has waited a little. */
function statusOf({ account }: Member, { applications }: Shop) {
  const application = applications.get(account.uid)
  if (!application) return statuses.none
  // One sent 29 seconds ago is in review, one sent exactly 30 seconds ago is approved. The seeded
  // application has sentAt 0 and so counts as approved from the start.
  return Date.now() - application.sentAt < reviewTime ? statuses.inReview : statuses.approved
}
