import type { Value } from '@/utils/values'

/** A row of the feeds, the searches and a member's home. */
export interface GoodsNoteRow extends LikedRow {
  goodname?: string
  image?: string
  video_address?: string | null
  islike?: Value
  photo?: string
  nickname?: string
  price?: Value
  sale_number?: Value
}

export interface LikedRow {
  id: Value
  is_like?: Value
  point_ratio?: Value
}

export interface MerchantPost extends LikedRow {
  img?: string
  name?: string
  /** Only its presence matters: without it the card shows `desc`. */
  title?: string
  desc?: string
  price?: Value
  num?: Value
  video_address?: string | null
}

export interface GoodsNote {
  goodDetail?: {
    id: Value
    goodname?: string
    price?: Value
    sale_number?: Value
    shop_id?: Value
    video_address?: string | null
    /** Addresses joined by ",". */
    image?: string
    /** HTML that holds the detail pictures. */
    describe?: string
  }
  shopInfo?: { id?: Value; img?: string; name?: string }
  goodsList?: GoodsNoteRow[]
  speList?: GoodsSpec[]
}

export interface TodayGoods extends GoodsNote {
  id: Value
  goodname?: string
  price?: Value
  sale_number?: Value
  image?: string[]
  describe?: string
}

export interface GoodsSpec {
  id: Value
  specs?: string
  price?: Value
  /** The stock. */
  number?: Value
}

export interface MediaComment {
  photo?: string
  nikename?: string
  create_time?: string
  content?: string
}

export interface NoteCommentRow {
  comment_id: Value
  nickname?: string
  photo?: string
  create_time?: string
  content?: string
  /** 0 a comment, 1 a reply. */
  _level?: Value
}

export interface MediaNote extends LikedRow {
  video_image_address?: string
  home_photo?: string
  describe?: string
  userinfo?: { photo?: string; nickname?: string; from_uid?: Value }
  is_follow?: Value
  is_collection?: Value
  collection_quantity?: Value
  /** The linked goods; 0 for none. */
  shop_id?: Value
}

export interface FansRow {
  followed_user: Value
  photo?: string
  nickname?: string
}

export interface RestAddress {
  id: Value
  name?: string
  mobile?: string
  province?: string
  city?: string
  area?: string
  address?: string
  is_default?: Value
}

/** Where an order goes, as the service takes it. */
export type Receiver = { receiving_address?: string; name?: string; phone?: string }

export interface OrderLine {
  image?: string
  goodname?: string
  specs?: string
  user_buy_price?: Value
  shop_number?: Value
}

export interface AppOrder {
  total_price?: Value
  info?: OrderLine[]
}

/** Each of its four keys serves another call. */
export interface OrderRow {
  id: Value
  order_id?: Value
  order_no?: Value
  total_no?: Value
  image?: string
  goodname?: string
  title?: string
  price?: Value
  /** 1 unpaid, 2 paid, 3 shipped, 5 finished, 6 cancelled. */
  status?: Value
  /** 0 none asked, 1 asked, 2 granted, 3 refused. */
  is_refund?: Value
  courier_number?: string
}

export interface TraceEntry {
  status?: string
  time?: string
}

export interface ExpressTrace {
  deliverystatus?: Value
  number?: string
  expName?: string
  logo?: string
  /** The last entry is the dispatch. */
  list?: TraceEntry[]
}
