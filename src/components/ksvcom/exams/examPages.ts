import { showDialog } from '@/host/feedback'
import { navigate } from '@/host/navigation'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { same, type Value } from '@/utils/values'
import type { ExamCheckReply } from './records'

export const examAnswer = '/subpages/examAnswer/examAnswer'
export const examDetail = '/subpages/examDetail/examDetail'
export const examResult = '/subpages/examResult/examResult'
export const examRetrospect = '/subpages/examRetrospect/examRetrospect'

export const openRanking = (id?: Value, title?: string) =>
  navigate('/subpages/examRank/examRank', { id, title })

/** What stands under each list of the exams. */
export const listWords = { empty: '暂时还没有更新内容', end: '没有更多数据啦~' }

/** Answers the step that the start check leads to: `start`, or what the member agrees to instead. */
export async function stepAfterCheck(
  { flag, msg, rid, otherId, continue: resumes }: ExamCheckReply,
  start: () => void,
) {
  if (same(flag, 0)) return start
  if (!same(flag, 1) && !same(flag, 2)) return errorTip(msg)
  if (!(await showDialog({ title: '提示', text: msg }))) return
  return same(flag, 1)
    ? () => navigate(examResult, { rid })
    : () => navigate(examAnswer, { type: 'continue', id: otherId, continue: resumes })
}
