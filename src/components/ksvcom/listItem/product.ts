import { records, type Value } from '@/utils/values'

/** A paid course as the shop lists it: a column, an audio or a video course. */
export interface KnowledgeProduct {
  id: Value
  cover: string
  /** 1: square, 2: wide. */
  coverType?: Value
  isNew?: Value
  name: string
  brief?: string
  label?: string[]
  updateNum?: Value
  totalNum?: Value
  sold?: Value
  readNum?: Value
  hadBuy?: Value
  hadReadNum?: Value
  price?: Value
}

/** Courses sorted by kind, as the shop answers a search or the member's purchases. */
export type ProductGroups = Partial<Record<'article' | 'audio' | 'video', KnowledgeProduct[]>>

/** Where each kind stands in such an answer. */
export const productGroups = [
  { type: 1, key: 'article' },
  { type: 2, key: 'audio' },
  { type: 3, key: 'video' },
] as const

/** The courses of the kind with this number. */
export function productsOfKind(groups: ProductGroups, type: number) {
  const group = productGroups.find((group) => group.type === type)
  return records(group && groups[group.key])
}
