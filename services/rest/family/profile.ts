/*
 * Takes in what users tell about themselves and their children, and reads it back for the forms.
 * Several calls enter the same facts under different field names and codes, but births all go
 * through addBirth and pregnancies through recordPregnancy. These two decide whether an existing
 * record is updated or a new one added, and leave it as the family's current child.
 */
import type { Fields } from '../../call.ts'
import { addDays, readDate, today } from '../../dates.ts'
import type { Baby, User, World } from '../../world.ts'
import { Refusal, type Operations } from '../operations.ts'
import { knownUser, signedIn } from '../users.ts'
import {
  addBaby,
  babiesOf,
  currentBaby,
  makeCurrent,
  readBirthday,
  recordBirth,
  requireBaby,
} from './family.ts'
import { dueDateOf, isRunning, readDueDate, wholeTime } from './pregnancy.ts'

const roles: Record<number, User['role']> = { 1: 'mum', 2: 'dad', 3: 'other' }

export const profile: Operations = {
  '/v2/Inoculation/addBabyPostnatals'(fields, world) {
    const user = knownUser(fields, world)
    // Read before introduce, so that a refused date leaves the user unchanged.
    const birthday = readBirthday(fields.birth_date)
    introduce(user, fields)
    addBirth(user, { birthday, name: fields.name, sex: sexOf(fields.sex) }, world)
    return { code: 200 }
  },
  '/v2/Inoculation/expectedDates'(fields, world) {
    const user = knownUser(fields, world)
    const dueDate = readDueDate(fields.birth_date)
    introduce(user, fields)
    recordPregnancy(user, dueDate, world)
    return { code: 200 }
  },
  '/v2/Vip/addUserRole'(fields, world) {
    // An unknown status clears the role.
    signedIn(fields, world).role = roles[Number(fields.status)] ?? ''
    return { code: 200 }
  },

  '/v2/Inoculation/expected'(fields, world) {
    signedIn(fields, world)
    return { code: 200, data: computeDueDate(fields) }
  },
  // The screen always sends a last period, this one where the user has chosen none.
  '/v2/Inoculation/expectedDate'(fields, world) {
    const user = signedIn(fields, world)
    const isComputed = !['', '2020-06-08'].includes(fields.last_menstrual_day ?? '')
    // A chosen last period wins over the typed due date, which is then not even read.
    const dueDate = isComputed ? computeDueDate(fields) : readDueDate(fields.expected_time)
    recordPregnancy(user, dueDate, world)
    return { data: dueDate }
  },
  '/v2/Inoculation/addBabyPostnatal'(fields, world) {
    const user = signedIn(fields, world)
    const birthday = readBirthday(fields.birth_date, 203)
    addBirth(user, { birthday, name: fields.name, sex: sexOf(fields.sex) }, world)
    return {}
  },
  '/v2/Inoculation/babyDatail'(fields, world) {
    const baby = requireBaby(signedIn(fields, world).uid, world)
    return {
      code: 200,
      data: {
        mum_status: baby.isBorn ? 1 : 2,
        birth_date: baby.birthday,
        baby_name: baby.name,
        sex: baby.sex === 'boy' ? 1 : 2,
        expected_time: baby.dueDate,
        last_menstrual_day: '',
        menstrual_day: '',
      },
    }
  },

  '/personal/babyInfo'(fields, world) {
    const baby = requireBaby(signedIn(fields, world).uid, world, 400)
    return {
      code: 200,
      data: {
        mum_status: baby.isBorn ? 1 : 2,
        birth_date: startOfDay(baby.isBorn ? baby.birthday : baby.dueDate),
        baby_name: baby.name,
        sex: baby.sex === 'boy' ? 1 : 2,
        is_vaccine_remind: baby.wantsVaccineReminders ? 1 : 2,
      },
    }
  },
  '/personal/addBaby'(fields, world) {
    const user = signedIn(fields, world)
    const date = readDate(fields.birth_date)
    const isBorn = fields.mum_status === '1'
    // A birth can't lie in the future, while a due date must fit the window of isRunning.
    if (!date || (isBorn ? date > today() : !isRunning(date)))
      throw new Refusal('请输入正确的日期格式', 400)
    // Must be read before the record is saved, since saving can make another child current.
    const shown = currentBaby(user.uid, world)
    // Only a born child is edited in place. Undefined makes addBirth use its default, the expected
    // baby or a new record.
    const edited = shown?.isBorn ? shown : undefined
    const baby = isBorn
      ? addBirth(user, { birthday: date, sex: sexOf(fields.sex) }, world, edited)
      : recordPregnancy(user, date, world)
    // The form opens with the name of the child that it shows, which the next one doesn't share.
    const isOthersName = baby !== shown && fields.baby_name === shown?.name
    // If the form showed Lele and a pregnancy is entered, the name Lele sent along is not copied
    // to the new record. A missing name keeps the old one.
    if (!isOthersName) baby.name = fields.baby_name ?? baby.name
    baby.wantsVaccineReminders = fields.is_vaccine_remind === '1'
    return { code: 200 }
  },

  '/Personal/upUserMsg'(fields, world) {
    const user = knownUser(fields, world)
    if (!fields.city) throw new Refusal('请选择城市')
    user.city = fields.city
    return { code: 200 }
  },
}

/**
 * An empty nickname keeps the old one, but a missing or unknown is_man empties the role.
 */
function introduce(user: User, { nickname, is_man }: Fields) {
  user.nickname = nickname || user.nickname
  user.role = roles[Number(is_man)] ?? ''
}

function computeDueDate({ last_menstrual_day, menstrual_day }: Fields) {
  const dueDate = dueDateOf(last_menstrual_day, menstrual_day)
  // Also refuses a missing or unreadable last period, as isRunning is false for undefined.
  if (!isRunning(dueDate)) throw new Refusal('末次月经应在最近的280天内')
  return dueDate
}

/** Undefined while none was chosen. */
function sexOf(code?: string): Baby['sex'] | undefined {
  // A missing code becomes NaN, which matches no key and so gives undefined.
  return ({ 1: 'boy', 2: 'girl' } as const)[Number(code)]
}

/** A running pregnancy gets the new due date; it isn't entered twice. */
function recordPregnancy(user: User, dueDate: string, world: World) {
  // Looks through all children of the family, since the unborn one need not be current.
  const baby = babiesOf(user, world).find((baby) => !baby.isBorn) ?? addBaby(user, world)
  makeCurrent(baby, world.babies)
  return Object.assign(baby, { dueDate })
}

function addBirth(
  user: User,
  { birthday, name, sex }: { birthday: string; name?: string; sex?: Baby['sex'] },
  world: World,
  baby = expectedBaby(user, birthday, world) ?? addBaby(user, world),
) {
  // Object.assign in recordBirth would copy undefined as well, so what wasn't given falls back to
  // the record's own value here.
  const details = { birthday, name: name || baby.name, sex: sex ?? baby.sex }
  return recordBirth(baby, details, world)
}

/** The baby that the family has been expecting has come now, unless it is about an older child. */
function expectedBaby(user: User, birthday: string, world: World) {
  const current = currentBaby(user.uid, world)
  // For a due date of 2024-10-07 the pregnancy began on 2024-01-01. A later birthday belongs to
  // the expected baby; that day or an earlier one means an older child, who gets a separate
  // record. Dates compare as text because the year comes first.
  const isExpected = current && !current.isBorn && birthday > addDays(current.dueDate, -wholeTime)
  return isExpected ? current : undefined
}

/** In seconds, where the operator is. */
const startOfDay = (date: string) => Date.parse(`${date}T00:00+08:00`) / 1000
