import type { Value } from '@/utils/values'

/** A category of goods or courses. One of the first level holds those of the second. */
export interface Category {
  id: Value
  name: string
  logo?: string
  subordinate?: Category[]
}
