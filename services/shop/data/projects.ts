/*
 * Holds the services that can be booked, their kinds, the visiting hours and the questions asked
 * at booking. Services are written as short tuples, one inner list per kind, and flattened once at
 * load into `projects`. Ids, kinds and booking counts come from a row's position, so moving a row
 * changes its id.
 */
import type { Question } from '../orders/orderKind.ts'

/** A service that can be booked. */
export interface Project {
  id: number
  name: string
  kind: number
  /** In yuan. */
  price: number
  hours: number
  brief: string
  /** What can be chosen, with its price. */
  formats?: Record<string, number>
  /** How many places it has; without this, there is always one more. */
  places?: number
  /** So many of the neighbours have booked it. */
  booked: number
}

export const projectKinds = [
  { id: 1, name: '宝宝服务' },
  { id: 2, name: '妈妈护理' },
  { id: 3, name: '亲子活动' },
]

/**
 * What `more` holds is spread last and wins over the derived values: the first row shows 56
 * bookings instead of the computed 2.
 */
type Row = [name: string, price: number, hours: number, brief: string, more?: Partial<Project>]

const rows: Row[][] = [
  [
    [
      '婴儿游泳加抚触',
      68,
      1,
      '一人一池，水温恒定，游完由护理师做十分钟抚触。',
      { formats: { 单次体验: 68, 游泳加洗澡: 88, 双胞胎同游: 128 }, booked: 56 },
    ],
    ['宝宝理发', 39, 0.5, '用静音推子，坐在家长怀里也能剪。'],
    [
      '满月拍照',
      299,
      2,
      '自然光拍摄，宝宝困了就先睡一觉。',
      { formats: { 到店拍摄: 299, 上门拍摄: 399 }, places: 30 },
    ],
    ['生长发育检查', 59, 1, '量身高、体重和头围，一起看看生长曲线。'],
    ['辅食一对一咨询', 79, 1, '营养师按月龄排好两周的辅食。'],
    ['睡眠咨询', 99, 1, '带上一周的作息记录，一起找找夜醒的原因。'],
    ['新生儿洗澡教学', 49, 1, '爸爸妈妈亲手洗，护士在旁边教。'],
    ['手足印纪念相册', 128, 1, '用无毒印泥，当天就能带走。'],
    ['学步鞋量脚', 0, 0.5, '量好脚长和脚宽，再决定穿多大。'],
    ['婴儿背带试背', 0, 0.5, '带着宝宝试几款，调到合适的位置。'],
    ['推车清洗消毒', 69, 2, '拆洗布套，蒸汽消毒，再检查一遍刹车。'],
  ],
  [
    ['产后恢复瑜伽', 88, 1.5, '六人小班，宝宝可以躺在旁边的垫子上。', { places: 24 }],
    ['母乳喂养指导', 158, 1.5, '看一次完整的喂奶，再调整姿势。'],
    ['孕期呼吸练习', 49, 1, '和陪产的人一起练，到时候不慌。'],
  ],
  [
    ['周末绘本故事会', 0, 1, '讲两本绘本，再做一个小手工。', { places: 20 }],
    ['亲子音乐课', 59, 1, '敲敲打打，跟着节奏动一动。'],
  ],
]

/**
 * The third row of the first list (kind 0, at 2) gets id 7103, kind 1 and 12 bookings. The lists
 * must keep the order of `projectKinds`, whose ids count from 1. The step of 100 keeps ids apart
 * for up to 100 rows per kind, and the remainder stays below 14, under the smallest `places` of
 * 20.
 */
export const projects: Project[] = rows.flatMap((ofKind, kind) =>
  ofKind.map(([name, price, hours, brief, more], at) => ({
    id: 7101 + kind * 100 + at,
    kind: kind + 1,
    booked: (at * 5 + kind * 3 + 2) % 14,
    ...{ name, price, hours, brief, ...more },
  })),
)

const options = (...titles: string[]) => titles.map((title) => ({ title }))

/** The hours at which a visit may begin. */
export const visitingHours = { first: '09:30', last: '19:30' }

export const bookingQuestions: Question[] = [
  { name: '联系电话', type: 'mobile', require: true },
  { name: '到店时间', type: 'time', date: true, require: true },
  {
    name: '宝宝月龄',
    type: 'radio',
    require: false,
    options: options('半岁以内', '半岁到1岁', '1岁以上'),
  },
  {
    name: '需要准备',
    type: 'checkbox',
    require: false,
    options: options('母婴室', '停车位', '温奶器'),
  },
  { name: '备注', type: 'text', multi: true, require: false, placeholder: '想让我们提前知道的事' },
]
