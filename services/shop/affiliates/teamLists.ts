/*
 * Works out the affiliate screens from the shop's people and sales: who stands below a member, the
 * sales one of them brought, the chain of inviters above, and a ranking by turnover. The tree
 * comes from everybody() and is walked through each person's inviter, while the money comes from
 * the sales credited to an earner. Lists are filtered, sorted and numbered in full before pageOf
 * cuts out one page.
 */
import type {
  DealRow,
  DownlineRow,
  RankingRow,
  Referrer,
} from '../../../src/components/ksvcom/affiliates/records.ts'
import { timeText } from '../../dates.ts'
import { membersOnly, pageOf, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Shop } from '../world.ts'
import { distributorRecord } from './partners.ts'
import { earnings, salesOf, turnover } from './sales.ts'
import { downlineOf, everybody, personRow, teamLevels, uplineOf } from './team.ts'

/**
 * A person with 7 deals gets grade 2, as 7 / 3 is rounded down; the first two deals still give
 * grade 0.
 */
const dealsPerGrade = 3

export const teamLists: ShopTable = {
  applet_three_level_list_new: membersOnly((fields, { mid }, world, call) => {
    const people = everybody(world)
    const keyword = fields.keyword?.trim() ?? ''
    // A level that reads as 0 becomes 1, the people whose own inviter is the asking member.
    const rows = downlineOf(mid, wholeNumber(fields.level) || 1, people).map((person) => {
      // Counts just the purchases credited to the asking member, so the grade, tradeNum and
      // tradeMoney don't tell what this person bought in all.
      const deals = dealsOf(person.mid, mid, world.shop)
      return {
        ...personRow(person, call),
        grade: Math.floor(deals.length / dealsPerGrade),
        refer: uplineOf(person, people)[0]?.nickname,
        tradeNum: deals.length,
        tradeMoney: turnover(deals).toFixed(2),
      } satisfies DownlineRow
    })
    // An empty keyword is contained in every text and so keeps every row.
    const found = rows.filter(({ showId, nickname }) => `${showId} ${nickname}`.includes(keyword))
    return success(pageOf(found, fields.page))
  }),

  applet_three_subordinate_back: membersOnly((fields, { mid }, { shop }) =>
    success(
      pageOf(dealsOf(fields.mid, mid, shop), fields.page).map((sale): DealRow => ({
        createTime: timeText(sale.at),
        title: sale.order.lines.map(({ name }) => name).join('、'),
        amount: sale.order.total.toFixed(2),
        backMoney: earnings(mid, [sale]).toFixed(2),
      })),
    ),
  ),

  /** The referrers stand under their positions, beside `member`. */
  applet_three_my_refer_new: membersOnly((_, member, world, call) => {
    const referrers = uplineOf(member, everybody(world))
      .slice(0, teamLevels)
      .map((person, position): Referrer => ({
        ...personRow(person, call),
        index: position + 1,
        saleMount: turnover(salesOf(person.mid, world.shop)).toFixed(2),
      }))
    // Spreading an array turns positions into keys: two referrers give { 0, 1, member }, although
    // their own `index` runs from 1.
    return success({ ...referrers, member: distributorRecord(member, world.shop, call) })
  }),

  applet_three_rank_list_new: membersOnly(({ page }, _, world, call) => {
    // The rank is given before the paging, so a second page goes on counting. Equal turnovers keep
    // the order of everybody(), members before samples.
    const rows = everybody(world)
      .filter(({ isPartner }) => isPartner)
      .map((person) => ({ person, sold: turnover(salesOf(person.mid, world.shop)) }))
      .sort((one, other) => other.sold - one.sold)
      .map(({ person, sold }, position): RankingRow => {
        const { avatar, nickname, followTime } = personRow(person, call)
        return { avatar, nickname, followTime, rank: position + 1, saleAmount: sold.toFixed(2) }
      })
    return success(pageOf(rows, page))
  }),
}

/** A partner sees only those purchases of a member that earned the partner something. */
const dealsOf = (buyer: string | undefined, earner: string, shop: Shop) =>
  salesOf(earner, shop).filter((sale) => sale.buyer === buyer)
