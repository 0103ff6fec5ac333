import type { Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import type { Member } from '../world.ts'
import type { Coupon } from './coupons.ts'
import type { Draft, Order } from './orderBook.ts'

/** What is bought, at the prices that hold for this buyer now. */
export type Purchase = Omit<Draft, 'tid' | 'uid'>

/** Reads a request for an order. A text refuses it; nothing leaves it to the next kind. */
export type Pricing = (
  fields: Fields,
  member: Member,
  world: World,
) => Purchase | string | undefined

/** The shop's own question to a buyer. */
export interface Question {
  name: string
  type: string
  require: boolean
  multi?: boolean
  date?: boolean
  placeholder?: string
  options?: { title: string }[]
}

/** All in which the kinds of order differ. One that is much like another spreads it. */
export interface OrderKind {
  /** It needs an address or a store, and may be paid on delivery. */
  isDelivered?: boolean
  /** The buyer comes to the store for it and shows its code; it may be paid there. */
  isUsedInStore?: boolean
  /** Which coupons it takes; without this, none. */
  coupons?: Coupon['only']
  hasPromotions?: boolean
  /** The promotion that sells it, by the name under which a member's lists ask for it. */
  promotion?: 'group' | 'limit' | 'bargain' | 'points'
  questions: Question[]
  isRefundable?: boolean
  isReviewable?: boolean
  /** The `type` for which `applet_order_list` shows it: 0 is the mall's list. Without this, none. */
  listType?: number
  /** No page leads back to it while it is unpaid: it lapses soon, or with the buyer's next order. */
  isFleeting?: boolean
  /** It is too late to pay for it. */
  isOver?: (order: Order) => boolean
  /** What the ledgers of points and of the balance call it. */
  ledgerNote: string

  /** Fields beyond the usual ones, or in their place: of the order to confirm, and of its rows and detail. */
  draftFields?: (draft: Draft, world: World) => object
  rowFields?: (order: Order) => object

  /** Why it can't be confirmed: things may have changed since the draft was made. */
  obstacle?: (order: Order, member: Member, world: World) => string | undefined
  /** It is confirmed, and sets aside what it needs. */
  whenPlaced?: OrderEffect
  whenPaid?: OrderEffect
  /** Its group is full. */
  whenFilled?: OrderEffect
  /** It is cancelled, or refunded before it left, and gives back what it had set aside. */
  whenReleased?: OrderEffect
}

export type OrderEffect = (order: Order, buyer: Member, world: World) => void
