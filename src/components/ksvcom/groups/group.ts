import type { OptionModel } from '@/components/ksvcom/buying/buySheet/options'
import type { GoodsPictures } from '@/components/ksvcom/goods/goodsGallery/pictures'
import type { PromotedCourse, SellingShop } from '@/components/ksvcom/promotions/promotion'
import { same, type Value } from '@/utils/values'

/** One head count of a ladder, with an activity and prices of its own. */
export interface GroupSize extends Pick<OptionModel, 'formatList' | 'formatValue'> {
  actId?: Value
  name: string
  gprice?: Value
}

export interface GroupProduct extends PromotedCourse, GoodsPictures, OptionModel {
  id: Value
  /** The activity. */
  gbid?: Value
  /** In a group, alone, and as listed. */
  gprice?: Value
  price?: Value
  oriPrice?: Value
  /** The members that a group needs, its leader included. */
  total?: Value
  hadBuy?: Value
  /** 4 is a ladder: the buyer chooses the head count. */
  gbtype?: Value
  gpriceSection?: GroupSize[]
  formatSection?: GroupSize[]
  singleBuy?: Value
  sold?: Value
  newLabel?: string[]
  parameter?: string
}

export const isLadder = ({ gbtype }: GroupProduct) => same(gbtype, 4)

/** A group that still needs members. */
export interface GroupTeam {
  tid: Value
  avatar?: string
  nickname?: string
  less?: Value
  /** In seconds, at the time of the answer. */
  left_time?: Value
}

interface Share {
  title?: string
  img?: string
}

export interface GroupDetailReply {
  detail?: GroupProduct
  show_list?: GroupTeam[]
  groupDesc?: { name?: string; rule?: string }
  share?: Share
  /** 2 ended, 3 not started. */
  remain?: { status?: Value }
  shop?: SellingShop
  wxGroupData?: { show?: Value; logo?: string; title?: string; desc?: string; qrcode?: string }
}

export interface GroupMember {
  avatar?: string
  /** 1 for the leader. */
  isTz?: Value
}

export interface GroupJoinReply {
  group?: PromotedCourse & {
    gid: Value
    actid?: Value
    goId?: Value
    gname?: string
    gcover?: string
    /** The other way round than in `GroupProduct`: `price` is the group's, `gprice` the single one. */
    price?: Value
    gprice?: Value
    total?: Value
  }
  /** 1 forming, 2 succeeded, 3 failed. */
  group_desc?: { status?: Value; state?: string }
  join_list?: GroupMember[]
  /** In seconds, at the time of the answer. */
  over_time?: Value
  share?: Share
}

export interface GroupGoodsRow {
  /** The activity. */
  id: Value
  name?: string
  /** The large picture and the small one. */
  cover?: string
  gcover?: string
  gprice?: Value
  price?: Value
  /** 3: ended. */
  status?: Value
  typeDesc?: string
  total?: Value
  showNum?: Value
  showNumShow?: Value
  hadTotal?: Value
}

export interface GroupGoodsReply {
  goods?: GroupGoodsRow[]
  category?: { img?: string; name?: string; brief?: string }
}

export interface MyGroupRow {
  tid: Value
  gid: Value
  type?: Value
  /** 0 forming, 1 succeeded, 2 failed. */
  status?: Value
  status_desc?: string
  img?: string
  title?: string
  price?: Value
  total_fee?: Value
}
