import type { Value } from '@/utils/values'

export interface ExamCategory {
  id: Value
  name: string
}

export interface ExamSummary {
  id: Value
  cover?: string
  title?: string
  brief?: string
  questionNum?: Value
}

export interface ExamRow extends ExamSummary {
  timeDesc?: string
  peopleNum?: Value
}

/** Its `id` is that of the result. */
export interface ExamRecordRow extends ExamSummary {
  right?: Value
  score?: Value
}

export interface ExamDetail extends ExamRow {
  testNum?: Value
  questionScore?: Value
  /** In minutes. */
  time?: Value
  detail?: string
}

export interface ExamCheckReply {
  /** 0 may start, 1 has a result to see, 2 has another exam to finish first; any other is refused. */
  flag?: Value
  msg?: string
  rid?: Value
  otherId?: Value
  /** 1 while an attempt of this exam is unfinished. */
  continue?: Value
}

export interface ExamOption {
  /** Its label, which is also the answer that chooses it. */
  index: Value
  content: string
  isKey?: Value
}

export interface ExamQuestion {
  id: Value
  title: string
  score: Value
  options?: ExamOption[]
  answer?: Value
  /** Only a review has the right answer, its explanation and the status: 0 open, 1 right, else wrong. */
  key?: string
  detail?: string
  status?: Value
}

export interface ExamStart {
  questionData?: ExamQuestion[]
  seconds?: Value
}

export interface ExamReview {
  info?: {
    testId?: Value
    title?: string
    score?: Value
    questionScore?: Value
    right?: Value
    questionNum?: Value
    cost?: string
  }
  questionData?: ExamQuestion[]
}

export interface RankRow {
  rank?: Value
  avatar?: string
  nickname?: string
  score?: Value
}
