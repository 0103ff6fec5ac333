import type { Value } from '@/utils/values'
import type { Style } from '../styles'

/** A course, an article of the mall or a promotion, as a block lists it. */
export interface Offer {
  id?: Value
  name?: string
  brief?: string
  cover?: string
  price?: Value
  sold?: Value
  isVipPrice?: Value
}

/** A block that lists offers. */
export interface OfferList<Row> {
  /** One of `layouts`. */
  goodStyle?: Value
  goodsData?: Row[]
  titleStyle?: Style
  priceStyle?: Style
  priceBold?: unknown
  isShowsold?: unknown
  isShowmore?: unknown
}

const layouts: Record<Value, 'pairs' | 'lines' | 'large' | 'strip' | 'names'> = {
  1: 'pairs',
  2: 'lines',
  3: 'large',
  4: 'strip',
  5: 'names',
}

export const layoutOf = ({ goodStyle = 1 }: OfferList<unknown>) => layouts[goodStyle] ?? 'pairs'
