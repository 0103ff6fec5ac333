/*
 * Lets a member book a visit and look at the bookings made. Booking takes two requests: the first
 * prices the choice and makes a draft with a `tid`, the second confirms that draft with the
 * answers to its questions. Bookings are kept among the member's other orders, so the list and the
 * detail pick them out by their kind and add the visit to the common order record. Sample bookings
 * for one member are made here too.
 */
import type {
  BookingOrder,
  BookingOrderRow,
  BookingTrade,
} from '../../../src/components/ksvcom/reservations/records.ts'
import { payTypes, statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { picture, type Call } from '../../call.ts'
import { dayLength, inDays } from '../../dates.ts'
import { readTexts } from '../../json.ts'
import { confirmOrder, payStatusOf } from '../orders/checkout.ts'
import {
  bookingLine,
  bookingOrder,
  findProject,
  formatsOf,
  priceBooking,
  visitTime,
} from '../orders/kinds/booking.ts'
import { goodsFeeOf, ordersOf, type Order } from '../orders/orderBook.ts'
import { draftOrder } from '../orders/orderDrafts.ts'
import { listed, onOrder, orderRecord } from '../orders/orders.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'

export const bookings: ShopTable = {
  applet_appointment_create_trade: membersOnly(({ buys }, member, world, call) => {
    // Gives either a purchase or the text of a refusal, hence the check for a string.
    const purchase = priceBooking(buys, world.shop)
    if (typeof purchase === 'string') return refusal(purchase)
    // The app gets the draft's `tid` and questions, and sends the `tid` back with the answers to
    // place the order.
    const draft = draftOrder(purchase, member, world)
    return success({
      goods: draft.lines.map((line) => ({
        cover: picture(call, line.picture, line.name),
        name: line.name,
        num: line.num,
        format: line.spec,
      })),
      remarkExtra: draft.kind.questions,
      trade: { tid: draft.tid, totalFee: goodsFeeOf(draft).toFixed(2) },
    } satisfies BookingTrade)
  }),

  applet_appointment_create_order: membersOnly((fields, member, world) => {
    // Again either a text that refuses or the order. The status tells the app how the payment
    // stands.
    const order = confirmOrder(fields, member, world)
    return typeof order === 'string' ? refusal(order) : success({ status: payStatusOf(order) })
  }),

  applet_appointment_order_list: membersOnly((fields, member, { shop }, call) =>
    listed(ordersOf(member, shop).filter(isBooking), fields, call, bookingRow),
  ),

  applet_appointment_order_detail: onOrder((order, _, __, call) =>
    isBooking(order) ? success(bookingRecord(order, call)) : refusal('订单不存在'),
  ),
}

/**
 * Compares the object itself, so an order counts as a booking only if its `kind` is this very
 * `bookingOrder`, not a copy of it.
 */
const isBooking = ({ kind }: Order) => kind === bookingOrder

function bookingRow(order: Order, call: Call): BookingOrderRow {
  // Picks the few fields that a row shows, where the detail below passes on the whole record.
  const { tid, status, statusNote, total, feedback, goods } = orderRecord(order, call)
  return {
    tid,
    status,
    statusNote,
    total,
    feedback,
    goods,
    appointmentTime: visitTime(order),
  }
}

/**
 * An order has one visit, so all its goods show the same time. The length comes from the project
 * as it is now, and is undefined if the project can't be found. Checkbox answers are stored as one
 * text and read into a list here, in a copy, so the stored order keeps its text.
 */
function bookingRecord(order: Order, call: Call): BookingOrder {
  const record = orderRecord(order, call)
  return {
    ...record,
    goods: record.goods?.map((goods) => ({
      ...goods,
      length: findProject(goods.gid)?.hours,
      appointmentDate: visitTime(order),
    })),
    extraRemark: order.answers.map((answer) =>
      answer.type === 'checkbox' ? { ...answer, value: readTexts(answer.value) } : answer,
    ),
  }
}

/** The mother's bookings. `day` is that of the visit, counted from today. */
export function sampleBookings(): Order[] {
  // The place in this list becomes part of the `tid`, so a new entry belongs at the end: the tests
  // look for the first one by its number.
  const samples = [
    { gid: 7102, status: statuses.unpaid, day: 4 },
    { gid: 7101, status: statuses.paid, day: 2 },
    { gid: 7301, status: statuses.paid, day: 1 },
    { gid: 7201, status: statuses.finished, day: -6 },
    { gid: 7106, status: statuses.closed, day: -15 },
  ]
  return samples.map(({ gid, status, day }, position) => {
    const project = findProject(gid)!
    // One place in the project's first format, or format 0 for a project that has none.
    const line = bookingLine(project, formatsOf(project)[0]?.id ?? 0, 1)
    // Ordered five days before the visit: a visit in 4 days was booked yesterday, one 6 days ago
    // was booked 11 days ago.
    const createdAt = Date.now() + (day - 5) * dayLength
    // Matched to the questions by position, so the order here must follow theirs. A question
    // beyond these four gets an empty answer.
    const given = ['13800138000', `${inDays(day)} 10:30`, '半岁到1岁', '["母婴室"]']
    // A finished booking was paid as well. Unpaid and closed ones get no `paidAt`.
    const isPaid = status === statuses.paid || status === statuses.finished
    return {
      tid: String(100_000_000_007_001 + position),
      uid: '1001',
      kind: bookingOrder,
      merchant: 0,
      lines: [line],
      status,
      discount: 0,
      promotion: 0,
      total: line.price,
      payType: line.price ? payTypes.wechat : 0,
      note: '',
      answers: bookingOrder.questions.map(({ name, type }, at) => ({
        name,
        type,
        value: given[at] ?? '',
      })),
      createdAt,
      paidAt: isPaid ? createdAt : undefined,
    }
  })
}
