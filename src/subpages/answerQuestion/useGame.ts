/*
 * Runs a quiz game: it fetches the questions, counts down for each, takes the answers and uploads
 * them for a verdict. A right answer leads on to the next question, while a wrong one and a
 * countdown that has run out both try to spend a revive card, and without one the game is lost.
 * `modal` carries what is to be shown over the game, including the way to resend a request that
 * was lost. Whoever leaves before the verdict has the answers uploaded on the way out.
 */
import { computed, ref } from 'vue'
import { getUid } from '@/api/auth'
import { wantsSignIn } from '@/api/reply'
import { sendOnce } from '@/api/sendOnce'
import { globalData } from '@/app-global'
import type {
  QuestionResult,
  QuizGame,
  QuizInfo,
  QuizOption,
  QuizQuestion,
} from '@/components/ksvcom/quizzes/records'
import { isWanted } from '@/components/ksvcom/quizzes/startGame'
import { useAnswer } from '@/composables/useAnswer'
import { showDialog } from '@/host/feedback'
import { onLoad, onUnload, useDelay, usePage } from '@/host/hooks'
import { closePage } from '@/host/navigation'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { amount, records, same } from '@/utils/values'
import { useGameSounds } from './useGameSounds'

/** What lies over the game. `unsent` waits for a `resend`, since no answer came. */
export interface GameModal extends QuestionResult {
  kind: 'revived' | 'passed' | 'notice' | 'unsent'
  resend?: () => unknown
}

const noCard = '暂无可用复活卡，或者可用复活卡次数已用完'

/** One game of a contest, from its questions to its verdict. */
export function useGame(type: string) {
  const page = usePage()
  const delay = useDelay()
  const play = useGameSounds()
  const question = ref<QuizQuestion[]>([])
  // Counts from 1, so the question shown is at index `curQuestionIndex - 1`.
  const curQuestionIndex = ref(1)
  const current = computed(() => question.value[curQuestionIndex.value - 1])
  const remainTime = ref(0)
  const reviveCard = ref(0)
  const modal = ref<GameModal>()
  // How many cards this game still permits. A revival needs this and `reviveCard` above zero, and
  // takes one from both.
  let allowCard = 0
  // True from the first countdown until the shop has answered the upload; while it is, leaving the
  // page uploads the answers.
  let isQuestioning = false
  let hasLeft = false
  /** Runs while the question shown may be answered. */
  let countdown: number | undefined

  const [, load, status] = useAnswer(requestQuestions, { onData: begin, retry: start })

  /**
   * The shop counts a game when it deals the questions, also when they never arrive: only who has just
   * tapped for one gets them unasked.
   */
  async function start() {
    // The dialog comes last, so it is shown only to a signed-in user who has not just asked for a
    // game.
    if (isWanted(page) || !getUid() || (await wantsGame())) load()
    else closePage(page)
  }

  async function requestQuestions() {
    const reply = await callShop<QuizGame>({ map: 'applet_subject_list', type })
    // A plain refusal closes the page after 1.8 seconds. A lost answer stays for a retry, and a
    // missing sign-in is left alone too.
    if (!reply.ok && !reply.lost && !wantsSignIn(reply)) delay(1800, () => closePage(page))
    return reply
  }

  function begin(game: QuizGame) {
    reviveCard.value = amount(game.reviveCard)
    allowCard = amount(game.allowCard)
    if (amount(game.remainder) <= 0) return showNotice('您的答题次数已用完~')
    question.value = records(game.list)
    // Questions that arrive after the page was left start no countdown, so no timer runs on
    // unseen.
    if (current.value && !hasLeft) startCountdown()
  }

  function startCountdown() {
    isQuestioning = true
    countTime(amount(globalData.answerTime) || 10)
  }

  function countTime(seconds: number) {
    remainTime.value = seconds
    // Starting from 10, the tick sounds from 10 to 2 and the last second at 1; at 0 the question
    // counts as failed.
    if (seconds < 1) return void useLifeCard()
    play(seconds === 1 ? 'lastSecond' : 'tick')
    countdown = window.setTimeout(countTime, 1000, seconds - 1)
  }

  function stopCountdown() {
    clearTimeout(countdown)
    countdown = undefined
  }

  function chooseAnswer({ id, isRight }: QuizOption) {
    // An answer or a timeout clears the countdown, so a second tap on an option does nothing.
    if (!countdown) return
    stopCountdown()
    current.value!.chooseAnswer = id
    play(same(isRight, 1) ? 'right' : 'wrong')
    if (same(isRight, 1)) delay(600, isLast() ? questionOver : nextQuestion)
    else useLifeCard()
  }

  async function useLifeCard() {
    stopCountdown()
    if (allowCard <= 0 || reviveCard.value <= 0) return delay(1000, lose)
    modal.value = undefined
    // A lost answer must not cost a second card, so the shop's total is compared with the count
    // held here: 2 against 3 means that the card was taken. A missing total is read as Infinity,
    // so as not to look like a used card.
    const { ok, lost } = await sendOnce(
      current.value!,
      () => callShop({ map: 'applet_subject_fetch_use_card' }, { refusal: 'silent' }),
      () => askShop<QuizInfo>({ map: 'applet_subject_redpacket_cfg' }),
      ({ data }) => amount(data?.totalCard ?? Infinity) < reviveCard.value,
    )
    if (hasLeft) return
    if (lost) return showUnsent('网络不太顺畅，复活卡还没有用上', useLifeCard)
    if (!ok) return lose()
    // The upload reads `chooseAnswer`, so a revived question has to carry the right answer in
    // place of the wrong or missing one.
    current.value!.chooseAnswer = current.value!.answer
    reviveCard.value--
    allowCard--
    modal.value = { kind: 'revived' }
    if (isLast()) questionOver()
    else delay(2000, nextQuestion)
  }

  function nextQuestion() {
    modal.value = undefined
    curQuestionIndex.value++
    startCountdown()
  }

  function lose() {
    showNotice(noCard)
    questionOver()
  }

  async function questionOver() {
    // Only a modal that offers a resend is taken down; a notice or a revival stays until the
    // verdict replaces it.
    if (modal.value?.resend) modal.value = undefined
    const { ok, lost, em, data } = await callShop<QuestionResult | undefined>(
      { ...upload(), type },
      { refusal: 'silent' },
    )
    // After a lost upload the game stays open, so leaving the page sends the answers once more.
    isQuestioning = lost
    const kind = same(data?.status, 1) ? 'passed' : 'notice'
    if (ok) delay(1000, () => (modal.value = { ...data, kind }))
    else if (lost) showUnsent('网络不太顺畅，成绩还没有提交', questionOver)
    else showNotice(em)
  }

  function upload() {
    // Questions that were not reached, or ran out of time, go along with an empty answer.
    const list = question.value.map(({ id, chooseAnswer }) => ({
      id,
      chooseAnswer: chooseAnswer ?? '',
    }))
    return { map: 'applet_subject_upload_answer', list }
  }

  function showUnsent(msg: string, resend: () => unknown) {
    modal.value = { kind: 'unsent', msg, resend }
  }

  function showNotice(msg: string) {
    modal.value = { kind: 'notice', msg }
  }

  const isLast = () => curQuestionIndex.value === question.value.length

  onLoad(start)
  onUnload(() => {
    hasLeft = true
    stopCountdown()
    if (isQuestioning) askShop(upload())
  })

  return {
    status,
    question,
    curQuestionIndex,
    current,
    remainTime,
    reviveCard,
    modal,
    chooseAnswer,
  }
}

function wantsGame() {
  const text = '每开始一局都会用掉一次答题机会，现在开始吗？'
  return showDialog({ title: '提示', text, cancelText: '返回看看', confirmText: '开始答题' })
}
