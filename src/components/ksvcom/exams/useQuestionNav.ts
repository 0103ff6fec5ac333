/*
 * Keeps a position in a list of questions and derives the current question from it, so a replaced
 * list shows at once.
 */
import { computed, ref, type Ref } from 'vue'
import { errorTip } from '@/utils/ksvjs/errorTip'
import type { ExamQuestion } from './records'

/** Shows an exam's questions one at a time. */
export function useQuestionNav(questions: Readonly<Ref<ExamQuestion[]>>, beforeMove?: () => void) {
  const position = ref(0)
  const showAnswerCard = ref(false)
  const currentQuestion = computed(() => questions.value[position.value])

  function changeQuestion(to: number) {
    if (to < 0) return errorTip('没有上一题了')
    if (to >= questions.value.length) return errorTip('没有下一题了')
    // Runs while `position` still points at the question being left, and not at all for a refused
    // move.
    beforeMove?.()
    position.value = to
    showAnswerCard.value = false
  }

  return { position, currentQuestion, showAnswerCard, changeQuestion }
}
