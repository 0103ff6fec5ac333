/*
 * Answers the lists around group buying: the hub page, the goods on offer, a member's own group
 * orders and the courses on offer. Offers pass through `activities`, which stands each one for its
 * first head count, and are then filtered and turned into rows. A member's orders take the other
 * path: orderRow joins each to the state of its group, and the chosen tab is matched on the
 * finished row.
 */
import type { GroupGoodsRow, MyGroupRow } from '../../../src/components/ksvcom/groups/group.ts'
import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { courseRow } from '../courses/knowledge.ts'
import { findCourse } from '../courses/lessons.ts'
import { goodsCategories } from '../data/goods.ts'
import { coverOf, findGoods } from '../goods/catalogue.ts'
import { findMember } from '../identity.ts'
import { ordersOf, type Order } from '../orders/orderBook.ts'
import { homeHead, isInDepartment } from '../promotions/homes.ts'
import { membersOnly, pageOf, success, type ShopTable } from '../protocol.ts'
import type { Shop } from '../world.ts'
import { findActivity, findGroup, formingGroups, seatOf, type Activity } from './groupBook.ts'
import { groupName } from './groupDetail.ts'

/**
 * This list's own code for an ended offer. The detail page sends 2 for the same state, so the two
 * are not interchangeable.
 */
const ended = 3
/**
 * Keyed by group state. `tab` is the value that the app sends back as `type` to narrow the list of
 * its own orders.
 */
const outcomes = {
  forming: { tab: 'dct', status: 0, status_desc: '待成团' },
  succeeded: { tab: 'ptcg', status: 1, status_desc: '拼团成功' },
  failed: { tab: 'ptsb', status: 2, status_desc: '未成团，已退款' },
}

const home = {
  slides: ['好物一起拼|叫上一位妈妈，两个人就成团', '连体衣阶梯团|人越多，价越低'],
  listOf: (id: number, title: string) =>
    `/subpages0/groupGoodsList/groupGoodsList?menuid=${id}&title=${title}`,
  more: {
    课程拼团: '/subpages/activityProduct/activityProduct',
    拼团订单: '/subpages/myGroup/myGroup',
  },
}

export const groupLists: ShopTable = {
  applet_mall_group_index: (fields, world, call) =>
    success({
      template: { title: '好物拼团', listTitle: '大家都在拼', type: 2, isopen: 0, applytitle: '' },
      ...homeHead(home, fields, world, call),
    }),

  applet_mall_group_list(fields, world, call) {
    // The isGoods test must come first: it keeps course ids away from findGoods, whose result is
    // asserted to exist. Closed offers stay in this list and show their state in the row.
    const found = activities(world.shop).filter(
      ({ offer }) => offer.isGoods && isInDepartment(findGoods(offer.gid, world)!, fields.category),
    )
    // An unknown or absent category leaves `name` undefined, and the reply then has no category
    // heading.
    const { name } = goodsCategories.find(({ id }) => String(id) === fields.category) ?? {}
    return success({
      goods: pageOf(found, fields.page).map((activity) => goodsRow(activity, world, call)),
      category: name && {
        name,
        brief: '和别的妈妈一起买，更划算',
        img: picture(call, 'banner', name),
      },
    })
  },

  applet_mall_my_group: membersOnly(({ type = 'all', page }, member, { shop }, call) => {
    // Unpaid orders drop out before orderRow, which asserts that the order has a group. The tab
    // filter has to follow the mapping because the tab depends on both the group and a refund, and
    // paging comes last so that pages are cut from the filtered rows.
    const rows = ordersOf(member, shop)
      .filter(({ kind, paidAt }) => kind.promotion === 'group' && paidAt)
      .map((order) => orderRow(order, shop, call))
      .filter(({ tab }) => type === 'all' || tab === type)
    return success(pageOf(rows, page))
  }),

  applet_custom_group_list: (fields, world, call) => success(coursesInGroups(fields, world, call)),
}

/** The offers on courses, as the hub and the configured pages list them. */
export function coursesInGroups(fields: Fields, world: World, call: Call) {
  const { shop } = world
  const member = findMember(fields, world)
  // Unlike the goods list, this one leaves out closed offers, both ended and upcoming.
  const offered = activities(shop).filter(({ offer }) => !offer.isGoods && !offer.closed)
  return offered.map((activity) => {
    const course = findCourse(activity.offer.gid, shop)!
    const { type, name, brief, cover: gcover, hadBuy, isNew } = courseRow(course, member, call)
    // Finds the member's seat in the first forming group that has one. Its tid lets the app open
    // that group; settled groups do not count as joined.
    const seat = formingGroups(activity, shop)
      .map((group) => seatOf(member, group))
      .find(Boolean)
    return {
      ...{ type, name, brief, gcover, hadBuy, isNew },
      id: activity.id,
      gid: course.id,
      independent: 0,
      hadJoin: seat ? 1 : 0,
      tid: seat?.tid ?? '',
      hadTotal: activity.offer.sold,
      gprice: activity.price,
      price: course.price,
    }
  })
}

/** One for each offer: a ladder goes by its first head count. */
const activities = (shop: Shop) =>
  shop.groupOffers.map(({ sizes }) => findActivity(sizes[0]!.id, shop)!)

/**
 * An upcoming offer gets status 1 just as an open one does. showNum adds the shop's ordinary sales
 * to the offer's, so 120 and 30 show as 150, while hadTotal stays at 30.
 */
function goodsRow(activity: Activity, world: World, call: Call): GroupGoodsRow {
  const { id, price, size, offer } = activity
  const goods = findGoods(offer.gid, world)!
  return {
    id,
    name: goods.name,
    cover: picture(call, 'course', goods.name),
    gcover: coverOf(goods, call),
    gprice: price,
    price: goods.price,
    status: offer.closed === 'ended' ? ended : 1,
    typeDesc: groupName(activity),
    total: size,
    showNum: goods.sold + offer.sold,
    showNumShow: 1,
    hadTotal: offer.sold,
  }
}

function orderRow(order: Order, shop: Shop, call: Call): MyGroupRow & { tab: string } {
  // The row shows the first line of the order only, though total_fee covers the whole order.
  const { gid, name, price, picture: kind } = order.lines[0]!
  const { state } = findGroup(order.group, shop)!
  const isRefunded = order.status === statuses.refunded
  // A refunded order goes under the failed tab even if its group is forming or succeeded. The
  // second spread must follow the first, since it replaces the text that blames the group; if the
  // group did fail, that text stays.
  return {
    ...outcomes[isRefunded ? 'failed' : state],
    ...(isRefunded && state !== 'failed' && { status_desc: '已退款' }),
    tid: order.tid,
    gid,
    type: order.kind.isDelivered ? 0 : findCourse(gid, shop)!.type,
    img: picture(call, kind, name),
    title: name,
    price: price.toFixed(2),
    total_fee: order.total.toFixed(2),
  }
}
