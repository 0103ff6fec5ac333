import type { Value } from '@/utils/values'

export interface GoodsCommentRow {
  avatar?: string
  nickname?: string
  star?: Value
  /** The words beside the stars. */
  Desc?: string
  /** The same in a merchant's list. */
  starDesc?: string
  content?: string
  imgList?: string[]
  time?: string
  /** The variant that was bought. */
  format?: string
  reply?: string
}

/** What `applet_goods_comment_list` answers. */
export interface GoodsComments {
  total?: Value
  list?: GoodsCommentRow[]
}
