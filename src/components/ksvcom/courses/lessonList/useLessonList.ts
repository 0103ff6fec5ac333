import { reactive, ref } from 'vue'
import { isFree } from '@/utils/courseKinds'
import { callShop } from '@/utils/ksvjs/callShop'
import { records, type Value } from '@/utils/values'

export interface LessonRow {
  /** Missing, empty or 0 for a lesson that the member may not open. */
  id?: Value
  title: string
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
  const articleList = ref<LessonRow[]>([])
  const sortArticle = ref(order)
  /** Lost only while there are no rows to go on with. */
  const state = ref<'waiting' | 'answered' | 'lost'>('waiting')
  let lastAsked = 0

  async function requestArticlelist({ tellsLoss = false } = {}) {
    const [turn, sort] = [++lastAsked, sortArticle.value]
    const reply = await callShop<LessonRow[]>(
      { map: 'applet_knowpay_goods_knowledge', gid: gid(), sort },
      { refusal: 'silent', tellsLoss },
    )
    if (turn !== lastAsked) return
    state.value = reply.ec || articleList.value.length ? 'answered' : 'lost'
    if (!reply.ec) return
    const rows = records(reply.ok ? reply.data : [])
    articleList.value = rows.map((row, position) => ({
      ...row,
      number: sort === 'desc' ? rows.length - position : position + 1,
    }))
  }

  function articleListsort() {
    sortArticle.value = sortArticle.value === 'desc' ? 'asc' : 'desc'
    return requestArticlelist({ tellsLoss: true })
  }

  return reactive({ articleList, sortArticle, state, requestArticlelist, articleListsort })
}

export type Lessons = ReturnType<typeof useLessonList>
