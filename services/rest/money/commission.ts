/*
 * Runs the invitations: who invited whom, what that has earned, and the ranking. The state is
 * world.inviters, where an inviter holds a code, a balance in fen and the list of invitees;
 * whoever asks for their own entry gets it from inviterOf, which creates it when needed.
 * addInviteUser enters a friend with a reward of 0, and rewardInviter later fills in that reward
 * and credits the inviter.
 */
import { picture, type Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { memberUntil } from '../../doctor/care.ts'
import { newToken } from '../../ids.ts'
import type { User, World } from '../../world.ts'
import { earningsOf, rewardOf, type Inviter } from '../content/commission.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn, userById } from '../users.ts'
import { toYuan } from './ledger.ts'

/**
 * The cap in fen, 1000 yuan, on what all invitees of one inviter bring together.
 */
const mostEarned = 1000_00

export const commission: Operations = {
  '/v2/Commission/getUserInviteInfo'(fields, world) {
    const inviter = inviterOf(fields, world)
    return { data: { random_code: inviter.code, ...toStanding(inviter, world) } }
  },
  '/v2/Commission/userInviteList'(_fields, world) {
    // The filter also copies the list, so the sort does not reorder world.inviters.
    const ranking = world.inviters
      .filter(({ invitees }) => invitees.length)
      .sort((one, other) => other.invitees.length - one.invitees.length)
    return { data: ranking.slice(0, 10).map((inviter) => toStanding(inviter, world)) }
  },
  '/v2/Commission/checkUserInvitList'(fields, world, call) {
    const data = inviterOf(fields, world).invitees.map((invitee) => {
      // Those of the sample data have no account.
      const user = userById(invitee.uid, world)
      // With an account, `vip` follows the membership as it is now; without one, a reward other
      // than 0 stands for it.
      return {
        id: invitee.uid,
        photo: user?.avatar || picture(call, 'person', invitee.nickname),
        nickname: invitee.nickname,
        telephone: invitee.phone,
        create_time: invitee.since,
        vip: (user ? memberUntil(user, world) : invitee.reward) ? 1 : 0,
      }
    })
    return { data }
  },

  /** One is invited once, and not by somebody whom one has invited. */
  '/v2/Commission/addInviteUser'(fields, world) {
    const { uid, nickname, phone } = signedIn(fields, world)
    // Codes are made in capitals by inviterOf, so a typed one is raised to capitals before
    // comparing.
    const inviter = world.inviters.find(({ code }) => code === fields.code?.trim().toUpperCase())
    // One's own code is answered just like an unknown one.
    if (!inviter || inviter.uid === uid) throw new Refusal('邀请码不存在')
    // If A has invited B, B can enter no further code, and A cannot enter B's.
    if (invitedBy(uid, world) || invitedBy(inviter.uid, world)?.uid === uid)
      throw new Refusal('不可重复邀请', 204)
    const since = timeText(Date.now())
    // The reward of 0 marks a friend who has brought nothing yet; rewardInviter depends on it.
    inviter.invitees.unshift({ uid, nickname, phone, since, reward: 0 })
    return { code: 200 }
  },

  /** The code that leads to the app, for sharing. */
  '/web.png'(_fields, _world, call) {
    return Response.redirect(picture(call, 'qrcode', new URL('/', call.base).href))
  },
}

/** For a friend's first membership: whatever they pay later brings nothing. */
export function rewardInviter({ uid }: User, price: number, world: World) {
  const inviter = invitedBy(uid, world)
  const friend = inviter?.invitees.find((invitee) => invitee.uid === uid)
  if (!inviter || !friend || friend.reward) return
  // Pays no more than what is left under the cap: if rewardOf gives 5000 and 98000 are already
  // earned, 2000 are credited. Earnings are counted from the invitees and not from `fen`, so a
  // withdrawal does not make new room.
  const reward = Math.min(rewardOf(price), mostEarned - earningsOf(inviter.invitees))
  friend.reward = reward
  inviter.fen += reward
}

/** The signed-in user, who gets a code on the first visit. */
export function inviterOf(fields: Fields, world: World): Inviter {
  const { uid } = signedIn(fields, world)
  const known = world.inviters.find((inviter) => inviter.uid === uid)
  if (known) return known
  // No nickname is stored here; toStanding looks it up by the uid, so it follows the account.
  const inviter = {
    uid,
    code: newToken().slice(0, 6).toUpperCase(),
    fen: 0,
    invitees: [],
    cards: [],
  }
  world.inviters.push(inviter)
  return inviter
}

function invitedBy(uid: string, { inviters }: World) {
  return inviters.find(({ invitees }) => invitees.some((invitee) => invitee.uid === uid))
}

function toStanding({ uid, nickname, invitees, fen }: Inviter, world: World) {
  return {
    nickname: nickname ?? userById(uid, world)?.nickname,
    invite_num: invitees.length,
    available_balance: toYuan(fen),
  }
}
