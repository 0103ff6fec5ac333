import type { Baby, User, World } from '../world.ts'
import { Refusal } from './operations.ts'
import { userById } from './users.ts'

export function babiesOf(user: User | undefined, { babies }: World) {
  return babies.filter((baby) => baby.family === user?.family)
}

export function babyById(id: string | undefined, { babies }: World) {
  const baby = babies.find((baby) => baby.id === id)
  if (!baby) throw new Refusal('宝宝信息不存在', 205)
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

export function makeCurrent(baby: Baby, { babies }: World) {
  babies
    .filter(({ family }) => family === baby.family)
    .forEach((other) => (other.isCurrent = other === baby))
}

/** The babies of one family come to another, whose current baby stays. */
export function moveBabies(from: string, to: string, { babies }: World) {
  const hasCurrent = babies.some((baby) => baby.family === to && baby.isCurrent)
  for (const baby of babies.filter(({ family }) => family === from)) {
    baby.family = to
    baby.isCurrent &&= !hasCurrent
  }
}
