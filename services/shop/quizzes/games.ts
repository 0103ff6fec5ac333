/*
 * Runs a quiz game from dealing the questions to paying the reward. Asking for questions uses up a
 * chance and stores the game on the player, using a card counts against that stored game, and
 * uploading the answers judges it. The player comes from `playerOf`, which also renews the daily
 * counters, so each operation starts from it. The verdict stays on the game until the next one is
 * dealt.
 */
import type {
  ContestKind,
  QuizGame,
  QuizQuestion,
} from '../../../src/components/ksvcom/quizzes/records.ts'
import { picture, type Call } from '../../call.ts'
import { newSmsCode } from '../../ids.ts'
import { readRecords } from '../../json.ts'
import { keyOf, optionsOf, questions, type Question } from '../data/questions.ts'
import { changeIncome } from '../members/balance.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import { playerOf, prizes, quizRules, type Game, type Player } from './players.ts'

/**
 * Each entry pays the reward and returns the text about it, so calling one twice would pay twice.
 * The keys also decide which contests exist.
 */
const rewards: Record<ContestKind, (player: Player, member: Member) => string> = {
  red(_, member) {
    changeIncome(member, quizRules.redpack)
    return '红包已放入您的可提现收益'
  },
  award({ awards }) {
    // The number of awards so far picks the prize, so the prizes take turns: with 12 awards and 4
    // prizes the index is 0, and the next win gets index 1.
    const content = prizes[awards.length % prizes.length]!
    // `unshift` keeps the newest award first, the order in which the awards are listed.
    awards.unshift({ content, at: Date.now(), code: newSmsCode(), isCollected: false })
    return `获得${content}，请到“我的奖品”兑换`
  },
  points(player) {
    player.points += quizRules.pointsPerWin
    return `获得${quizRules.pointsPerWin}积分`
  },
}

/**
 * `hasOwn` rather than `in`, so that an inherited name such as "toString" is not taken for a
 * contest.
 */
const isContest = (type = ''): type is ContestKind => Object.hasOwn(rewards, type)

export const quizGames: ShopTable = {
  applet_subject_list: membersOnly(({ type }, member, { shop }, call) => {
    if (!isContest(type)) return refusal('该场比赛不存在')
    const player = playerOf(member, shop)
    // Read before the chance is taken, so the reply still counts the game that now begins: it says
    // 3 while 2 are kept.
    const remainder = player.chances[type]
    const terms = { remainder, reviveCard: player.cards, allowCard: quizRules.cardsPerGame }
    if (!remainder) return success({ ...terms, list: [] } satisfies QuizGame)
    // The chance is gone as soon as the questions are dealt, whether or not answers ever arrive.
    player.chances[type]--
    // Replaces the previous game, judged or not. `games++` hands over the old count, so the first
    // game is number 0.
    player.game = { kind: type, questions: deal(player.games++), cardsSpent: 0 }
    const list = player.game.questions.map((question) => questionRow(question, call))
    return success({ ...terms, list } satisfies QuizGame)
  }),

  applet_subject_fetch_use_card: membersOnly(({ type }, member, { shop }) =>
    (type === 'fetch' ? earnCard : spendCard)(playerOf(member, shop)),
  ),

  /** A game is judged once: a second upload hears the same verdict. */
  applet_subject_upload_answer: membersOnly(({ list }, member, { shop }) => {
    const player = playerOf(member, shop)
    const { game } = player
    if (!game) return refusal('没有进行中的答题')
    // The reward is paid inside `judge`, and `??=` skips that call once there is a result, so a
    // repeated upload pays nothing more.
    game.result ??= judge(game, list, player, member)
    return success(game.result)
  }),
}

/** Each game takes its questions from different topics, and the next game other ones. */
function deal(gameNumber: number) {
  // Steps of 7 through the list, wrapping at its end: game 0 takes places 7, 14 and 21, game 1
  // takes 28, 35 and 42, each modulo the number of questions.
  const { questionsPerGame } = quizRules
  return Array.from(
    { length: questionsPerGame },
    (_, turn) => questions[((gameNumber * questionsPerGame + turn + 1) * 7) % questions.length]!,
  )
}

/**
 * Question 12 has the options 120, 121, 122 and so on. The ids stay distinct as long as a question
 * has no more than ten options.
 */
const optionId = ({ id }: Question, position: number) => id * 10 + position
const rightId = (question: Question) => optionId(question, keyOf(question))

const questionRow = (question: Question, call: Call): QuizQuestion => ({
  id: question.id,
  question: question.text,
  questionCover: question.topic === 'care' ? picture(call, 'banner', question.text) : '',
  answers: optionsOf(question).map((name, position) => ({
    id: optionId(question, position),
    name,
    isRight: Number(position === keyOf(question)),
  })),
  answer: rightId(question),
  chooseAnswer: '',
})

function earnCard(player: Player) {
  // The limit counts cards earned today, not cards held, so spending one doesn't allow earning
  // another.
  if (player.cardsEarned >= quizRules.dailyCards) return refusal('今天的复活卡已领完，明天再来吧')
  player.cardsEarned++
  return success({ msg: '获得1张复活卡', num: ++player.cards })
}

function spendCard(player: Player) {
  const { game, cards } = player
  // A card needs a game that is dealt but not yet judged, a card in stock, and room under the
  // limit for this game.
  if (!game || game.result || !cards || game.cardsSpent >= quizRules.cardsPerGame)
    return refusal('暂无可用复活卡')
  game.cardsSpent++
  return success({ msg: '已使用复活卡', num: --player.cards })
}

function judge(game: Game, list: string | undefined, player: Player, member: Member) {
  // When a question comes twice in the upload, its last answer counts. Answers to questions that
  // were not dealt are never looked up.
  const chosen = new Map(readRecords(list).map(({ id, chooseAnswer }) => [id, chooseAnswer]))
  // Compared as texts. A question without an answer yields undefined, which equals no id and so
  // counts as wrong.
  const right = game.questions.filter(
    (question) => chosen.get(String(question.id)) === String(rightId(question)),
  ).length
  // Winning takes every question: 2 right out of 3 is a loss and pays nothing.
  if (right < game.questions.length)
    return { status: 0, msg: `本局答对${right}题，下次继续加油~`, redpack: 0 }
  player.wins++
  // This amount only informs the app. The income itself is changed by the `red` reward in the next
  // line.
  const redpack = game.kind === 'red' ? quizRules.redpack : 0
  return { status: 1, msg: rewards[game.kind](player, member), redpack }
}
