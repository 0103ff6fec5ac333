import type { Value } from '@/utils/values'

export interface RecipeMenuIndex {
  title?: string
  slide?: { img: string; link?: string }[]
  category?: { id: Value; title: string }[]
}

export interface RecipeMenu {
  id: Value
  title?: string
  cover?: string
  /** 1 an article, 2 a video. */
  type?: Value
  shareNum?: Value
  likeNum?: Value
  isLike?: Value
}

export interface RecipeGoods {
  id: Value
  /** The kind of a course; anything else is a goods. */
  knowpayType?: Value
  name?: string
  brief?: string
  cover?: string
  price?: Value
  /** The shop writes it either way. */
  oldPrice?: Value
  oldprice?: Value
  stock?: Value
  hasFormat?: boolean | Value
}

export interface Recipe extends RecipeMenu {
  content?: string
  /** The article, as rich text. */
  text?: string
  brief?: string
  video?: string
  goods?: RecipeGoods[]
  goodsNum?: Value
  cartTotal?: Value
}
