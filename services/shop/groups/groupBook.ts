import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { hourLength } from '../../dates.ts'
import { newId } from '../../ids.ts'
import type { World } from '../../world.ts'
import { findCourse } from '../courses/lessons.ts'
import { groupHours, groupOffers, openGroups } from '../data/groups.ts'
import { neighbours } from '../data/neighbours.ts'
import { findGoods } from '../goods/catalogue.ts'
import { returnCoupon } from '../orders/coupons.ts'
import { advance, refundOrder, restOf, type Order } from '../orders/orderBook.ts'
import type { SellerSection } from '../seller/section.ts'
import type { Member, Shop } from '../world.ts'

/** A place in a group. A neighbour of the sample data has no account, and no order behind the `tid`. */
export interface Seat {
  tid: string
  nickname: string
  uid?: string
}

export interface Group {
  id: number
  activity: number
  /** Joining offers no choice: all who join get the variant that the leader chose. */
  gfid?: number
  state: 'forming' | 'succeeded' | 'failed'
  endsAt: number
  /** The leader first. */
  seats: Seat[]
}

/** The sample orders that name a group get it here, with neighbours beside them. */
export function createGroups(orders: Order[]) {
  const own = orders.filter(({ group }) => group).map(sampleGroupOf)
  const open = openGroups.map(([activity, members, minutes], position): Group => ({
    id: own.length + position + 1,
    activity,
    state: 'forming',
    endsAt: Date.now() + minutes * 60_000,
    seats: neighbourSeats(members, position),
  }))
  return { groupOffers: structuredClone(groupOffers), groups: [...own, ...open] }
}

function sampleGroupOf({ group, activity, status, tid, uid, lines, createdAt }: Order): Group {
  const states = { [statuses.grouping]: 'forming', [statuses.refunded]: 'failed' } as const
  const state = states[status] ?? 'succeeded'
  return {
    id: group!,
    activity: activity!,
    gfid: lines[0]!.gfid,
    state,
    endsAt: createdAt + groupHours * hourLength,
    seats: [{ tid, uid, nickname: '' }, ...neighbourSeats(state === 'failed' ? 0 : 1, group!)],
  }
}

function neighbourSeats(count: number, first: number): Seat[] {
  return Array.from({ length: count }, (_, position) => ({
    tid: newId(),
    nickname: neighbours[(first + position) % neighbours.length]!,
  }))
}

/** The offer that an activity belongs to, with the head count and the price of that activity. */
export function findActivity(id: string | number | undefined, shop: Shop) {
  return shop.groupOffers
    .flatMap((offer) => offer.sizes.map((size) => ({ ...size, offer })))
    .find((activity) => String(activity.id) === String(id))
}

export type Activity = NonNullable<ReturnType<typeof findActivity>>

export const findGroup = (id: string | number | undefined, shop: Shop) =>
  shop.groups.find((group) => String(group.id) === String(id))

/** An order that has left its group still names it: its link may have been shared. */
export const groupOfOrder = (tid: string | undefined, shop: Shop) =>
  shop.groups.find(({ seats }) => seats.some((seat) => seat.tid === tid)) ??
  findGroup(shop.orders.find((order) => order.tid === tid)?.group, shop)

export const formingGroups = ({ offer }: Activity, shop: Shop) =>
  shop.groups.filter(
    ({ state, activity }) => state === 'forming' && offer.sizes.some(({ id }) => id === activity),
  )

export const seatOf = (member: Member | undefined, { seats }: Group) =>
  member && seats.find(({ uid }) => uid === member.account.uid)

export const seatsLeft = (group: Group, shop: Shop) =>
  findActivity(group.activity, shop)!.size - group.seats.length

/** A paid order takes its seat. Where there is none for it by then, it opens a new group. */
export function takeSeat(order: Order, buyer: Member, world: World) {
  const { uid, nickname } = buyer.account
  const wished = findGroup(order.group, world.shop)
  const isOpen = wished?.state === 'forming' && wished.endsAt > Date.now()
  const group = isOpen && !seatOf(buyer, wished) ? wished : openGroup(order, world.shop)
  order.group = group.id
  group.seats.push({ tid: order.tid, uid, nickname })
  advance(order, 'gather', world)
  if (!seatsLeft(group, world.shop)) succeed(group, world)
}

/** For an order that is cancelled or refunded before its group is full. */
export function leaveSeat({ group: id, tid }: Order, { shop }: World) {
  const group = findGroup(id, shop)
  if (group?.state !== 'forming') return
  group.seats = group.seats.filter((seat) => seat.tid !== tid)
  if (!group.seats.length) group.state = 'failed'
}

export function closeLapsedGroups(world: World) {
  for (const group of world.shop.groups)
    if (group.state === 'forming' && group.endsAt <= Date.now()) fail(group, world)
}

export const groupsSection: SellerSection = {
  title: '拼团',
  entries: (world) =>
    world.shop.groups
      .filter(({ state }) => state === 'forming')
      .map((group) => ({
        id: group.id,
        title: `${nameOf(group, world)} 第${group.id}团，还差${seatsLeft(group, world.shop)}人`,
        notes: waitingOrders(group, world).map(({ tid }) => `订单 ${tid}`),
        moves: { 凑满成团: () => fillUp(group, world), 让它超时: () => fail(group, world) },
      })),
}

function nameOf({ activity }: Group, world: World) {
  const { gid, isGoods } = findActivity(activity, world.shop)!.offer
  return (isGoods ? findGoods(gid, world) : findCourse(gid, world.shop))!.name
}

function openGroup({ activity, lines }: Order, { groups }: Shop) {
  const group: Group = {
    id: groups.length + 1,
    activity: activity!,
    gfid: lines[0]!.gfid,
    state: 'forming',
    endsAt: Date.now() + groupHours * hourLength,
    seats: [],
  }
  groups.push(group)
  return group
}

function fillUp(group: Group, world: World) {
  group.seats.push(...neighbourSeats(seatsLeft(group, world.shop), group.id + group.seats.length))
  succeed(group, world)
}

function succeed(group: Group, world: World) {
  group.state = 'succeeded'
  findActivity(group.activity, world.shop)!.offer.sold += group.seats.length
  for (const order of waitingOrders(group, world)) advance(order, 'fill', world)
}

function fail(group: Group, world: World) {
  group.state = 'failed'
  for (const order of waitingOrders(group, world)) payBack(order, world)
}

export function payBack(order: Order, world: World) {
  refundOrder(order, restOf(order), world)
  returnCoupon(order.tid, world.shop)
  // Nothing is left to claim.
  if (order.claim) order.claim.state = 'granted'
}

const waitingOrders = ({ id }: Group, { shop }: World) =>
  shop.orders.filter(({ group, status }) => group === id && status === statuses.grouping)
