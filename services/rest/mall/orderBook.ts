/*
 * Keeps the mall's orders and the rules by which they change state. An order is placed unpaid;
 * `markPaid` then makes it paid, and the moves offered to the seller ship it, settle a refund
 * request or cancel it. Stock is checked when an order is placed but taken only on payment, so an
 * unpaid order reserves nothing. Orders, notes and variants are shared objects that are changed in
 * place.
 */
import { dayLength } from '../../dates.ts'
import { newId } from '../../ids.ts'
import { withdrawPayments } from '../../payment.ts'
import type { SellerEntry, SellerSection } from '../../shop/seller/section.ts'
import type { World } from '../../world.ts'
import { Refusal } from '../operations.ts'
import { userById } from '../users.ts'
import { goodsNameOf, type Goods, type GoodsNote, type Note } from './notes.ts'

/**
 * The order of the numbers matters: deleting an order is refused for every status up to `shipped`,
 * so states that are still running must stay the lowest.
 */
export const states = { unpaid: 1, paid: 2, shipped: 3, refunded: 4, finished: 5, cancelled: 6 }
export const refunds = { none: 0, asked: 1, granted: 2, refused: 3 }

export interface Purchase {
  note: GoodsNote
  /**
   * The same object as in the note's `specs`, not a copy, so a change of `stock` through an order
   * shows in the goods.
   */
  spec: Goods['specs'][number]
  count: number
}

/** An order of the app's own mall: one goods in one variant. */
export interface Order extends Purchase {
  number: string
  uid: string
  status: number
  refund: number
  reason?: string
  receiver?: { name: string; phone: string; receiving_address: string }
  shippedAt?: number
}

/**
 * Rounding to two decimals hides floating-point remainders: 0.1 × 3 gives "0.30".
 * `/label/shopOrders` compares this text with the price sent.
 */
export const totalOf = ({ spec, count }: Purchase) => (spec.price * count).toFixed(2)

/**
 * Number 170820460913507 gives "YZ820460913507" once shipped, and an empty text before.
 */
export const waybillOf = ({ number, shippedAt }: Order) =>
  shippedAt ? `YZ${number.slice(-12)}` : ''

/** The newest first. */
export function createOrders(notes: Note[]) {
  const receiver = {
    name: '林小柚',
    phone: '13800138000',
    receiving_address: '浙江省杭州市西湖区桂花巷18号2幢301室',
  }
  const samples: [goodsId: number, status: number, daysOnItsWay?: number, refund?: number][] = [
    [113, states.unpaid],
    [107, states.paid],
    [119, states.shipped, 1.6],
    [105, states.shipped, 4],
    [112, states.shipped, 6, refunds.asked],
    [126, states.finished, 20],
    [108, states.cancelled],
  ]
  return samples.map(([goodsId, status, days, refund = refunds.none], position): Order => {
    const note = notes.find(({ id }) => id === goodsId) as GoodsNote
    return {
      ...{ number: String(170_820_460_913_507 - position * 10_391), uid: '1001', receiver },
      ...{ note, spec: note.goods.specs[0]!, count: 1, status, refund },
      reason: refund ? '尺码买小了' : undefined,
      shippedAt: days && Date.now() - days * dayLength,
    }
  })
}

/** Goods that never left go back on the shelf. */
function refund(order: Order) {
  // The status must be read before the next line overwrites it, or no stock would ever return.
  if (order.status === states.paid) order.spec.stock += order.count
  Object.assign(order, { status: states.refunded, refund: refunds.granted })
}

/** A cashier that is still open takes nothing for it any more. */
function cancel(order: Order, world: World) {
  order.status = states.cancelled
  withdrawPayments(order.number, world)
}

/** The code is not 203, which a goods note takes for the call to sign in. */
export function requireStock({ spec, count }: Purchase) {
  // A missing or unreadable count arrives here as NaN and is refused too.
  if (!Number.isInteger(count) || count < 1) throw new Refusal('请选择购买数量', 400)
  if (count > spec.stock) throw new Refusal('商品库存不足', 400)
}

export function placeOrder(purchase: Purchase, uid: string, world: World) {
  requireStock(purchase)
  const order: Order = {
    ...purchase,
    number: newId(),
    uid,
    status: states.unpaid,
    refund: refunds.none,
  }
  world.mall.orders.unshift(order)
  return order
}

export function markPaid(order: Order) {
  // A repeated call changes nothing, so stock is not taken twice.
  if (order.status !== states.unpaid) return
  order.status = states.paid
  // Several unpaid orders may want the same last piece, hence the floor of 0.
  order.spec.stock = Math.max(0, order.spec.stock - order.count)
  order.note.goods.sold += 1
}

export const mallOrdersSection: SellerSection = {
  title: '笔记商城订单',
  entries: (world) =>
    world.mall.orders
      .map((order) => ({
        id: order.number,
        title: `${goodsNameOf(order.note)} ${order.spec.name}×${order.count} ￥${totalOf(order)}`,
        notes: [
          `${order.number} ${userById(order.uid, world)?.nickname}`,
          ...(order.refund === refunds.asked ? [`申请退款：${order.reason}`] : []),
        ],
        moves: movesFor(order, world),
      }))
      .filter(({ moves }) => Object.keys(moves).length),
}

function movesFor(order: Order, world: World): SellerEntry['moves'] {
  const change = (changes: Partial<Order>) => () => Object.assign(order, changes)
  // An open refund request goes before the status, so a paid order cannot be shipped until the
  // request is settled. After a refusal the status is unchanged and its usual move returns.
  if (order.refund === refunds.asked)
    return {
      同意退款: () => refund(order),
      拒绝退款: change({ refund: refunds.refused }),
    }
  if (order.status === states.unpaid) return { 让它超时: () => cancel(order, world) }
  if (order.status === states.paid)
    return { 发货: change({ status: states.shipped, shippedAt: Date.now() }) }
  return {}
}
