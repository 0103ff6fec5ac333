import type { CoursePrice } from '@/utils/courseKinds'
import type { Value } from '@/utils/values'

/** A lesson as `applet_knowpay_knowledge_detail` answers it. */
export interface ArticleInfo extends CoursePrice {
  id: Value
  /** Its course, whose price and `hadBuy` it also carries. */
  gid: Value
  title?: string
  content?: string
  /** The sound or the film. */
  url?: string
  cover?: string
  /** The position last reported, and how much of a film may be tried, in seconds. */
  passTime?: Value
  freeTime?: Value
  hadBuy?: Value
  isVip?: Value
  hadPrev?: Value
  hadNext?: Value
  allowComment?: Value
  commentCount?: Value
  readNum?: Value
  time?: string
  label?: string[]
  recommendGoods?: { gid: Value; name: string; cover?: string }[]
}

export type Direction = 'prev' | 'next'

export const hasNeighbour = (lesson: ArticleInfo | undefined, direction: Direction) =>
  Boolean(Number(direction === 'prev' ? lesson?.hadPrev : lesson?.hadNext))
