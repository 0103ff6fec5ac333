import { storage } from '@/host/storage'
import { records, type Value } from '@/utils/values'

/** The status of a confirmed order that is not paid yet. */
export const awaitingPayment = 'dzf'

export interface OrderAddress {
  id: Value
  name: string
  mobile: string
  /** The whole address in one line. */
  detail: string
  province: string
  city: string
}

/** The same as the address book lists it. */
export interface AddressRow extends OrderAddress {
  area: string
  /** Street and house. */
  address: string
  post?: string
  isdefault?: Value
}

export interface OrderGoodsItem {
  id: Value
  gfid?: Value
  img: string
  name: string
  format?: string
  price: Value
  num: Value
  weight?: Value
  /** 1: it is delivered. */
  type?: Value
}

export interface OrderCoupon {
  id: Value
  name: string
  value?: Value
  /** The least amount from which it counts; 0 is none. */
  limit?: Value
  start?: string
  end?: string
}

export interface Promotion {
  id: Value
  name: string
  desc?: string
  /** 4 takes off the delivery, whatever it costs. */
  type: Value
  value?: Value
}

/** A question that the shop asks with an order, and what the buyer has answered. */
export interface OrderField {
  name: string
  type: string
  require?: Value | boolean
  /** A text of several lines. */
  multi?: Value | boolean
  placeholder?: string
  /** A time that comes with a date. */
  date?: Value | boolean
  /** What a "radio" or a "checkbox" offers. */
  options?: { title: string }[]
  id?: number
  /** A "checkbox" has the list of what is ticked. */
  value?: string | string[]
  dateval?: string
  timeval?: string
  img?: string
}

/** An order that the shop has created and the buyer has yet to confirm. */
export interface SubmitOrder {
  tid: Value
  /** 2 is a group buy. */
  tradeType?: Value
  needAddress?: Value
  expressWay?: { id: Value; name: string }[]
  goodsTotal?: Value
  /** A bargain's price before the cuts. */
  oriFee?: Value
  postTotal?: Value
  total: Value
  totalWeight?: Value
  /** The least total that the shop delivers itself. */
  satisfySend?: Value
  postScope?: string
  address?: OrderAddress | ''
  idcard?: string
  /** Above 0 the goods cross a border, and the customs want an ID card number. */
  global?: Value
  /** The first one stands for using none. */
  coupon?: OrderCoupon[]
  fullAct?: Promotion[]
  remarkExtra?: OrderField[]
  goodsData?: OrderGoodsItem[]
  shopName?: string
}

/** The coupons to choose from. The first place stands for using none, whatever the shop put there. */
export function couponsOf(order?: SubmitOrder): OrderCoupon[] {
  const [none, ...coupons] = Array.isArray(order?.coupon) ? order.coupon : []
  return none === undefined ? [] : [none || { id: 0, name: '不使用优惠券' }, ...records(coupons)]
}

/** The order that is on its way from a selling page to a checkout. */
export const storedOrder = () => storage.get<SubmitOrder | ''>('submitOrder') || undefined

export const storeOrder = (order: SubmitOrder) => storage.set('submitOrder', order)
