import type { CoursePrice } from '@/utils/courseKinds'
import { records, type Value } from '@/utils/values'

/** A paid course as the shop lists it: a column, an audio or a video course. */
export interface KnowledgeProduct extends CoursePrice {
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
}

/** Courses sorted by kind, as the shop answers a search or the member's purchases. */
export type ProductGroups = Partial<Record<'article' | 'audio' | 'video', KnowledgeProduct[]>>

/** Where each kind stands in such an answer. */
const productGroups = [
  { type: 1, key: 'article' },
  { type: 2, key: 'audio' },
  { type: 3, key: 'video' },
] as const

/** The kinds that have courses, with them: the one with this number, or all for 0. */
export function filledGroups(groups: ProductGroups, only: number) {
  return productGroups
    .map(({ type, key }) => ({ type, rows: records(groups[key]) }))
    .filter(({ type, rows }) => rows.length && (!only || only === type))
}
