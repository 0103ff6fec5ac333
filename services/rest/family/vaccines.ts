/*
 * Answers the calls about a baby's vaccinations: the schedule, a single dose, what comes next, and
 * changes by the parent. The date of a dose is worked out on each call, from the baby's own entry
 * or else from the birthday, so a change shows in the next answer. The lists of coming doses all
 * start from `openDoses`, which settles what counts as open and in which order. Dates are compared
 * with `<` and `===`, so they must stay plain values that sort by time.
 */
import type { Fields } from '../../call.ts'
import {
  addDays,
  addMonths,
  daysBetween,
  inDays,
  monthsBetween,
  readDate,
  today,
  weekday,
} from '../../dates.ts'
import type { Baby, World } from '../../world.ts'
import { doses, type Dose } from '../content/vaccines.ts'
import { tickVaccine } from '../health/answers.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'
import { babyPicture, currentBaby, requireBaby } from './family.ts'
import { progress } from './pregnancy.ts'

export const vaccines: Operations = {
  '/v2/baby/babayDay'(fields, world) {
    const baby = currentBaby(fields.id, world)
    if (!baby?.isBorn) return { data: [] }
    if (fields.type === '1') return { data: doses.map((dose) => toEntry(dose, baby)) }
    if (fields.type === '2') return changeDoses(fields, baby, world)
    if (fields.type === '3') return { data: toDetail(doseById(fields.y_tips), baby) }
    // Any other type gets the doses that are due soon.
    return { data: dueDoses(baby).map(({ id, name }) => ({ id, name })) }
  },

  '/Release/vaccineDetail'(fields, world) {
    // Unlike the call above, this one takes the baby of the signed-in user, not one named by id.
    const baby = requireBaby(signedIn(fields, world).uid, world)
    return {
      data: {
        name: baby.isBorn ? baby.name : `孕${progress(baby).week}周`,
        birthDate: baby.isBorn ? baby.birthday : `预产期 ${baby.dueDate}`,
        nextPesticideInfo: nextDoses(baby).map((dose) => ({
          vaccine_name: dose.name,
          vaccine_use: dose.prevents,
          injection_date: dateOf(dose, baby),
        })),
      },
    }
  },
  '/Release/vaccine'(fields, world, call) {
    const baby = requireBaby(signedIn(fields, world).uid, world)
    const { id, isBorn, name, dueDate } = baby
    if (!isBorn) {
      const week = `${progress(baby).week}周`
      return { data: { id, mum_status: 2, img: '', name: week, expectedTime: dueDate } }
    }
    const { months, days } = monthsBetween(baby.birthday, today())
    // With no open dose `next` is undefined and `limitDay` becomes 0; an overdue dose gives 0 too,
    // never a negative count.
    const [next] = nextDoses(baby)
    return {
      data: {
        id,
        mum_status: 1,
        img: babyPicture(baby, call),
        name,
        birthTime: { year: Math.floor(months / 12), month: months % 12, day: days },
        limitDay: next ? Math.max(0, daysBetween(today(), dateOf(next, baby))) : 0,
      },
    }
  },
}

function doseById(id?: string) {
  const dose = doses.find((dose) => dose.id === id)
  if (!dose) throw new Refusal('疫苗不存在', 205)
  return dose
}

/** Sets the date of one dose, or marks several as given. */
function changeDoses({ y_tips = '', status = '2', time }: Fields, baby: Baby, world: World) {
  // Only '1' plans a date; a call without a status marks the doses as given. These are the numbers
  // that `toDetail` sends as `status`, while `y_tips` in `toEntry` runs the other way: 1 is given,
  // 2 is open.
  const isDone = status !== '1'
  // All ids are looked up before the first is changed, so an unknown one refuses the call with
  // nothing stored.
  for (const dose of y_tips.split(',').map(doseById)) {
    const date = readDate(time) ?? dateOf(dose, baby)
    if (date < baby.birthday) throw new Refusal('接种时间不能早于宝宝生日')
    // Given ahead of its day, a dose was given today.
    baby.vaccinations.set(dose.id, { isDone, date: isDone && date > today() ? today() : date })
    if (isDone) tickVaccine(dose, baby, world)
  }
  return { code: 200 }
}

/**
 * A date the parent set beats the schedule. For a birthday of 10 January, a dose of month 3 falls
 * on 10 April until an entry says otherwise.
 */
function dateOf({ id, month }: Dose, { vaccinations, birthday }: Baby) {
  return vaccinations.get(id)?.date ?? addMonths(birthday, month)
}

const isDone = ({ id }: Dose, { vaccinations }: Baby) => vaccinations.get(id)?.isDone ?? false

function dueDoses(baby: Baby) {
  // There is no lower limit, so overdue doses are listed as well.
  return openDoses(baby).filter((dose) => dateOf(dose, baby) <= inDays(30))
}

/** What was due long before the parent came here was most likely given there, unless she plans it now. */
function openDoses(baby: Baby) {
  // For a baby known since 1 June the list starts at 2 April. A free dose due in March is left
  // out, unless the baby has an entry for it.
  const start = addDays(baby.since, -60)
  const isFreeSince = (dose: Dose) => dose.isFree && dateOf(dose, baby) >= start
  // Paid doses appear only once they have an entry. The filters give a new array, so sorting by
  // date, the earliest first, doesn't reorder the shared `doses`.
  return doses
    .filter((dose) => baby.vaccinations.has(dose.id) || isFreeSince(dose))
    .filter((dose) => !isDone(dose, baby))
    .sort((one, other) => daysBetween(dateOf(other, baby), dateOf(one, baby)))
}

/** Those that are given on the same day. */
function nextDoses(baby: Baby) {
  // Before birth there is no birthday to count from.
  if (!baby.isBorn) return []
  const [first, ...others] = openDoses(baby)
  if (!first) return []
  // `openDoses` is sorted, so `first` holds the nearest date, and a dose the parent moved to that
  // day joins in.
  return [first, ...others.filter((dose) => dateOf(dose, baby) === dateOf(first, baby))]
}

function toEntry(dose: Dose, baby: Baby) {
  const time = dateOf(dose, baby)
  return {
    id: dose.id,
    name: dose.name,
    injection_date: ageAt(dose),
    time,
    w: weekday(time),
    is_free: dose.isFree ? '免费' : '自费',
    y_tips: isDone(dose, baby) ? 1 : 2,
  }
}

function toDetail(dose: Dose, baby: Baby) {
  // Goes by the month of the schedule, not by dates the parent has moved.
  const others = doses.filter(({ month, id }) => month === dose.month && id !== dose.id)
  return {
    name: dose.name,
    injection_date: ageAt(dose),
    time: dateOf(dose, baby),
    down: others.map(({ name }) => name).join('、') || '暂无',
    info: `预防${dose.prevents}。${dose.info}`,
    status: isDone(dose, baby) ? 2 : 1,
  }
}

function ageAt({ month }: Dose) {
  if (!month) return '出生时'
  // 24 gives "2周岁", but 18 and 30 stay in months, as "18月龄" and "30月龄".
  return month >= 24 && month % 12 === 0 ? `${month / 12}周岁` : `${month}月龄`
}
