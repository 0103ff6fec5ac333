import { ref } from 'vue'
import { tellingLoss } from '@/api/reply'
import { sendOnce } from '@/api/sendOnce'
import { globalData } from '@/app-global'
import { examResult } from '@/components/ksvcom/exams/examPages'
import type { ExamCheckReply, ExamQuestion, ExamStart } from '@/components/ksvcom/exams/records'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { showDialog } from '@/host/feedback'
import { onLoad, onUnload, usePage } from '@/host/hooks'
import { currentPage, redirect } from '@/host/navigation'
import { dismissOverlay } from '@/host/overlays'
import { askShop } from '@/utils/ksvjs/askShop'
import { errorTip, showNotice } from '@/utils/ksvjs/errorTip'
import { request } from '@/utils/ksvjs/request'
import { amount, records, same, type Value } from '@/utils/values'
import { examDraft } from './examDraft'

const changesPerSave = 5

/** An exam that may be taken once has a result then, any other no unfinished attempt. */
const isHandedIn = (check?: ExamCheckReply) =>
  same(check?.flag, 1) || (same(check?.flag, 0) && same(check?.continue, 0))

/** One sitting of an exam: its clock, its choices, their saves and the submit. */
export function useAttempt(id: string) {
  const page = usePage()
  const draft = examDraft(id)
  const questionData = ref<ExamQuestion[]>([])
  const restSeconds = ref(0)
  /** Changes since the last save. */
  let chooseAnswerTime = 0
  let timer = 0
  let hasLeft = false

  const [, load, status] = useAnswer(
    () => request<ExamStart>({ data: { map: 'applet_exam_start_test', id }, pointer: startExam }),
    { onData: begin },
  )

  function startExam() {
    if (!hasLeft) load()
  }

  function begin({ questionData: questions, seconds }: ExamStart) {
    if (hasLeft || !records(questions).length) return
    const unsaved = draft.resume(amount(seconds))
    questionData.value = records(questions).map((question) => ({
      ...question,
      answer: unsaved[question.id] ?? question.answer,
    }))
    globalData.examInfo = { id, saveAnswer }
    // By the clock: a phone halts timers while another app shows.
    const end = Date.now() + amount(seconds) * 1000
    clearInterval(timer)
    timer = window.setInterval(dealRestTime, 1000, end)
    dealRestTime(end)
  }

  async function dealRestTime(end: number) {
    restSeconds.value = Math.max(0, Math.round((end - Date.now()) / 1000))
    if (restSeconds.value > 1 || isSubmitting.value || page !== currentPage.value) return
    clearInterval(timer)
    // The question whether to submit may be open.
    dismissOverlay()
    if (await showNotice('评测时间到！已自动提交')) submitExam()
  }

  const answerList = () =>
    Object.fromEntries(questionData.value.map(({ id, answer }) => [id, answer]))

  function chooseAnswer(question: ExamQuestion, index: Value) {
    // A choice made while the answers are on their way would show, and not count.
    if (isSubmitting.value || same(question.answer, index)) return
    question.answer = index
    chooseAnswerTime++
    draft.keep({ restSeconds: restSeconds.value, answerList: answerList() })
  }

  async function saveAnswer() {
    if (!questionData.value.length) return
    const data = { map: 'applet_exam_save_answer', id, answerList: answerList() }
    // The indicator of a page that was left would be taken for that of the next one.
    const { ok } = await request({ data, noTip: true, noLoading: hasLeft })
    if (!ok) return
    chooseAnswerTime = 0
    draft.drop(data.answerList)
  }

  function saveWhenDue() {
    if (chooseAnswerTime >= changesPerSave) saveAnswer()
  }

  const { run: submitExam, running: isSubmitting } = useAction(async () => {
    const data = { map: 'applet_exam_finish_test', id, answerList: answerList() }
    let now: ExamCheckReply | undefined
    const reply = await sendOnce(
      draft,
      () => tellingLoss(request<{ rid?: Value } | undefined>({ data })),
      () => askShop<ExamCheckReply>({ map: 'applet_exam_check_can_test', id }),
      (check) => isHandedIn((now = check.data)),
    )
    if (!reply.ok) return
    draft.drop(data.answerList)
    const rid = reply.data?.rid ?? now?.rid
    if (hasLeft || !rid) errorTip('答案已提交，成绩在“我的评测”里')
    return () => (rid ? redirect(examResult, { rid }) : redirect('/subpages/myExam/myExam'))
  })

  async function submitAction() {
    if (isSubmitting.value) return
    if (await showDialog({ title: '提示', text: '确认提交答案？' })) submitExam()
  }

  onLoad(startExam)
  onUnload(() => {
    hasLeft = true
    clearInterval(timer)
    saveAnswer()
    if (globalData.examInfo?.saveAnswer === saveAnswer) globalData.examInfo = undefined
  })

  return { status, questionData, restSeconds, chooseAnswer, saveWhenDue, submitAction }
}
