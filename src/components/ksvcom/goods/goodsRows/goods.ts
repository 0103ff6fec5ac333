import type { Value } from '@/utils/values'

/** A goods as the shop's lists answer it. */
export interface GoodsListRow {
  id: Value
  name: string
  cover: string
  price: Value
  oriPrice?: Value
  vipPrice?: Value
  sold?: Value
  soldShow?: Value
  seckill?: Value
  isVipPrice?: Value
  /** 1: the price is agreed on request. */
  isDiscuss?: Value
  listLabel?: string
  commentNum?: Value
}

/** What a list shows of its goods beside the cover, the name and the price. */
export interface GoodsExtras {
  formerPrice?: boolean
  /** On a line of its own for every goods, or after the price where the goods allows it. */
  sold?: 'always' | 'ifAllowed'
  memberBadge?: boolean
  listLabel?: boolean
  buyMark?: boolean
}
