/*
 * Answers the two goods lists by choosing a source, narrowing it by category and keyword, and
 * cutting out a page. `applet_goods_list` also sorts, and does so before the cut, so that the
 * order runs across pages. Rows are made only for the goods shown, with prices for the member who
 * asks.
 */
import type { Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { goodsCategories, type Goods } from '../data/goods.ts'
import { findMember } from '../identity.ts'
import { fits, pageOf, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import { goodsListRow, priceOf } from './catalogue.ts'
import { browsedGoods, collectedGoods } from './favourites.ts'

/** By `sortType`, the lowest first: price, sales, newest. Any other keeps the shop's own order. */
const ranks: Record<number, (goods: Goods, member?: Member) => number> = {
  1: (goods, member) => priceOf({ goods }, member),
  // Negative, so that sorting upwards puts the most sold first; the negative id below does the
  // same for the newest.
  2: ({ sold }) => -sold,
  5: ({ id }) => -id,
}

export const goodsLists: ShopTable = {
  applet_goods_list(fields, world, call) {
    const member = findMember(fields, world)
    const found = sorted(narrowed(offer(fields, member, world), fields), fields, member)
    const shown = pageOf(found, fields.page, fields.goodsNum)
    return success(shown.map((goods) => goodsListRow(goods, member, call)))
  },

  /** Without a `type` it lists the first category, which the page then marks. */
  applet_mall_goodList(fields, world, call) {
    const member = findMember(fields, world)
    const kind1 = fields.type || String(goodsCategories[0]!.id)
    const found = narrowed(world.shop.goods, { kind1 })
    return success({
      category: goodsCategories.map(({ id, name }) => ({ id, name })),
      goods: pageOf(found, fields.page).map((goods) => goodsListRow(goods, member, call)),
    })
  },
}

/**
 * `collect` wins if both are set. Without a member either list is empty.
 */
function offer({ collect, browse }: Fields, member: Member | undefined, world: World) {
  if (collect === '1') return collectedGoods(member, world)
  return browse === '1' ? browsedGoods(member, world) : world.shop.goods
}

/** `kind1` and `kind2` are the two levels of a category. A keyword also finds a category's name. */
function narrowed(goods: Goods[], { kind1, kind2, keyword = '' }: Fields) {
  // Goods carry the id of a second-level category, so the first level only decides which of those
  // are open. With neither kind given, all are.
  const shelves = goodsCategories
    .filter(({ id }) => fits(id, kind1))
    .flatMap(({ subordinate }) => subordinate.filter(({ id }) => fits(id, kind2)))
  return goods.filter(({ name, brief, label, category, isWithdrawn }) => {
    const shelf = shelves.find(({ id }) => id === category)
    if (!shelf || isWithdrawn) return false
    // An empty keyword is part of any text, so it lets all goods on these shelves through.
    return [name, brief, shelf.name, ...label].some((text) => text.includes(keyword.trim()))
  })
}

function sorted(goods: Goods[], { sortType, priceSort }: Fields, member?: Member) {
  const rank = ranks[wholeNumber(sortType)]
  // The source's order stays, which for collected and browsed goods is the latest first.
  if (!rank) return goods
  // It turns any ranking round, so "down" with sales puts the least sold first.
  const direction = priceSort === 'down' ? -1 : 1
  return goods.toSorted((one, other) => direction * (rank(one, member) - rank(other, member)))
}
