import type { Pricing } from '../orderKind.ts'
import { priceCourse } from './course.ts'
import { priceGoods } from './goods.ts'

/** The kinds that `applet_order_create` makes. The first that knows a request takes it. */
export const pricings: Pricing[] = [
  priceCourse,
  // Takes whatever is left.
  priceGoods,
]
