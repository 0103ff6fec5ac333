import type { Value } from '@/utils/values'

export interface MessageIndex {
  /** How many of each are new. */
  result?: { comment?: Value; follow?: Value; media_like?: Value }
  notice?: { id: Value; content?: string; create_time?: string }[]
}

/** A note among the liked, the collected or the own ones. */
export interface MediaRow {
  id: Value
  media_id?: Value
  /** 1 pictures, 2 a film. */
  classify?: Value
  home_photo?: string
  title?: string
  photo?: string
  nickname?: string
  /** Of a work: 2 under review, 3 rejected. */
  status?: Value
  is_like?: Value
  /** The number of likes. */
  point_ratio?: Value
}

export interface InteractionNotice {
  uid?: Value
  followed_user?: Value
  photo?: string
  nickname?: string
  create_time?: string
  content?: string
  media_id?: Value
  classify?: Value
  home_photo?: string
}

export interface UserMessage {
  id: Value
  image?: string
  title?: string
  message?: string
  addtime?: string
}

export interface Member {
  uid: Value
  photo?: string
  nickname?: string
  media_num?: Value
  fans_num?: Value
  /** Of a fan: 1 when the user follows back. */
  is_follow?: Value
}

/** A find post that was liked (`type` 1 article, 2 film) or collected (2 article, 3 film). */
export interface MarkedPost {
  article_id?: Value
  media_id?: Value
  type?: Value
  title?: string
  describe?: string
  url?: string
  home_photo?: string
}
