import { getUid } from '@/api/auth'
import type { AnswerStatus } from '@/composables/useAnswer'

/** Whether a tab may say "not filled in" of a record: to a visitor at once, to a user once it is so. */
export function standingOf(record: object, { outcome }: AnswerStatus) {
  if (outcome === 'answered' || Object.keys(record).length || !getUid()) return 'known'
  return outcome === 'pending' ? 'waiting' : 'unknown'
}
