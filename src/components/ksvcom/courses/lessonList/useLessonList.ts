import { reactive, ref } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import { tellNoAnswer } from '@/host/feedback'
import { isFree } from '@/utils/courseKinds'
import { callShop } from '@/utils/ksvjs/callShop'
import { records, type Value } from '@/utils/values'

export interface LessonRow {
  /** Missing, empty or 0 for a lesson that the member may not open. */
  id?: Value
  title: string
  time?: string
  readNum?: Value
  /** Counts from the course's first lesson, in either order. */
  number: number
}

export const isOpen = (row?: LessonRow): row is LessonRow & { id: Value } =>
  Boolean(row?.id) && row?.id !== '0'

/** What an open lesson of a course that isn't bought is called. */
export const trialTag = (price: Value | undefined, trial: string) =>
  isFree(price) ? '免费' : trial

/** The lessons of a course. Without an order to start with, they come in the shop's own. */
export function useLessonList(gid: () => Value | undefined, order?: 'asc' | 'desc') {
  const sortArticle = ref(order)
  const [articleList, requestArticlelist, status] = useAnswer(askForLessons, {
    empty: [],
    refusalMeansNone: true,
  })

  async function askForLessons() {
    const sort = sortArticle.value
    const reply = await callShop<LessonRow[]>(
      { map: 'applet_knowpay_goods_knowledge', gid: gid(), sort },
      { refusal: 'silent' },
    )
    if (!reply.ok) return { ...reply, data: undefined }
    const data = records(reply.data).map((row, position, { length }) => ({
      ...row,
      number: sort === 'desc' ? length - position : position + 1,
    }))
    return { ...reply, data }
  }

  async function articleListsort() {
    sortArticle.value = sortArticle.value === 'desc' ? 'asc' : 'desc'
    const reply = await requestArticlelist()
    if (reply?.lost) tellNoAnswer()
  }

  return reactive({ articleList, sortArticle, status, requestArticlelist, articleListsort })
}

export type Lessons = ReturnType<typeof useLessonList>
