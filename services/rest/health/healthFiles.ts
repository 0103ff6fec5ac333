/*
 * Serves a baby's health file: sends it, ticks or unticks one answer, saves the basic details and
 * exports everything as an SVG form. Reading and exporting start from the signed-in user's uid,
 * while both ways of saving need the id of a baby. The state is split between the baby itself and
 * the record from `fileOf`, which holds the chosen option values and the temperature. `infoOf`
 * feeds both the reply and the export, so they word the details alike.
 */
import type { Fields } from '../../call.ts'
import { today } from '../../dates.ts'
import { storeFile } from '../../files.ts'
import { drawForm, type FormBlock } from '../../pictures/form.ts'
import type { Baby, World } from '../../world.ts'
import { sections } from '../content/healthFiles.ts'
import { ageText, ownBaby, readBirthday, requireBaby } from '../family/family.ts'
import { readMeasure } from '../family/measures.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'
import { fileOf } from './answers.ts'

export const healthFiles: Operations = {
  '/v2/Baby/getBabyFileInformation'(fields, world) {
    const baby = requireBaby(signedIn(fields, world).uid, world)
    const { chosen } = fileOf(baby, world)
    // One set holds the answers to all sections, so an option's value has to be unique across
    // sections, not just within its own.
    const entries = sections.map(({ key, options }) => {
      const _data = options.map(({ value, name }) => {
        return { value, name, label: name, checked: chosen.has(value) ? 1 : 0 }
      })
      return [key, { _data }]
    })
    const fileInformation = Object.fromEntries(entries)
    return { code: 200, data: { babyInfo: infoOf(baby, world), fileInformation } }
  },

  '/v2/Baby/saveBabyFileInformation'(fields, world) {
    const { chosen } = fileOf(namedBaby(fields, world), world)
    const value = Number(fields.value)
    // A missing value becomes NaN, which equals no option, so it is refused before the set
    // changes.
    const section = sections.find(({ options }) => options.some((one) => one.value === value))
    if (!section) throw new Refusal('选项不存在')
    // Emptying the section first makes a new single choice replace the old one. With type '2' the
    // section simply stays empty.
    if (section.isSingle) section.options.forEach((other) => chosen.delete(other.value))
    if (fields.type === '2') chosen.delete(value)
    else chosen.add(value)
    return {}
  },

  '/v2/Baby/saveBabyBasicInfo'(fields, world) {
    const baby = namedBaby(fields, world)
    // A birth can't be recorded here: for an unborn baby, a birth date or the sex '1' is refused,
    // and the stored sex and birthday are kept below.
    const isToldAsBorn = !!fields.birth_date || fields.sex === '1'
    if (!baby.isBorn && isToldAsBorn) throw new Refusal('请先在宝宝信息中记录宝宝出生')
    // Everything is read before anything is assigned, so input that throws here or at the
    // temperature leaves the baby as it was.
    const details = {
      name: fields.baby_name?.trim() ?? '',
      sex: !baby.isBorn ? baby.sex : fields.sex === '1' ? 'boy' : 'girl',
      birthday: baby.isBorn ? readBirthday(fields.birth_date) : baby.birthday,
      weight: readMeasure('体重(kg)', fields.weight),
      height: readMeasure('身高(cm)', fields.height),
    } satisfies Partial<Baby>
    const temperature = readMeasure('体温(℃)', fields.body_temperature?.replace('℃', ''))
    Object.assign(baby, details)
    fileOf(baby, world).temperature = temperature
    return { msg: '保存成功' }
  },

  '/v2/Baby/exportHealthFile'(fields, world, call) {
    const baby = requireBaby(signedIn(fields, world).uid, world)
    const drawing = drawForm('健康档案', `Pomelune · ${today()}`, blocksOf(baby, world))
    const file = new File([drawing], 'health.svg', { type: 'image/svg+xml' })
    return { code: 200, data: { pictureUrl: storeFile(file, world, call) } }
  },
}

/** Never the current baby instead: a page that hasn't loaded sends its stand-in values without an id. */
function namedBaby(fields: Fields, world: World) {
  return ownBaby(fields.id, signedIn(fields, world), world)
}

function infoOf(baby: Baby, world: World) {
  return {
    id: baby.id,
    baby_name: baby.name,
    sex: !baby.isBorn ? '' : baby.sex === 'boy' ? '男' : '女',
    weight: baby.weight,
    height: baby.height,
    body_temperature: fileOf(baby, world).temperature,
    pregnancy: baby.isBorn ? ageText(baby.birthday) : '还未出生',
    birth_date: baby.isBorn ? baby.birthday : '',
  }
}

function blocksOf(baby: Baby, world: World): FormBlock[] {
  const info = infoOf(baby, world)
  const { chosen } = fileOf(baby, world)
  // Keys count from one: `answersTo(2, 1)` gives the rows of `sections[1]` and then `sections[0]`.
  // Moving a section in the content therefore moves its answers to another place in the form.
  const answersTo = (...keys: number[]) =>
    keys.map((key): [string, string] => {
      const { title, options } = sections[key - 1]!
      const names = options.filter(({ value }) => chosen.has(value)).map(({ name }) => name)
      return [title, names.join('、')]
    })
  // `&&` passes an empty measure on as it is, so that no unit stands alone: '8.5' becomes '8.5kg',
  // but '' stays ''.
  return [
    {
      title: '基本信息',
      rows: [
        ['姓名', info.baby_name],
        ['性别', info.sex],
        ['出生日期', info.birth_date],
        ['宝宝月龄', info.pregnancy],
        ['体重', info.weight && `${info.weight}kg`],
        ['身高', info.height && `${info.height}cm`],
        ['体温', info.body_temperature && `${info.body_temperature}℃`],
        ...answersTo(2, 1, 4, 3),
      ],
    },
    { title: '健康检查', rows: answersTo(8, 9, 14, 5, 10) },
    { title: '我的病史', rows: answersTo(6, 7, 11, 12, 13) },
  ]
}
