import type { Value } from '@/utils/values'

export interface Option {
  value: Value
  /** Its text in a list; `label` is the one in the picker. */
  name?: string
  label?: string
  checked?: Value | boolean
}

/** The sections with one answer, by their keys in the file. */
export const singleChoices = [
  { key: 2, title: '喂养方式', icon: 'feeding' },
  { key: 1, title: '出生方式', icon: 'birth' },
  { key: 4, title: '心肺听诊', icon: 'heart' },
  { key: 3, title: '大便情况', icon: 'nappy' },
]

/** The sections with any number of answers, block by block. */
export const checkboxSections = {
  健康检查: [
    { key: 8, title: '疫苗接种' },
    { key: 9, title: '营养添加' },
    { key: 14, title: '做过的检查' },
    { key: 5, title: '鼻眼耳口腔皮肤' },
    { key: 10, title: '发育评估' },
  ],
  我的病史: [
    { key: 6, title: '疾病史' },
    { key: 7, title: '家族史' },
    { key: 11, title: '药物过敏史' },
    { key: 12, title: '食物过敏史' },
    { key: 13, title: '生活习惯' },
  ],
}
