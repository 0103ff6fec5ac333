/*
 * Gives points for signing in and for sharing, each once a day, and answers how many a member
 * holds. There is no stored total: gainPoints adds an entry to member.points and pointsHeld sums
 * them all, so points that are spent have to be an entry below zero.
 */
import { today } from '../../dates.ts'
import { findMember } from '../identity.ts'
import { done, membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'

export const signInPoints = 5
const sharePoints = 2

const signIn = membersOnly((_, member) => {
  if (hasSignedIn(member)) return refusal('今天已经签到过啦，明天再来吧')
  member.signInDays.push(today())
  gainPoints(member, signInPoints, '每日签到')
  return success({ point: signInPoints, msg: `签到成功，获得${signInPoints}积分` })
})

export const points: ShopTable = {
  applet_knowpay_attendance: signIn,
  applet_sign_get_point: signIn,

  applet_community_points_shop: membersOnly((_, member) =>
    success({ hadAttendance: hasSignedIn(member) ? 1 : 0 }),
  ),

  /** The first share of a day counts. An empty text shows nothing. */
  applet_share_get_point(fields, world) {
    const member = findMember(fields, world)
    if (!member || member.lastShareDay === today()) return done('')
    member.lastShareDay = today()
    gainPoints(member, sharePoints, '分享好友')
    // Reached only by a member's first share of the day, so further shares that day don't raise
    // the recipe's count either.
    const recipe = world.shop.recipes.find(({ id }) => String(id) === fields.id)
    if (recipe && fields.type === 'menu') recipe.shares++
    return done(`分享成功，获得${sharePoints}积分`)
  },
}

export function gainPoints(member: Member, point: number, desc: string) {
  member.points.unshift({ desc, point, date: today() })
}

export const pointsHeld = ({ points }: Member) => points.reduce((sum, { point }) => sum + point, 0)

/** Why the member can't pay so many; nothing when they can. */
export function lackOfPoints(member: Member, wanted: number) {
  // With 30 held and 50 wanted, 20 are missing. Holding exactly 50 is enough.
  const missing = wanted - pointsHeld(member)
  return missing > 0 ? `积分不足，还差${missing}积分` : undefined
}

export const hasSignedIn = ({ signInDays }: Member) => signInDays.includes(today())
