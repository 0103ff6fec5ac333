import type { Value } from '@/utils/values'

export type ContestKind = 'red' | 'award' | 'points'

/** Each contest has a switch (1 open, 0 not started), its chances left and what was won in it. */
export interface QuizInfo {
  slide?: string[]
  redOpen?: Value
  remainder?: Value
  totalProfit?: Value
  awardOpen?: Value
  remainderAward?: Value
  totalAwards?: Value
  pointsOpen?: Value
  remainderPoints?: Value
  totalPoints?: Value
  /** The points that buy one more chance. */
  pointsCost?: Value
  totalCard?: Value
  rule?: string
  shareTitle?: string
  shareCover?: string
  phone?: string
  /** Seconds for one question. */
  answerTime?: Value
}

export interface QuizOption {
  id: Value
  name: string
  isRight: Value
}

export interface QuizQuestion {
  id: Value
  question: string
  questionCover?: string
  answers?: QuizOption[]
  /** The ids of the right option and of the chosen one, which is empty until there is one. */
  answer: Value
  chooseAnswer?: Value
}

export interface QuizGame {
  reviveCard?: Value
  /** How many of them may be spent in this game. */
  allowCard?: Value
  /** The chances left, this one included. */
  remainder?: Value
  list?: QuizQuestion[]
}

export interface QuestionResult {
  /** 1 is passed. */
  status?: Value
  msg?: string
  /** In yuan. */
  redpack?: Value
}

export interface Winner {
  avatar?: string
  nickname?: string
  win?: Value
}

export interface RankInfo extends Winner {
  rank?: Value
  list?: Winner[]
}

export interface Award {
  content: string
  time: string
  /** 0 still to be collected, 1 collected. */
  status: Value
  code: string
}
