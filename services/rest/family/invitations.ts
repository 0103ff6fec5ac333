/*
 * Lets a user invite another by phone number and, once that one agrees, puts both into one family.
 * sendUrl stores the invitation and sends the message; sureBindSuccess finds it by the account's
 * number, uses it up and joins the families.
 */
import type { User, World } from '../../world.ts'
import { Refusal, type Operations } from '../operations.ts'
import { isPhone, signedIn, userByPhone } from '../users.ts'
import { babiesOf, joinFamilies } from './family.ts'

const messagesPerNumber = 5

export const invitations: Operations = {
  '/login/sendUrl'(fields, world, { base }) {
    const user = signedIn(fields, world)
    const phone = fields.telephone ?? ''
    if (!isPhone(phone)) throw new Refusal('请输入正确的手机号', 400)
    if (phone === user.phone) throw new Refusal('不能邀请自己哦', 201)
    if (!babiesOf(user, world).length) throw new Refusal('请填写宝宝档案后进行邀请', 206)
    if (isBound(user, world)) throw new Refusal('您已有邀请用户，不能重复邀请', 205)
    if (isBound(userByPhone(phone, world), world))
      throw new Refusal('该手机号已被绑定，不能重复绑定', 202)
    // Counts invitations from all senders to this number; an answer removes them, so the count
    // then starts again.
    const sent = world.invitations.filter((invitation) => invitation.phone === phone)
    if (sent.length >= messagesPerNumber) throw new Refusal('短信发送次数过多', 203)
    world.invitations.push({ from: user.uid, phone })
    const page = new URL('/#/pages/mines/acceptInvitation', base)
    world.sendSms(
      phone,
      `${user.nickname}邀请您绑定账号，一起关注宝宝的健康成长。登录后打开：${page}`,
    )
    return { code: 200 }
  },

  /** The account's own number counts, not the one that the phone remembers. */
  '/v2/Vip/sureBindSuccess'(fields, world) {
    const user = signedIn(fields, world)
    const invitation = world.invitations.findLast(({ phone }) => phone === user.phone)
    // Without an invitation this looks for an undefined uid, finds nobody and leads to the
    // refusal.
    const inviter = world.users.find(({ uid }) => uid === invitation?.from)
    if (!inviter) throw new Refusal('当前用户没有被绑定！')
    world.invitations = world.invitations.filter(({ phone }) => phone !== user.phone)
    if (fields.status !== '2') return { code: 200 }
    if (isBound(user, world) || isBound(inviter, world)) throw new Refusal('对方已绑定其他账号')
    // Must run before the user's family changes: with equal families joinFamilies returns at once
    // and the children stay behind.
    joinFamilies(user.family, inviter.family, world)
    user.family = inviter.family
    return { code: 200 }
  },
}

/**
 * A number without an account has no family to share, so it counts as unbound.
 */
function isBound(user: User | undefined, { users }: World) {
  return users.some((other) => other !== user && other.family === user?.family)
}
