import type { OptionModel } from '@/components/ksvcom/buying/buySheet/options'
import type { GoodsPictures } from '@/components/ksvcom/goods/goodsGallery/pictures'
import type {
  PromotedCourse,
  SaleTimes,
  SellingShop,
} from '@/components/ksvcom/promotions/promotion'
import type { Value } from '@/utils/values'

/** A goods or a course whose price friends can cut down to `price`. */
export interface BargainActivity extends SaleTimes, GoodsPictures, OptionModel, PromotedCourse {
  id: Value
  gid: Value
  price?: Value
  oriPrice?: Value
  /** How many have bargained. */
  sold?: Value
  /** 2: it has ended. */
  status?: Value
  /** 0 not started, 1 running, 2 ended. */
  timeStatus?: Value
  newLabel?: string[]
  rule?: string
  /** The title of a share. */
  desc?: string
  shareImg?: string
  /** 1: the course is the viewer's already. */
  hadBuy?: Value
}

/** One member's bargain in an activity. */
export interface BargainJoinRecord {
  bjId?: Value
  /** Its owner. */
  mid?: Value
  avatar?: string
  /** How far the price has come down: "35%". */
  percent?: string
  /** The price now. */
  leftAmount?: Value
  helpAmount?: Value
  /** 1 once it is ordered. */
  hadBuy?: Value
}

export interface BargainHelperRow {
  avatar?: string
  nickname?: string
  time?: string
  money?: Value
}

export interface BargainDetailReply {
  activity?: BargainActivity
  record?: BargainJoinRecord
  /** Missing before joining, empty before the first cut. */
  helper?: BargainHelperRow[]
  /** 0 until the floor is reached. */
  complete?: Value
  /** 1: the bargain is the viewer's own. */
  self?: Value
  desc?: string
  tid?: Value
  shop?: SellingShop
  wxGroupData?: { show?: Value; logo?: string; title?: string; desc?: string; qrcode?: string }
}

export interface BargainGoodsRow {
  id: Value
  cover?: string
  name?: string
  avatars?: string[]
  sold?: Value
  minPrice?: Value
  oriPrice?: Value
  stock?: Value
  timeStatus?: Value
  showNumShow?: Value
  showNum?: Value
}

export interface BargainButton {
  name: string
  /** Without it the button only says how things stand. */
  tap?: () => unknown
  isDimmed?: boolean
}
