/*
 * Builds the member's own page in one of two forms: memType '2' gives the one for the mall, and
 * anything else, a missing value too, the one for courses. Both derive their figures from the
 * member and the shop on each request, so nothing here has to be kept in step with orders, points
 * or coupons. The menu of each form comes from its own table of entries, which switchedOn turns
 * into fields.
 */
import type { CourseCentre } from '../../../src/pagesA/wode/courseEntries.ts'
import type { MallCentre } from '../../../src/pagesA/wode/mallEntries.ts'
import { picture, type Call } from '../../call.ts'
import { portrait } from '../../rest/users.ts'
import { merchantState } from '../merchants/listings.ts'
import { unspentCoupons } from '../orders/coupons.ts'
import { countOrders } from '../orders/orders.ts'
import { membersOnly, success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { bestCard } from './cards.ts'
import { hasSignedIn, pointsHeld } from './points.ts'

/** Each entry's name and, where the shop draws its icon, what that shows. */
type Entries = Record<string, [name: string, shows?: string]>

/**
 * A key is the beginning of three field names that the app receives, so changing it changes the
 * answer and not just this table.
 */
const courseEntries: Entries = {
  myvault: ['我的账户'],
  myyhq: ['我的优惠券'],
  mycard: ['会员卡', '贺卡'],
  myyqm: ['兑换码', '券'],
  shopapply: ['讲师入驻', '课程'],
  jfshop: ['积分商城', '礼'],
  myfx: ['分销中心', '商城'],
  mydy: ['我的订阅', '绘本'],
  myft: ['我的帖子', '投稿'],
  mypl: ['我的评论', '沟通'],
  mystudy: ['学习情况'],
  mytest: ['我的评测'],
  mypt: ['我的拼团'],
  myKj: ['我的砍价'],
  myMs: ['我的秒杀'],
  lottery: ['幸运抽奖'],
}

/**
 * No entry here names a picture, so their icon fields stay undefined.
 */
const mallEntries: Entries = {
  myft: ['我的帖子'],
  myshop: ['我的店铺'],
  shopapply: ['商家入驻'],
  mydd: ['我的订单'],
  subscribe: ['订阅消息'],
  mypt: ['我的拼团'],
  lottery: ['幸运抽奖'],
  myhx: ['我的核销'],
  myfx: ['分销中心'],
  goodsDeduct: ['分销商品'],
  myyhq: ['我的优惠券'],
  mysc: ['我的收藏'],
  myaddr: ['收货地址'],
  appletad: ['技术支持'],
}

/**
 * navList keeps the order of these keys.
 */
const slots = { 小金库: '包', 会员卡: '贺卡', 积分商城: '礼' }

export const centres: ShopTable = {
  applet_member_center_cfg: membersOnly(({ memType }, member, { shop }, call) =>
    success({
      avatar: portrait(member.account, call),
      nickname: member.account.nickname,
      ...(memType === '2' ? mallCentre : courseCentre)(member, shop, call),
    }),
  ),
}

/**
 * bestCard looks at valid cards only, so a member whose card has expired falls back to the
 * ordinary level name.
 */
const courseCentre = (member: Member, shop: Shop, call: Call): CourseCentre => ({
  levelName: bestCard(member)?.level ?? '普通会员',
  hadAttendance: hasSignedIn(member) ? 1 : 0,
  coin: member.money.toFixed(2),
  buyCount: member.courses.size,
  couponCount: unspentCoupons(member, shop).length,
  points: pointsHeld(member),
  ...switchedOn(courseEntries, call),
})

/** Holders of a member card get the fuller of the two styles. */
function mallCentre(member: Member, shop: Shop, call: Call): MallCentre {
  const { phone } = member.account
  const orders = countOrders(member, shop)
  return {
    styleType: member.hasCard ? 2 : 1,
    background: picture(call, 'scenery', '我的'),
    navList: Object.entries(slots).map(([name, shows]) => ({
      open: 1,
      name,
      icon: picture(call, 'icon', shows),
    })),
    isVip: member.hasCard ? 1 : 0,
    myserviceTitle: '我的服务',
    dfkNum: orders.nopay,
    dfhNum: orders.hadpay,
    dshNum: orders.ship,
    tkwqNum: orders.refund,
    shopStatus: merchantState(member, shop).status,
    // The app cannot bind a number here, so the entry only shows one that is bound.
    myphoneShow: phone ? 1 : 0,
    myphoneName: '手机号',
    myphoneNum: phone,
    ...switchedOn(mallEntries, call),
  }
}

function switchedOn(entries: Entries, call: Call) {
  // The entry mycard becomes mycardShow 1, mycardName 会员卡 and mycardIcon with the picture for 贺卡.
  // Without a second text the icon is undefined.
  const fields = Object.entries(entries).flatMap(([key, [name, shows]]) => [
    [`${key}Show`, 1],
    [`${key}Name`, name],
    [`${key}Icon`, shows && picture(call, 'icon', shows)],
  ])
  // The result is untyped, so the compiler can't tell when a table lacks a field that CourseCentre
  // or MallCentre asks for.
  return Object.fromEntries(fields)
}
