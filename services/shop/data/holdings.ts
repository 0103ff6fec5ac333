/*
 * Creates the seeded mother's membership, balance, points and course progress. Times are counted
 * back from the moment of the call, so the history keeps its age whenever the shop starts. The
 * figures have to agree: the purchases add up to 431.5, and the two recharges of 500 and 200 less
 * that leave the `money` of 268.5.
 */
import { dayLength, daysAgo } from '../../dates.ts'
import type { CardTerm, Member } from '../world.ts'
import { mothersInviter } from './team.ts'

/** With her two recharges, these leave her balance. */
const purchases = [19.9, 42, 68, 29, 35.5, 26, 9.9, 58, 32, 39, 45.2, 27]

/** What the seeded mother already has in the shop. Others start with nothing. */
export function mothersHoldings(): Partial<Member> {
  // Oldest first, ending yesterday, so today's sign-in is still open and the current run is five
  // days. The points history below needs the newest first and uses `toReversed`, which copies and
  // leaves this order intact.
  const signInDays = [16, 15, 13, 12, 9, 8, 7, 5, 4, 3, 2, 1].map(daysAgo)
  return {
    mid: '80001',
    inviter: mothersInviter,
    joinedAt: Date.now() - 200 * dayLength,
    cardTerms: [
      cardTerm({ card: 12, desc: '开通金柚年卡', price: 128 }, 130, 365),
      cardTerm({ card: 11, desc: '续费青柚月卡', price: 15 }, 162, 30),
      cardTerm({ card: 11, desc: '开通青柚月卡', price: 15 }, 193, 30),
    ],
    money: 268.5,
    balanceChanges: [
      ...purchases.map((price, position) => ({
        desc: position % 3 ? '购买商品' : '订阅课程',
        money: -price,
        at: Date.now() - (27 + position * 4) * dayLength,
      })),
      { desc: '余额充值', money: 500, at: Date.now() - 80 * dayLength },
      { desc: '余额充值', money: 200, at: Date.now() - 95 * dayLength },
    ],
    income: 86,
    signInDays,
    points: [
      { desc: '购买商品', point: 128, date: daysAgo(1) },
      ...signInDays.toReversed().map((date) => ({ desc: '每日签到', point: 5, date })),
      { desc: '兑换课程', point: -60, date: daysAgo(20) },
      { desc: '兑换商品', point: -80, date: daysAgo(22) },
      { desc: '兑换商品', point: -120, date: daysAgo(24) },
      { desc: '幸运抽奖', point: 200, date: daysAgo(26) },
      { desc: '新会员礼', point: 200, date: daysAgo(30) },
    ],
    courses: new Set([2001, 2004, 2101, 2103, 2201, 1136605, 1136612]),
    lessons: new Map([
      [200101, { time: 0, isFinished: true }],
      [200102, { time: 0, isFinished: true }],
      [210101, { time: 0, isFinished: true }],
      [210102, { time: 25, isFinished: false }],
      [220101, { time: 3, isFinished: false }],
    ]),
  }
}

/**
 * `since` is how many days ago the card was bought. The terms don't overlap: the month card bought
 * 162 days ago ended 132 days ago, just before the year card bought 130 days ago, which has 235
 * days left.
 */
function cardTerm(purchase: Omit<CardTerm, 'boughtAt' | 'endsAt'>, since: number, days: number) {
  // Read once, so that the end is exactly `days` after the purchase.
  const boughtAt = Date.now() - since * dayLength
  return { ...purchase, boughtAt, endsAt: boughtAt + days * dayLength }
}
