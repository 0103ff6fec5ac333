/*
 * Holds the clinic's fixed list of doctors and derives from a doctor what other modules need, such
 * as a chat id or a photo address. Periods and messages keep the very objects of this list and are
 * matched by identity, so a copied doctor would no longer find its own. Departments refer to
 * doctors by id, which has to exist in the list.
 */
import { picture, type Call } from '../call.ts'

export interface Doctor {
  id: string
  name: string
  position: string
  department: string
  /** Of a single question, in yuan. */
  price: number
  begood: string
  label: string
}

export const hospital = 'Pomelune儿童诊所'

export const doctors: Doctor[] = [
  {
    id: '1',
    name: '苏禾',
    position: '主任医师',
    department: '儿童保健科',
    price: 60,
    begood: '从事儿童保健二十余年，习惯先听家长把话说完，再一起商量宝宝的喂养、睡眠和发育问题。',
    label: '婴幼儿喂养、生长发育评估、湿疹',
  },
  {
    id: '2',
    name: '程砚舟',
    position: '副主任医师',
    department: '儿童内科',
    price: 45,
    begood: '专注儿童呼吸系统疾病，会仔细说明哪些情况在家护理，哪些情况要来医院。',
    label: '发热、咳嗽、反复呼吸道感染',
  },
  {
    id: '3',
    name: '叶知微',
    position: '主治医师',
    department: '孕产保健科',
    price: 30,
    begood: '关注孕期营养和产后恢复，陪许多妈妈走过了第一次怀孕。',
    label: '孕期保健、母乳喂养、产后康复',
  },
  {
    id: '4',
    name: '顾南乔',
    position: '主治医师',
    department: '儿童保健科',
    price: 30,
    begood: '喜欢和孩子做朋友，帮助家长读懂孩子的情绪和行为。',
    label: '语言发育、注意力、睡眠习惯',
  },
]

/** Each department's clinics, with the ids of the doctors who hold them. */
export const departments = [
  {
    name: '儿童保健科',
    clinics: [
      { id: '11', subject: '辅食喂养', doctors: ['1', '4'] },
      { id: '12', subject: '宝宝睡眠', doctors: ['4', '1'] },
    ],
  },
  {
    name: '儿童内科',
    clinics: [
      { id: '21', subject: '发烧护理', doctors: ['2'] },
      { id: '22', subject: '宝宝湿疹', doctors: ['1', '2'] },
    ],
  },
  {
    name: '孕产保健科',
    clinics: [
      { id: '31', subject: '孕期妈妈', doctors: ['3'] },
      { id: '32', subject: '母乳奶瓶', doctors: ['3', '1'] },
    ],
  },
]

/**
 * A missing or unknown id gives undefined, which callers take as having no doctor.
 */
export const doctorById = (id: string | undefined) => doctors.find((doctor) => doctor.id === id)

/**
 * Doctor 1 becomes "doctor-1". The chat finds a doctor by building this id for one after another
 * and comparing, not by taking the text apart.
 */
export const chatIdOf = ({ id }: Pick<Doctor, 'id'>) => `doctor-${id}`

export const photoOf = ({ name }: Doctor, call: Pick<Call, 'base'>) => picture(call, 'doctor', name)
