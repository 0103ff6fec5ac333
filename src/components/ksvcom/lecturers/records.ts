import type { Value } from '@/utils/values'

export interface Lecturer {
  id: Value
  avatar?: string
  name?: string
  isFollow?: Value
  brief?: string
  label?: string[]
  /** The number of courses. */
  total?: Value
}

export interface LecturerRecord extends Lecturer {
  followNum?: Value
  orderNum?: Value
  /** The long introduction, as HTML. */
  detail?: string
}

export interface LecturerCategory {
  id: Value
  name: string
}

export interface SettlementPlan {
  id: Value
  month?: Value
  price?: Value
}

export interface LecturerSettings {
  categoryList?: LecturerCategory[]
  priceList?: SettlementPlan[]
  expertApplyRule?: string
}

/** The member's own record. A picture's `Temp` is the path under which the shop keeps it. */
export interface MyLecturerInfo {
  id?: Value
  /** 0 not applied, 1 under review, 2 approved, 3 refused. */
  handleStatus?: Value
  handleRemark?: string
  name?: string
  mobile?: string
  label?: string[]
  categoryId?: Value
  category?: string
  avatar?: string
  avatarTemp?: string
  cardFront?: string
  cardFrontTemp?: string
  cardBack?: string
  cardBackTemp?: string
  brief?: string
  expireTime?: string
  hadBuyNum?: Value
  hadBuyMoney?: Value
  balance?: Value
  account?: string
  password?: string
  joinDistrib?: Value
  joinDiscount?: Value
  loginUrl?: string
}
