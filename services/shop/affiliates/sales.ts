import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import type { World } from '../../world.ts'
import { shopSettings } from '../data/settings.ts'
import { changeIncome } from '../members/balance.ts'
import type { Order } from '../orders/orderBook.ts'
import { roundToFen } from '../prices.ts'
import type { Member, Shop } from '../world.ts'
import { everybody, personOf, teamLevels, uplineOf, type Person } from './team.ts'

/** A paid order, and who earns what of it. */
export interface Sale {
  /** A member's is the order itself, so that its status stays current. */
  order: Pick<Order, 'tid' | 'lines' | 'total' | 'status' | 'delivery'>
  buyer: string
  /** Level 0 is the buyer's own cash back. */
  shares: { mid: string; level: number; money: number }[]
  at: number
  /** Since when the shares are in the earners' income. */
  settledAt?: number
}

/** What the buyer and each level above get of a price. */
export const commissionRates = () => [0.05, shopSettings.commission, 0.03, 0.01]

/** The post earns nothing. */
export function sharesOf({ total, delivery }: Sale['order'], buyer: Person, people: Person[]) {
  const price = total - (delivery?.fee ?? 0)
  return [buyer, ...uplineOf(buyer, people).slice(0, teamLevels)]
    .map(({ mid, isPartner }, level) => ({
      mid,
      level,
      money: isPartner ? roundToFen(price * commissionRates()[level]!) : 0,
    }))
    .filter(({ money }) => money > 0)
}

export function recordSale(order: Order, buyer: Member, world: World) {
  const shares = sharesOf(order, personOf(buyer, world.shop), everybody(world))
  if (shares.length) world.shop.sales.unshift({ order, buyer: buyer.mid, shares, at: Date.now() })
}

/** A commission comes when its order is finished, and goes again with a refund. */
export function settleSales({ shop }: World) {
  for (const sale of shop.sales) {
    const isDue = sale.order.status === statuses.finished
    if (isDue === !!sale.settledAt) continue
    sale.settledAt = isDue ? Date.now() : undefined
    for (const member of shop.members.values()) {
      const money = shareOf(member.mid, sale)?.money ?? 0
      changeIncome(member, isDue ? money : -Math.min(money, member.income))
    }
  }
}

export const shareOf = (mid: string, { shares }: Sale) => shares.find((share) => share.mid === mid)

/** The sales of which somebody has a share, refunded ones aside. */
export const salesOf = (mid: string, shop: Shop) =>
  shop.sales.filter((sale) => sale.order.status !== statuses.refunded && shareOf(mid, sale))

export const sum = (amounts: number[]) => roundToFen(amounts.reduce((all, one) => all + one, 0))
export const turnover = (sales: Sale[]) => sum(sales.map(({ order }) => order.total))
export const earnings = (mid: string, sales: Sale[]) =>
  sum(sales.map((sale) => shareOf(mid, sale)?.money ?? 0))
