/*
 * Tells the app who its member is, changes the profile, hands out the phone number and binds an
 * inviter. applet_member_info is also where a session begins: a code leads to a member and
 * openSession, while a request without a code gets its own session value back. When no member is
 * found, the guest record fills the same fields with blanks.
 */
import type { ShopMember } from '../../../src/app-global.ts'
import type { Call } from '../../call.ts'
import { portrait, userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { bindInviter } from '../affiliates/team.ts'
import { educations, shopSettings } from '../data/settings.ts'
import { findMember, memberOf, openSession } from '../identity.ts'
import { fileAddress, membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import { profileFields, type Member } from '../world.ts'

export const member: ShopTable = {
  applet_member_info(fields, world, call) {
    // Whoever findMember recognises comes first; the code decides only when it finds nobody.
    const member = findMember(fields, world) ?? memberOfCode(fields.code, world)
    // A code opens a session even for a member who was already recognised.
    const session = fields.code && member ? openSession(member, world) : fields.vesk_session_applet
    const record = member ? memberRecord(member, call) : guest
    return success({ ...record, vesk_session_applet: session ?? '' })
  },

  applet_update_member_info: membersOnly((fields, member, world, call) => {
    const { account, profile } = member
    member.mobile = fields.mobile || member.mobile
    // An empty text clears a profile field, since only a missing one keeps the old value. For the
    // mobile and the nickname an empty text keeps it too.
    for (const field of profileFields) profile[field] = fields[field] ?? profile[field]
    account.nickname = fields.nickname || account.nickname
    // A missing or unusable avatar gives undefined here, and the old picture stays.
    account.avatar = avatarAddress(fields.avatar ?? '', world, call) ?? account.avatar
    return success('修改成功')
  }),

  applet_bind_member_mobile: membersOnly(({ code, encryptedData, iv }, { account }) => {
    // The three values only have to be present; the number itself comes from the account, so a
    // member without one is refused.
    if (!code || !encryptedData || !iv || !account.phone) return refusal('未获取到手机号')
    return success(account.phone)
  }),

  applet_three_set_level_new: membersOnly(({ mid }, member, world) => {
    const inviter = bindInviter(member, mid, world)
    if (typeof inviter === 'string') return refusal(inviter)
    const { name, shareTitle: brief } = shopSettings
    return success({ status: 1, refer: inviter.nickname, name, brief })
  }),
}

/** `slient` 1 would ask for a profile that only a mini-program can give, and block every purchase. */
const guest = {
  slient: 0,
  iosShow: 1,
  haveUnionid: 1,
  haveVcmCard: 0,
  mid: '',
  mobile: '',
  nickname: '',
  avatar: '',
  educationArr: educations,
}

function memberRecord(
  { account, profile, mid, hasCard, money, income }: Member,
  call: Call,
): ShopMember {
  // Later fields win: the profile replaces the guest's blanks, and the fields below replace both.
  return {
    ...guest,
    ...profile,
    mid,
    haveVcmCard: hasCard ? 1 : 0,
    mobile: account.phone,
    nickname: account.nickname,
    avatar: portrait(account, call),
    money: money.toFixed(2),
    deduct_ktx: income.toFixed(2),
  }
}

/** The local platform signs in the seeded parent, unless its code is another parent's uid. */
function memberOfCode(code: string | undefined, world: World) {
  const account = userById(code, world) ?? world.users[0]
  // Without the test for a code, a visitor who sent none would be signed in as the first user.
  return code && account ? memberOf(account, world) : undefined
}

/** Uploads come back by their path on the shop's host, other pictures by their address. */
function avatarAddress(avatar: string, { shop }: World, call: Call) {
  if (shop.files.has(avatar)) return fileAddress(avatar, call)
  return /^https?:/.test(avatar) ? avatar : undefined
}
