/*
 * Serves the flash sale pages and gives the seller switches for the sale slots. Goods and courses
 * point to shared slot objects, and their phase is worked out from the clock on each request. A
 * seller's move changes the slot itself, so everything in it starts or ends together. Goods pages
 * list by slot or by search, while the hub mixes running goods and courses.
 */
import type {
  SeckillGoodsRow,
  SeckillSlot,
} from '../../../src/components/ksvcom/flashSales/flashSale.ts'
import type { Call, Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { courseRow } from '../courses/knowledge.ts'
import { coverOf, goodsListRow, merchantOf, type StockedGoods } from '../goods/catalogue.ts'
import { findMember } from '../identity.ts'
import { coursePrice } from '../prices.ts'
import { homeHead, isInDepartment } from '../promotions/homes.ts'
import { fits, pageOf, success, type ShopTable } from '../protocol.ts'
import type { SellerEntry, SellerSection } from '../seller/section.ts'
import { currentSale, inMinutes, phaseOf, runningSale, timesOf, type Slot } from './slots.ts'

/**
 * The app reads the number, and the seller's titles use the note.
 */
const phases = {
  upcoming: { status: 0, statusNote: '即将开抢' },
  running: { status: 1, statusNote: '进行中' },
  ended: { status: 2, statusNote: '已结束' },
}
/** The list of a category takes ten rows for its last page. */
const categoryPageSize = '20'
/** A course never runs out: its bar fills towards this many more. */
const coursePlaces = 300

const home = {
  slides: ['今日秒杀|每天零点上新，卖完就没有啦', '限时闪购|半小时一场，定个闹钟来抢'],
  listOf: (id: number, title: string) =>
    `/subpages0/seckillGoodList/seckillGoodList?category=${id}&title=${title}`,
  more: {
    课程活动: '/pagesA/activityProduct/activityProduct',
    我的订单: '/subpages0/myorder/myorder',
  },
}

export const flashSales: ShopTable = {
  applet_mall_limit_index(fields, world, call) {
    const { slots, goods } = world.shop
    // Goods are matched by the identity of the slot object, so a copied slot would come out empty.
    const activity = slots.map((slot): SeckillSlot => ({
      name: slot.name,
      ...phases[phaseOf(slot)],
      ...timesOf(slot),
      goodsList: goods.filter(({ sale }) => sale?.slot === slot).map((one) => saleRow(one, call)),
    }))
    const template = { title: '限时秒杀', isopen: 0, applytitle: '' }
    return success({ activity, template, ...homeHead(home, fields, world, call) })
  },

  applet_mall_limit_goods({ category, name = '', esId, page }, { shop }, call) {
    // Drops goods without a sale or with an ended one, which is why the sort may rely on `sale`. A
    // repeating slot between two rounds counts as upcoming and stays in.
    const found = shop.goods
      .filter((goods) => currentSale(goods) && isInDepartment(goods, category))
      .filter((goods) => goods.name.includes(name.trim()) && fits(merchantOf(goods).id, esId))
      .sort((one, other) => timesOf(one.sale!.slot).startTime - timesOf(other.sale!.slot).startTime)
    const size = category === undefined ? '' : categoryPageSize
    return success(pageOf(found, page, size).map((goods) => saleRow(goods, call)))
  },

  applet_custom_seckill_list: (fields, world, call) =>
    success([
      ...goodsInFlashSales(fields, world, call),
      ...coursesInFlashSales(fields, world, call),
    ]),
}

export const flashSalesSection: SellerSection = {
  title: '秒杀',
  entries: ({ shop }) => shop.slots.map(slotEntry),
}

/** The courses of the running sales, as the hub and the configured pages list them. */
export function coursesInFlashSales(fields: Fields, world: World, call: Call) {
  const member = findMember(fields, world)
  return world.shop.courses.filter(runningSale).map((course) => {
    const { id, type, name, brief, cover, hadBuy, isNew } = courseRow(course, member, call)
    const prices = { price: coursePrice(course, member), oriPrice: course.price }
    // A course with 100 sold shows 25%, as 100 of 400.
    const figures = { limitSold: course.sold, limitHadSale: soldShare(course.sold, coursePlaces) }
    return { id, type, name, brief, cover, hadBuy, isNew, independent: 0, ...prices, ...figures }
  })
}

/**
 * Takes running sales only, unlike the search, which also lists announced ones.
 */
function goodsInFlashSales(fields: Fields, world: World, call: Call) {
  return world.shop.goods.filter(runningSale).map((goods) => ({
    ...goodsListRow(goods, findMember(fields, world), call),
    brief: goods.brief,
    independent: 1,
    hadBuy: 0,
    isVipPrice: 0,
    limitHadSale: soldShare(goods.sold, goods.stock),
  }))
}

function saleRow(goods: StockedGoods, call: Call): SeckillGoodsRow {
  const { id, name, stock, sold, limit, price } = goods
  const { id: laid, slot, off } = goods.sale!
  const hadSale = soldShare(sold, stock)
  // Some figures go out under two names, such as `limitSold` and `sold`. Prices are texts with two
  // decimals: 50 less 12.1 becomes 37.90. `showNum` is the sum of sold and remaining pieces.
  return {
    id,
    laid,
    name,
    cover: coverOf(goods, call),
    status: phases[phaseOf(slot)].status,
    limitStock: stock,
    limitSold: sold,
    limitHadSale: hadSale,
    // The search takes only a stock below zero for sold out.
    stock: stock || -1,
    sold,
    hadSale,
    purchaseNote: limit ? `每单限购${limit}件` : '',
    price: (price - off).toFixed(2),
    oriPrice: price.toFixed(2),
    limit: { showNum: sold + stock, showNumShow: 1 },
  }
}

/**
 * Rounding down keeps 100% for when nothing is left: 199 sold with 1 left gives 99%.
 */
const soldShare = (sold: number, left: number) => `${Math.floor((100 * sold) / (sold + left))}%`

function slotEntry(slot: Slot): SellerEntry {
  const phase = phaseOf(slot)
  // Returns a function so that the time is taken when the seller makes the move, not when the
  // entry is listed. The length and period stay as they were.
  const startIn = (minutes: number) => () => (slot.startsAt = inMinutes(minutes))
  // Moves the start back by one length, so that the slot ends at the current second. Without
  // clearing `period`, the next round would follow and the slot would show as upcoming instead of
  // ended.
  const end = () => Object.assign(slot, { startsAt: inMinutes(0) - slot.length, period: undefined })
  return {
    id: slot.id,
    title: `【${phases[phase].statusNote}】${slot.name}`,
    moves:
      phase === 'running' ? { 立即结束: end } : { 立即开抢: startIn(0), 一分钟后开抢: startIn(1) },
  }
}
