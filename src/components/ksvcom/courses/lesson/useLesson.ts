import { reactive, ref } from 'vue'
import { tellWhy, useAnswer } from '@/composables/useAnswer'
import { onLoad } from '@/host/hooks'
import { callShop, shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { useNavtitle } from '@/utils/ksvjs/navigation'
import { sceneQuery } from '@/utils/sceneQuery'
import { same, type Value } from '@/utils/values'
import { useCourseComments } from '@/components/ksvcom/common/comments/useCourseComments'
import { isOpen, useLessonList, type LessonRow } from '../lessonList/useLessonList'
import { hasNeighbour, type ArticleInfo, type Direction } from './articleInfo'

type Move = { id: Value } | { oper: Direction }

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
  const setNavtitle = useNavtitle()
  let id: Value = ''
  /** The step to another lesson that the next request takes. */
  let move: Move | undefined
  const [articleInfo, requestDetail, status] = useAnswer(askForLesson, {
    pick: (lesson) => (lesson.id ? lesson : undefined),
    refusalMeansNone: true,
    onData: show,
  })
  const isshowLiebiao = ref(false)
  const lessons = useLessonList(() => articleInfo.value?.gid)
  const comments = useCourseComments({
    key: 'kid',
    id: () => id,
    title: () => articleInfo.value?.title,
  })

  onLoad((query) => (id = sceneQuery(query).id ?? ''))

  function askForLesson() {
    const call = move ? shopSubmit : callShop
    const fields = { map: 'applet_knowpay_knowledge_detail', id, ...move }
    move = undefined
    return call<ArticleInfo>(fields)
  }

  /** The page's id changes only with its record, so that nothing is told of the wrong lesson. */
  function show(lesson: ArticleInfo) {
    id = lesson.id
    comments.commentTotal = lesson.commentCount ?? ''
    if (lesson.title) setNavtitle(lesson.title)
    onLesson?.(lesson)
    lessons.requestArticlelist()
    comments.requestCommentlist()
  }

  /** The lesson's place in its course, from 1; 0 when the list doesn't have it. */
  function curindex() {
    return lessons.articleList.findLastIndex((row) => same(row.id, articleInfo.value?.id)) + 1
  }

  async function prevNext(oper: Direction) {
    if (!hasNeighbour(articleInfo.value, oper))
      return errorTip(oper === 'prev' ? '没有上一个啦~' : '没有下一个啦~')
    const step = oper === 'prev' ? -1 : 1
    const neighbour = () => (curindex() ? lessons.articleList[curindex() - 1 + step] : undefined)
    if (await openRow(neighbour)) moveTo({ oper })
  }

  async function newcourse({ number }: LessonRow) {
    const row = await openRow(() => lessons.articleList[number - 1])
    if (!row || same(row.id, id)) return
    isshowLiebiao.value = false
    moveTo({ id: row.id })
  }

  /** The member may have paid since the list came: it is asked for again before a lesson is refused. */
  async function openRow(find: () => LessonRow | undefined) {
    const from = id
    if (!isOpen(find()) && !(await lessons.requestArticlelist())) return
    if (id !== from) return
    const row = find()
    if (isOpen(row)) return row
    if (lessons.status.outcome === 'answered') errorTip(lockedTip)
    else tellWhy(lessons.status)
  }

  function moveTo(target: Move) {
    onLeave?.()
    move = target
    requestDetail()
  }

  return reactive({
    articleInfo,
    status,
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
