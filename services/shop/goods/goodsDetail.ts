/*
 * Answers the request for a goods page by merging parts that small functions make: description,
 * prices, options, flash sale and seller. All of them read the same stocked goods, and what a
 * variant costs now comes from the catalogue's `priceOf`, which the cart uses too. The visit is
 * noted and an inviter bound before the answer is put together. `optionModel` also takes a
 * promotion's own prices.
 */
import type { GoodsDetailRecord } from '../../../src/components/ksvcom/goods/goodsDetail/goods.ts'
import { picture, type Call } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { mediaAddress } from '../../media.ts'
import type { World } from '../../world.ts'
import { bindInviter } from '../affiliates/team.ts'
import { promotions } from '../data/delivery.ts'
import { currentSale, runningSale, timesOf } from '../flashSales/slots.ts'
import { findMember } from '../identity.ts'
import { claimableCoupons } from '../orders/coupons.ts'
import { memberPrice } from '../prices.ts'
import { countText, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import { cartCount } from './cart.ts'
import {
  coverOf,
  findGoods,
  formerPriceOf,
  merchantOf,
  priceOf,
  type StockedGoods,
  type Variant,
} from './catalogue.ts'
import { collectedGoods, noteVisit } from './favourites.ts'

export const goodsDetail: ShopTable = {
  // A visitor without an account gets the page too, with prices as without a card, nothing
  // collected and a cart count of 0.
  applet_goods_detail(fields, world, call) {
    const goods = findGoods(fields.gid, world)
    if (!goods || goods.isWithdrawn) return refusal('商品不存在或已下架')
    const member = findMember(fields, world)
    // Comes after the refusal, so a withdrawn goods doesn't enter the browsed list.
    if (member) noteVisit(goods.id, member, world)
    if (member && fields.sharemid) bindInviter(member, fields.sharemid, world)
    // `isCollect` compares objects, not ids. That works because `collectedGoods` finds the same
    // objects in the shop's goods as `findGoods` does.
    return success({
      ...description(goods, call),
      ...prices(goods, member),
      ...optionModel(goods, member, call),
      ...flashSale(goods),
      gbId: groupBuyOf(goods, world) ?? 0,
      ...seller(goods, call),
      coupon: claimableCoupons(member, world.shop, 'goods'),
      fullAct: promotions.map(({ desc, name }) => ({ typeDesc: desc, name })),
      isCollect: collectedGoods(member, world).includes(goods) ? 1 : 0,
      cartNum: member ? cartCount(member, world, String(merchantOf(goods).id)) : 0,
      recommendGoods: recommendations(goods, member, world, call),
    } satisfies GoodsDetailRecord)
  },
}

export function description(goods: StockedGoods, call: Call) {
  const { id, name, brief, label, sold, stock, limit = 0, film } = goods
  // The order counts: the first picture is the cover, and the second is used again in `detail`
  // below.
  const slide = ['', '细节', '包装'].map((view) => picture(call, 'goods', name + view))
  const parameters = { 名称: name, 特点: label.join('、'), 售后: '七天无理由退换' }
  return {
    id,
    name,
    brief,
    cover: coverOf(goods, call),
    slide,
    slideSpecif: 1,
    video: film ? mediaAddress(film, call) : '',
    vrurl: goods.hasPanorama ? picture(call, 'goods', `${name}全景`) : '',
    newLabel: label,
    sold,
    soldShow: 1,
    stock,
    stockShow: 1,
    purchase: limit,
    islimit: limit ? 1 : 0,
    purchaseNote: limit ? `每单限购${limit}件` : '',
    isDeduct: 1,
    parameter: Object.entries(parameters)
      .map(([title, text]) => `<p><b>${title}：</b>${text}</p>`)
      .join(''),
    detail: `<p>${goods.detail}</p><p><img src="${slide[1]}" alt=""></p>`,
  }
}

/**
 * Three ranges over the variants: what this member pays, the former price, and what a buyer
 * without a card pays. The single prices are the lowest of each range, so extras of 0 and 20 on a
 * goods of 100 show 100.00, with 120.00 as `maxPrice`.
 */
function prices(goods: StockedGoods, member: Member | undefined) {
  const [minPrice, maxPrice] = range(goods, (variant) => priceOf({ goods, variant }, member))
  const [minOriPrice, maxOriPrice] = range(goods, (variant) => formerPriceOf({ goods, variant }))
  const [minNoVipPrice, maxNoVipPrice] = range(goods, (variant) => priceOf({ goods, variant }))
  return {
    price: minPrice,
    minPrice,
    maxPrice,
    oriPrice: minOriPrice,
    minOriPrice,
    maxOriPrice,
    noVipPrice: minNoVipPrice,
    minNoVipPrice,
    maxNoVipPrice,
    isDiscuss: 0,
    isVip: member?.hasCard ? 1 : 0,
    isVipPrice: goods.hasMemberPrice ? 1 : 0,
    vipLabel: '会员价',
    showVipList: 1,
    vipPriceList: [{ identity: '会员价', price: memberPrice(goods.price).toFixed(2) }],
    showBuyCard: goods.hasMemberPrice ? 1 : 0,
  }
}

/**
 * Gives the lowest and the highest as text. It needs at least one variant, which a goods without
 * options has too; with none it would give Infinity.
 */
function range({ variants }: StockedGoods, price: (variant: Variant) => number) {
  return [Math.min, Math.max].map((extreme) => extreme(...variants.map(price)).toFixed(2))
}

/** `pricesOf` adds a promotion's prices to each variant. */
export function optionModel(
  goods: StockedGoods,
  member: Member | undefined,
  call: Call,
  pricesOf?: (variant: Variant) => object,
) {
  const { options, variants } = goods
  if (!options) return { hasFormat: 0, formatList: [], formatValue: {} }
  // Beside a member price stands what others pay, else the price of before.
  const paysLess = goods.hasMemberPrice && member?.hasCard && !runningSale(goods)
  // Either function is called below without a member, so `priceOf` gives the price without a card:
  // 178.20 for a card holder stands beside 198.00.
  const otherPrice = paysLess ? priceOf : formerPriceOf
  // `fIndex` must be the option's place in each variant's `values`; both follow the order of
  // `options`. A value is barred only when every variant with it is sold out, and only the first
  // option has pictures.
  const formatList = Object.entries(options).map(([name, values], fIndex) => ({
    name,
    value: Object.keys(values).map((value) => ({
      name: value,
      fIndex,
      img: fIndex ? '' : picture(call, 'goods', goods.name + value),
      noCheck: !variants.some(({ values, stock }) => values[fIndex] === value && stock > 0),
    })),
  }))
  // The keys join the values without a space, "雾蓝两个", unlike a variant's `name`. `pricesOf` is
  // spread last, so its fields replace the usual ones of the same name.
  const entries = variants.map((variant) => [
    variant.values.join(''),
    {
      id: variant.id,
      price: priceOf({ goods, variant }, member).toFixed(2),
      oriPrice: otherPrice({ goods, variant }).toFixed(2),
      stock: variant.stock,
      ...pricesOf?.(variant),
    },
  ])
  return { hasFormat: 1, formatList, formatValue: Object.fromEntries(entries) }
}

/**
 * `seckill` is 0 without a sale, 1 while one runs and 2 for one that isn't running.
 */
function flashSale(goods: StockedGoods) {
  const sale = currentSale(goods)
  if (!sale) return { seckill: 0 }
  const times = timesOf(sale.slot)
  if (runningSale(goods)) return { seckill: 1, limit: { name: sale.slot.name, ...times } }
  // `priceOf` takes off only a running sale, so the coming price is worked out here: 50 with
  // extras of 0 and 10, less 20, gives 30.00 and 40.00. Equal ends leave `maxPrice` empty.
  const [minPrice, maxPrice] = range(goods, ({ extra }) => goods.price + extra - sale.off)
  return {
    seckill: 2,
    limit: times,
    limitStartTime: timeText(times.startTime * 1000),
    preLimit: { minPrice, maxPrice: maxPrice === minPrice ? '' : maxPrice },
  }
}

/**
 * `isGoods` is needed because the `gid` of an offer can also name a course. The first size stands
 * for the offer.
 */
const groupBuyOf = ({ id }: StockedGoods, { shop }: World) =>
  shop.groupOffers.find(({ gid, isGoods, closed }) => isGoods && gid === id && !closed)?.sizes[0]!
    .id

/** The operator's own goods show no merchant. */
function seller(goods: StockedGoods, call: Call) {
  // The operator's id is 0, which leaves `shop` empty.
  const { id, name, visits } = merchantOf(goods)
  const shop = id ? { id, name, logo: picture(call, 'logo', name), showNum: countText(visits) } : {}
  return { esId: id, esid: id, shop }
}

/** Those of the nearest categories. */
function recommendations(to: StockedGoods, member: Member | undefined, world: World, call: Call) {
  const distance = ({ category }: StockedGoods) => Math.abs(category - to.category)
  // `filter` makes a new array, so sorting in place doesn't disturb the shop's own order. Goods
  // equally near keep that order.
  return world.shop.goods
    .filter((goods) => goods !== to && !goods.isWithdrawn)
    .sort((one, other) => distance(one) - distance(other))
    .slice(0, 6)
    .map((goods) => ({
      gid: goods.id,
      name: goods.name,
      cover: coverOf(goods, call),
      price: priceOf({ goods }, member).toFixed(2),
    }))
}
