import type { Value } from '@/utils/values'

/** A coupon as the shop lists it. Each list brings the fields that its page shows. */
export interface CouponRow {
  id: Value
  name?: string
  /** In yuan, like the least spend `limit`. */
  value: Value
  limit?: Value
  /** 1: for all goods of the shop. */
  type?: Value
  /** How many one member may claim. */
  receiveLimit?: Value
  start?: string
  end?: string
  desc?: string
  /** 1 once it is claimed; the configured pages call it `hadReceive`. */
  received?: Value
  hadReceive?: Value
  /** 2 once it is claimed, on a merchant's page and a goods'. */
  canReceive?: Value
  /** How many are still to be given out, and the part that is gone. */
  left?: Value
  percent?: Value
  /** Seconds until it can be claimed. */
  startLeft?: Value
  needShare?: Value
  /** The merchant who gives it; 0 is the platform. */
  shopId?: Value
  shopLogo?: string
  /** Of a held one: 0 unused, 1 used, 2 expired. */
  status?: Value
}

export interface Claimer {
  avatar?: string
  nickname?: string
  reveiveTime?: string
  slogan?: string
}

export interface CouponClaimReply {
  msg?: string
  received?: Value
  /** 2 once it is claimed, for a merchant's page. */
  canReceive?: Value
  coupon?: CouponRow
  receiveList?: Claimer[]
}

/** What the shop's home stores of a claim, for the page that confirms it. */
export interface CouponInfo {
  couponDetail?: CouponRow
  receiveList?: Claimer[]
}
