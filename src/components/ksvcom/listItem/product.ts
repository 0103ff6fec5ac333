import type { Value } from '@/utils/values'

/** A paid course as the shop lists it: a column, an audio or a video course. */
export interface KnowledgeProduct {
  id: Value
  cover: string
  /** 1: square, 2: wide. */
  coverType?: Value
  isNew?: Value
  name: string
  brief?: string
  label?: string[]
  updateNum?: Value
  totalNum?: Value
  sold?: Value
  readNum?: Value
  hadBuy?: Value
  hadReadNum?: Value
  price?: Value
}

export const productKinds = {
  zhuanlan: { detailRoute: '/pagesA/zlDetail/zlDetail', progress: '已阅读' },
  audiolist: { detailRoute: '/pagesA/audioDetail/audioDetail', progress: '已听' },
  videolist: { detailRoute: '/pagesA/videoDetail/videoDetail', progress: '已看' },
}

export type ProductKind = keyof typeof productKinds
