/*
 * Holds what the quiz knows of each player, along with the numbers that govern play. Players live
 * in a map by uid and are reached through `playerOf`, which creates a missing one and renews the
 * daily part when the date has changed. No timer is involved: the renewal happens on the first
 * access of a new day.
 */
import type { ContestKind, QuestionResult } from '../../../src/components/ksvcom/quizzes/records.ts'
import { dayLength, today } from '../../dates.ts'
import type { Question } from '../data/questions.ts'
import type { Member, Shop } from '../world.ts'

export const quizRules = {
  dailyChances: 3,
  questionsPerGame: 3,
  answerTime: 10,
  cardsPerGame: 1,
  dailyCards: 3,
  redpack: 0.88,
  pointsPerWin: 30,
  pointsCost: 20,
}

export const prizes = ['加厚手口湿巾1包', '婴儿松口棉袜1双', '黑白视觉卡1套', '硅胶软勺1支']

export interface Game {
  kind: ContestKind
  questions: Question[]
  cardsSpent: number
  result?: QuestionResult
}

export interface Player {
  /** The day that the chances and the earned cards count for. */
  day: string
  /**
   * Chances left today for each contest, counted down as games are dealt.
   */
  chances: Record<ContestKind, number>
  /**
   * Starts again at 0 each day, unlike `cards`, the stock that is carried over.
   */
  cardsEarned: number
  cards: number
  /** The quiz's own points, which buy nothing but chances. */
  points: number
  wins: number
  /**
   * Games dealt so far, which is also the number that picks the next game's questions.
   */
  games: number
  /** The newest first. */
  awards: { content: string; at: number; code: string; isCollected: boolean }[]
  /**
   * The latest game, kept after it is judged so that its result can be repeated.
   */
  game?: Game
}

/**
 * Just the part of a player that a new day resets. A field added here is overwritten daily.
 */
function newDay() {
  const { dailyChances } = quizRules
  const chances = { red: dailyChances, award: dailyChances, points: dailyChances }
  return { day: today(), chances, cardsEarned: 0 }
}

const newPlayer = (): Player => ({
  ...newDay(),
  cards: 0,
  points: 0,
  wins: 0,
  games: 0,
  awards: [],
})

export function createQuiz() {
  // Newest first, as the list requires: 2 days old, then 7.3, then 12.6. Only the first two still
  // wait to be collected.
  const awards = Array.from({ length: 12 }, (_, position) => ({
    content: prizes[position % prizes.length]!,
    at: Date.now() - (2 + position * 5.3) * dayLength,
    code: String(583_104 + position * 7919),
    isCollected: position > 1,
  }))
  const mother = { ...newPlayer(), cards: 2, points: 50, wins: 17, awards }
  return { /** By uid. */ quizPlayers: new Map<string, Player>([['1001', mother]]) }
}

export function playerOf({ account: { uid } }: Member, { quizPlayers }: Shop) {
  const player = quizPlayers.get(uid) ?? newPlayer()
  quizPlayers.set(uid, player)
  // Assigns into the same object, so the map needs no update, and points, cards, wins, awards and
  // the current game outlast the day.
  return player.day === today() ? player : Object.assign(player, newDay())
}
