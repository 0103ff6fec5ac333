/** A paid course as the shop lists it: a column, an audio or a video course. */
export interface KnowledgeProduct {
  id: number | string
  cover: string
  /** 1: square, 2: wide. */
  coverType?: number | string
  isNew?: number | string
  name: string
  brief?: string
  label?: string[]
  updateNum?: number | string
  totalNum?: number | string
  sold?: number | string
  readNum?: number | string
  hadBuy?: number | string
  hadReadNum?: number | string
  price?: number | string
}

export const productKinds = {
  zhuanlan: { detailRoute: '/pagesA/zlDetail/zlDetail', progress: '已阅读' },
  audiolist: { detailRoute: '/pagesA/audioDetail/audioDetail', progress: '已听' },
  videolist: { detailRoute: '/pagesA/videoDetail/videoDetail', progress: '已看' },
}

export type ProductKind = keyof typeof productKinds
