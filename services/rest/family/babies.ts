/*
 * Answers the calls that list, show, save and delete the records of babies and pregnancies. The
 * forms of the app send everything as text, so values are read and checked first, and only then is
 * a record looked up or added. Reading calls turn a record into the app's own field names through
 * two functions that share a core. A family is meant to have one current record, which is why
 * deleting and choosing both go through makeCurrent.
 */
import type { BabyRecord } from '../../../src/api/babies.ts'
import type { Call, Fields } from '../../call.ts'
import { storeFile } from '../../files.ts'
import type { Baby, World } from '../../world.ts'
import { Refusal, type Operations } from '../operations.ts'
import { knownUser, signedIn, userById } from '../users.ts'
import {
  addBaby,
  babiesOf,
  babyById,
  babyPicture,
  makeCurrent,
  ownBaby,
  readBirthday,
  recordBirth,
} from './family.ts'
import { readMeasure } from './measures.ts'
import { readDueDate } from './pregnancy.ts'

export const babies: Operations = {
  '/v2/Baby/countbaby'({ uid }, world) {
    // A pregnancy counts as well, since it is a record like a born baby.
    const hasBaby = babiesOf(userById(uid, world), world).length > 0
    return { status: hasBaby ? 1 : 0 }
  },
  '/v2/Baby/babyList'({ uid }, world, call) {
    const list = babiesOf(userById(uid, world), world)
    // The app gets a bare array here, and an object with a code when there is nothing to list.
    return list.length ? list.map((baby) => toRow(baby, call)) : { code: 205, msg: '暂无信息' }
  },
  '/v2/Baby/babyDetatil'({ id }, world, call) {
    return { data: toDetail(babyById(id, world), call) }
  },
  '/v2/Baby/setDefaultBaby'({ id }, world) {
    makeCurrent(babyById(id, world), world.babies)
    return {}
  },
  '/v2/Baby/delBaby'({ id }, world) {
    const baby = world.babies.find((baby) => baby.id === id)
    // The app goes by the status of the response here.
    if (!baby) return Response.json({ code: 205, msg: '宝宝信息不存在' }, { status: 404 })
    world.babies.splice(world.babies.indexOf(baby), 1)
    // Runs after the removal, so it finds the last of the records that remain. When the current
    // one goes, this one takes its place; a family without further records gets none.
    const next = world.babies.findLast(({ family }) => family === baby.family)
    if (baby.isCurrent && next) makeCurrent(next, world.babies)
    return {}
  },

  '/v2/Baby/addBabyPregnancyInfo'(fields, world) {
    // Read before editedBaby, which may add a record: a refused date then leaves no empty one
    // behind.
    const dueDate = readDueDate(fields.expextdate)
    Object.assign(editedBaby(fields, world), { isBorn: false, dueDate })
    return { code: 200 }
  },
  '/v2/Baby/addBabyInfo'(fields, world, call) {
    // The three values are read before a record is touched, for the same reason as with the due
    // date.
    const birthday = readBirthday(fields.babybirth)
    const weight = readMeasure('体重(kg)', fields.weight, 205)
    const height = readMeasure('身高(cm)', fields.height, 205)
    const baby = editedBaby(fields, world)
    // The form sends back the picture address that it was given. Only a different one counts as
    // chosen; otherwise the address of a stand-by picture would be saved as the baby's own.
    const hasNewPicture = fields.headimg !== babyPicture(baby, call)
    const details = {
      isBorn: true,
      birthday,
      name: fields.baby_name ?? '',
      sex: fields.sex === '1' ? 'boy' : 'girl',
      weight,
      height,
      isOnlyChild: fields.onlychild !== '1',
      avatar: hasNewPicture ? (fields.headimg ?? '') : baby.avatar,
    } satisfies Partial<Baby>
    // A pregnancy that becomes a born baby always passes, as isBorn differs.
    if (isSame(baby, details)) throw new Refusal('你还未编辑哦', 500)
    recordBirth(baby, details, world)
    return { code: 200 }
  },

  '/v2/Inoculation/updateImgs'(fields, world, call) {
    const user = signedIn(fields, world)
    // Searching within the user's family keeps the picture of another family's baby from being
    // replaced.
    const baby = babiesOf(user, world).find((baby) => baby.id === fields.id)
    // The first file is taken, whatever field it came in.
    const [file] = Object.values(call.files)
    if (!baby || !file) throw new Refusal('请选择图片')
    baby.avatar = storeFile(file, world, call)
    return { code: 200 }
  },
}

/** The record that a form changes; a new one when it names none. */
function editedBaby(fields: Fields, world: World) {
  const user = knownUser(fields, world, 205)
  // A named record has to be the user's own.
  return fields.id ? ownBaby(fields.id, user, world) : addBaby(user, world)
}

function isSame(baby: Baby, details: Partial<Baby>) {
  // Compares by identity, which suits the plain texts and booleans of the form. A map such as the
  // vaccinations would count as changed even with equal contents.
  return Object.entries(details).every(([name, value]) => baby[name as keyof Baby] === value)
}

/** A baby in the list. */
function toRow(baby: Baby, call: Call) {
  return {
    id: baby.id,
    mum_status: baby.isBorn ? 1 : 2,
    mumStatusName: baby.isBorn ? '已出生' : '孕育中',
    isShowName: baby.isCurrent ? '默认' : '',
    ...sharedFields(baby, call),
  } satisfies Partial<BabyRecord>
}

/** What the forms are filled with. */
function toDetail(baby: Baby, call: Call) {
  // The numbers mirror what addBabyInfo reads: sex is 1 for a boy, while onlychild is 0 for an
  // only child and 1 for one with siblings.
  return {
    ...sharedFields(baby, call),
    sex: baby.sex === 'boy' ? 1 : 0,
    weight: baby.weight,
    height: baby.height,
    onlychild: baby.isOnlyChild ? 0 : 1,
  } satisfies Partial<BabyRecord>
}

/**
 * For a born baby the picture comes from babyPicture, the same function that saving compares with,
 * so an untouched form is recognised as such.
 */
function sharedFields(baby: Baby, call: Call) {
  return {
    baby_logo: baby.isBorn ? babyPicture(baby, call) : baby.avatar,
    baby_name: baby.name,
    birth_date: baby.birthday,
    expected_time: baby.dueDate,
  }
}
