import type { Call } from '../call.ts'
import { joinTables } from '../tables.ts'
import type { World } from '../world.ts'
import { categories } from './categories.ts'
import { comments } from './courses/comments.ts'
import { courseDetail } from './courses/courseDetail.ts'
import { courseLists } from './courses/courseLists.ts'
import { knowledge } from './courses/knowledge.ts'
import { lecturers } from './courses/lecturers.ts'
import { study } from './courses/study.ts'
import { cart } from './goods/cart.ts'
import { favourites } from './goods/favourites.ts'
import { goodsDetail } from './goods/goodsDetail.ts'
import { goodsLists } from './goods/goodsLists.ts'
import { reviews } from './goods/reviews.ts'
import { hasEndedSession } from './identity.ts'
import { live } from './live.ts'
import { access } from './members/access.ts'
import { centres } from './members/centres.ts'
import { member } from './members/member.ts'
import { points } from './members/points.ts'
import { redeemCodes } from './members/redeemCodes.ts'
import { subscriptions } from './members/subscriptions.ts'
import { addresses } from './orders/addresses.ts'
import { checkout } from './orders/checkout.ts'
import { claims } from './orders/claims.ts'
import { coupons } from './orders/coupons.ts'
import { delivery } from './orders/delivery.ts'
import { closeLapsedOrders } from './orders/orderBook.ts'
import { orderDrafts } from './orders/orderDrafts.ts'
import { orderReviews } from './orders/orderReviews.ts'
import { orders } from './orders/orders.ts'
import { blockLists } from './pages/blockLists.ts'
import { home } from './pages/home.ts'
import { templates } from './pages/templates.ts'
import { posters } from './posters.ts'
import { refusal, type ShopTable } from './protocol.ts'
import { settings } from './settings.ts'
import { support } from './support.ts'
import { uploads } from './uploads.ts'

/** A new subject is a table of its own here. */
const tables: ShopTable[] = [
  member,
  access,
  centres,
  redeemCodes,
  points,
  knowledge,
  courseDetail,
  study,
  comments,
  lecturers,
  courseLists,
  goodsLists,
  categories,
  templates,
  blockLists,
  home,
  posters,
  uploads,
  subscriptions,
  support,
  settings,
  live,
  checkout,
  orders,
  claims,
  orderReviews,
  orderDrafts,
  delivery,
  addresses,
  coupons,
  cart,
  favourites,
  goodsDetail,
  reviews,
]

export const operations = joinTables(tables, (name) => name.toLowerCase())

/** The JSON body of an answer. A picture that the shop keeps is answered as a Response. */
export function answerShop(call: Call, world: World): unknown {
  const file = world.shop.files.get(call.path)
  if (file) return new Response(file)
  if (hasEndedSession(call.fields, world)) return { ec: 450, em: '登录已过期，请重新登录' }
  closeLapsedOrders(world)
  const operation = operations.get(String(call.fields.map).toLowerCase())
  return operation?.(call.fields, world, call) ?? refusal('接口不存在')
}
