import { Refusal } from '../operations.ts'

const limits = { '体重(kg)': [0.3, 150], '身高(cm)': [20, 220], '体温(℃)': [30, 45] } as const

/** A measure may be left empty. */
export function readMeasure(name: keyof typeof limits, text = '', code?: number) {
  if (!text.trim()) return ''
  const [least, most] = limits[name]
  const typed = Number(text)
  // Nobody weighs hundreds of kilograms: those are grams, as the hospital writes them.
  const measure = name === '体重(kg)' && typed >= 300 ? typed / 1000 : typed
  if (measure >= least && measure <= most) return String(measure)
  throw new Refusal(`请输入正确的${name}`, code)
}
