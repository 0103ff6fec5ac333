import { amount, isSet, records, type Value } from '@/utils/values'

export interface OptionValue {
  name: string
  /** Only those of the first group are shown. */
  img?: string
  /** Drawn dimmed; it can be chosen all the same. */
  noCheck?: Value | boolean
  checked?: Value | boolean
}

export interface OptionGroup {
  name: string
  value?: OptionValue[]
}

/** What a complete choice buys. Until then there is only the stock of the whole goods. */
export interface Variant {
  id?: Value
  formatName?: string
  price?: Value
  oriPrice?: Value
  /** Its price in a group. */
  gprice?: Value
  stock?: Value
}

export interface OptionModel {
  hasFormat?: Value | boolean
  formatList?: OptionGroup[]
  /** By the names of one value of each group, run together. */
  formatValue?: Record<string, Variant>
  stock?: Value
}

/** The position of the chosen value in each group; -1 for none. */
export type Picks = number[]

export const presetPicks = ({ formatList }: OptionModel): Picks =>
  records(formatList).map(({ value }) => records(value).findIndex(({ checked }) => isSet(checked)))

export function variantOf({ formatList, formatValue, stock }: OptionModel, picks: Picks): Variant {
  const chosen = records(formatList).map(({ value }, group) => records(value)[picks[group] ?? -1])
  const formatName = chosen.map((value) => value?.name).join('')
  const entry = chosen.every(Boolean) && formatValue?.[formatName]
  return entry ? { ...entry, formatName } : { stock }
}

/** What stands in the way of buying so many, in the words for the buyer. */
export function obstacleTo({ hasFormat }: OptionModel, variant: Variant, num: number) {
  if (isSet(hasFormat) && !variant.id) return '请选择商品规格！'
  if (num <= 0) return '请输入正确的商品数量'
  return num > amount(variant.stock) ? '商品数量超出库存' : undefined
}
