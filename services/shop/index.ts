import type { Call } from '../call.ts'
import type { World } from '../world.ts'
import { access } from './access.ts'
import { redeemCodes } from './redeemCodes.ts'
import { centres } from './centres.ts'
import { cart } from './cart.ts'
import { favourites } from './favourites.ts'
import { categories } from './categories.ts'
import { courseLists } from './courseLists.ts'
import { goodsLists } from './goodsLists.ts'
import { coupons } from './coupons.ts'
import { comments } from './comments.ts'
import { courseDetail } from './courseDetail.ts'
import { addresses } from './addresses.ts'
import { delivery } from './delivery.ts'
import { orderDrafts } from './orderDrafts.ts'
import { checkout } from './checkout.ts'
import { goodsDetail } from './goodsDetail.ts'
import { hasEndedSession } from './identity.ts'
import { knowledge } from './knowledge.ts'
import { lecturers } from './lecturers.ts'
import { live } from './live.ts'
import { member } from './member.ts'
import { blockLists } from './pages/blockLists.ts'
import { home } from './pages/home.ts'
import { templates } from './pages/templates.ts'
import { claims } from './claims.ts'
import { orderReviews } from './orderReviews.ts'
import { orders } from './orders.ts'
import { points } from './points.ts'
import { posters } from './posters.ts'
import { refusal, type ShopTable } from './protocol.ts'
import { reviews } from './reviews.ts'
import { settings } from './settings.ts'
import { study } from './study.ts'
import { subscriptions } from './subscriptions.ts'
import { support } from './support.ts'
import { uploads } from './uploads.ts'

const tables: ShopTable = {
  ...member,
  ...access,
  ...centres,
  ...redeemCodes,
  ...points,
  ...knowledge,
  ...courseDetail,
  ...study,
  ...comments,
  ...lecturers,
  ...courseLists,
  ...goodsLists,
  ...categories,
  ...templates,
  ...blockLists,
  ...home,
  ...posters,
  ...uploads,
  ...subscriptions,
  ...support,
  ...settings,
  ...live,
  ...checkout,
  ...orders,
  ...claims,
  ...orderReviews,
  ...orderDrafts,
  ...delivery,
  ...addresses,
  ...coupons,
  ...cart,
  ...favourites,
  ...goodsDetail,
  ...reviews,
}

export const operations = new Map(
  Object.entries(tables).map(([name, operation]) => [name.toLowerCase(), operation]),
)

/** The JSON body of an answer. A picture that the shop keeps is answered as a Response. */
export function answerShop(call: Call, world: World): unknown {
  const file = world.shop.files.get(call.path)
  if (file) return new Response(file)
  if (hasEndedSession(call.fields, world)) return { ec: 450, em: '登录已过期，请重新登录' }
  const operation = operations.get(String(call.fields.map).toLowerCase())
  return operation?.(call.fields, world, call) ?? refusal('接口不存在')
}
