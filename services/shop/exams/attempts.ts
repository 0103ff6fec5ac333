/*
 * Keeps the members' exam attempts and the arithmetic on them: finding, scoring and timing.
 * Attempts live in one list per shop, newest first, and the exam handlers share these helpers.
 */
import { dayLength } from '../../dates.ts'
import { exams, type Exam } from '../data/exams.ts'
import { keyOf, type Question } from '../data/questions.ts'
import type { Member, Shop } from '../world.ts'

export const pointsPerQuestion = 10
export const labels = ['A', 'B', 'C', 'D']

/** Its clock runs from the start, also while the member is away. It stays open until it is handed in. */
export interface Attempt {
  id: number
  uid: string
  exam: Exam
  /** The chosen label by question id. */
  answers: Map<number, string>
  startedAt: number
  finishedAt?: number
}

/**
 * `keyOf` gives a position in `labels`, so 0 becomes A.
 */
export const keyLabel = (question: Question) => labels[keyOf(question)]!

export function createExams() {
  // Looks exams up by position, which requires their ids to run 1, 2, 3 in list order.
  const taken = [9, 3, 2, 8, 3, 7, 2, 10, 9, 11, 4].map((id) => exams[id - 1]!)
  const examAttempts = taken.map((exam, position): Attempt => {
    const startedAt = Date.now() - (3 + position * 6) * dayLength
    // Two answers in ten are wrong: for the newest attempt, turns 1 and 6. The wrong label is the
    // one before the key, and `at(-1)` turns A into D.
    const answers = exam.questions.map((question, turn): [number, string] => [
      question.id,
      (turn + position) % 5 === 1 ? labels.at(keyOf(question) - 1)! : keyLabel(question),
    ])
    const finishedAt = startedAt + exam.questions.length * (19_000 + position * 700)
    // Ids fall from 11 to 1, so the next attempt can take the length plus one.
    const id = taken.length - position
    return { id, uid: '1001', exam, answers: new Map(answers), startedAt, finishedAt }
  })
  return { /** The newest first. */ examAttempts }
}

export const findExam = (id?: string) => exams.find((exam) => String(exam.id) === id)

export const attemptsOf = ({ account }: Member, { examAttempts }: Shop) =>
  examAttempts.filter(({ uid }) => uid === account.uid)

export const finishedAttempts = (exam: Exam, { examAttempts }: Shop) =>
  examAttempts.filter((attempt) => attempt.exam === exam && attempt.finishedAt)

/**
 * A question without an answer counts as wrong.
 */
export function scoreOf({ exam, answers }: Attempt) {
  const right = exam.questions.filter((one) => answers.get(one.id) === keyLabel(one)).length
  return { right, score: right * pointsPerQuestion }
}

export const fullScore = ({ questions }: Exam) => questions.length * pointsPerQuestion

export const secondsLeft = ({ exam, startedAt }: Attempt) =>
  Math.max(0, Math.round(exam.minutes * 60 - (Date.now() - startedAt) / 1000))
