import { storage } from '@/host/storage'
import type { Value } from '@/utils/values'

export type AnswerList = Record<string, Value | undefined>

/** The choices that the shop may not have yet. They wait on the phone, in case no save gets through. */
interface ExamDraft {
  id: string
  restSeconds: number
  answerList: AnswerList
}

const key = 'examDraft'

export const keepDraft = (draft: ExamDraft) => storage.set(key, draft)

/** An attempt that has more time left than the draft had is a new one. */
export function readDraft(id: string, restSeconds: number) {
  const draft = storage.get<ExamDraft | undefined>(key)
  return draft?.id === id && restSeconds <= draft.restSeconds + 1 ? draft.answerList : {}
}

/** Drops the draft once the shop has these answers, unless later choices have gone into it. */
export function dropDraft(taken: AnswerList) {
  const kept = storage.get<ExamDraft | undefined>(key)?.answerList
  if (JSON.stringify(kept) === JSON.stringify(taken)) storage.remove(key)
}
