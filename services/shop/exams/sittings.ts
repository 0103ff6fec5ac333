/*
 * Carries a member through an exam: checking whether it may start, starting or resuming it, saving
 * answers, handing in and reviewing. `check` decides for both the first request and the start
 * itself, so the two agree. Saving and handing in share `withAnswers`, which stores the answers
 * before its callback runs. All of them work on the attempts held in the shop, where a missing
 * `finishedAt` marks the open one.
 */
import type {
  ExamCheckReply,
  ExamQuestion,
  ExamReview,
  ExamStart,
} from '../../../src/components/ksvcom/exams/records.ts'
import { isRecord, readJson } from '../../json.ts'
import type { Exam } from '../data/exams.ts'
import { optionsOf, type Question } from '../data/questions.ts'
import { membersOnly, refusal, success, type ShopReply, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import {
  attemptsOf,
  findExam,
  fullScore,
  keyLabel,
  labels,
  pointsPerQuestion,
  scoreOf,
  secondsLeft,
  type Attempt,
} from './attempts.ts'

export const examSittings: ShopTable = {
  applet_exam_check_can_test: membersOnly(({ id }, member, { shop }) => {
    const exam = findExam(id)
    return exam ? success(check(exam, member, shop)) : refusal('评测不存在')
  }),

  applet_exam_start_test: membersOnly(({ id }, member, { shop }) => {
    const exam = findExam(id)
    if (!exam) return refusal('评测不存在')
    const { flag, continue: isUnfinished } = check(exam, member, shop)
    if (flag !== 0) return refusal('现在不能开始该评测')
    if (!isUnfinished) begin(exam, member, shop)
    // The first attempt is the right one in both cases: `begin` puts a new one in front, and an
    // unfinished one is still in front because no other can begin before it is handed in. A
    // resumed attempt keeps its `startedAt`, so its seconds have run on.
    const attempt = attemptsOf(member, shop)[0]!
    return success({
      questionData: exam.questions.map((question) => questionRow(question, attempt)),
      seconds: secondsLeft(attempt),
    } satisfies ExamStart)
  }),

  applet_exam_save_answer: withAnswers(() => success()),

  applet_exam_finish_test: withAnswers((attempt) => {
    if (attempt.finishedAt) return refusal('该评测已经交卷了')
    attempt.finishedAt = Date.now()
    return success({ rid: attempt.id })
  }),

  applet_exam_review_test: membersOnly(({ rid }, member, { shop }) => {
    // Searches the member's own attempts, so another member's id is refused like an unknown one.
    const attempt = attemptsOf(member, shop).find(({ id }) => String(id) === rid)
    return attempt?.finishedAt ? success(review(attempt)) : refusal('评测记录不存在')
  }),
}

/** A member sits one exam at a time. */
function check(exam: Exam, member: Member, shop: Shop): ExamCheckReply {
  const attempts = attemptsOf(member, shop)
  const unfinished = attempts.find(({ finishedAt }) => !finishedAt)?.exam
  const former = attempts.find((attempt) => attempt.exam === exam)
  if (exam.isClosed) return { flag: 3, msg: '该评测还没有开放' }
  if (unfinished === exam) return { flag: 0, continue: 1 }
  if (unfinished) {
    const msg = `您的《${unfinished.title}》还没有答完，是否继续？`
    return { flag: 2, msg, otherId: unfinished.id, continue: 1 }
  }
  if (exam.isOnce && former)
    return { flag: 1, msg: '该评测只能参加一次，是否查看结果？', rid: former.id }
  return { flag: 0, continue: 0 }
}

function begin(exam: Exam, { account: { uid } }: Member, { examAttempts }: Shop) {
  // Unique as long as attempts are never removed: after 11 samples comes 12.
  const id = examAttempts.length + 1
  examAttempts.unshift({ id, uid, exam, answers: new Map(), startedAt: Date.now() })
}

/** Writes the answers into the member's latest attempt of an exam, unless it has been handed in. */
function withAnswers(answer: (attempt: Attempt) => ShopReply) {
  return membersOnly(({ id, answerList }, member, { shop }) => {
    // An unknown exam id gives undefined, which matches no attempt, so it is refused as not
    // started.
    const attempt = attemptsOf(member, shop).find(({ exam }) => exam === findExam(id))
    const given = readJson(answerList)
    if (!attempt) return refusal('请先开始评测')
    if (!isRecord(given)) return refusal('答案格式有误')
    for (const question of attempt.finishedAt ? [] : attempt.exam.questions) {
      // Anything but a known label is skipped and leaves the earlier answer in place. An answer
      // can be changed this way, but not cleared.
      const label = labels.find((label) => label === given[question.id])
      if (label) attempt.answers.set(question.id, label)
    }
    return answer(attempt)
  })
}

/**
 * Leaves out the key and the explanation, which `review` adds after the hand-in.
 */
const questionRow = (question: Question, { answers }: Attempt) =>
  ({
    id: question.id,
    title: question.text,
    score: pointsPerQuestion,
    options: optionsOf(question).map((content, place) => ({ index: labels[place]!, content })),
    answer: answers.get(question.id) ?? '',
  }) satisfies ExamQuestion

function review(attempt: Attempt): ExamReview {
  const { exam, startedAt, finishedAt = startedAt } = attempt
  // Capped at the exam's length: ten minutes handed in after 25 show as 10分0秒.
  const seconds = Math.min(Math.round((finishedAt - startedAt) / 1000), exam.minutes * 60)
  return {
    info: {
      ...scoreOf(attempt),
      testId: exam.id,
      title: exam.title,
      questionScore: fullScore(exam),
      questionNum: exam.questions.length,
      cost: `${Math.floor(seconds / 60)}分${seconds % 60}秒`,
    },
    questionData: exam.questions.map((question) => {
      const [row, key] = [questionRow(question, attempt), keyLabel(question)]
      const options = row.options.map((one) => ({ ...one, isKey: Number(one.index === key) }))
      // The final status is 0 for no answer, 1 for right and 2 for wrong.
      const status = row.answer === key ? 1 : 2
      return { ...row, options, key, detail: question.why, status: row.answer ? status : 0 }
    }),
  }
}
