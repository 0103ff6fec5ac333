import { picture, type Call, type Fields } from '../../call.ts'
import { inDays } from '../../dates.ts'
import type { World } from '../../world.ts'
import { courseRow } from '../courses/knowledge.ts'
import { findExpert } from '../courses/lecturers.ts'
import { findCourse } from '../courses/lessons.ts'
import { flashSaleOf, goodsListRow } from '../goods/catalogue.ts'
import { findMember } from '../identity.ts'
import { claimableCoupons } from '../orders/coupons.ts'
import { success, type ShopTable } from '../protocol.ts'

/** Courses that cost less with others' help: at best `price`. So many have `joined`. */
const groupBuys = [
  { id: 801, gid: 2203, price: 29, joined: 186 },
  { id: 802, gid: 2104, price: 15, joined: 92 },
]
const bargains = [
  { id: 901, gid: 2205, price: 9.9, joined: 240 },
  { id: 902, gid: 2006, price: 6.9, joined: 133 },
]

/** `day` counts from today. */
const rooms = [
  { id: 31, name: '辅食答疑时间', expert: 3, day: 1, status: 102 },
  { id: 32, name: '一起读绘本', expert: 4, day: -2, status: 103 },
]

/** The lists that blocks of the configured pages name as their source. */
export const blockLists: ShopTable = {
  applet_custom_coupon_list(fields, world) {
    const kind = (['goods', 'course'] as const).find((kind) => kind === fields.kind)
    const coupons = claimableCoupons(findMember(fields, world), world.shop, kind)
    return success(coupons.sort((one, other) => one.hadReceive - other.hadReceive))
  },

  applet_custom_group_list: (fields, world, call) =>
    success(
      withCourses(groupBuys, fields, world, call).map(({ cover, price, joined, ...row }) => ({
        ...row,
        gcover: cover,
        gprice: price,
        hadTotal: joined,
      })),
    ),

  applet_custom_bargain_list: (fields, world, call) =>
    success(
      withCourses(bargains, fields, world, call).map(({ price, joined, ...row }) => ({
        ...row,
        minPrice: price,
        sold: joined,
      })),
    ),

  applet_custom_seckill_list(fields, world, call) {
    const onSale = world.shop.goods.filter((goods) => flashSaleOf(goods)?.isRunning)
    return success(
      onSale.map((goods) => ({
        ...goodsListRow(goods, findMember(fields, world), call),
        brief: goods.brief,
        independent: 1,
        hadBuy: 0,
        isVipPrice: 0,
        limitHadSale: `${Math.floor((100 * goods.sold) / (goods.sold + goods.stock))}%`,
      })),
    )
  },

  applet_custom_live_list: (_, { shop }, call) =>
    success(
      rooms.map(({ id, name, expert, day, status }) => {
        const date = inDays(day).replaceAll('-', '/')
        return {
          room_id: id,
          room_name: name,
          anchor_name: findExpert(expert)?.name,
          anchor_img: picture(call, 'course', name),
          start_time: `${date} 20:00`,
          end_time: `${date} 21:00`,
          live_status: shop.liveStatuses.get(String(id)) ?? status,
          update_time: Math.floor(Date.now() / 1000),
        }
      }),
    ),
}

function withCourses(promotions: typeof groupBuys, fields: Fields, world: World, call: Call) {
  return promotions.flatMap((promotion) => {
    const course = findCourse(promotion.gid, world.shop)
    if (!course) return []
    const { type, name, cover, hadBuy } = courseRow(course, findMember(fields, world), call)
    return { ...promotion, type, name, cover, hadBuy, hadJoin: 0, independent: 0 }
  })
}
