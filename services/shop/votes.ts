/*
 * Lists the shop's polls page by page and takes one ballot from each member. `createVotes` makes
 * the counters and ballot maps that a shop keeps, a submission changes them in place, and both
 * operations answer with rows made by `voteRow`.
 */
import type { Vote } from '../../src/components/ksvcom/votes/records.ts'
import { findMember } from './identity.ts'
import { membersOnly, pageOf, refusal, success, type ShopTable } from './protocol.ts'
import type { Member } from './world.ts'

/**
 * Ids follow the order written here, counting from 1: 辅食添加 is option 2 of vote 1. Reordering
 * changes what a sent id means.
 */
const samples: [title: string, votes: Record<string, number>][] = [
  ['下一场直播，你最想听什么？', { 宝宝睡眠: 128, 辅食添加: 96, 产后恢复: 57, 入园准备: 34 }],
  ['亲子活动放在什么时候最方便？', { 周六上午: 88, 周六下午: 41, 周日上午: 63 }],
  ['宝宝的第一口辅食是什么？', { 高铁米粉: 203, 南瓜泥: 46, 肉泥: 31, 还没开始: 72 }],
]

export const createVotes = () => ({
  votes: samples.map(([title, counts], place) => ({
    id: place + 1,
    title,
    options: Object.entries(counts).map(([name, votes], at) => ({ id: at + 1, name, votes })),
    /** The chosen option by uid. */
    ballots: new Map<string, number>(),
  })),
})

type KeptVote = ReturnType<typeof createVotes>['votes'][number]

export const votes: ShopTable = {
  applet_vote_list(fields, world) {
    const member = findMember(fields, world)
    return success(pageOf(world.shop.votes, fields.page).map((vote) => voteRow(vote, member)))
  },

  applet_vote_submit: membersOnly(({ id, option }, member, { shop }) => {
    const vote = shop.votes.find((vote) => String(vote.id) === id)
    const chosen = vote?.options.find(({ id }) => String(id) === option)
    if (!vote || !chosen) return refusal('投票或选项不存在')
    if (vote.ballots.has(member.account.uid)) return refusal('您已经投过票了')
    // The ballot is noted together with the count, so that a second submission is refused above.
    vote.ballots.set(member.account.uid, chosen.id)
    chosen.votes++
    return success(voteRow(vote, member))
  }),
}

/**
 * Leaves `ballots` out, since it holds the uids of other members. `chosen` is empty for a guest or
 * a member who has not voted.
 */
const voteRow = ({ ballots, ...vote }: KeptVote, member?: Member): Vote => ({
  ...vote,
  chosen: (member && ballots.get(member.account.uid)) ?? '',
})
