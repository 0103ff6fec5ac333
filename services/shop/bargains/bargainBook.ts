/*
 * Holds the state and the arithmetic of bargains: activities with a time window and a stock, and
 * each member's bargain, whose cuts bring the list price down to the floor. createBargains builds
 * the starting set; later a bargain changes by gaining cuts, and its price is derived from them on
 * each reading. Adding a cut checks nothing, so a caller has to ask closureOf and isAtFloor first.
 * The seller's section works on the same bargains, adding a neighbour's cut or ending the
 * activity.
 */
import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { dayLength, hourLength } from '../../dates.ts'
import { newId } from '../../ids.ts'
import { userById } from '../../rest/users.ts'
import { bargainOffers, helpers, mothersOpenBargains, type BargainOffer } from '../data/bargains.ts'
import type { StockedGoods } from '../goods/catalogue.ts'
import type { Order } from '../orders/orderBook.ts'
import { roundToFen } from '../prices.ts'
import type { SellerSection } from '../seller/section.ts'
import type { Course, Member, Shop } from '../world.ts'

export interface Activity extends Omit<BargainOffer, 'days'> {
  name: string
  /** The price before the first cut. */
  listPrice: number
  startsAt: number
  endsAt: number
}

/** A member, by the uid, or a neighbour who has no account. */
type Helper = { uid?: string; nickname?: string }

export interface Bargain {
  id: string
  /**
   * The very object that stands in the shop's activities, not a copy: bargainsIn compares by
   * identity, and a changed end or stock has to show in every bargain on it.
   */
  activity: Activity
  uid: string
  /** The newest first. */
  cuts: (Helper & { money: number; at: number })[]
  /** The order that has used it. */
  tid?: string
}

export const phases = { upcoming: 0, running: 1, ended: 2 }

export function createBargains(goods: StockedGoods[], courses: Course[], orders: Order[]) {
  const bargainActivities = bargainOffers.map(({ days, ...offer }): Activity => {
    // Each offer must name goods or a course that exists, or this destructuring throws while the
    // bargains are being built.
    const { name, price } = (offer.isGoods ? goods : courses).find(({ id }) => id === offer.gid)!
    // Day offsets count from now, and the result is rounded down to a whole second, so the detail
    // reply can send seconds without losing anything.
    const at = (day: number) => Math.floor((Date.now() + day * dayLength) / 1000) * 1000
    return { ...offer, name, listPrice: price, startsAt: at(days[0]), endsAt: at(days[1]) }
  })
  const activityOf = (id?: number) => bargainActivities.find((activity) => activity.id === id)!
  const open = mothersOpenBargains.map(([id, cuts]) => sample(activityOf(id), cuts, Date.now()))
  // Each sample order gets a bargain with all its cuts made before the order was placed. A closed
  // order leaves the tid empty, which frees the bargain for another purchase.
  const ordered = orders
    .filter(({ kind }) => kind.promotion === 'bargain')
    .map(({ activity, tid, status, createdAt }) => ({
      ...sample(activityOf(activity), activityOf(activity).cuts, createdAt),
      tid: status === statuses.closed ? undefined : tid,
    }))
  /** The bargains stand newest first. */
  return { bargainActivities, bargains: [...open, ...ordered] as Bargain[] }
}

function sample(activity: Activity, cuts: number, until: number) {
  const bargain: Bargain = { id: newId(), activity, uid: '1001', cuts: [] }
  // The owner makes the first cut and neighbours the others, 1.3 hours apart: with 3 cuts they
  // fall 3.9, 2.6 and 1.3 hours before `until`.
  for (let made = 0; made < cuts; made++) {
    const helper = made ? { nickname: helpers[made]! } : { uid: bargain.uid }
    cut(bargain, helper, until - (cuts - made) * 1.3 * hourLength)
  }
  return bargain
}

/**
 * Ids are compared as text, because a request brings a string while the activities hold numbers.
 */
export const findActivity = (id: string | number | undefined, shop: Shop) =>
  shop.bargainActivities.find((activity) => String(activity.id) === String(id))

export const bargainsIn = (activity: Activity, { bargains }: Shop) =>
  bargains.filter((bargain) => bargain.activity === activity)

/**
 * Without a member the uid is compared with undefined and nothing is found. If a member has
 * several bargains here, the one nearest the head of the list counts.
 */
export const bargainOf = (member: Member | undefined, activity: Activity, shop: Shop) =>
  bargainsIn(activity, shop).find(({ uid }) => uid === member?.account.uid)

/**
 * The start belongs to the running phase and the end doesn't: at exactly endsAt the activity is
 * over.
 */
export function phaseOf({ startsAt, endsAt }: Activity) {
  if (Date.now() >= endsAt) return phases.ended
  return Date.now() < startsAt ? phases.upcoming : phases.running
}

/** Why nobody can join, cut or buy. */
export function closureOf(activity: Activity) {
  // Time is checked before stock, so an activity that is both over and sold out is called ended.
  // Undefined means open.
  if (phaseOf(activity) === phases.upcoming) return '砍价活动还未开始'
  if (phaseOf(activity) === phases.ended) return '砍价活动已结束'
  return activity.stock ? undefined : '来晚了，已经抢光啦'
}

export const amountCut = ({ cuts }: Bargain) =>
  roundToFen(cuts.reduce((sum, { money }) => sum + money, 0))

export const priceNow = (bargain: Bargain) =>
  roundToFen(bargain.activity.listPrice - amountCut(bargain))

/**
 * Goes by the number of cuts, not by the price, which is why the last cut has to land exactly on
 * the floor.
 */
export const isAtFloor = ({ cuts, activity }: Bargain) => cuts.length >= activity.cuts

/** Each cut is smaller than the one before, and the last one reaches the floor. Answers its size. */
export function cut(bargain: Bargain, helper: Helper, at = Date.now()) {
  const cutsLeft = bargain.activity.cuts - bargain.cuts.length
  // From 100 to a floor of 40 in 3 cuts, this takes 60 × 2 / 4 = 30, then 30 × 2 / 3 = 20, then 10
  // × 2 / 2 = 10. Since each step starts from the rounded price, the last one absorbs what
  // rounding left over. Both figures must be read before the new cut is added.
  const money = roundToFen(((priceNow(bargain) - bargain.activity.floor) * 2) / (cutsLeft + 1))
  bargain.cuts.unshift({ ...helper, money, at })
  return money
}

export const bargainsSection: SellerSection = {
  title: '砍价',
  entries: (world) =>
    world.shop.bargains
      .filter(({ tid, cuts, activity }) => !tid && cuts.length && !closureOf(activity))
      .map((bargain) => ({
        id: bargain.id,
        title: `${bargain.activity.name} ￥${priceNow(bargain).toFixed(2)}`,
        notes: [`${userById(bargain.uid, world)?.nickname}已砍${bargain.cuts.length}刀`],
        moves: {
          ...(!isAtFloor(bargain) && {
            // The number of cuts serves as the index, as in sample(): the owner's cut comes first,
            // so the neighbours start at 1.
            请邻居帮砍: () => cut(bargain, { nickname: helpers[bargain.cuts.length]! }),
          }),
          // phaseOf counts the moment of endsAt as ended, so this closes the activity at once, for
          // every bargain on it.
          结束活动: () => (bargain.activity.endsAt = Date.now()),
        },
      })),
}
