import { picture, type Call } from '../../call.ts'
import { timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { memberOf } from '../identity.ts'
import type { Member, Shop } from '../world.ts'

/** Somebody in the tree of who brought whom: a member, or one of the samples. */
export interface Person {
  mid: string
  nickname: string
  avatar?: string
  inviter?: string
  joinedAt: number
  /** Only partners earn. */
  isPartner: boolean
}

export const teamLevels = 3

export const isPartner = ({ mid }: Member, shop: Shop) => !!shop.partners.get(mid)?.isApproved

export function personOf(member: Member, shop: Shop): Person {
  const { mid, inviter, joinedAt, account } = member
  const { nickname, avatar } = account
  return { mid, nickname, avatar, inviter, joinedAt, isPartner: isPartner(member, shop) }
}

export const everybody = (world: World) => [
  ...world.users.map((user) => personOf(memberOf(user, world), world.shop)),
  ...world.shop.sampleTeam,
]

/** The inviter, the inviter's inviter, and so on. */
export function uplineOf({ inviter }: Pick<Person, 'inviter'>, people: Person[]): Person[] {
  const above = people.find(({ mid }) => mid === inviter)
  return above ? [above, ...uplineOf(above, people)] : []
}

/** Those who stand so many levels under somebody, the newest first. */
export function downlineOf(mid: string, level: number, people: Person[]) {
  return people
    .filter((person) => uplineOf(person, people)[level - 1]?.mid === mid)
    .sort((one, other) => other.joinedAt - one.joinedAt)
}

/** Answers the inviter, or the text that says why the member can't join them. */
export function bindInviter(member: Member, mid: string | undefined, world: World) {
  const people = everybody(world)
  const inviter = people.find((person) => person.mid === mid)
  if (!inviter) return '邀请人不存在'
  if (inviter.mid === member.mid) return '不能邀请自己'
  if (member.inviter) return member.inviter === inviter.mid ? inviter : '您已经有邀请人了'
  if (uplineOf(inviter, people).some((above) => above.mid === member.mid))
    return '对方已经在您的团队里了'
  member.inviter = inviter.mid
  return inviter
}

export function personRow({ mid, nickname, avatar, joinedAt }: Person, call: Call) {
  return {
    mid,
    nickname,
    avatar: avatar || picture(call, 'person', nickname),
    showId: mid.slice(-6),
    inviteCode: Number(mid).toString(36).slice(-6).toUpperCase(),
    followTime: timeText(joinedAt).slice(0, 10),
  }
}
