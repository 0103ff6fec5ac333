/*
 * Keeps the cart entries of all members in one array of the shop and answers the calls that add to
 * it, list it and delete from it. An entry holds only ids and a number of pieces, so name, price
 * and stock are looked up in the catalogue at each listing. Requests see the array through
 * `entriesOf`, which narrows it to one uid and, if asked, one merchant. Adding passes `obstacleTo`
 * before anything is written, but sets no stock aside.
 */
import type { CartItem } from '../../../src/components/ksvcom/buying/cart/cart.ts'
import type { Call } from '../../call.ts'
import type { World } from '../../world.ts'
import { merchants } from '../data/goods.ts'
import {
  done,
  fits,
  membersOnly,
  pageOf,
  refusal,
  success,
  wholeNumber,
  type ShopTable,
} from '../protocol.ts'
import type { Member } from '../world.ts'
import {
  coverOf,
  findGoods,
  findItem,
  merchantOf,
  obstacleTo,
  priceOf,
  type Item,
} from './catalogue.ts'

/**
 * `gfid` is 0 for a goods without options, the id of its single variant.
 */
interface CartEntry {
  id: number
  uid: string
  gid: number
  gfid: number
  num: number
}

export function createCarts() {
  const cartEntries: CartEntry[] = [
    { id: 3, uid: '1001', gid: 1136615, gfid: 113661502, num: 2 },
    { id: 2, uid: '1001', gid: 1136607, gfid: 0, num: 1 },
    { id: 1, uid: '1001', gid: 1136628, gfid: 0, num: 1 },
  ]
  // The sample ids run up to 3, so the first new entry gets 4. The counter never goes down, which
  // keeps the id of a deleted entry from coming back.
  return { cartEntries, lastCartId: cartEntries.length }
}

export const cart: ShopTable = {
  applet_add_cart: membersOnly((fields, member, world) => {
    const item = findItem(fields.gid, fields.gfid, world)
    if (!item) return refusal('商品或规格不存在')
    if (!wholeNumber(fields.num)) return refusal('请输入正确的商品数量')
    // The catalogue's numbers replace the texts of the request, which the strict comparison below
    // would never match.
    const [gid, gfid] = [item.goods.id, item.variant.id]
    const held = entriesOf(member, world).find((entry) => entry.gid === gid && entry.gfid === gfid)
    // With `add` "1" the pieces join those held: 2 held and 1 sent make 3. Otherwise the number
    // sent replaces the held one. The limit and the stock are then checked against the result, not
    // just the pieces sent.
    const num = wholeNumber(fields.num) + (held && fields.add === '1' ? held.num : 0)
    const obstacle = obstacleTo(item, num)
    if (obstacle) return refusal(obstacle)
    const { shop } = world
    if (held) held.num = num
    else
      shop.cartEntries.unshift({ id: ++shop.lastCartId, uid: member.account.uid, gid, gfid, num })
    return success({ msg: '已加入购物车', cartNum: cartCount(member, world, fields.esId) })
  }),

  applet_cart_list: membersOnly(({ includeEs, esid, page }, member, world, call) => {
    const lines = entriesOf(member, world, esid).map((entry) => ({
      entry,
      item: findItem(entry.gid, entry.gfid, world)!,
    }))
    const rows = (chosen: typeof lines) =>
      chosen.map(({ entry, item }) => cartRow(entry, item, member, call))
    const onSale = lines.filter(({ item }) => isOnSale(item))
    // The plain list leaves out what can't be sold. Only the answer grouped by shop returns it, as
    // `invalidData`.
    if (includeEs !== '1') return success(pageOf(rows(onSale), page))
    const shops = merchants.map(({ id, name }) => ({
      shop: { id, name },
      cart: rows(onSale.filter(({ item }) => merchantOf(item.goods).id === id)),
    }))
    return {
      ...success(shops.filter(({ cart }) => cart.length)),
      invalidData: rows(lines.filter(({ item }) => !isOnSale(item))),
    }
  }),

  applet_cart_delete: membersOnly(({ ids }, member, world) => {
    if (!ids) return refusal('请选择要删除的商品')
    removeFromCart(ids, member, world)
    return done('删除成功')
  }),
}

/** `ids` are joined by ",", as the app sends them. Those of other members stay. */
export function removeFromCart(ids: string | undefined, { account }: Member, { shop }: World) {
  // Missing `ids` become [0], which matches no entry because ids start at 1.
  const gone = (ids ?? '').split(',').map(Number)
  shop.cartEntries = shop.cartEntries.filter(
    ({ id, uid }) => uid !== account.uid || !gone.includes(id),
  )
}

/** In pieces. The pages of a merchant open the merchant's part of the cart, and count that alone. */
export const cartCount = (member: Member, world: World, merchant?: string) =>
  entriesOf(member, world, merchant).reduce((count, { num }) => count + num, 0)

const entriesOf = ({ account }: Member, world: World, merchant?: string) =>
  world.shop.cartEntries.filter(
    ({ uid, gid }) => uid === account.uid && fits(merchantOf(findGoods(gid, world)!).id, merchant),
  )

/**
 * It looks at the chosen variant alone, and not at the number wanted: an entry of 2 pieces stays
 * on sale with 1 in stock.
 */
const isOnSale = ({ goods, variant }: Item) => !goods.isWithdrawn && variant.stock > 0

function cartRow(
  { id, gid, gfid, num }: CartEntry,
  item: Item,
  member: Member,
  call: Call,
): CartItem {
  // `price` is for one piece, whatever `num` is, and follows the member's card and a running sale
  // at the time of listing.
  const { goods, variant } = item
  return {
    id,
    gid,
    gfid,
    num,
    name: goods.name,
    cover: coverOf(goods, call),
    format: variant.name,
    price: priceOf(item, member).toFixed(2),
    stock: variant.stock,
    isLimit: goods.limit ? 1 : 0,
    limitNum: goods.limit ?? 0,
  }
}
