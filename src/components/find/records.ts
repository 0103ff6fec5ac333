import type { Value } from '@/utils/values'

export interface FindCategory {
  id: Value
  name?: string
}

export interface FindAuthor {
  uid?: Value
  photo?: string
  nickname?: string
}

export interface FindPost {
  id: Value
  /** "article" or "video". */
  typeName?: string
  title?: string
  /** An article's picture; several are joined by commas. */
  url?: string
  /** A video's cover. */
  home_photo?: string
  userInfo?: FindAuthor
  islike?: Value
}

export interface FindGoods {
  id?: Value
  image?: string[]
  goodname?: string
  price?: Value
  sale_number?: Value
}

export interface FindPostDetail extends FindPost {
  describe?: string
  video_address?: string
  /** The views of an article, and those of a video. */
  viewcount?: Value
  click_num?: Value
  create_time?: string
  /** 1: the user follows the author. */
  isAtt?: Value
  isCollect?: Value
  goods?: FindGoods | null
}

interface Words {
  content?: string
  create_time?: string
}

export interface FindComment extends Words {
  comment_id: Value
  photo?: string
  /** The service fills one of the two. */
  nikename?: string
  nickname?: string
  replyList?: FindReply[] | null
}

export interface FindReply extends Words {
  comment_id?: Value
  photo?: string
  nickname?: string
  /** "false": its answers are folded, "true": they show. */
  status?: string
  replyList?: FindAnswer[]
}

export interface FindAnswer extends Words {
  /** 2: it is addressed to `tonickname`. */
  type?: Value
  uphoto?: string
  unikename?: string
  tonickname?: string
  /** The reply that it belongs to. */
  parent_id?: Value
  uid?: Value
}
