import { picture, type Call } from '../../call.ts'
import { monthsBetween, readDate, today } from '../../dates.ts'
import { newId } from '../../ids.ts'
import type { Baby, User, World } from '../../world.ts'
import { newBaby } from '../content/members.ts'
import { Refusal } from '../operations.ts'
import { userById } from '../users.ts'
import { uniteSameChildren } from './sameChild.ts'

export function babiesOf(user: User | undefined, { babies }: World) {
  return babies.filter((baby) => baby.family === user?.family)
}

export function babyById(id: string | undefined, { babies }: World) {
  const baby = babies.find((baby) => baby.id === id)
  if (!baby) throw new Refusal('宝宝信息不存在', 205)
  return baby
}

/** The same for a call that names who asks. */
export function ownBaby(id: string | undefined, user: User, world: World) {
  const baby = babyById(id, world)
  if (baby.family !== user.family) throw new Refusal('宝宝信息不存在', 205)
  return baby
}

/** The record that the home pages speak of; many of their calls name nothing but the user. */
export function currentBaby(uid: string | undefined, world: World) {
  return babiesOf(userById(uid, world), world).find((baby) => baby.isCurrent)
}

/** The same for a call that says nothing without one. */
export function requireBaby(uid: string | undefined, world: World, code = 205) {
  const baby = currentBaby(uid, world)
  if (!baby) throw new Refusal('还没有宝宝信息', code)
  return baby
}

/** The first one is the one that the home pages show. */
export function addBaby(user: User, world: World) {
  const isCurrent = !babiesOf(user, world).length
  const baby = newBaby(newId(), user.family, { isCurrent })
  world.babies.push(baby)
  return baby
}

/** The home pages turn to a baby once it is born. Until then, its mother was measured. */
export function recordBirth(baby: Baby, birth: Partial<Baby>, world: World) {
  if (!baby.isBorn) {
    makeCurrent(baby, world.babies)
    Object.assign(baby, { isBorn: true, weight: '', height: '' })
    const file = world.healthFiles.get(baby.id)
    if (file) file.temperature = ''
  }
  return Object.assign(baby, birth)
}

/** A baby record, or a child as the kindergartens know it. */
type Child = Pick<Baby, 'family' | 'isCurrent'>

export function makeCurrent(child: Child, all: Child[]) {
  for (const other of all) if (other.family === child.family) other.isCurrent = other === child
}

/** The children and photos of one family come to another, whose current child stays. */
export function joinFamilies(from: string, to: string, world: World) {
  if (from === to) return
  uniteSameChildren(from, to, world)
  moveChildren(from, to, world.babies)
  moveChildren(from, to, world.campusChildren)
  for (const owned of [...world.albums, ...world.photos]) if (owned.owner === from) owned.owner = to
}

function moveChildren(from: string, to: string, all: Child[]) {
  const hasCurrent = all.some(({ family, isCurrent }) => family === to && isCurrent)
  for (const child of all.filter(({ family }) => family === from)) {
    child.family = to
    child.isCurrent &&= !hasCurrent
  }
}

export function readBirthday(text?: string, code = 205) {
  const birthday = readDate(text)
  if (!birthday) throw new Refusal('请选择宝宝生日', code)
  if (birthday > today()) throw new Refusal('宝宝生日不能晚于今天', code)
  return birthday
}

export function ageText(birthday: string) {
  const { months, days } = monthsBetween(birthday, today())
  const years = Math.floor(months / 12)
  const parts = [years && `${years}岁`, months % 12 && `${months % 12}个月`, days && `${days}天`]
  return parts.filter(Boolean).join('') || '今天出生'
}

export function babyPicture({ avatar, name, id }: Baby, call: Call) {
  return avatar || picture(call, 'baby', name || id)
}
