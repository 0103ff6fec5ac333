import type { GoodsListRow } from '../../../src/components/ksvcom/goods/goodsRows/goods.ts'
import { picture, type Call } from '../../call.ts'
import type { World } from '../../world.ts'
import { goods, merchants, ownShop, type Goods } from '../data/goods.ts'
import { runningSale } from '../flashSales/slots.ts'
import { memberPrice, roundToFen } from '../prices.ts'
import type { Member } from '../world.ts'

/** One way to buy a goods. A goods without options has a single one, with the id 0 and no name. */
export interface Variant {
  id: number
  /** The chosen value of each option. */
  values: string[]
  /** For people to read: "燕麦色 两个". */
  name: string
  /** What it adds to the goods' price. */
  extra: number
  stock: number
}

/** Its `stock` is always that of its variants together. */
export type StockedGoods = Goods & { variants: Variant[] }

export interface Item {
  goods: StockedGoods
  variant: Variant
}

type Id = string | number | undefined

export const createCatalogue = () => ({ goods: goods.map(putInStock) })

function putInStock(draft: Goods): StockedGoods {
  const combinations = Object.values(draft.options ?? {}).reduce(
    (sofar, option) =>
      sofar.flatMap(({ values, extra }) =>
        Object.entries(option).map(([value, more]) => ({
          values: [...values, value],
          extra: extra + more,
        })),
      ),
    [{ values: [] as string[], extra: 0 }],
  )
  const share = Math.floor(draft.stock / combinations.length)
  const variants = combinations.map((combination, position) => ({
    ...combination,
    id: draft.options ? draft.id * 100 + position + 1 : 0,
    name: combination.values.join(' '),
    stock: position ? share : draft.stock - share * (combinations.length - 1),
  }))
  return { ...structuredClone(draft), variants }
}

export const findGoods = (gid: Id, { shop }: World) =>
  shop.goods.find((goods) => String(goods.id) === String(gid))

/** Nothing for an unknown goods, or for one with options and no fitting `gfid`. */
export function findItem(gid: Id, gfid: Id, world: World): Item | undefined {
  const goods = findGoods(gid, world)
  const variant = goods?.variants.find(({ id }) => id === Number(gfid || 0))
  return goods && variant && { goods, variant }
}

export const merchantOf = ({ category }: Goods) =>
  merchants.find(({ department }) => department === Math.floor(category / 10)) ?? ownShop

export const goodsOfMerchant = (id: string | undefined, { shop }: World) =>
  shop.goods.filter((goods) => !goods.isWithdrawn && String(merchantOf(goods).id) === id)

export const coverOf = ({ name }: Goods, call: Call) => picture(call, 'goods', name)

/** What one piece costs this buyer, in yuan. A running flash sale takes the place of the member price. */
export function priceOf({ goods, variant }: { goods: Goods; variant?: Variant }, member?: Member) {
  const price = goods.price + (variant?.extra ?? 0)
  const sale = runningSale(goods)
  if (sale) return roundToFen(price - sale.off)
  return goods.hasMemberPrice && member?.hasCard ? memberPrice(price) : roundToFen(price)
}

/** What stands struck through beside the price, 0 for nothing: in a running sale the usual price. */
export function formerPriceOf({ goods, variant }: { goods: Goods; variant?: Variant }) {
  const former = runningSale(goods) ? goods.price : goods.oldPrice
  return former ? roundToFen(former + (variant?.extra ?? 0)) : 0
}

/** Why so many pieces can't be bought; nothing when they can. */
export function obstacleTo({ goods, variant }: Item, num: number) {
  if (goods.isWithdrawn) return '商品已下架'
  if (!Number.isInteger(num) || num < 1) return '请输入正确的商品数量'
  if (goods.limit && num > goods.limit) return `该商品每单限购${goods.limit}件`
  return num > variant.stock ? '商品库存不足' : undefined
}

/** The caller has asked `obstacleTo`. */
export function takeStock({ goods, variant }: Item, num: number) {
  variant.stock -= num
  goods.stock -= num
  goods.sold += num
}

export const returnStock = (item: Item, num: number) => takeStock(item, -num)

/** A goods as every list of the shop shows it. */
export function goodsListRow(goods: Goods, member: Member | undefined, call: Call): GoodsListRow {
  return {
    id: goods.id,
    name: goods.name,
    cover: coverOf(goods, call),
    price: priceOf({ goods }, member).toFixed(2),
    oriPrice: formerPriceOf({ goods }).toFixed(2),
    sold: goods.sold,
    soldShow: 1,
    seckill: runningSale(goods) ? 1 : 0,
    isVipPrice: goods.hasMemberPrice ? 1 : 0,
    vipPrice: goods.hasMemberPrice ? memberPrice(goods.price).toFixed(2) : 0,
    listLabel: goods.label[0] ?? '',
    isDiscuss: 0,
  }
}
