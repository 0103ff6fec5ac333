import { getUid } from '@/api/auth'
import { storage } from '@/host/storage'
import type { Value } from '@/utils/values'

/** The chosen options by question id. */
export type AnswerList = Record<string, Value | undefined>

interface Draft {
  restSeconds: number
  answerList: AnswerList
}

/** A member's choices in an exam that the shop may not have yet: they wait on the phone. */
export function examDraft(id: string) {
  const key = `examDraft-${getUid()}-${id}`
  const read = () => storage.get<Draft | ''>(key) || undefined
  // Read before the shop is asked: the last sitting's save may overtake that answer and drop it.
  const former = read()

  return {
    keep: (draft: Draft) => storage.set(key, draft),

    /** What the last sitting left. An attempt with more time than that had is a new one. */
    resume(restSeconds: number): AnswerList {
      if (former && restSeconds <= former.restSeconds + 1)
        return Object.fromEntries(Object.entries(former.answerList).filter(([, one]) => one !== ''))
      storage.remove(key)
      return {}
    },

    /** The shop has these answers. Later choices keep the draft alive. */
    drop(taken: AnswerList) {
      if (JSON.stringify(read()?.answerList) === JSON.stringify(taken)) storage.remove(key)
    },
  }
}
