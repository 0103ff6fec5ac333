import { daysBetween } from '../../dates.ts'
import type { Baby, World } from '../../world.ts'
import type { CampusChild } from '../content/campusChildren.ts'
import { uniteFiles } from '../health/answers.ts'
import { wholeTime } from './pregnancy.ts'

/** A child that two families have entered becomes one, with all that either knows of it. */
export function uniteSameChildren(from: string, to: string, world: World) {
  const { babies, campusChildren } = world
  for (const baby of babies.filter(({ family }) => family === from)) {
    const known = babies.find((other) => other.family === to && isSameBaby(other, baby))
    if (known) uniteBabies(known, baby, world)
  }
  for (const child of campusChildren.filter(({ family }) => family === from)) {
    const known = campusChildren.find((other) => other.family === to && isSamePupil(other, child))
    if (known) unitePupils(known, child, world)
  }
}

/** Twins differ by their names, and other children by more than the time of a pregnancy. */
function isSameBaby(baby: Baby, other: Baby) {
  const isNamesake = !baby.name || !other.name || baby.name === other.name
  const daysApart = Math.abs(daysBetween(arrivalOf(baby), arrivalOf(other)))
  return baby.isBorn === other.isBorn && isNamesake && daysApart < wholeTime
}

const arrivalOf = ({ isBorn, birthday, dueDate }: Baby) => (isBorn ? birthday : dueDate)

function uniteBabies(baby: Baby, other: Baby, world: World) {
  for (const field of ['name', 'weight', 'height', 'avatar'] as const) baby[field] ||= other[field]
  // The last entry of a dose counts: one that was given, else the one of the baby that stays.
  baby.vaccinations = new Map(
    [...other.vaccinations, ...baby.vaccinations].sort(
      ([, one], [, two]) => Number(one.isDone) - Number(two.isDone),
    ),
  )
  uniteFiles(baby, other, world)
  for (const child of world.campusChildren) if (child.baby === other.id) child.baby = baby.id
  world.babies.splice(world.babies.indexOf(other), 1)
}

function isSamePupil(child: CampusChild, other: CampusChild) {
  const gardens = new Set([child.kindergarten, other.kindergarten].filter(Boolean))
  return child.name === other.name && gardens.size < 2
}

function unitePupils(child: CampusChild, other: CampusChild, { campusChildren }: World) {
  child.avatar ||= other.avatar
  child.kindergarten ||= other.kindergarten
  child.baby ||= other.baby
  campusChildren.splice(campusChildren.indexOf(other), 1)
}
