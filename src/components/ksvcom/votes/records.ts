import type { Value } from '@/utils/values'

export interface Vote {
  id: Value
  title: string
  options?: { id: Value; name: string; votes: Value }[]
  /** The id of the member's option; empty until the member has voted. */
  chosen?: Value
}
