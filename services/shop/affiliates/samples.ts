/*
 * Makes the seeded partner's team, sales and withdrawals, keeping the sums consistent with the
 * income already fixed in her holdings. Sales come first, from her own paid orders and from
 * invented team orders, with shares computed by the same `sharesOf` that real orders use. What the
 * settled sales earned beyond her income must then have been withdrawn, so the withdrawals are
 * built last to fill that gap.
 */
import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { dayLength } from '../../dates.ts'
import { mothersHoldings } from '../data/holdings.ts'
import { sampleTeam } from '../data/team.ts'
import type { StockedGoods } from '../goods/catalogue.ts'
import type { Order } from '../orders/orderBook.ts'
import { roundToFen } from '../prices.ts'
import type { Withdrawal } from '../wallet/withdrawals.ts'
import type { Partner } from './partners.ts'
import { earnings, sharesOf, sum, type Sale } from './sales.ts'
import type { Person } from './team.ts'

const salesInAll = 60
/**
 * The newest sales, at positions 0 to 3, are still shipped and earn nothing yet; the other 56 are
 * finished.
 */
const salesOnTheirWay = 4

/** The seeded mother is a partner with a team. Her sales and withdrawals add up to her income. */
export function createAffiliates(goods: StockedGoods[], orders: Order[]) {
  const { mid = '', inviter, joinedAt = 0, income = 0 } = mothersHoldings()
  const mother: Person = { mid, inviter, joinedAt, nickname: '', isPartner: true }
  const team = sampleTeam()
  const people = [mother, ...team]

  function sale(order: Sale['order'], buyer: Person, at: number): Sale {
    // A finished order is marked as settled from the start. Otherwise `settleSales` would find it
    // due and add its commission to an income that already includes it.
    const settledAt = order.status === statuses.finished ? at + 3 * dayLength : undefined
    return { order, buyer: buyer.mid, shares: sharesOf(order, buyer, people), at, settledAt }
  }

  // The first two of the team never buy. Positions divisible by 4 go to the first remaining buyer,
  // and the others are spread by steps of 7, wrapping at the end of the list.
  const buyers = team.slice(2)
  const sales = [
    ...orders.flatMap((order) => (order.paidAt ? [sale(order, mother, order.paidAt)] : [])),
    ...Array.from({ length: salesInAll }, (_, position) =>
      sale(
        teamOrder(position, goods),
        buyers[position % 4 ? (position * 7) % buyers.length : 0]!,
        Date.now() - (position + 0.4) * 1.37 * dayLength,
      ),
    ),
  ].sort((one, other) => other.at - one.at)

  // Only settled sales count towards the withdrawals, since the commission on shipped orders isn't
  // in her income yet.
  const settled = sales.filter(({ settledAt }) => settledAt)
  return {
    sampleTeam: team,
    /** By mid: those who have applied. */
    partners: new Map<string, Partner>([[mid, { name: '林小柚', contact: '', isApproved: true }]]),
    /** The newest first. */
    sales,
    withdrawals: sampleWithdrawals(earnings(mid, settled) - income),
  }
}

/**
 * Steps through the goods by 5 and wraps around, so `goods` must not be empty and the chosen goods
 * needs a first variant. No delivery is set, so the commission is taken on the whole total.
 */
function teamOrder(position: number, goods: StockedGoods[]): Sale['order'] {
  const { id, name, price, variants } = goods[(position * 5) % goods.length]!
  const { id: gfid, name: spec, extra } = variants[0]!
  const line = { gid: id, gfid, name, spec, picture: 'goods', price: price + extra, num: 1 }
  return {
    tid: String(100_000_000_100_001 + position),
    lines: [line],
    total: roundToFen(line.price),
    status: position < salesOnTheirWay ? statuses.shipped : statuses.finished,
  }
}

/**
 * `total` is all that has left her income or is under review. The refused 50 is left out, so the
 * recent ones take 20 + 50 = 70 and the oldest withdrawal covers the rest: a total of 300 makes it
 * 230. The total has to exceed 70 for that amount to be positive.
 */
function sampleWithdrawals(total: number): Withdrawal[] {
  const payee = { realname: '林小柚', mobile: '13800138000' }
  const card = { ...payee, account: '6200000000001234', bank: '1001' }
  const recent: Pick<Withdrawal, 'way' | 'money' | 'state'>[] = [
    { way: 'wx', money: 20, state: 'inReview' },
    { way: 'bank', money: 50, state: 'paid' },
    { way: 'bank', money: 50, state: 'refused' },
  ]
  const taken = sum(recent.filter(({ state }) => state !== 'refused').map(({ money }) => money))
  const first = { way: 'wx', money: roundToFen(total - taken), state: 'paid' } as const
  // Recent ones come first and ages grow with the position, 1, 5.3, 9.6 and 13.9 days, so the list
  // runs from newest to oldest.
  return [...recent, first].map((withdrawal, position) => ({
    ...withdrawal,
    id: String(position + 1),
    uid: '1001',
    payee: withdrawal.way === 'wx' ? payee : card,
    at: Date.now() - (1 + position * 4.3) * dayLength,
  }))
}
