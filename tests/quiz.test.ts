/*
 * Browser tests that play the quiz contests by what a player can read and tap. Some let the local
 * shop run the game and then check the counters on the page or the shop's `world`. Others start a
 * red game with made-up questions and replies, so that answers can be lost, late or refused, and
 * check the requests that `sent` recorded. A wrong or overdue answer asks for a revive card, and
 * the card's reply decides whether the game goes on.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { signIn } from '@/api/identity'
import { globalData } from '@/app-global'
import { startGame } from '@/components/ksvcom/quizzes/startGame'
import { navigate } from '@/host/navigation'
import { questions } from '../services/shop/data/questions.ts'
import {
  expecting,
  granted,
  journey,
  lateReply,
  mother,
  openApp,
  refused,
  takenButLost,
} from './app'
import { arrivesAt, goBack, isOn, miss, open, reachEnd, read, tap } from './user'

const home = '/subpages/questionIndex/questionIndex'
const game = '/subpages/answerQuestion/answerQuestion'
const upload = 'applet_subject_upload_answer'
const useCard = 'applet_subject_fetch_use_card'

afterEach(() => void vi.useRealTimers())

const inContest = (name: string, button: string) =>
  page.getByRole('region', { name }).getByRole('button', { name: button })

/** Answers the local shop's question at this place of the game. */
async function answer(place: number, isRight = true) {
  // The counter is waited for first: the heading below is read once, without a retry, and could
  // still be the previous question's.
  await read(`${place}/3`)
  const text = page.getByRole('heading', { level: 2 }).element().textContent
  // Relies on the data listing the right option first and a wrong one second.
  await tap(questions.find((question) => question.text === text)!.options[isRight ? 0 : 1]!)
}

async function win() {
  for (const place of [1, 2, 3]) await answer(place)
  await read('恭喜通关')
}

/** A game whose questions each have the options "对" (the question's id and a 1) and "错" (and a 2). */
function gameOf(length: number, terms = {}) {
  const list = Array.from({ length }, (_, place) => place + 1).map((id) => ({
    id,
    question: `第${id}问`,
    answers: [
      { id: `${id}1`, name: '对', isRight: 1 },
      { id: `${id}2`, name: '错', isRight: 0 },
    ],
    answer: `${id}1`,
    chooseAnswer: '',
  }))
  // `terms` is spread last, so a test can replace a single field, as `{ remainder: 0 }` does.
  return granted({ remainder: '1', reviveCard: '1', allowCard: '1', list, ...terms })
}

/** As a tap on "开始答题" does. */
function openGame(list: unknown, replies = {}) {
  const verdict = granted({ status: 0, msg: '再试一次吧' })
  // The rules page lies under the game, so that `goBack` has somewhere to lead. `replies` wins
  // over the default verdict and card.
  const opened = openApp('/subpages/questionRules/questionRules', {
    stored: mother,
    replies: { applet_subject_list: list, [upload]: verdict, [useCard]: granted(), ...replies },
  })
  startGame('red')
  return opened
}

/** Answers a function that names the sounds which have been started and not stopped. */
function listen() {
  const playing = new Set<string>()
  const { prototype } = HTMLMediaElement
  // Replaced on the prototype, so that any media element is covered. It is a plain `function`
  // because `this` must be the element. Nothing really plays, so a sound leaves the set only
  // through `pause`.
  vi.spyOn(prototype, 'play').mockImplementation(async function (this: HTMLMediaElement) {
    playing.add(this.src)
  })
  vi.spyOn(prototype, 'pause').mockImplementation(function (this: HTMLMediaElement) {
    playing.delete(this.src)
  })
  return () => [...playing].map((address) => address.split('/').at(-1))
}

/**
 * The upload carries its questions as a JSON string. An unanswered one gives '', so ['11', '']
 * means that only the first was answered.
 */
const chosenIn = (fields?: Record<string, string>) =>
  JSON.parse(fields!.list!).map(({ chooseAnswer }: { chooseAnswer: string }) => chooseAnswer)

test('a red packet is won with a revive card, and can be withdrawn', journey, async () => {
  openApp(home, { stored: mother })
  // From two cards and three chances, the wrong first answer takes a card and the game a chance,
  // which leaves one card and two chances below.
  await read('复活卡：2')
  await inContest('红包赛', '剩余3次').click()
  await answer(1, false)
  await read('已为你自动使用复活卡')
  await answer(2)
  await answer(3)
  await read('获得0.88元红包')
  await tap('继续挑战')
  await read('复活卡：1')
  await expect.element(inContest('红包赛', '剩余2次')).toBeVisible()
  await open('可提现：86.88')
  await isOn('/pagesA/incomeWithdraw/incomeWithdraw')
})

test('a newcomer wins a prize, and points that buy another chance', journey, async () => {
  openApp(home, { stored: expecting })
  await inContest('奖品赛', '开始答题').click()
  await win()
  await tap('继续挑战')
  await open('可领奖：1')
  await read('兑换码:')
  await tap('联系兑换')
  await read('拨打电话 400-000-0000')
  await tap('取消')
  goBack()

  await inContest('积分赛', '开始答题').click()
  await win()
  await tap('继续挑战')
  await open('积分值：30')
  await tap('立即兑换')
  // The exchange takes 20 of the 30 points won, and gives back the chance that the game used.
  await read('可用积分:10')
  goBack()
  await expect.element(inContest('积分赛', '剩余3次')).toBeVisible()
  await open('排行榜')
  await read('排行：')
  await expect.element(page.getByAltText('第3名')).toBeVisible()
  goBack()
  await open('答题规则')
  await read('每题限时10秒')
})

test('the home starts only an open contest with chances left', async () => {
  const config = granted({ redOpen: 1, remainder: '0', awardOpen: 0, pointsOpen: 2 })
  openApp(home, { stored: mother, replies: { applet_subject_redpacket_cfg: config } })
  await open('开始答题')
  await read('答题次数已用完！')
  await read('暂未开始')
  // The name matches by part, so this rules out any button containing "开始". It is not retried; the
  // reads above have waited for the page.
  expect(inContest('积分赛', '开始').elements()).toEqual([])
  await open('积分值：')
  await arrivesAt('/subpages/scoreChange/scoreChange', { totalPoints: '', pointsCost: '' })
})

test('a share earns a card, also when it is cancelled', async () => {
  openApp('/pagesA/questionIndex/questionIndex', { stored: mother })
  await read('复活卡：2')
  await tap('获得复活卡')
  await read('三道育儿题，你能全答对吗？')
  await tap('取消')
  await read('复活卡：3')
})

test('a card on the last question counts it as right', async () => {
  const { sent } = openGame(gameOf(1), {
    [upload]: granted({ status: 1, msg: '红包抢光了', redpack: 0 }),
  })
  await tap('错')
  await read('红包抢光了')
  // The option tapped was 12, but the card turns it into the right answer, 11, before the upload.
  expect(chosenIn(sent(upload)[0])).toEqual(['11'])
  goBack()
  // Leaving uploads an unfinished game; this one already has its verdict.
  expect(sent(upload)).toHaveLength(1)
})

// Each row gives the terms, the reply to the card request and the number of such requests. With
// `allowCard: 0` the game must not even ask.
test.for([
  ['may not be used', { allowCard: 0 }, granted(), 0],
  ['is refused', {}, refused('没有了'), 1],
] as const)('the game ends when the card %s', async ([, terms, reply, requests]) => {
  const { sent } = openGame(gameOf(2, terms), { [useCard]: reply })
  await tap('错')
  await read('暂无可用复活卡，或者可用复活卡次数已用完')
  await read('再试一次吧')
  expect(sent(useCard)).toHaveLength(requests)
  expect(chosenIn(sent(upload)[0])).toEqual(['12', ''])
})

test('a card that gets no answer can be used again', async () => {
  const answers = [null, granted()]
  openGame(gameOf(2), { [useCard]: () => answers.shift() })
  await tap('错')
  await read('复活卡还没有用上')
  await tap('重新提交')
  await read('已为你自动使用复活卡')
  await read('2/2')
})

test('a question that timed out takes no answer any more', async () => {
  const card = lateReply()
  const { sent } = openGame(gameOf(2), { [useCard]: card.reply })
  globalData.answerTime = '1'
  // Nobody has tapped yet, so this request shows that the time ran out. It stays open until
  // `arrive`, and the tap below falls into that gap.
  await expect.poll(() => sent(useCard)).toHaveLength(1)
  await tap('对')
  card.arrive(refused('没有了'))
  await read('再试一次吧')
  expect(sent(upload).map(chosenIn)).toEqual([['', '']])
})

test('a game that is left is uploaded as it stands, and is silent and still', async () => {
  const { sent } = openGame(gameOf(2))
  const playing = listen()
  await expect.poll(playing).toEqual(['59.226djs.mp3'])
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  ;(page.getByRole('button', { name: '对' }).element() as HTMLElement).click()
  // The element was clicked directly, so this check runs before any timer moves: the question's
  // sound has already given way.
  expect(playing()).toEqual(['right.mp3'])
  goBack()
  // Longer than the ten seconds a question allows, so a timer that outlived the page would have
  // asked for a card.
  await vi.advanceTimersByTimeAsync(30_000)
  expect(playing()).toEqual([])
  expect(sent(useCard)).toEqual([])
  expect(sent(upload).map(chosenIn)).toEqual([['11', '']])
  expect(sent(upload)[0]).not.toHaveProperty('type')
})

test.for([
  ['another page', () => navigate('/subpages/questionRules/questionRules')],
  [
    'another app',
    () => {
      vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
      document.dispatchEvent(new Event('visibilitychange'))
    },
  ],
] as const)('a game is silent behind %s', async ([, cover]) => {
  const { sent } = openGame(gameOf(2))
  const playing = listen()
  globalData.answerTime = 3
  await expect.poll(playing).toHaveLength(1)
  cover()
  expect(playing()).toEqual([])
  // The clock runs on behind the cover: time is up and a card is asked for, still without a sound.
  await expect.poll(() => sent(useCard)).toHaveLength(1)
  expect(playing()).toEqual([])
})

test('a game whose verdict was lost is sent again and pays once', journey, async () => {
  // Kept in a variable because the test changes it: once the entry is deleted, the shop itself
  // answers the upload.
  const replies: Record<string, unknown> = { [upload]: takenButLost }
  const { world } = openApp(`${game}?type=points`, { stored: mother, replies })
  await tap('开始答题')
  for (const place of [1, 2, 3]) await answer(place)
  await read('成绩还没有提交')
  delete replies[upload]
  await tap('重新提交')
  await read('获得30积分')
  // 50 points and one win of 30 make 80; a verdict counted twice would make 110.
  expect(world.shop.quizPlayers.get('1001')!.points).toBe(80)
})

test('without chances there is no game, and nothing to upload', async () => {
  const { sent } = openGame(gameOf(1, { remainder: 0 }))
  await read('您的答题次数已用完~')
  await miss('第1问')
  await tap('再来一局')
  expect(sent(upload)).toEqual([])
})

test('a refused game leads back to the home', async () => {
  openApp(home, { stored: mother, replies: { applet_subject_list: refused('比赛已结束') } })
  await inContest('红包赛', '开始答题').click()
  await read('比赛已结束')
  await isOn(home)
})

test('an exchange whose answer was lost shows the points as they stand', async () => {
  // The page must go by the shop and not by the link: a chance costs 20 points, not 1. The
  // exchange was carried out although its answer was lost, so 50 points become 30.
  openApp('/subpages/scoreChange/scoreChange?totalPoints=999&pointsCost=1', {
    stored: mother,
    replies: { applet_subject_get_chance: takenButLost },
  })
  await read('每20积分')
  await tap('立即兑换')
  await read('可用积分:30')
})

test('prizes come page by page; the merchant’s phone is known from the home only', async () => {
  openApp('/subpages/myAward/myAward', { stored: mother })
  await open('联系兑换')
  await read('暂无商家联系电话')
  await reachEnd()
  await read('没有更多数据了~')
})

test('a game that is loaded anew, or opened by a link, spends a chance only when the player says so', async () => {
  const { world, sent, reload } = openApp(home, { stored: mother })
  const chances = () => world.shop.quizPlayers.get(mother.uid)!.chances.red
  await inContest('红包赛', '剩余3次').click()
  await read('1/3')
  expect([chances(), sent('applet_subject_list').length]).toEqual([2, 1])

  // The address still names the game, but loading it again must ask first: the chances stay at 2.
  reload()
  await read('会用掉一次答题机会')
  expect(chances()).toBe(2)
  await tap('返回看看')
  await isOn(home)
  await expect.element(inContest('红包赛', '剩余2次')).toBeVisible()

  openApp(`${game}?type=red&from=sub`, { stored: mother })
  await read('会用掉一次答题机会')
  await tap('开始答题')
  await read('1/3')
})

test('a visitor who opens a game and signs in is told first that it spends a chance', async () => {
  const { sent } = openApp(`${game}?type=red`)
  await read('去登录')
  signIn(mother)
  await read('每开始一局都会用掉一次答题机会')
  // One request in all: signing in sends no second one by itself.
  expect(sent('applet_subject_list')).toHaveLength(1)
})
