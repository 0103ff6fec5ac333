/*
 * Serves one bargain at a time: its activity with the progress so far, joining, cutting and the
 * list of cuts. Joining stores a bargain without cuts, and the owner's first cut comes through the
 * same help call that friends use. The detail and the helper list look a bargain up by `jid`, or
 * else take the caller's own, while helping finds it by the owner's mid. Prices and phases come
 * from bargainBook.ts, so the checks and the records shown agree on them.
 */
import type {
  BargainActivity,
  BargainDetailReply,
  BargainHelperRow,
} from '../../../src/components/ksvcom/bargains/bargain.ts'
import type { Call, Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { newId } from '../../ids.ts'
import { portrait, userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { courseContents } from '../courses/courseDetail.ts'
import { courseRow } from '../courses/knowledge.ts'
import { findCourse } from '../courses/lessons.ts'
import { bargainRules } from '../data/bargains.ts'
import { findGoods } from '../goods/catalogue.ts'
import { description, optionModel } from '../goods/goodsDetail.ts'
import { personOf, promotedSeller } from '../groups/groupDetail.ts'
import { findMember, memberOf } from '../identity.ts'
import { done, membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import {
  amountCut,
  bargainOf,
  bargainsIn,
  closureOf,
  cut,
  findActivity,
  isAtFloor,
  phaseOf,
  phases,
  priceNow,
  type Activity,
  type Bargain,
} from './bargainBook.ts'

const noActivity = '砍价活动不存在啦'
const noBargain = '没有找到这个砍价'

export const bargainDetail: ShopTable = {
  applet_bargain_activity_detail(fields, world, call) {
    const activity = findActivity(fields.aid, world.shop)
    if (!activity) return refusal(noActivity)
    const member = findMember(fields, world)
    const bargain = shownBargain(activity, fields, world)
    // Only a `jid` that leads nowhere is refused. Somebody without a bargain still gets the
    // activity, with `complete` and `self` left at 0.
    if (fields.jid && !bargain) return refusal(noBargain)
    // The order of the spreads matters: progress() comes after the two zeros and replaces them.
    return success({
      activity: activityRecord(activity, member, world, call),
      complete: 0,
      self: 0,
      ...(bargain && progress(bargain, member, world, call)),
      ...(activity.isGoods && promotedSeller(findGoods(activity.gid, world)!, world, call)),
    } satisfies BargainDetailReply)
  },

  applet_bargain_activity_join: membersOnly(({ aid }, member, { shop }) => {
    const activity = findActivity(aid, shop)
    if (!activity) return refusal(noActivity)
    const own = bargainOf(member, activity, shop)
    // Asked before the closure, so a member who has joined gets the `jid` of the existing bargain
    // even when the activity is over or sold out. This also keeps a member from opening a second
    // bargain on the same activity.
    if (own) return { ...refusal('您已经参加过了'), jid: own.id }
    const closure = closureOf(activity)
    if (closure) return refusal(closure)
    // Applies to courses only; goods bought before don't keep anybody from joining.
    if (!activity.isGoods && member.courses.has(activity.gid))
      return refusal('您已经购买过该课程了！')
    const jid = newId()
    // Goes to the head because the list stands newest first, and takes the shop's own activity
    // object, by which bargainsIn finds it again.
    shop.bargains.unshift({ id: jid, activity, uid: member.account.uid, cuts: [] })
    // Counts those who joined, not those who bought; the records show this number as `sold`.
    activity.joined += 1
    return success({ msg: '参加成功，自己先砍一刀吧', jid })
  }),

  /** `mid` names the bargain by its owner. */
  applet_bargain_activity_help: membersOnly(({ aid, mid }, member, world) => {
    const activity = findActivity(aid, world.shop)
    if (!activity) return refusal(noActivity)
    const bargain = bargainsIn(activity, world.shop).find((one) => ownerOf(one, world).mid === mid)
    if (!bargain) return refusal(noBargain)
    const { uid } = member.account
    // A closed activity is reported before anything about the person. cut() has no checks of its
    // own, so both tests must pass before it is called.
    const obstacle = closureOf(activity) ?? obstacleToCut(bargain, uid)
    if (obstacle) return refusal(obstacle)
    const money = cut(bargain, { uid }).toFixed(2)
    return done(uid === bargain.uid ? `你一刀砍掉了${money}元` : `你帮好友砍掉了${money}元`)
  }),

  applet_bargain_helper_list(fields, world, call) {
    const activity = findActivity(fields.aid, world.shop)
    // An unknown activity or bargain gives an empty page here, not a refusal.
    const bargain = activity && shownBargain(activity, fields, world)
    return success(pageOf(bargain ? helperRows(bargain, world, call) : [], fields.page))
  },
}

/**
 * A `jid` is looked for only among the bargains of the given activity, so one that belongs to
 * another activity isn't found.
 */
const shownBargain = (activity: Activity, fields: Fields, world: World) =>
  fields.jid
    ? bargainsIn(activity, world.shop).find(({ id }) => id === fields.jid)
    : bargainOf(findMember(fields, world), activity, world.shop)

/**
 * The uid of a bargain must belong to an existing user, since the result of the lookup is used
 * unchecked.
 */
const ownerOf = ({ uid }: Bargain, world: World) => memberOf(userById(uid, world)!, world)

function obstacleToCut(bargain: Bargain, uid: string) {
  if (bargain.tid) return '已经下单，不用再砍啦'
  // Neighbours' cuts carry no uid, so they never match a member. The owner is held to one cut as
  // well.
  if (bargain.cuts.some((made) => made.uid === uid)) return '你已经砍过一刀啦'
  return isAtFloor(bargain) ? '已经砍到底价啦' : undefined
}

function activityRecord(
  activity: Activity,
  member: Member | undefined,
  world: World,
  call: Call,
): BargainActivity {
  const { id, gid, floor, name } = activity
  // Spread first in the record, so that the activity's own id, prices and stock win over product
  // fields of the same name.
  const product = productOf(activity, member, world, call)
  return {
    ...product,
    id,
    gid,
    price: floor.toFixed(2),
    oriPrice: activity.listPrice.toFixed(2),
    stock: activity.stock,
    sold: activity.joined,
    status: phaseOf(activity) === phases.ended ? 2 : 1,
    timeStatus: phaseOf(activity),
    startTime: Math.floor(activity.startsAt / 1000),
    endTime: Math.floor(activity.endsAt / 1000),
    rule: bargainRules,
    desc: `帮我砍一刀，${name}最低${floor}元`,
    shareImg: product.cover,
  }
}

function productOf(
  { isGoods, gid }: Activity,
  member: Member | undefined,
  world: World,
  call: Call,
) {
  // An activity is on goods or on a course, and its gid counts within that one catalogue. The
  // entry must exist, as neither lookup is checked.
  if (isGoods) {
    const goods = findGoods(gid, world)!
    return { ...description(goods, call), ...optionModel(goods, member, call) }
  }
  const course = findCourse(gid, world.shop)!
  return { ...courseRow(course, member, call), ...courseContents(course, world.shop) }
}

/**
 * The percentage is the share of the way to the floor, not of the price: from 100 to 40 with 30
 * cut, 30 / 60 gives 50%. It needs a floor below the list price, or it would divide by zero. The
 * order's tid goes to the owner alone; other viewers learn only that an order was placed.
 */
function progress(bargain: Bargain, viewer: Member | undefined, world: World, call: Call) {
  const { account, mid } = ownerOf(bargain, world)
  const { listPrice, floor } = bargain.activity
  const isOwn = viewer?.mid === mid
  // Used in `desc` only while no order has been placed; after that the order is mentioned instead.
  const standing = isAtFloor(bargain)
    ? '已经砍到底价啦'
    : `离底价还差${(priceNow(bargain) - floor).toFixed(2)}元`
  return {
    record: {
      bjId: bargain.id,
      mid,
      avatar: portrait(account, call),
      percent: `${Math.round((amountCut(bargain) / (listPrice - floor)) * 100)}%`,
      leftAmount: priceNow(bargain).toFixed(2),
      helpAmount: amountCut(bargain).toFixed(2),
      hadBuy: bargain.tid ? 1 : 0,
    },
    helper: helperRows(bargain, world, call),
    complete: isAtFloor(bargain) ? 1 : 0,
    self: isOwn ? 1 : 0,
    desc: `${isOwn ? '你' : account.nickname}${bargain.tid ? '已经按砍后价下单' : standing}`,
    tid: isOwn ? bargain.tid : undefined,
  }
}

const helperRows = ({ cuts }: Bargain, world: World, call: Call) =>
  cuts.map((made): BargainHelperRow => ({
    ...personOf(made, world, call),
    time: timeText(made.at),
    money: made.money.toFixed(2),
  }))
