import { reactive, ref } from 'vue'
import { onLoad, usePage } from '@/host/hooks'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { setNavtitle } from '@/utils/ksvjs/navigation'
import { sceneQuery } from '@/utils/sceneQuery'
import { same, type Value } from '@/utils/values'
import { useComments } from '@/components/ksvcom/common/comments/useComments'
import { isOpen, useLessonList, type LessonRow } from '../lessonList/useLessonList'
import { hasNeighbour, type ArticleInfo, type Direction } from './articleInfo'

interface LessonOptions {
  lockedTip: string
  /** Another lesson is about to be asked for. */
  onLeave?: () => void
  onLesson?: (lesson: ArticleInfo) => void
}

/**
 * The lesson that a player shows, and the ways to the others of its course. It goes on working after
 * its page has closed, so it relies on no watcher.
 */
export function useLesson({ lockedTip, onLeave, onLesson }: LessonOptions) {
  const page = usePage()
  let id: Value = ''
  let lastAsked = 0

  const articleInfo = ref<ArticleInfo>()
  const state = ref<'waiting' | 'shown' | 'refused' | 'lost'>('waiting')
  const isshowLiebiao = ref(false)
  const lessons = useLessonList(() => articleInfo.value?.gid)
  const comments = useComments({ key: 'kid', id: () => id })

  onLoad((query) => (id = sceneQuery(query).id ?? ''))

  /** The page's id changes only with its record, so that nothing is told of the wrong lesson. */
  async function requestDetail(move?: { id?: Value; oper?: Direction }) {
    const turn = ++lastAsked
    const reply = await callShop<ArticleInfo | undefined>(
      { map: 'applet_knowpay_knowledge_detail', id, ...move },
      { tellsLoss: Boolean(move) },
    )
    if (turn !== lastAsked) return
    if (reply.ok && reply.data?.id) show(reply.data)
    else if (reply.ec) state.value = 'refused'
    else if (!articleInfo.value) state.value = 'lost'
  }

  function show(lesson: ArticleInfo) {
    id = lesson.id
    articleInfo.value = lesson
    state.value = 'shown'
    comments.commentTotal = lesson.commentCount ?? ''
    if (lesson.title) setNavtitle(lesson.title, page)
    onLesson?.(lesson)
    lessons.requestArticlelist()
    comments.requestCommentlist()
  }

  /** The lesson's place in its course, from 1; 0 when the list doesn't have it. */
  function curindex() {
    return lessons.articleList.findLastIndex((row) => same(row.id, articleInfo.value?.id)) + 1
  }

  function prevNext(oper: Direction) {
    if (!hasNeighbour(articleInfo.value, oper))
      return errorTip(oper === 'prev' ? '没有上一个啦~' : '没有下一个啦~')
    const neighbour = lessons.articleList[oper === 'prev' ? curindex() - 2 : curindex()]
    if (!curindex() || !isOpen(neighbour)) return errorTip(lockedTip)
    onLeave?.()
    requestDetail({ oper })
  }

  function newcourse(row: LessonRow) {
    if (!isOpen(row)) return errorTip(lockedTip)
    if (same(row.id, id)) return
    isshowLiebiao.value = false
    onLeave?.()
    requestDetail({ id: row.id })
  }

  return reactive({
    articleInfo,
    state,
    isshowLiebiao,
    lessons,
    comments,
    curindex,
    requestDetail,
    prevNext,
    newcourse,
  })
}

export type Lesson = ReturnType<typeof useLesson>
