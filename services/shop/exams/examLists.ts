/*
 * Answers the requests for browsing exams: categories, lists, details, a member's finished
 * attempts and the ranking. Replies are computed on each call from the exam data and the shop's
 * attempts, so a newly handed-in attempt counts at once. `ranking` merges members with sample
 * parents, and the number of people, the ranking pages and a member's own place all derive from
 * it. Nothing here changes an attempt.
 */
import type {
  ExamDetail,
  ExamRecordRow,
  ExamRow,
  RankRow,
} from '../../../src/components/ksvcom/exams/records.ts'
import { picture, type Call } from '../../call.ts'
import { portrait, userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { parents, portraitOf } from '../community/authors.ts'
import { examCategories, exams, type Exam } from '../data/exams.ts'
import { fits, membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import {
  attemptsOf,
  findExam,
  finishedAttempts,
  fullScore,
  pointsPerQuestion,
  scoreOf,
} from './attempts.ts'

const notes = `<p>1. 每题只有一个正确答案，交卷前可以随时修改。</p>
<p>2. 中途离开会保存答案，回来可以继续作答，计时不会暂停。</p>
<p>3. 评测内容仅供学习，宝宝不舒服请及时就医。</p>`

export const examLists: ShopTable = {
  applet_exam_test_category: () => success(examCategories),

  applet_exam_test_list({ page, cate }, world, call) {
    const found = exams.filter(({ category }) => fits(category, cate))
    // The page is cut first, because `examRow` builds a whole ranking just to count the people.
    return success(pageOf(found, page).map((exam) => examRow(exam, world, call)))
  },

  applet_exam_test_detail({ id }, world, call) {
    const exam = findExam(id)
    if (!exam) return refusal('评测不存在')
    // `testNum` counts attempts while `peopleNum` counts people: a member with two finished
    // attempts adds 2 to the first and 1 to the second.
    return success({
      ...examRow(exam, world, call),
      testNum: sampleTakers(exam).length + finishedAttempts(exam, world.shop).length,
      questionScore: fullScore(exam),
      time: exam.minutes,
      detail: notes,
    } satisfies ExamDetail)
  },

  applet_exam_record_list: membersOnly(({ page }, member, { shop }, call) => {
    const finished = attemptsOf(member, shop).filter(({ finishedAt }) => finishedAt)
    // The attempt's id is written after the summary and replaces the exam's id there, as a review
    // is requested by attempt.
    return success(
      pageOf(finished, page).map((attempt): ExamRecordRow => ({
        ...summary(attempt.exam, call),
        ...scoreOf(attempt),
        id: attempt.id,
      })),
    )
  }),

  applet_exam_test_rank_list({ id, page }, world, call) {
    const exam = findExam(id)
    if (!exam) return refusal('评测不存在')
    // Ranks are given before paging, so they run on from one page to the next.
    return success(pageOf(ranking(exam, world, call), page).map(({ row }) => row))
  },

  applet_exam_test_member_rank: membersOnly(({ id }, { account }, world, call) => {
    const exam = findExam(id)
    if (!exam) return refusal('评测不存在')
    // Sample parents have no `uid`, so they cannot be taken for the member. Without a finished
    // attempt there is no row, and the rank becomes a text instead of a number.
    const own = ranking(exam, world, call).find(({ uid }) => uid === account.uid)
    const unranked = { nickname: account.nickname, avatar: portrait(account, call), score: 0 }
    return success(own?.row ?? { ...unranked, rank: '未上榜' })
  }),
}

/**
 * An exam with id 7 gets 10 sample parents, a closed one none.
 */
const sampleTakers = ({ id, isClosed }: Exam) => (isClosed ? [] : parents(12 - (id % 5), id))

const summary = ({ id, title, brief, questions }: Exam, call: Call) => ({
  id,
  title,
  brief,
  cover: picture(call, 'course', title),
  questionNum: questions.length,
})

const examRow = (exam: Exam, world: World, call: Call): ExamRow => ({
  ...summary(exam, call),
  timeDesc: `${exam.minutes}分钟`,
  peopleNum: ranking(exam, world, call).length,
})

/** Everybody's best score, the highest first. */
function ranking(exam: Exam, world: World, call: Call): { uid?: string; row: RankRow }[] {
  const attempts = finishedAttempts(exam, world.shop)
  const members = [...new Set(attempts.map(({ uid }) => uid))].map((uid) => {
    const user = userById(uid, world)
    // Never empty, since the uids come from these same attempts; `Math.max` would otherwise give
    // -Infinity.
    const scores = attempts.filter((one) => one.uid === uid).map((one) => scoreOf(one).score)
    const avatar = user && portrait(user, call)
    return { uid, nickname: user?.nickname, avatar, score: Math.max(...scores) }
  })
  // Scores sink with the place. With ten questions, the first parent gets 100, the second 90
  // (9.375 rounds to 9) and the fifth 80.
  const others = sampleTakers(exam).map((parent, place) => ({
    uid: undefined,
    nickname: parent.nickname,
    avatar: portraitOf(parent, call),
    score: Math.round(exam.questions.length * (1 - place / 16)) * pointsPerQuestion,
  }))
  // The sort is stable, so on equal scores members stand before the sample parents. Ties still get
  // consecutive ranks. `uid` stays outside the row and is not sent.
  return [...members, ...others]
    .sort((one, other) => other.score - one.score)
    .map(({ uid, ...row }, place) => ({ uid, row: { ...row, rank: place + 1 } }))
}
