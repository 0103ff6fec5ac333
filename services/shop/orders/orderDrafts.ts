import { picture, type Call, type Fields } from '../../call.ts'
import { newId } from '../../ids.ts'
import { readRecords } from '../../json.ts'
import type { World } from '../../world.ts'
import { courseKind } from '../courses/knowledge.ts'
import { findCourse } from '../courses/lessons.ts'
import { promotions, riders } from '../data/delivery.ts'
import { merchants } from '../data/goods.ts'
import { findItem, merchantOf, obstacleTo, priceOf } from '../goods/catalogue.ts'
import { coursePrice } from '../prices.ts'
import { membersOnly, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Course, Member, Shop } from '../world.ts'
import { addressRow, defaultAddress } from './addresses.ts'
import { usableCoupons } from './coupons.ts'
import { postFeeTo, postScope, wayNames, waysOf } from './delivery.ts'
import { dropAttempts, goodsFeeOf, type Draft, type Line } from './orderBook.ts'

type Purchase = Pick<Draft, 'kind' | 'merchant' | 'lines'>

const noCoupon = { id: 0, name: '不使用优惠券', value: 0, limit: 0 }

export const questions = {
  goods: [
    { name: '买家留言', type: 'text', multi: true, require: false, placeholder: '想对商家说的话' },
  ],
  course: [{ name: '宝宝生日', type: 'date', require: false, placeholder: '方便老师给出建议' }],
}

export const orderDrafts: ShopTable = {
  applet_order_create: membersOnly(({ buys }, member, world, call) => {
    const items = readRecords(buys)
    const course = courseAmong(items, world.shop)
    const purchase = course ? buyCourse(course, member, world) : buyGoods(items, member, world)
    if (typeof purchase === 'string') return refusal(purchase)
    const draft = { ...purchase, tid: newId(), uid: member.account.uid }
    world.shop.drafts.set(draft.tid, draft)
    return success(orderToConfirm(draft, member, world.shop, call))
  }),
}

export const couponsFor = (draft: Draft, member: Member, shop: Shop) =>
  usableCoupons(member, shop, draft.kind, goodsFeeOf(draft))

export const promotionsFor = (draft: Draft) =>
  promotions.filter(({ limit }) => draft.kind === 'goods' && goodsFeeOf(draft) >= limit)

export const sellerOf = ({ merchant }: Draft) => merchants.find(({ id }) => id === merchant)!

/** A goods that shares its id with a course has options, so it is never bought without `gfid`. */
function courseAmong([item, ...others]: Fields[], shop: Shop) {
  if (!item || others.length || wholeNumber(item.gfid)) return
  return findCourse(item.gid, shop)
}

function buyCourse(course: Course, member: Member, world: World): Purchase | string {
  if (member.courses.has(course.id)) return '您已经订阅过该课程了'
  dropAttempts(course.id, member, world)
  const { id: gid, name } = course
  const price = coursePrice(course, member)
  const line = { gid, gfid: 0, name, spec: '', picture: courseKind(course), price, num: 1 }
  return { kind: 'course', merchant: 0, lines: [line] }
}

/** The operator ships an order with the goods of several shops. */
function buyGoods(items: Fields[], member: Member, world: World): Purchase | string {
  const lines: Line[] = []
  const sellers = new Set<number>()
  for (const { gid, gfid, num } of items) {
    const item = findItem(gid, gfid, world)
    if (!item) return '商品或规格不存在'
    const obstacle = obstacleTo(item, wholeNumber(num))
    if (obstacle) return obstacle
    const { goods, variant } = item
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
  return { kind: 'goods', merchant: sellers.size > 1 ? 0 : [...sellers][0]!, lines }
}

function orderToConfirm(draft: Draft, member: Member, shop: Shop, call: Call) {
  const isDelivered = draft.kind === 'goods'
  const address = isDelivered && defaultAddress(member, shop)
  const postFee = address ? postFeeTo(address.province) : 0
  const coupons = couponsFor(draft, member, shop)
  return {
    tid: draft.tid,
    tradeType: 1,
    shopName: sellerOf(draft).name,
    needAddress: isDelivered ? 1 : 0,
    expressWay: isDelivered ? waysOf(draft).map((id) => ({ id, name: wayNames[id] })) : undefined,
    address: address ? addressRow(address) : '',
    goodsTotal: goodsFeeOf(draft).toFixed(2),
    postTotal: postFee.toFixed(2),
    total: (goodsFeeOf(draft) + postFee).toFixed(2),
    totalWeight: 0,
    satisfySend: riders.leastTotal,
    postScope,
    idcard: '',
    global: 0,
    coupon: [noCoupon, ...coupons],
    fullAct: promotionsFor(draft),
    remarkExtra: questions[draft.kind],
    goodsData: draft.lines.map((line) => ({
      id: line.gid,
      gfid: line.gfid,
      type: isDelivered ? 1 : 2,
      img: picture(call, line.picture, line.name),
      name: line.name,
      format: line.spec,
      price: line.price.toFixed(2),
      num: line.num,
      weight: 0,
    })),
  }
}
