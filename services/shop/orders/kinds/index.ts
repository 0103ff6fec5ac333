import type { Pricing } from '../orderKind.ts'
import { priceBargain } from './bargain.ts'
import { priceCourse } from './course.ts'
import { priceGoods } from './goods.ts'
import { priceGroupBuy } from './group.ts'

/** The kinds that `applet_order_create` makes. The first that knows a request takes it. */
export const pricings: Pricing[] = [
  priceBargain,
  priceGroupBuy,
  priceCourse,
  // Takes whatever is left.
  priceGoods,
]
