/*
 * Answers a member's requests about existing orders: lists and counts them by tab, shows one in
 * detail, and carries out what the buyer may do with it. Most operations go through `onOrder`,
 * which finds the member's order before anything else happens. Changes of status are left to
 * `advance`, whose answer picks the reply. `orderRow` shapes an order for lists and `orderRecord`
 * builds the detail on top of it, so the two agree on status note, goods and total.
 */
import type {
  LogisticsInfo,
  OrderDetailRecord,
  OrderListRow,
} from '../../../src/components/ksvcom/buying/orders/orders.ts'
import { statuses, ways } from '../../../src/utils/ksvjs/orderCodes.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { hourLength, timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { carrier, parcelStations, verifyPassword } from '../data/orders.ts'
import { shopSettings } from '../data/settings.ts'
import {
  done,
  membersOnly,
  pageOf,
  refusal,
  success,
  wholeNumber,
  type ShopReply,
  type ShopTable,
} from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { storeAddress, wayNames } from './delivery.ts'
import {
  advance,
  awaitsAnswer,
  findDraft,
  findOrder,
  goodsFeeOf,
  hasOpenClaim,
  isClaimable,
  ordersOf,
  payTypeNotes,
  restOf,
  type Draft,
  type Order,
} from './orderBook.ts'
import { sellerOf } from './orderDrafts.ts'

const { unpaid, grouping, paid, shipped, toVerify, finished, closed, refunded } = statuses

const inClaim = refusal('订单正在维权中，请等待商家处理或先撤销维权')

const statusNotes = {
  [unpaid]: '待付款',
  [grouping]: '拼团中',
  [paid]: '待发货',
  [shipped]: '待收货',
  [toVerify]: '待取货',
  [finished]: '已完成',
  [closed]: '已关闭',
  [refunded]: '已退款',
}

/**
 * Tabs may overlap: a paid order with a part paid back is under both `hadpay` and `refund`, so the
 * counts can add up to more than the orders under `all`. A `grouping` order has no status tab of
 * its own.
 */
const tabs = {
  all: () => true,
  nopay: ({ status }) => status === unpaid,
  hadpay: ({ status }) => status === paid || status === toVerify,
  ship: ({ status }) => status === shipped,
  refund: (order) => order.status === refunded || !!order.paidBack || hasOpenClaim(order),
  finish: ({ status }) => status === finished,
  closed: ({ status }) => status === closed,
} satisfies Record<string, (order: Order) => boolean>

type Tab = keyof typeof tabs

export const orders: ShopTable = {
  applet_order_list: membersOnly((fields, member, { shop }, call) =>
    listed(ordersOfType(wholeNumber(fields.type), member, shop), fields, call),
  ),

  applet_my_verify_order: membersOnly((fields, member, { shop }, call) =>
    listed(ordersOf(member, shop).filter(isFetched), fields, call),
  ),

  /** Bookings and exchanges are shown by operations of their own. */
  applet_order_detail: membersOnly(({ tid }, member, { shop }, call) => {
    // An order is looked for first; a draft is shown when there is no order with this `tid`.
    const order = findOrder(tid, member, shop) ?? unconfirmed(findDraft(tid, member, shop))
    const isHere = order && !order.kind.isUsedInStore && order.kind.promotion !== 'points'
    return isHere ? success(orderRecord(order, call)) : refusal('订单不存在')
  }),

  applet_cancel_order: onOrder((order, _, world) =>
    advance(order, 'cancel', world) ? done('订单已取消') : refusal('该订单已不能取消'),
  ),

  applet_order_remind: onOrder((order) => {
    if (order.status !== paid) return refusal('该订单不在待发货状态')
    if (awaitsAnswer(order)) return inClaim
    return done('已提醒卖家尽快发货')
  }),

  applet_order_extended_delivery: onOrder((order) => {
    if (order.status !== shipped) return refusal('该订单不在待收货状态')
    if (awaitsAnswer(order)) return inClaim
    if (order.isExtended) return refusal('该订单已经延长过收货时间了')
    // The mark stays on the order, so a second request is refused above.
    order.isExtended = true
    return done('收货时间已延长3天')
  }),

  applet_order_confirm_accept: onOrder((order, _, world) => {
    // Asked before `advance`, whose refusal is put down to the status; the buyer would otherwise
    // not learn that the claim is in the way.
    if (awaitsAnswer(order)) return inClaim
    return advance(order, 'receive', world) ? done('已确认收货') : refusal('该订单不在待收货状态')
  }),

  applet_order_delete: onOrder((order, _, { shop }) => {
    // Relies on the numbers of the statuses: from `finished` upwards an order counts as ended. A
    // status added for an order still under way needs a lower number.
    if (order.status < finished) return refusal('订单还在进行中，不能删除')
    if (hasOpenClaim(order)) return refusal('订单正在维权中，不能删除')
    // Puts a new array in place of the old one, so a list taken from `shop.orders` earlier still
    // holds the order.
    shop.orders = shop.orders.filter((other) => other !== order)
    return done('订单已删除')
  }),

  applet_order_fetch_track: onOrder(({ tid, delivery, shippedAt, status }) => {
    if (!shippedAt || delivery?.way !== ways.express) return refusal('该订单没有物流信息')
    // The track isn't stored but worked out from the clock at each request. With stations at 0, 5
    // and 20 hours, a parcel shipped 6 hours ago shows two, the later on top. The list is reversed
    // and not sorted, so the stations must be given in rising order of hours.
    const list = parcelStations
      .map(({ hours, status }) => ({ status, at: shippedAt + hours * hourLength }))
      .filter(({ at }) => at <= Date.now())
      .map(({ status, at }) => ({ status, time: timeText(at) }))
      .toReversed()
    // Put in front because the newest entry already stands first.
    if (status === finished) list.unshift({ status: '快件已签收', time: '' })
    const result = { number: `QY${tid.slice(-10)}`, list }
    return success({ company: carrier, result } satisfies LogisticsInfo)
  }),

  applet_order_passwd_verify: membersOnly(({ code, passwd }, member, world) => {
    // The code is the order's `tid`, which `orderRecord` hands out as `verifyCode`.
    const order = findOrder(code, member, world.shop)
    if (!order) return refusal('订单不存在')
    if (!isFetched(order)) return refusal('只有门店自取的订单需要核销')
    if (passwd !== verifyPassword) return refusal('核销密码不正确')
    if (awaitsAnswer(order)) return inClaim
    return advance(order, 'verify', world) ? done('核销成功') : refusal('该订单已核销或不能核销')
  }),
}

/** An operation on the asking member's own order `tid`. */
export function onOrder(
  operation: (order: Order, fields: Fields, world: World, call: Call) => ShopReply,
) {
  return membersOnly((fields, member, world, call) => {
    // The search is bound to the asking member, so someone else's order gets the same refusal as
    // one that doesn't exist.
    const order = findOrder(fields.tid, member, world.shop)
    return order ? operation(order, fields, world, call) : refusal('订单不存在')
  })
}

/** A draft reads as an unpaid order, without what the buyer has yet to choose. */
function unconfirmed(draft?: Draft): Order | undefined {
  if (!draft) return
  const terms = { discount: 0, promotion: 0, payType: 0, note: '', answers: [] }
  // The total is that of the goods, as no postage has been settled. `createdAt` is the moment of
  // asking, so it moves with each request; the result is built for display and isn't stored here.
  return { ...draft, ...terms, status: unpaid, total: goodsFeeOf(draft), createdAt: Date.now() }
}

/** How many orders each tab of the member's list holds. */
export function countOrders(member: Member, shop: Shop) {
  // Counts the orders of list type 0; those of other kinds are left out, even under `all`.
  const own = ordersOfType(0, member, shop)
  const counts = Object.entries(tabs).map(([tab, holds]) => [tab, own.filter(holds).length])
  return Object.fromEntries(counts) as Record<Tab, number>
}

export const isFetched = ({ delivery }: Pick<Order, 'delivery'>) => delivery?.way === ways.pickup

/** It ends when the store scans its code. */
export const needsCode = (order: Order) => isFetched(order) || !!order.kind.isUsedInStore

/**
 * The special notes replace the usual one while the order is `paid`; in any other status the table
 * decides. `kind` may be missing, and then the test for use in the store is passed over.
 */
export function statusNoteOf(order: Pick<Order, 'status' | 'delivery'> & Partial<Order>) {
  if (order.status === paid && order.kind?.isUsedInStore) return '待使用'
  return order.status === paid && isFetched(order) ? '备货中' : statusNotes[order.status]!
}

/**
 * A paid order with 9.90 back and a new claim open gets （已退￥9.90，维权中）. The sum is left out once
 * the order is refunded, as its status says so, and with nothing to tell the result is empty,
 * without brackets.
 */
function claimNoteOf(order: Order) {
  const refund = order.status === refunded ? '' : refundNoteOf(order)
  const notes = joined(refund, hasOpenClaim(order) ? '维权中' : '')
  return notes && `（${notes}）`
}

const refundNoteOf = ({ paidBack }: Order) => (paidBack ? `已退￥${paidBack.toFixed(2)}` : '')
const joined = (...notes: string[]) => notes.filter(Boolean).join('，')

/** What the buyer pays in the end, which is also the most to be refunded. */
export const totalNow = (order: Order) => (restOf(order) || order.total).toFixed(2)

/**
 * A kind without `listType` has undefined here, which equals no number, so its orders appear in no
 * list.
 */
const ordersOfType = (type: number, member: Member, shop: Shop) =>
  ordersOf(member, shop).filter(({ kind }) => kind.listType === type)

export function listed(
  own: Order[],
  { status = 'all', page }: Fields,
  call: Call,
  rowOf = orderRow,
) {
  // `hasOwn` turns down inherited names such as 'toString', which `in` would let through to the
  // filter.
  if (!Object.hasOwn(tabs, status)) return refusal('订单状态有误')
  // The tab is applied before the paging, so pages are cut from the matching orders.
  return success(pageOf(own.filter(tabs[status as Tab]), page).map((row) => rowOf(row, call)))
}

/**
 * `toid` counts from 1, and a review names its line by it. `iscomment` is 1 when there is nothing
 * to review: either it was done, or the kind doesn't allow it. The kind's own fields come last and
 * so replace the usual ones.
 */
export function orderRow(order: Order, call: Call): OrderListRow {
  return {
    tid: order.tid,
    shopName: sellerOf(order).name,
    status: order.status,
    statusNote: statusNoteOf(order) + claimNoteOf(order),
    goods: order.lines.map((line, position) => ({
      toid: position + 1,
      gid: line.gid,
      actid: order.activity,
      img: picture(call, line.picture, line.name),
      title: line.name,
      spec: line.spec,
      price: line.price.toFixed(2),
      num: line.num,
      weight: 0,
      gtype: isFetched(order) ? 2 : 1,
    })),
    total: totalNow(order),
    postType: order.delivery?.way ?? 0,
    iscomment: order.isReviewed || !order.kind.isReviewable ? 1 : 0,
    ...order.kind.rowFields?.(order),
  }
}

/**
 * `feedback` is 1 while a claim is open, 0 when one can be made, and 2 when neither holds. The
 * kind's `rowFields` are already in the row, but are spread again at the end because the detail's
 * fields would otherwise overrule them.
 */
export function orderRecord(order: Order, call: Call): OrderDetailRecord {
  const { iscomment, ...row } = orderRow(order, call)
  // An order without delivery gets blanks and a way of 0, so the record below needs no further
  // checks for it.
  const { way = 0, fee = 0, name = '', phone = '', address = '', store } = order.delivery ?? {}
  return {
    ...row,
    orderType: 1,
    postTypeNote: wayNames[way] ?? '无需配送',
    consignee: name,
    phone,
    address,
    receiverName: name,
    receiverPhone: phone,
    receiveStore: store && { ...store, address: storeAddress(store) },
    note: order.note,
    extraRemark: order.answers,
    goodsFee: goodsFeeOf(order).toFixed(2),
    freight: fee.toFixed(2),
    totalWeight: 0,
    discount: order.discount.toFixed(2),
    promotion: order.promotion.toFixed(2),
    payType: order.payType,
    payTypeNote: joined(payTypeNotes[order.payType] ?? '', refundNoteOf(order)),
    createTime: timeText(order.createdAt),
    payTime: order.paidAt ? timeText(order.paidAt) : '',
    feedback: hasOpenClaim(order) ? 1 : isClaimable(order) ? 0 : 2,
    isComment: iscomment,
    shopPhone: shopSettings.mobile,
    verifyQrcode: picture(call, 'qrcode', order.tid),
    qrcode: picture(call, 'qrcode', order.tid),
    verifyCode: order.tid,
    ...order.kind.rowFields?.(order),
  }
}
