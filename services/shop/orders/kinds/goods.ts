/*
 * Prices ordinary goods and keeps their stock in step with the orders. `priceGoods` turns the
 * requested items into lines with names and prices fixed at that moment; the hooks later look the
 * same items up again by `gid` and `gfid` to check, take or return stock.
 */
import type { Fields } from '../../../call.ts'
import { readRecords } from '../../../json.ts'
import type { World } from '../../../world.ts'
import {
  findItem,
  merchantOf,
  obstacleTo,
  priceOf,
  returnStock,
  takeStock,
} from '../../goods/catalogue.ts'
import { wholeNumber } from '../../protocol.ts'
import type { Member } from '../../world.ts'
import type { Line, Order } from '../orderBook.ts'
import type { OrderKind, Purchase } from '../orderKind.ts'

export const goodsOrder: OrderKind = {
  isDelivered: true,
  coupons: 'goods',
  hasPromotions: true,
  questions: [
    { name: '买家留言', type: 'text', multi: true, require: false, placeholder: '想对商家说的话' },
  ],
  isRefundable: true,
  isReviewable: true,
  listType: 0,
  ledgerNote: '购买商品',

  // Checked again on the order, as stock can have gone since the draft was priced. The first item
  // with an obstacle decides the message.
  obstacle: (order, _, world) =>
    itemsOf(order, world)
      .map(({ item, num }) => obstacleTo(item, num))
      .find(Boolean),
  whenPlaced(order, _, world) {
    for (const { item, num } of itemsOf(order, world)) takeStock(item, num)
  },
  whenReleased(order, _, world) {
    for (const { item, num } of itemsOf(order, world)) returnStock(item, num)
  },
}

/** The operator ships an order with the goods of several shops. */
export function priceGoods({ buys }: Fields, member: Member, world: World): Purchase | string {
  const lines: Line[] = []
  const sellers = new Set<number>()
  // One bad item refuses the whole request, so there is never a partial purchase.
  for (const { gid, gfid, num } of readRecords(buys)) {
    const item = findItem(gid, gfid, world)
    if (!item) return '商品或规格不存在'
    const obstacle = obstacleTo(item, wholeNumber(num))
    if (obstacle) return obstacle
    const { goods, variant } = item
    // Stock is checked line by line. Two lines of 3 could each pass with 4 in stock, so a repeated
    // variant is refused.
    if (lines.some((line) => line.gid === goods.id && line.gfid === variant.id)) return '商品重复'
    sellers.add(merchantOf(goods).id)
    lines.push({
      gid: goods.id,
      gfid: variant.id,
      name: goods.name,
      spec: variant.name,
      picture: 'goods',
      price: priceOf(item, member),
      num: wholeNumber(num),
    })
  }
  if (!lines.length) return '请选择要购买的商品'
  // One seller keeps the order; with two or more it becomes 0, the operator's own shop.
  return { kind: goodsOrder, merchant: sellers.size > 1 ? 0 : [...sellers][0]!, lines }
}

/**
 * Each goods and variant must still be in the catalogue.
 */
function itemsOf({ lines }: Order, world: World) {
  return lines.map(({ gid, gfid, num }) => ({ item: findItem(gid, gfid, world)!, num }))
}
