import type { Value } from '@/utils/values'

/** What a merchant's page and the lists of shops both tell of a shop. */
interface ShopBasics {
  id: Value
  name: string
  logo?: string
  cover?: string
  score?: Value
  /** How often it was visited. */
  showNum?: Value
  openNote?: string
  openTime?: string
  address?: string
  lat?: Value
  lng?: Value
}

export interface ShopListRow extends ShopBasics {
  /** Tags, parted by blanks. */
  label?: string
  category?: string
  distance?: string
  /** 2: it is resting. */
  openStatus?: Value
  /** How many follow it. */
  hot?: Value
}

export interface ShopRecord extends ShopBasics {
  label?: string[]
  vrurl?: string
  showCall?: Value
  mobile?: string
  showComment?: Value
  /** 1 closed, 2 its listing has run out. */
  closeStatus?: Value
  closeNote?: string
  detail?: string
  /** 2: two goods to a row. */
  goodsStyle?: Value
  company?: string
  shopDesc?: {
    commentNum?: Value
    goodsSold?: Value
    showNum?: Value
    goodsNum?: Value
    phone?: string
    addr?: string
    address?: string
    name?: string
    lat?: Value
    lng?: Value
    createTime?: string
  }
}

export interface Named {
  id: Value
  name: string
}

/** Its id is a kind of activity, or one of the shop's goods categories. */
export interface ActivityEntry extends Named {
  cover?: string
}

export interface ShopDetail {
  shop?: ShopRecord
  slide?: string[]
  /** Set: the banner is taller. */
  slideSize?: Value
  notice?: string[]
  newCategory?: ActivityEntry[]
  category?: Named[]
  cartNum?: Value
}

/** An entry of a tree of shop types or districts. */
export interface Branch extends Named {
  secondItem?: Branch[]
}

export interface DirectoryFilters {
  category?: { id: Value; firstName: string; secondItem?: { id: Value; secondName: string }[] }[]
  district?: Branch[]
}

export interface FeeOption {
  id: Value
  title: string
  price: Value
}

/** How a member's application stands: 0 none, 1 in review, 2 approved, 3 refused. */
export interface MerchantState {
  status?: Value
  msg?: string
}

export interface SignUpSettings extends MerchantState {
  category?: Branch[]
  /** Cities, their districts and the quarters of those. */
  newDistrict?: Branch[]
  cost?: FeeOption[]
  agreement?: string
}

export interface MyShopRecord {
  id: Value
  name?: string
  logo?: string
  cateName?: string
  expireTime?: string
  isExpire?: Value
  showNum?: Value
  noSettled?: Value
  balance?: Value
  openTime?: string
  mobile?: string
  address?: string
  account?: string
  password?: string
  loginUrl?: string
  cate1?: Value
  cate2?: Value
  city?: Value
  district1?: Value
  district2?: Value
  contact?: string
  vrurl?: string
  /** Street and house. */
  detail?: string
  lng?: Value
  lat?: Value
}
