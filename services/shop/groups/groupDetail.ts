/*
 * Answers the app's two requests about a single group offer: the page of an activity, and the page
 * of the group that an order belongs to. Both take an activity from the group book and have
 * productOf build its product row, which splits into goods and courses and lays the group terms
 * over either. The people shown come from seats by way of personOf, and the countdown from the
 * group's state and end time. Nothing here writes to the shop; it shapes replies from what the
 * group book and the catalogue hold.
 */
import type {
  GroupDetailReply,
  GroupJoinReply,
  GroupProduct,
} from '../../../src/components/ksvcom/groups/group.ts'
import { picture, type Call } from '../../call.ts'
import { portrait, userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { courseContents } from '../courses/courseDetail.ts'
import { courseRow } from '../courses/knowledge.ts'
import { findCourse } from '../courses/lessons.ts'
import { groupRules } from '../data/groups.ts'
import { findGoods, merchantOf, priceOf, type StockedGoods } from '../goods/catalogue.ts'
import { description, optionModel } from '../goods/goodsDetail.ts'
import { reviewRows } from '../goods/reviews.ts'
import { findMember } from '../identity.ts'
import { findListing } from '../merchants/listings.ts'
import { variantFor } from '../orders/kinds/group.ts'
import { coursePrice, roundToFen } from '../prices.ts'
import { refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import {
  findActivity,
  formingGroups,
  groupOfOrder,
  seatsLeft,
  type Activity,
  type Group,
  type Seat,
} from './groupBook.ts'

const ladder = 4
/**
 * Keyed by the values of an offer's `closed`. An open offer has no key here and is sent as 1 by
 * the handler.
 */
const remains = { ended: 2, upcoming: 3 }
const groupStates = {
  forming: { status: 1, state: 'kaituanzhong' },
  succeeded: { status: 2, state: 'chenggong' },
  failed: { status: 3, state: 'shibai' },
}

export const groupDetail: ShopTable = {
  applet_mall_group_detail(fields, world, call) {
    const { shop } = world
    const activity = findActivity(fields.gbid, shop)
    if (!activity) return refusal('拼团活动不存在啦')
    // One offer can hold several activities, one for each head count, so the closing state and the
    // product sit on the offer while price and size sit on the activity.
    const { closed, isGoods, gid } = activity.offer
    const detail = productOf(activity, findMember(fields, world), world, call)
    // Each forming group is shown by its first seat, so a group must hold at least one while it
    // forms. For a course the last spread is of `false`, which adds no keys, so the seller's block
    // appears for goods alone.
    return success({
      detail,
      show_list: formingGroups(activity, shop).map((group) => ({
        ...personOf(group.seats[0]!, world, call),
        tid: group.seats[0]!.tid,
        less: seatsLeft(group, shop),
        left_time: secondsLeft(group),
      })),
      groupDesc: { name: groupName(activity), rule: groupRules },
      share: { title: `￥${activity.price}拼${detail.name}，一起来吧`, img: detail.cover },
      remain: { status: closed ? remains[closed] : 1 },
      ...(isGoods && promotedSeller(findGoods(gid, world)!, world, call)),
    } satisfies GroupDetailReply)
  },

  /** It only reads the group that an order belongs to: joining is an order. */
  applet_mall_group_join(fields, world, call) {
    const { shop } = world
    const group = groupOfOrder(fields.tid, shop)
    if (!group) return refusal('没有找到这个团')
    const activity = findActivity(group.activity, shop)!
    const product = productOf(activity, findMember(fields, world), world, call)
    const { id: gid, independent, type, updateNum, totalNum, detail, commentCount, cover } = product
    // A course has no variants, so it skips the lookup and falls to the defaults below: no spec in
    // the name and nothing added to the price.
    const goods = activity.offer.isGoods ? findGoods(gid, world) : undefined
    const { name: spec = '', extra = 0 } = (goods && variantFor(goods, group.gfid)) ?? {}
    // The variant's surcharge goes on both prices: a group price of 59.9 with an extra of 5 gives
    // 64.9. Rounding removes floating-point tails such as 0.1 + 0.2 = 0.30000000000000004.
    const price = roundToFen(activity.price + extra)
    // Seat order carries meaning: position 0 gets isTz 1 and the others 0, so the seats must not
    // be sorted on the way.
    return success({
      group: {
        ...{ gid, independent, type, updateNum, totalNum, detail, commentCount },
        actid: activity.id,
        goId: group.id,
        gname: product.name + (spec && `（${spec}）`),
        gcover: cover,
        price,
        gprice: roundToFen(Number(product.oriPrice) + extra),
        total: activity.size,
      },
      group_desc: groupStates[group.state],
      join_list: group.seats.map((seat, position) => ({
        avatar: personOf(seat, world, call).avatar,
        isTz: position ? 0 : 1,
      })),
      over_time: secondsLeft(group),
      share: { title: `就差你了！￥${price}一起拼${product.name}`, img: cover },
    } satisfies GroupJoinReply)
  },
}

/**
 * With several head counts the name is fixed; with one it carries the number, so a size of 2 gives
 * 2人团.
 */
export const groupName = ({ offer, size }: Activity) =>
  offer.sizes.length > 1 ? '阶梯团' : `${size}人团`

function productOf(
  activity: Activity,
  member: Member | undefined,
  world: World,
  call: Call,
): GroupProduct {
  // The activity's price becomes gprice because `price` in the reply is what the member pays when
  // buying alone.
  const { id: gbid, size: total, price: gprice, offer } = activity
  const terms = { gbid, total, gprice, sold: offer.sold }
  // The terms are spread last so that the offer's own sold count and price win over fields of the
  // same name in the product row.
  if (offer.isGoods) return { ...goodsOf(activity, member, world, call), ...terms }
  const course = findCourse(offer.gid, world.shop)!
  return {
    ...courseRow(course, member, call),
    ...courseContents(course, world.shop),
    ...terms,
    price: coursePrice(course, member),
    oriPrice: course.price,
    independent: 0,
  }
}

function goodsOf({ offer }: Activity, member: Member | undefined, world: World, call: Call) {
  const goods = findGoods(offer.gid, world)!
  // Builds the variants for one group price: at 20, a variant with an extra of 3 gets a gprice of
  // 23.
  const options = (gprice: number) =>
    optionModel(goods, member, call, ({ extra }) => ({ gprice: roundToFen(gprice + extra) }))
  const sizes = offer.sizes.map(({ id, size, price }) => ({
    actId: id,
    name: `${size}人团`,
    gprice: price,
  }))
  // Later keys override those of the description. A ladder also gets one entry for each head
  // count, with the variants priced anew from that step, because the surcharge is added to a
  // different base each time.
  return {
    ...description(goods, call),
    // The app takes these options for those of a ladder's first head count.
    ...options(offer.sizes[0]!.price),
    price: priceOf({ goods }, member),
    oriPrice: goods.price,
    independent: 1,
    singleBuy: 1,
    commentCount: reviewRows(goods, world, call).length,
    ...(sizes.length > 1 && {
      gbtype: ladder,
      gpriceSection: sizes,
      formatSection: sizes.map((size) => ({ ...size, ...options(size.gprice) })),
    }),
  }
}

/** The merchant and the chat group on the page of a promoted goods. */
export function promotedSeller(goods: StockedGoods, { shop }: World, call: Call) {
  const { id, name } = merchantOf(goods)
  // Listings are looked up by a string id. A promoted merchant must have one, as destructuring
  // undefined would throw.
  const { mobile, address, lat, lng } = findListing(String(id), shop)!
  return {
    shop: { id, name, mobile, address, lat, lng },
    wxGroupData: {
      show: 1,
      title: '妈妈拼团群',
      desc: '差一个人？来群里喊一声',
      logo: picture(call, 'logo', '妈妈拼团群'),
      qrcode: picture(call, 'qrcode', 'Pomelune妈妈拼团群'),
    },
  }
}

/** A member, by the uid, or a neighbour who has no account. */
export function personOf(
  { uid, nickname = '' }: Partial<Pick<Seat, 'uid' | 'nickname'>>,
  world: World,
  call: Call,
) {
  // A live account wins over the nickname kept on the seat, so a renamed member shows under the
  // new name. The seat's nickname serves only when no account is found.
  const account = userById(uid, world)
  if (account) return { nickname: account.nickname, avatar: portrait(account, call) }
  return { nickname, avatar: picture(call, 'person', nickname) }
}

/**
 * Rounds up, so 1200 ms left gives 2 seconds. A group that has succeeded or failed gives 0
 * whatever its end time.
 */
const secondsLeft = ({ state, endsAt }: Group) =>
  state === 'forming' ? Math.ceil((endsAt - Date.now()) / 1000) : 0
