/*
 * Loads a course and decides what its visitor may do. Each answer passes through `applyAccess`,
 * which sets a timer that pauses the film of a locked course, or drops the waiting timers once it
 * is bought. The caller gets `applyAccess` too, for further starts.
 */
import { computed, onBeforeUnmount } from 'vue'
import { identity, rest } from '@/api/rest'
import { useAnswer } from '@/composables/useAnswer'
import { same } from '@/utils/values'
import type { CourseDetail, CourseRecord } from './records'

const previewLength = 60_000

const mustBeBought = (course?: CourseRecord) => same(course?.type, 2) && !same(course?.is_buy, 1)

/** A course with its rule of access: of one that isn't bought, each start shows a minute. */
export function useCourse(id: string, pauseFilm: () => void) {
  const ask = () => rest<CourseDetail>('/v2/Healthy/curriculumDetail', { ...identity(), id })
  const [detail, getMycourseList, status] = useAnswer(ask, { onData: applyAccess })
  const course = computed(() => detail.value?.courseData)
  const isLocked = computed(() => mustBeBought(course.value))
  // Not the opposite of `isLocked`: an unbought course of a type other than 1 and 2 is neither
  // locked nor open to comments.
  const mayComment = computed(() => same(course.value?.type, 1) || same(course.value?.is_buy, 1))
  const pauses: number[] = []

  function applyAccess() {
    if (isLocked.value) pauses.push(window.setTimeout(pauseFilm, previewLength))
    else cancelPauses()
  }

  function cancelPauses() {
    pauses.splice(0).forEach((timer) => clearTimeout(timer))
  }
  onBeforeUnmount(cancelPauses)

  // Asks anew and answers `undefined` when no course came, so that a lost answer isn't taken for
  // "not bought".
  async function isHeld() {
    const reply = await getMycourseList()
    return reply?.ok && reply.data?.courseData ? !mustBeBought(reply.data.courseData) : undefined
  }

  return { ask, detail, course, status, isLocked, mayComment, getMycourseList, applyAccess, isHeld }
}
