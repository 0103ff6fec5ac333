/*
 * Builds the users and babies of the sample data, and offers two factories that complete a partial
 * record with defaults. A baby belongs to a user through the family, which for a new user is the
 * user's own uid. Dates are counted from today, so ages and due dates stay the same distance away
 * on each start.
 */
import { addDays, addMonths, inDays, today } from '../../dates.ts'
import type { Baby, User } from '../../world.ts'
import { doses } from './vaccines.ts'

/** The hash of "abc123". */
const password =
  'b7d0e1f24c9a4e3f8a6d5c2b1e0f9a87:4bfe2f9d2effe1c62e41368fc7984003bd465ed402e88327c453793cecce4db3'

/** A mother with a baby and a pregnancy, and a woman who is expecting her first child. */
export function createMembers() {
  const users = [
    newUser('1001', {
      phone: '13800138000',
      password,
      unionid: 'union-wx-linked',
      nickname: '小柚妈妈',
      role: 'mum',
      city: '杭州市',
      collectedRecipes: new Set(['4', '5', '7']),
      doctor: '1',
    }),
    newUser('1002', {
      phone: '13900139000',
      password,
      nickname: '晚晚',
      role: 'mum',
      city: '成都市',
    }),
  ]
  // Eight months and twelve days ago, so the doses of month 6 lie in the past and those of month 8
  // have just come due.
  const birthday = addDays(addMonths(today(), -8), -12)
  // The first two share the family '1001', and just one of them is current.
  const babies = [
    newBaby('1', '1001', {
      isCurrent: true,
      isBorn: true,
      birthday,
      since: birthday,
      name: '小柚子',
      weight: '8.6',
      height: '70.5',
      isOnlyChild: false,
      wantsVaccineReminders: true,
      vaccinations: vaccinationsUntil(6, birthday),
    }),
    newBaby('2', '1001', { dueDate: inDays(196) }),
    newBaby('3', '1002', { isCurrent: true, dueDate: inDays(109) }),
  ]
  return { users, babies }
}

/** All free doses and the one against diarrhoea, each given some days after it was due. */
function vaccinationsUntil(month: number, birthday: string): Baby['vaccinations'] {
  // With month 6 this takes in all three doses against rotavirus, which are due at 2, 3 and 4
  // months.
  const given = doses.filter(
    (dose) => dose.month <= month && (dose.isFree || dose.name.includes('轮状')),
  )
  return new Map(
    given.map(({ id, month }) => {
      // Month 0 means at birth, so that date is the birthday itself; a dose of month 2 is dated
      // two months and three days after it.
      const date = month ? addDays(addMonths(birthday, month), 3) : birthday
      return [id, { date, isDone: true }]
    }),
  )
}

/**
 * What is known is spread last and wins over the defaults. The nickname ends in the last four
 * digits of the phone, or of the uid where there is no phone: '1001' gives '柚友1001'. The sets are
 * created anew on each call, so users don't share them.
 */
export function newUser(uid: string, known: Partial<User>): User {
  return {
    uid,
    phone: '',
    password: '',
    unionid: '',
    chatId: `chat-${uid}`,
    nickname: `柚友${(known.phone || uid).slice(-4)}`,
    avatar: '',
    role: '',
    city: '',
    knownTips: new Set(),
    collectedRecipes: new Set(),
    doctor: '',
    family: uid,
    ...known,
  }
}

/**
 * Without further knowledge this is a pregnancy that isn't current and has no due date yet. A
 * caller who wants the record shown has to mark it as current.
 */
export function newBaby(id: string, family: string, known: Partial<Baby> = {}): Baby {
  return {
    id,
    family,
    isCurrent: false,
    isBorn: false,
    birthday: '',
    dueDate: '',
    name: '',
    sex: 'girl',
    weight: '',
    height: '',
    isOnlyChild: true,
    avatar: '',
    since: today(),
    wantsVaccineReminders: false,
    vaccinations: new Map(),
    ...known,
  }
}
