/*
 * Keeps two lists of goods ids for each member, the collected and the browsed, and turns them back
 * into goods for the pages that show them. Both hold the latest first and an id no more than once.
 * Requests about posts are handed on to the community's functions.
 */
import type { World } from '../../world.ts'
import { keepPost, keptPosts } from '../community/posts.ts'
import { membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import { findGoods, goodsListRow } from './catalogue.ts'

const goodsKind = '2'
const postKind = '3'

/** Goods ids by uid, the latest first. */
export function createFavourites() {
  return {
    collectedGoods: new Map([['1001', [1136622, 1136610, 1136615, 1136629, 1136618]]]),
    browsedGoods: new Map([['1001', [1136615, 1136607, 1136628, 1136622, 1136620, 1136603]]]),
  }
}

export const favourites: ShopTable = {
  applet_community_collection: membersOnly(({ type, id }, member, world) => {
    if (type === postKind) return keepPost(id, member, world.shop)
    const { account } = member
    const goods = type === goodsKind && findGoods(id, world)
    if (!goods) return refusal('收藏的内容不存在')
    const before = world.shop.collectedGoods.get(account.uid) ?? []
    const others = before.filter((other) => other !== goods.id)
    // If taking the id out changed nothing, it wasn't collected yet. With [7, 8], sending 8 leaves
    // [7] and status 0, while sending 9 gives [9, 7, 8] and status 1.
    const isNew = others.length === before.length
    world.shop.collectedGoods.set(account.uid, isNew ? [goods.id, ...others] : others)
    return success(isNew ? { msg: '收藏成功', status: 1 } : { msg: '已取消收藏', status: 0 })
  }),

  applet_community_my_collection: membersOnly(({ type, page }, member, world, call) => {
    if (type === postKind) return keptPosts(page, member, world.shop, call)
    // An unknown `type` gets an empty list here, not a refusal.
    const goods = type === goodsKind ? collectedGoods(member, world) : []
    return success(pageOf(goods, page).map((goods) => goodsListRow(goods, member, call)))
  }),
}

export const collectedGoods = (member: Member | undefined, world: World) =>
  goodsIn(world.shop.collectedGoods, member, world)

export const browsedGoods = (member: Member | undefined, world: World) =>
  goodsIn(world.shop.browsedGoods, member, world)

/**
 * A repeated visit moves the goods to the front: after 8, 7 and 8 again the list is [8, 7].
 */
export function noteVisit(gid: number, { account }: Member, { shop }: World) {
  const others = shop.browsedGoods.get(account.uid)?.filter((other) => other !== gid) ?? []
  shop.browsedGoods.set(account.uid, [gid, ...others])
}

function goodsIn(lists: Map<string, number[]>, member: Member | undefined, world: World) {
  const ids = (member && lists.get(member.account.uid)) ?? []
  // An id without a goods adds nothing. Withdrawn goods stay in, since `findGoods` doesn't look at
  // that mark.
  return ids.flatMap((id) => findGoods(id, world) ?? [])
}
