import { doses, type Dose } from './vaccines.ts'

const vaccineOf = ({ name }: { name: string }) => name.replace(/（.*/, '')
const vaccines = [...new Set(doses.map(vaccineOf))]

/** The sections of a health file, in the order of their keys from 1. */
const questions: [title: string, answers: string[]][] = [
  ['出生方式', ['顺产', '剖宫产', '助产']],
  ['喂养方式', ['母乳喂养', '配方奶喂养', '混合喂养']],
  ['大便情况', ['正常', '偏稀', '偏干', '便秘']],
  ['心肺听诊', ['未见异常', '心脏杂音', '呼吸音粗']],
  ['鼻眼耳口腔皮肤', ['鼻塞', '眼分泌物多', '耳道分泌物', '鹅口疮', '已出牙', '湿疹', '尿布疹']],
  ['疾病史', ['新生儿黄疸', '幼儿急疹', '肺炎', '热性惊厥', '手足口病', '贫血']],
  ['家族史', ['过敏性鼻炎', '哮喘', '高度近视', '高血压', '糖尿病']],
  ['疫苗接种', vaccines],
  ['营养添加', ['维生素D', '维生素A', '铁', '钙', '锌', 'DHA']],
  ['发育评估', ['会抬头', '会翻身', '能独坐', '会爬', '能扶站', '会叫爸爸妈妈', '能独走']],
  ['药物过敏史', ['青霉素', '头孢类', '磺胺类', '布洛芬']],
  ['食物过敏史', ['牛奶', '鸡蛋', '小麦', '花生', '大豆', '鱼虾']],
  ['生活习惯', ['按时睡觉', '还有夜奶', '每天户外活动', '每天清洁口腔', '用安抚奶嘴']],
  ['做过的检查', ['新生儿疾病筛查', '听力筛查', '视力筛查', '血常规', '髋关节B超']],
]

/** A save names nothing but the option, so its value is unique in the whole file. */
export const sections = questions.map(([title, answers], position) => {
  const key = position + 1
  const options = answers.map((name, index) => ({ value: key * 100 + index + 1, name }))
  return { key, title, options, isSingle: key <= 4 }
})

/** The value of the option that stands for every dose of this vaccine. */
export const optionOf = (dose: Dose) =>
  sections.flatMap(({ options }) => options).find(({ name }) => name === vaccineOf(dose))!.value

export interface HealthFile {
  temperature: string
  /** The values of the chosen options. */
  chosen: Set<number>
}

const firstAnswers = [
  ...['顺产', '混合喂养', '正常', '未见异常', '已出牙', '湿疹', '新生儿黄疸', '过敏性鼻炎'],
  ...['维生素D', '铁', '会抬头', '会翻身', '能独坐', '还有夜奶', '每天户外活动'],
  ...['新生儿疾病筛查', '听力筛查', '血常规'],
  ...doses.filter(({ month, isFree }) => isFree && month <= 6).map(vaccineOf),
  '五价轮状病毒疫苗',
]

export function createHealthFiles() {
  const chosen = sections
    .flatMap(({ options }) => options)
    .filter(({ name }) => firstAnswers.includes(name))
    .map(({ value }) => value)
  const first = { temperature: '36.6', chosen: new Set(chosen) }
  return {
    /** By the baby's id. */
    healthFiles: new Map<string, HealthFile>([['1', first]]),
  }
}
