import type { OrderField, OrderGoodsItem } from '@/utils/ksvjs/order'
import { statuses } from '@/utils/ksvjs/orderCodes'
import type { Value } from '@/utils/values'

export interface OrderedGoods {
  gid?: Value
  /** The group buy that it was bought in. */
  actid?: Value
  img: string
  title: string
  spec?: string
  price: Value
  num?: Value
  weight?: Value
  /** 1: it is delivered, 2: fetched with a code. */
  gtype?: Value
}

/** What an action needs to know of an order. */
export interface PlacedOrder {
  tid: Value
  total?: Value
  payType?: Value
}

export interface OrderListRow extends PlacedOrder {
  shopName?: string
  status: Value
  statusNote?: string
  goods?: OrderedGoods[]
  postType?: Value
  iscomment?: Value
}

export interface OrderDetailRecord extends Omit<OrderListRow, 'iscomment'> {
  /** 2 is a group buy. */
  orderType?: Value
  postTypeNote?: string
  consignee?: string
  phone?: string
  address?: string
  receiverName?: string
  receiverPhone?: string
  receiveStore?: { name: string; address: string; lat: Value; lng: Value }
  note?: string
  extraRemark?: OrderField[]
  goodsFee?: Value
  freight?: Value
  totalWeight?: Value
  discount?: Value
  promotion?: Value
  payTypeNote?: string
  createTime?: string
  payTime?: string
  /** A refund claim: 0 none, 1 open, more settled. */
  feedback?: Value
  isComment?: Value
  shopPhone?: string
  verifyQrcode?: string
  verifyCode?: string
  /** Of a bargain: the price before the cuts, and the code that fetches the goods. */
  oriFee?: Value
  qrcode?: string
}

export interface LogisticsInfo {
  company?: string
  /** The newest entry first. */
  result?: { number?: Value; list?: { status: string; time: string }[] }
}

/** Paid, and neither waiting for its group nor closed. */
export const isUnderway = (status?: Value) =>
  Number(status) >= statuses.paid && Number(status) <= statuses.finished

/** A weight may come with its unit, and none as "0.00". */
export const hasWeight = (weight?: Value) => Boolean(weight) && Number(weight) !== 0

/** A placed order's goods under the names of an order to confirm. */
export function boughtItem({ gid = '', title, spec, num = 1, ...rest }: OrderedGoods) {
  return { ...rest, id: gid, name: title, format: spec, num } satisfies OrderGoodsItem
}
