import type { SaleTimes } from '@/components/ksvcom/promotions/promotion'
import type { Value } from '@/utils/values'

export interface SeckillGoodsRow {
  id: Value
  /** The flash sale that the goods is in. */
  laid?: Value
  cover?: string
  name?: string
  /** 0 upcoming, 1 running. */
  status?: Value
  limitStock?: Value
  limitSold?: Value
  /** The share that is sold: "35%". */
  limitHadSale?: string
  /** The same three under the names that the search reads. */
  stock?: Value
  sold?: Value
  hadSale?: string
  purchaseNote?: string
  price?: Value
  oriPrice?: Value
  limit?: { showNum?: Value; showNumShow?: Value }
}

export interface SeckillSlot extends SaleTimes {
  name?: string
  statusNote?: string
  /** 0 upcoming, 1 running. */
  status?: Value
  goodsList?: SeckillGoodsRow[]
}
