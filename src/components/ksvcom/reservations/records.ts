import type { OrderField } from '@/utils/ksvjs/order'
import type { Value } from '@/utils/values'
import type { OrderDetailRecord, OrderedGoods, OrderListRow } from '../buying/orders/orders'

export interface ProjectRow {
  id: Value
  name: string
  cover?: string
}

export interface BookingHome {
  /** A slide links to a project, a notice to an article. */
  slide?: { img: string; link?: Value }[]
  notice?: { title: string; link?: Value }[]
  goods?: ProjectRow[]
  template?: {
    title?: string
    appointTitle?: string
    appointBrief?: string
    appointLink?: Value
    goodTitle?: string
    orderTitle?: string
    mobile?: string
    openTime?: string
    address?: string
    lat?: Value
    lng?: Value
  }
  mustAddress?: Value
  mustTime?: Value
}

export interface ProjectFormat {
  id: Value
  name: string
  price?: Value
  stock?: Value
}

export interface BookingProject extends ProjectRow {
  slide?: string[]
  price?: Value
  read_num?: Value
  forward_num?: Value
  /** How long the service takes, and at which hours and on which days it is given. */
  length?: string
  time?: string
  date?: string
  /** How many can book it. */
  limit?: Value
  /** 1: those who have booked it are shown. */
  join_list?: Value
  detail?: string
  buttonText?: string
  format?: ProjectFormat[]
}

export interface BookingJoiner {
  m_avatar?: string
  m_nickname?: string
  format_create_time?: string
}

/** A booking that the shop has prepared and the member has yet to order. */
export interface BookingTrade {
  goods?: { cover?: string; name?: string; num?: Value; format?: string }[]
  remarkExtra?: OrderField[]
  trade?: { tid: Value; totalFee?: Value }
}

export interface BookingOrderRow extends OrderListRow, Pick<OrderDetailRecord, 'feedback'> {
  appointmentTime?: string
}

export interface BookingOrder extends OrderDetailRecord {
  /** `length` is in hours. */
  goods?: (OrderedGoods & { length?: Value; appointmentDate?: string })[]
}
