/*
 * Keeps the routes of the exam pages in one place for `navigate`, with a helper that opens the
 * ranking and the words that close a list.
 */
import { navigate } from '@/host/navigation'
import type { Value } from '@/utils/values'

export const examAnswer = '/subpages/examAnswer/examAnswer'
export const examDetail = '/subpages/examDetail/examDetail'
export const examResult = '/subpages/examResult/examResult'
export const examRetrospect = '/subpages/examRetrospect/examRetrospect'

export const openRanking = (id?: Value, title?: string) =>
  navigate('/subpages/examRank/examRank', { id, title })

/** What stands under each list of the exams. */
export const listWords = { empty: '暂时还没有更新内容', end: '没有更多数据啦~' }
