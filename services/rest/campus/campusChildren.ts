/*
 * Manages the children that a family shows to the kindergartens, kept in `world.campusChildren`.
 * Requests reach a child through childrenOf, which limits the list to the signed-in user's family;
 * currentChild and namedChild search within it. Children are entered by hand or imported from the
 * family's baby records, and both ways end in addChild. toDetails and toRow then shape a record
 * for the app on the base of sharedFields.
 */
import type { CampusChild as ChildRecord } from '../../../src/api/campus.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { readDate } from '../../dates.ts'
import { newId } from '../../ids.ts'
import type { User, World } from '../../world.ts'
import type { CampusChild } from '../content/campusChildren.ts'
import { kindergartens } from '../content/kindergartens.ts'
import { babiesOf, babyPicture, makeCurrent } from '../family/family.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

export const campusChildren: Operations = {
  '/v2/Homes/childrenDetails'(fields, world, call) {
    // A family without a current child gets an empty list in place of the record.
    const child = currentChild(fields, world)
    return { data: child ? toDetails(child, call) : [] }
  },
  '/v2/Homes/childrenList'(fields, world, call) {
    return { data: childrenOf(fields, world).map((child) => toRow(child, call)) }
  },
  '/v2/Homes/childrenStatus'(fields, world) {
    // namedChild refuses an id outside the family before makeCurrent changes anything.
    makeCurrent(namedChild(fields, world), world.campusChildren)
    return { code: 200 }
  },
  '/v2/Homes/addChildren'(fields, world) {
    const user = signedIn(fields, world)
    const name = fields.name?.trim()
    if (!name) throw new Refusal('请输入姓名')
    if (!readDate(fields.birthday)) throw new Refusal('请选择出生日期')
    // The page that follows lets the current child join a kindergarten.
    makeCurrent(addChild({ name, avatar: fields.img ?? '' }, user, world), world.campusChildren)
    return { code: 200 }
  },
  /** 1: the current child has no kindergarten yet. */
  '/v2/Homes/checkIsBabyList'(fields, world) {
    const child = currentChild(fields, world)
    // Status 2 covers two cases: the current child already has a kindergarten, or there is no
    // current child.
    return { data: { status: child && !child.kindergarten ? 1 : 2 } }
  },
  '/v2/Homes/setStoreStudent'(fields, world) {
    const child = namedChild(fields, world)
    // The family names a kindergarten by its teacher's phone, which must match exactly.
    const garden = kindergartens.find(({ teacher }) => teacher.phone === fields.phone)
    if (!garden) throw new Refusal('没有找到这位老师，请核对手机号')
    child.kindergarten = garden.id
    return { code: 200 }
  },

  '/v2/Homes/imBaby'(fields, world, call) {
    // Offers babies that are born and not yet linked to a campus child; a baby without a name
    // appears as 宝宝.
    const data = notImported(signedIn(fields, world), world).map((baby) => ({
      id: baby.id,
      child_name: baby.name || '宝宝',
      img: babyPicture(baby, call),
    }))
    return { data }
  },
  '/v2/Homes/imBabyDetail'(fields, world) {
    const user = signedIn(fields, world)
    // The ids arrive as one text: "3,5" becomes ["3", "5"]. A missing field gives an empty list
    // and so the refusal below.
    const ids = fields.id?.split(',') ?? []
    // Ids of unborn babies or of other families are dropped silently; the request is refused when
    // nothing remains.
    const chosen = babiesOf(user, world).filter(({ id, isBorn }) => isBorn && ids.includes(id))
    if (!chosen.length) throw new Refusal('请选择宝宝')
    for (const { id, name, avatar } of chosen)
      addChild({ name: name || '宝宝', avatar, baby: id }, user, world)
    return { code: 200 }
  },
}

/**
 * signedIn comes first, so callers need no check of their own. Members of one family share these
 * children.
 */
export function childrenOf(fields: Fields, world: World) {
  const { family } = signedIn(fields, world)
  return world.campusChildren.filter((child) => child.family === family)
}

const currentChild = (fields: Fields, world: World) =>
  childrenOf(fields, world).find(({ isCurrent }) => isCurrent)

/**
 * An id from another family gets the same refusal as one that doesn't exist.
 */
function namedChild(fields: Fields, world: World) {
  const child = childrenOf(fields, world).find(({ id }) => id === fields.id)
  if (!child) throw new Refusal('请先添加宝宝')
  return child
}

function addChild(
  known: Pick<CampusChild, 'name' | 'avatar' | 'baby'>,
  { family }: User,
  { campusChildren }: World,
) {
  // Must be worked out before the push, or the new child would count itself. When a family without
  // children imports two babies, the first becomes current and the second doesn't.
  const isFirst = !campusChildren.some((child) => child.family === family)
  const child = { id: newId(), family, isCurrent: isFirst, ...known }
  campusChildren.push(child)
  return child
}

function notImported(user: User, world: World) {
  // Children entered by hand add `undefined` to this list, which matches no baby's id.
  const imported = world.campusChildren.map(({ baby }) => baby)
  return babiesOf(user, world).filter(({ id, isBorn }) => isBorn && !imported.includes(id))
}

const kindergartenOf = ({ kindergarten }: CampusChild) =>
  kindergartens.find(({ id }) => id === kindergarten)

/** Each kindergarten here has one class, which shares its id. */
function toDetails(child: CampusChild, call: Call): ChildRecord {
  // Without a kindergarten the code is 404 and both ids are undefined, yet the child's own fields
  // are still sent.
  const garden = kindergartenOf(child)
  return {
    ...sharedFields(child, call),
    code: garden ? 200 : 404,
    is_refuse: 0,
    store_name_id: garden && Number(garden.id),
    class_id: garden && Number(garden.id),
  }
}

/** A child in the list. */
function toRow(child: CampusChild, call: Call): ChildRecord {
  // The current child is marked 1, the others 2.
  return {
    ...sharedFields(child, call),
    default: child.isCurrent ? 1 : 2,
    class_name: kindergartenOf(child)?.className ?? '',
  }
}

function sharedFields(child: CampusChild, call: Call) {
  // Ids are text in the store and numbers in the answer. An uploaded avatar goes before the
  // picture made for the name.
  const { id, name, avatar } = child
  return {
    id: Number(id),
    child_name: name,
    img: avatar || picture(call, 'baby', name),
    store_id: kindergartenOf(child)?.name ?? '还未加入园区',
  }
}
