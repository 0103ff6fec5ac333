/*
 * Holds who follows whom and how a uid is shown to others. Follows are one list of pairs in
 * `world`, and fans, followed people and the follow state are all read from it by filtering.
 * `follow` keeps each pair unique and puts new ones in front. Names and pictures come from the
 * accounts first, then from the sample neighbours.
 */
import { picture, type Call } from '../../call.ts'
import { hoursAgo } from '../../dates.ts'
import type { World } from '../../world.ts'
import { Refusal } from '../operations.ts'
import { portrait, userById } from '../users.ts'
import { neighbours, parents, shops } from './content/neighbours.ts'

export interface Follow {
  follower: string
  followed: string
  at: number
}

/** The one set of pairs behind every kind of follow, the newest first. */
export function createFollows() {
  const pairs = [
    ...parents.slice(0, 12).map(({ uid }) => [uid, '1001']),
    ...[...parents.slice(2, 11), ...shops.slice(0, 3)].map(({ uid }) => ['1001', uid]),
    ...parents.slice(0, 2).map(({ uid }) => [uid, '1002']),
    ...neighbours.flatMap((followed, position) =>
      parents
        .filter((fan, at) => fan !== followed && (at + position) % ((position % 3) + 2) === 0)
        .map(({ uid }) => [uid, followed.uid]),
    ),
  ]
  const follows = pairs.map(([follower = '', followed = ''], position): Follow => ({
    follower,
    followed,
    at: hoursAgo(position * 17.3 + 3),
  }))
  return { follows }
}

export const isPerson = (uid: string | undefined, world: World) =>
  Boolean(userById(uid, world) ?? neighbours.find((neighbour) => neighbour.uid === uid))

/** How an account, a sample parent or a shop shows to others. A shop has the id of its owner. */
export function personOf(uid: string, world: World, call: Pick<Call, 'base'>) {
  const user = userById(uid, world)
  if (user) return { uid, nickname: user.nickname, photo: portrait(user, call) }
  // A uid that nobody has still gets a row, with the default nickname and a drawn picture, so old
  // comments and follows can be shown.
  const { nickname = '已注销', trade } = neighbours.find((other) => other.uid === uid) ?? {}
  return { uid, nickname, photo: picture(call, trade ? 'logo' : 'person', nickname) }
}

export const fansOf = (uid: string | undefined, { follows }: World) =>
  follows.filter(({ followed }) => followed === uid)

export const followsOf = (uid: string | undefined, { follows }: World) =>
  follows.filter(({ follower }) => follower === uid)

export const isFollowing = (uid: string | undefined, other: string | undefined, world: World) =>
  followsOf(uid, world).some(({ followed }) => followed === other)

/** Answers whether the pair is new. */
export function follow(follower: string, followed: string | undefined, world: World) {
  if (!followed || !isPerson(followed, world)) throw new Refusal('用户不存在')
  if (followed === follower) throw new Refusal('不能关注自己')
  // A second follow keeps the first pair and its time.
  if (isFollowing(follower, followed, world)) return false
  world.follows.unshift({ follower, followed, at: Date.now() })
  return true
}

/** Answers whether there was such a pair. */
export function unfollow(uid: string, other: string | undefined, { follows }: World) {
  const position = follows.findIndex((pair) => pair.follower === uid && pair.followed === other)
  // Removing one pair is enough, as `follow` never adds it twice.
  if (position >= 0) follows.splice(position, 1)
  return position >= 0
}
