/*
 * Turns a request to buy into a draft: a priced purchase with a new id, kept in the shop's drafts.
 * The pricings are asked in turn, and the first that gives a text or a purchase settles the
 * request. The buyer is then shown an order to confirm, with address, postage, coupons and
 * promotions worked out from the draft. The helpers for coupons, promotions and the seller are
 * exported and take the draft alone or with the buyer and shop.
 */
import type { SubmitOrder } from '../../../src/utils/ksvjs/order.ts'
import { picture, type Call } from '../../call.ts'
import { newId } from '../../ids.ts'
import type { World } from '../../world.ts'
import { promotions, riders } from '../data/delivery.ts'
import { merchants } from '../data/goods.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { addressRow, defaultAddress } from './addresses.ts'
import { usableCoupons } from './coupons.ts'
import { postFeeTo, postScope, wayNames, waysOf } from './delivery.ts'
import { pricings } from './kinds/index.ts'
import { dropFleetingOrders, goodsFeeOf, type Draft } from './orderBook.ts'
import type { Purchase } from './orderKind.ts'

/**
 * Goes first in the list of coupons, so that list has an entry even when no coupon is usable.
 */
const noCoupon = { id: 0, name: '不使用优惠券', value: 0, limit: 0 }

export const orderDrafts: ShopTable = {
  applet_order_create: membersOnly((fields, member, world, call) => {
    // The order of `pricings` matters: if two kinds could read the same request, the earlier one
    // gets it.
    for (const price of pricings) {
      const purchase = price(fields, member, world)
      // Must come before the truth test, since a refusal is a non-empty text and would pass there
      // as a purchase.
      if (typeof purchase === 'string') return refusal(purchase)
      if (purchase)
        return success(orderToConfirm(draftOrder(purchase, member, world), member, world, call))
    }
    return refusal('请选择要购买的商品')
  }),
}

export function draftOrder(purchase: Purchase, member: Member, world: World): Draft {
  // Fleeting orders go as soon as the buyer asks for a new order, not when it is confirmed.
  dropFleetingOrders(member, world)
  const draft = { ...purchase, tid: newId(), uid: member.account.uid }
  world.shop.drafts.set(draft.tid, draft)
  return draft
}

export const couponsFor = (draft: Draft, member: Member, shop: Shop) =>
  draft.kind.coupons
    ? usableCoupons(member, shop, {
        kind: draft.kind.coupons,
        amount: goodsFeeOf(draft),
        merchant: draft.merchant,
      })
    : []

/**
 * A limit that is just reached counts: goods for 50.00 get a promotion with limit 50, but not one
 * with limit 51.
 */
export const promotionsFor = (draft: Draft) =>
  promotions.filter(({ limit }) => draft.kind.hasPromotions && goodsFeeOf(draft) >= limit)

/**
 * The `!` relies on the draft's merchant being in the goods data; for an unknown id, reading
 * `.name` would throw.
 */
export const sellerOf = ({ merchant }: Draft) => merchants.find(({ id }) => id === merchant)!

function orderToConfirm(draft: Draft, member: Member, world: World, call: Call): SubmitOrder {
  const { shop } = world
  const { isDelivered, questions, draftFields } = draft.kind
  // Without delivery or a default address the postage is 0, and the total is that of the goods.
  // With goods for 42 and postage of 6 it reads '48.00'.
  const address = isDelivered && defaultAddress(member, shop)
  const postFee = address ? postFeeTo(address.province) : 0
  const coupons = couponsFor(draft, member, shop)
  return {
    tid: draft.tid,
    tradeType: 1,
    shopName: sellerOf(draft).name,
    needAddress: isDelivered ? 1 : 0,
    expressWay: isDelivered ? waysOf(draft).map((id) => ({ id, name: wayNames[id]! })) : undefined,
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
    remarkExtra: questions,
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
    ...draftFields?.(draft, world),
  }
}
