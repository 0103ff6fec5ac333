import type { Value } from '@/utils/values'

interface Article {
  id: Value
  title: string
  cover?: string
  brief?: string
  time?: string
  /** What this reader must pay. Above 0 it locks the article. */
  price?: Value
  showNum?: Value
  commentNum?: Value
  likeNum?: Value
}

export interface InformationListRow extends Article {
  videoUrl?: string
  images?: string[]
}

export interface InformationList {
  list: InformationListRow[]
  /** A slide's `link` is the id of an article. */
  newSlide?: { img: string; link: Value }[]
  /** The look of the rows, 1 to 5. */
  style?: Value
}

export interface RelatedGoods {
  gid: Value
  cover: string
  name: string
  price: Value
}

export interface RelatedProject extends RelatedGoods {
  listLabel?: string
  seckill?: Value
  soldShow?: Value
  sold?: Value
}

export interface InformationDetailRecord extends Article {
  from?: string
  shopName?: string
  shopLogo?: string
  /** HTML. */
  content?: string
  musicUrl?: string
  video?: string
  /** A web page that shows in place of all else. */
  wxRealLink?: string
  watermark?: string
  openWatermark?: Value
  supportOpen?: Value
  openReward?: Value
  allowComment?: Value
  isLike?: Value
  /** `likeNum` may be words, such as "1万". */
  likeNumTrue?: Value
  goodsInfo?: RelatedGoods[]
  /** 1 a strip, 2 a grid. */
  appointmentGoodsType?: Value
  appointmentGoodsInfo?: RelatedProject[]
  relatedInfo?: Article[]
}

export interface ReadingCard {
  id: Value
  type: Value
  title: string
  money: Value
}

export interface ReadingCards {
  list: ReadingCard[]
  prompt?: string
}

/** From here on the shop gives counts as words, and the app moves them no more. */
export const countLimit = 9999

export const articleRoutes = {
  main: '/pagesA/informationDetail/informationDetail',
  second: '/subpages0/informationDetailtwo/informationDetailtwo',
}
