/*
 * Joins the tables of all the shop's subjects into one lookup and answers each call to the shop
 * from it. A call passes through fixed stages: kept files, the session check, the closing of
 * whatever has run out, and only then the operation named by the `map` field. The stages share the
 * state in `world.shop`, so an operation reads orders, groups and sales that are already up to
 * date. A table takes effect once it is listed in `tables`; importing it alone does nothing.
 */
import type { Call } from '../call.ts'
import { joinTables } from '../tables.ts'
import type { World } from '../world.ts'
import { commissions } from './affiliates/commissions.ts'
import { partners } from './affiliates/partners.ts'
import { settleSales } from './affiliates/sales.ts'
import { teamLists } from './affiliates/teamLists.ts'
import { bargainDetail } from './bargains/bargainDetail.ts'
import { bargainLists } from './bargains/bargainLists.ts'
import { categories } from './categories.ts'
import { couponPages } from './coupons/couponPages.ts'
import { community } from './community/index.ts'
import { comments } from './courses/comments.ts'
import { courseDetail } from './courses/courseDetail.ts'
import { courseLists } from './courses/courseLists.ts'
import { knowledge } from './courses/knowledge.ts'
import { lecturerEntry } from './courses/lecturerEntry.ts'
import { lecturers } from './courses/lecturers.ts'
import { study } from './courses/study.ts'
import { examLists } from './exams/examLists.ts'
import { examSittings } from './exams/sittings.ts'
import { flashSales } from './flashSales/flashSales.ts'
import { forms } from './forms.ts'
import { cart } from './goods/cart.ts'
import { favourites } from './goods/favourites.ts'
import { goodsDetail } from './goods/goodsDetail.ts'
import { goodsLists } from './goods/goodsLists.ts'
import { reviews } from './goods/reviews.ts'
import { closeLapsedGroups } from './groups/groupBook.ts'
import { groupDetail } from './groups/groupDetail.ts'
import { groupLists } from './groups/groupLists.ts'
import { hasEndedSession } from './identity.ts'
import { live } from './live.ts'
import { access } from './members/access.ts'
import { memberCards } from './members/cards.ts'
import { centres } from './members/centres.ts'
import { member } from './members/member.ts'
import { points } from './members/points.ts'
import { redeemCodes } from './members/redeemCodes.ts'
import { subscriptions } from './members/subscriptions.ts'
import { directory } from './merchants/directory.ts'
import { shopPages } from './merchants/shopPages.ts'
import { signUp } from './merchants/signUp.ts'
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
import { exchanges } from './points/exchanges.ts'
import { lottery } from './points/lottery.ts'
import { pointsMall } from './points/pointsMall.ts'
import { steps } from './points/steps.ts'
import { posters } from './posters.ts'
import { gifts } from './promotions/gifts.ts'
import { greetings } from './promotions/greetings.ts'
import { hub } from './promotions/hub.ts'
import { refusal, type ShopTable } from './protocol.ts'
import { quizGames } from './quizzes/games.ts'
import { quizHome } from './quizzes/quizHome.ts'
import { recipes } from './recipes.ts'
import { bookings } from './reservations/bookings.ts'
import { bookingProjects } from './reservations/projects.ts'
import { settings } from './settings.ts'
import { support } from './support.ts'
import { uploads } from './uploads.ts'
import { votes } from './votes.ts'
import { wallet } from './wallet/wallet.ts'
import { withdrawals } from './wallet/withdrawals.ts'

/** A new subject is a table of its own here. */
const tables: ShopTable[] = [
  member,
  access,
  centres,
  memberCards,
  wallet,
  withdrawals,
  partners,
  teamLists,
  commissions,
  redeemCodes,
  points,
  pointsMall,
  exchanges,
  steps,
  lottery,
  knowledge,
  courseDetail,
  study,
  comments,
  lecturers,
  lecturerEntry,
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
  directory,
  shopPages,
  signUp,
  bookingProjects,
  bookings,
  checkout,
  orders,
  claims,
  orderReviews,
  orderDrafts,
  delivery,
  addresses,
  coupons,
  couponPages,
  cart,
  favourites,
  goodsDetail,
  reviews,
  ...community,
  groupDetail,
  groupLists,
  flashSales,
  bargainDetail,
  bargainLists,
  hub,
  greetings,
  gifts,
  quizHome,
  quizGames,
  examLists,
  examSittings,
  votes,
  forms,
  recipes,
]

/**
 * Names are lowercased here and again when a call is looked up, so case does not matter:
 * Applet_Mall_Group_List finds applet_mall_group_list. Both sides must keep the same conversion,
 * or names written with capitals would no longer match.
 */
export const operations = joinTables(tables, (name) => name.toLowerCase())

/** The JSON body of an answer. A picture that the shop keeps is answered as a Response. */
export function answerShop(call: Call, world: World): unknown {
  // Files are matched by path before anything else, so a picture needs neither a `map` field nor a
  // live session, and loading one does not set off the closing steps below.
  const file = world.shop.files.get(call.path)
  if (file) return new Response(file)
  if (hasEndedSession(call.fields, world)) return { ec: 450, em: '登录已过期，请重新登录' }
  // Time limits take effect here, when a call arrives. The three steps must precede the operation:
  // a group whose end has passed is then already settled when its page is read, and its refund
  // already shows in the member's balance. Sales are settled last, after orders and groups have
  // reached their new states. The steps run even if the operation turns out not to exist.
  closeLapsedOrders(world)
  closeLapsedGroups(world)
  settleSales(world)
  // String() turns a missing `map` into the text "undefined", which matches no operation and so
  // ends in the refusal instead of an exception. The same refusal is given if an operation returns
  // null or undefined, so every operation must return an answer of its own.
  const operation = operations.get(String(call.fields.map).toLowerCase())
  return operation?.(call.fields, world, call) ?? refusal('接口不存在')
}
