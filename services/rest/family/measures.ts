import { Refusal } from '../operations.ts'

const limits = { '体重(kg)': [0.3, 150], '身高(cm)': [20, 220], '体温(℃)': [30, 45] } as const

/** A measure keeps the unit in which it was typed, and may be left empty. */
export function readMeasure(name: keyof typeof limits, text = '', code?: number) {
  if (!text.trim()) return ''
  const [least, most] = limits[name]
  const measure = Number(name === '体重(kg)' ? inKilograms(text) : text)
  if (measure >= least && measure <= most) return String(Number(text))
  throw new Refusal(`请输入正确的${name}`, code)
}

/** Nobody weighs hundreds of kilograms: those are grams, as the hospital writes them. */
export function inKilograms(weight: string) {
  return Number(weight) >= 300 ? String(Number(weight) / 1000) : weight
}
