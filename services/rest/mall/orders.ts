/*
 * Answers the calls by which a member orders goods, pays, follows the parcel, confirms receipt,
 * asks for a refund or deletes an order. Each call on an existing order first finds it among the
 * signed-in member's own, then checks its state, and only then changes it. Paying goes through
 * `unpaid` and `sign`, which hands the payment a callback that marks the order paid. Two families
 * of calls share these helpers and the same list of orders in `world`.
 */
import type { AppOrder, ExpressTrace, OrderRow } from '../../../src/components/mall/records.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { hourLength, timeText } from '../../dates.ts'
import { signOrder } from '../../payment.ts'
import type { World } from '../../world.ts'
import { pageOf, Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'
import { goodsNameOf, goodsShownBy, noteById, picturesOf } from './notes.ts'
import {
  markPaid,
  placeOrder,
  refunds,
  requireStock,
  states,
  totalOf,
  waybillOf,
  type Order,
} from './orderBook.ts'

const courier = '柚子速运'

/** What happens to a parcel, by the hours since it was sent. */
const journey: [hours: number, status: string][] = [
  [0, '商家已发货'],
  [0, '快件已由网点揽收'],
  [7, '快件已到达始发转运中心'],
  [21, '快件已到达目的地转运中心'],
  [33, '快递员正在派送，请保持电话畅通'],
  [44, '快件已签收，感谢使用，期待再次为您服务'],
]

export const mallOrders: Operations = {
  /** The goods of the day come with the `shop_id` 1, and their own id in place of a variant's. */
  '/v2/Orders/addShopsToOrder'(fields, world) {
    // A request that carries a token which does not hold is refused with 403, one without a token
    // with 203.
    const { uid } = signedIn(fields, world, fields.token ? 403 : 203)
    const isOfTheDay = fields.shop_id === '1'
    const note = requireGoods(isOfTheDay ? fields.model_id : fields.shop_id, world)
    // For the goods of the day the test holds at once, so the first variant is taken. Otherwise
    // `model_id` must name a variant of this very goods.
    const spec = note.goods.specs.find(({ id }) => isOfTheDay || String(id) === fields.model_id)
    if (!spec) throw new Refusal('请选择规格', 400)
    const order = placeOrder({ note, spec, count: Number(fields.shop_number) }, uid, world)
    return { code: 200, data: order.number }
  },
  '/v2/Orders/shopOrdersDetail'(fields, world, call) {
    const order = ownOrder(fields.total_no, fields, world)
    const { spec, count } = order
    const line = { specs: spec.name, user_buy_price: spec.price.toFixed(2), shop_number: count }
    const data: AppOrder = {
      total_price: totalOf(order),
      info: [{ ...goodsOf(order, call), ...line }],
    }
    return { data }
  },
  '/v2/orders/paymentOrders'(fields, world, call) {
    // The state is checked before the receiver is stored, so an order already paid or cancelled
    // keeps its old address.
    const order = unpaid(ownOrder(fields.total_no, fields, world))
    order.receiver = readReceiver(fields)
    return sign(order, world, call)
  },

  '/v2/Orders/userOrderList'(fields, world, call) {
    const wanted = Number(fields.status)
    // A status of 0, or one that is missing or no number, lists the orders in every state.
    const orders = ordersOf(fields, world).filter(({ status }) => !wanted || status === wanted)
    const orderData = pageOf(orders, Number(fields.page) || 1).map((order) => toRow(order, call))
    return { code: 200, data: { orderData } }
  },
  '/personal/confirmOrder'(fields, world) {
    const order = ownOrder(fields.order_id, fields, world)
    if (order.status !== states.shipped) throw new Refusal('订单状态已变化')
    // Finishing the order now would take the request out of its course. A refused request no
    // longer stands in the way.
    if (order.refund === refunds.asked) throw new Refusal('退款处理中，暂时不能确认收货')
    order.status = states.finished
    return { code: 200 }
  },
  '/personal/loginConfirmOrder': () => ({}),
  '/personal/delOrder'(fields, world) {
    const order = ownOrder(fields.id, fields, world, 'id')
    // Refunded, finished and cancelled orders pass, as their numbers are above `shipped`.
    if (order.status <= states.shipped) throw new Refusal('订单还没有结束，不能删除')
    world.mall.orders.splice(world.mall.orders.indexOf(order), 1)
    return { code: 200 }
  },
  /** What is refunded is what was paid, whatever `amount` says. */
  '/label/orderRefund'(fields, world) {
    const order = ownOrder(fields.order_id, fields, world, 'order_no')
    if (order.status === states.refunded) throw new Refusal('该订单已退款')
    // An unpaid order has nothing to give back, and a finished or cancelled one is closed.
    if (![states.paid, states.shipped].includes(order.status)) throw new Refusal('该订单不能退款')
    if (order.refund === refunds.asked) throw new Refusal('已申请退款，请等待商家处理')
    // The status stays as it is until the seller decides; only then does `refund` in the order
    // book change it. A member may ask again after a refusal.
    Object.assign(order, { refund: refunds.asked, reason: fields.text ?? '' })
    return { code: 200, msg: '退款申请已提交' }
  },
  '/personal/Express_inquiry'(fields, world, call) {
    const number = fields.courier_number
    // Waybills are derived, not stored, so each of the member's orders has its own worked out and
    // compared. An unshipped order has an empty waybill and no `shippedAt`, so it ends in the
    // refusal below.
    const { shippedAt } = ordersOf(fields, world).find((order) => waybillOf(order) === number) ?? {}
    if (!shippedAt) throw new Refusal('暂无物流信息')
    // The trace is worked out from the time since shipping. After 1.6 days, or 38.4 hours, the
    // first five steps have passed and the state is 1; after 44 hours all six have, and it is 3.
    const list = journey
      .map(([hours, status]) => ({ status, at: shippedAt + hours * hourLength }))
      .filter(({ at }) => at <= Date.now())
      .map(({ status, at }) => ({ status, time: timeText(at) }))
    const data: ExpressTrace = {
      deliverystatus: list.length === journey.length ? 3 : 1,
      number,
      expName: courier,
      logo: picture(call, 'logo', courier),
      list: list.reverse(),
    }
    return { code: 200, data }
  },

  // The older family of calls, in which `price` is the whole amount.
  '/label/orderDetail'(fields, world, call) {
    const order = ownOrder(fields.order_id, fields, world)
    const figures = { id: order.note.id, price: totalOf(order), shop_number: order.count }
    return { code: 200, data: [{ ...goodsOf(order, call), ...figures, ...order.receiver }] }
  },
  '/label/shopOrders'(fields, world) {
    const { uid } = signedIn(fields, world)
    const [note, count] = [requireGoods(fields.shop_id, world), Number(fields.shop_number)]
    // This call names no variant, so the first one whose total equals `price` is taken. The texts
    // must match exactly: for a total of "119.80", "119.8" is refused.
    const spec = note.goods.specs.find((spec) => totalOf({ note, spec, count }) === fields.price)
    if (!spec) throw new Refusal('商品价格已变化，请重新下单')
    // Read before the order is placed, so that a missing address leaves no order behind.
    const receiver = readReceiver(fields)
    const order = Object.assign(placeOrder({ note, spec, count }, uid, world), { receiver })
    return { code: 200, data: order.number }
  },
  '/label/shoppay': signOlder,
  '/label/alipay': signOlder,
}

function requireGoods(id: string | undefined, world: World) {
  // The id may also be that of a member's note that links goods; the order is then for the linked
  // goods note.
  const note = noteById(id, world)
  const sold = note && goodsShownBy(note, world)
  if (!sold) throw new Refusal('商品不存在或已下架', 400)
  return sold
}

/**
 * The one place where orders are narrowed to the signed-in member. It keeps the order of the list,
 * the newest first.
 */
function ordersOf(fields: Fields, world: World) {
  const { uid } = signedIn(fields, world)
  return world.mall.orders.filter((order) => order.uid === uid)
}

/** The keys of an order's row. Each serves other calls. */
const keysOf = ({ number }: Order) => ({
  id: Number(number.slice(-9)),
  order_id: number,
  order_no: `NO${number}`,
  total_no: number,
})

function ownOrder(
  key: string | undefined,
  fields: Fields,
  world: World,
  name: keyof ReturnType<typeof keysOf> = 'order_id',
) {
  // Calls send back different keys of the same row, and `name` says which. For number
  // 170820460913507, `id` is 460913507 and `order_no` is "NO170820460913507". Another member's
  // order gets the same answer as one that does not exist.
  const order = ordersOf(fields, world).find((order) => String(keysOf(order)[name]) === key)
  if (!order) throw new Refusal('订单不存在')
  return order
}

function unpaid(order: Order) {
  if (order.status === states.cancelled) throw new Refusal('订单已取消')
  if (order.status !== states.unpaid) throw new Refusal('订单已支付，请勿重复支付')
  // Stock may have gone to other buyers since the order was placed, so it is checked again before
  // paying.
  requireStock(order)
  return order
}

function readReceiver({ name, phone, receiving_address }: Fields) {
  if (!name || !phone || !receiving_address) throw new Refusal('请先添加地址')
  return { name, phone, receiving_address }
}

function signOlder(fields: Fields, world: World, call: Call) {
  return sign(unpaid(ownOrder(fields.order_id, fields, world)), world, call)
}

function sign(order: Order, world: World, call: Call) {
  const bill = { subject: goodsNameOf(order.note), amount: totalOf(order), number: order.number }
  // The status changes only when `onPaid` runs; signing alone leaves the order unpaid.
  return { code: 200, data: signOrder({ ...bill, onPaid: () => markPaid(order) }, call, world) }
}

function goodsOf(order: Order, call: Call) {
  return { image: picturesOf(order.note, call)[0], goodname: goodsNameOf(order.note) }
}

function toRow(order: Order, call: Call): OrderRow {
  const { status, refund } = order
  return {
    ...keysOf(order),
    ...goodsOf(order, call),
    title: goodsNameOf(order.note),
    price: totalOf(order),
    status,
    is_refund: refund,
    courier_number: waybillOf(order),
  }
}
