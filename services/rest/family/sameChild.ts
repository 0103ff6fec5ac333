/*
 * Merges the children of family `from` into those of family `to`. For each matched pair the record
 * of `to` stays, gets what it lacks from the other, and the other leaves the world. Babies go
 * first, because uniting them rewrites the `baby` id on campus pupils, and the pupils are then
 * compared by that id. Children without a match stay as they are.
 */
import { daysBetween } from '../../dates.ts'
import type { Baby, World } from '../../world.ts'
import type { CampusChild } from '../content/campusChildren.ts'
import { uniteFiles } from '../health/answers.ts'

/** A child that two families have entered becomes one, with all that either knows of it. */
export function uniteSameChildren(from: string, to: string, world: World) {
  for (const [baby, other] of pairsOf(world.babies, from, to, isSameBaby))
    uniteBabies(baby, other, world)
  for (const [child, other] of pairsOf(world.campusChildren, from, to, isSamePupil))
    unitePupils(child, other, world)
}

/** Each child is in one pair at most, so that twins stay two. */
function pairsOf<Child extends { family: string }>(
  children: Child[],
  from: string,
  to: string,
  isSame: (child: Child, other: Child) => boolean,
) {
  // `filter` makes a new array, so taking children out of `known` below leaves the world's own
  // list alone.
  const known = children.filter(({ family }) => family === to)
  return children
    .filter(({ family }) => family === from)
    .flatMap((other) => {
      const at = known.findIndex((child) => isSame(child, other))
      return at < 0 ? [] : [[known.splice(at, 1)[0]!, other] as const]
    })
}

/** Two parents may have worked out different due dates. */
function isSameBaby(baby: Baby, other: Baby) {
  if (baby.isBorn !== other.isBorn) return false
  if (baby.isBorn) return baby.name === other.name && baby.birthday === other.birthday
  // Due dates of 1 March and 22 March are 21 days apart and still match; 23 March doesn't.
  return Math.abs(daysBetween(baby.dueDate, other.dueDate)) <= 21
}

function uniteBabies(baby: Baby, other: Baby, world: World) {
  for (const field of ['name', 'weight', 'height', 'avatar'] as const) baby[field] ||= other[field]
  for (const [dose, entry] of other.vaccinations) {
    const own = baby.vaccinations.get(dose)
    // When both have the dose as given, or both as open, the entry of `baby` stays.
    if (!own || (entry.isDone && !own.isDone)) baby.vaccinations.set(dose, entry)
  }
  uniteFiles(baby, other, world)
  for (const child of world.campusChildren) if (child.baby === other.id) child.baby = baby.id
  world.babies.splice(world.babies.indexOf(other), 1)
}

function isSamePupil(child: CampusChild, other: CampusChild) {
  // An unknown value agrees with anything; only two different known ones keep pupils apart.
  const agree = (one?: string, two?: string) => !one || !two || one === two
  return (
    child.name === other.name &&
    agree(child.baby, other.baby) &&
    agree(child.kindergarten, other.kindergarten)
  )
}

function unitePupils(child: CampusChild, other: CampusChild, { campusChildren }: World) {
  child.avatar ||= other.avatar
  child.kindergarten ||= other.kindergarten
  child.baby ||= other.baby
  campusChildren.splice(campusChildren.indexOf(other), 1)
}
