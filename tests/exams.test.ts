/*
 * Checks an exam from the list through sitting, saving and submitting to the result, the ranking
 * and the review. Choices are held on the phone under `draft` until a save is answered, and most
 * tests disturb that path with late, lost or refused replies, or with a member who leaves at an
 * awkward moment. `sit` opens a sitting directly, `reopen` leaves and enters it again, and
 * `submit` hands it in. The tests of the time limit replace the clock, which is put back after
 * each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { back, navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { expecting, granted, lateReply, mother, openApp, refused } from './app'
import { arrivesAt, choose, chooseTab, goBack, isOn, miss, open, reachEnd, read, tap } from './user'

const list = '/pagesA/examList/examList'
const detail = '/subpages/examDetail/examDetail'
const sitting = '/subpages/examAnswer/examAnswer'
/**
 * Storage key of the choices that no save has confirmed yet. It holds an empty string once they
 * are saved.
 */
const draft = 'examDraft-1001-1'
/**
 * For example, `start_test` becomes `applet_exam_start_test`.
 */
const [start, save, finish] = ['start_test', 'save_answer', 'finish_test'].map(
  (name) => `applet_exam_${name}`,
) as [string, string, string]

afterEach(() => void vi.useRealTimers())

/**
 * Part of a name is enough for a match, so `C、` finds an option by its letter.
 */
const isChosen = (name: string) => expect.element(page.getByRole('radio', { name })).toBeChecked()
const answersIn = (fields?: Record<string, string>) => JSON.parse(fields!.answerList!)
const sit = (replies = {}) => openApp(`${sitting}?id=1`, { stored: mother, replies })

/**
 * The option has to be there and unchosen, so a page that has not loaded yet does not pass.
 */
const isOpen = (name: string) => expect.element(page.getByRole('radio', { name })).not.toBeChecked()

/**
 * A start reply with one question, 100 seconds and the answer the service has on record. An empty
 * `answer` means none was saved.
 */
function startedWith(answer: string) {
  const options = ['A', 'B'].map((index) => ({ index, content: '选项' }))
  return granted({ seconds: 100, questionData: [{ id: 1, title: '问', options, answer }] })
}

async function reopen() {
  goBack()
  // The old sitting has to be gone first, or the checks that follow could read its options instead
  // of those of the new one.
  await miss('题目：')
  navigate(sitting, { id: 1 })
}

async function submit() {
  await tap('答题卡')
  await tap('提交')
  await read('确认提交答案？')
  await tap('确定')
}

test('an exam is taken in two sittings, ranked and reviewed', { timeout: 60_000 }, async () => {
  openApp(list, { stored: mother })
  await open('辅食添加入门')
  await tap('开始答题')
  await choose('6个月')
  await tap('上一题')
  await read('没有上一题了')
  goBack()
  await isOn(detail)
  goBack()

  // Opening a different exam leads back to the unfinished one, which continues with the choice of
  // the first sitting.
  await open('孕期常识自测')
  await read('《辅食添加入门》还没有答完')
  await tap('确定')
  await arrivesAt(sitting, { id: '1', type: 'continue' })
  await isChosen('6个月')
  await tap('下一题')
  await choose('蛋黄')
  await submit()
  // One right answer is worth 10 of the 60 points. The second is wrong and the rest are empty, as
  // the review shows below.
  await read('10/60')

  await tap('排行榜')
  await read('试卷：辅食添加入门')
  await expect.element(page.getByText('小柚妈妈', { exact: true })).toBeVisible()
  await tap('返回')
  await tap('评测回顾')
  await read('答对1道')
  await open('答题卡')
  await tap('第2题 错题')
  await expect.element(page.getByRole('radio', { name: '蛋黄 错误' })).toBeVisible()
  await expect.element(page.getByRole('radio', { name: '蜂蜜 正确' })).toBeVisible()
  await tap('下一题')
  await read('你的答案 无')
  goBack()
  goBack()
  await tap('我的评测')
  await open('辅食添加入门')
  await read('答对1道')
})

test('each category keeps its rows, and a late page stays with its own', async () => {
  const late = lateReply()
  const { sent } = openApp(list, {
    stored: mother,
    replies: {
      // Holds back the one category and leaves the others their usual answer.
      applet_exam_test_list: ({ cate }: { cate: string }) =>
        cate === '1' ? late.reply() : undefined,
    },
  })
  await read('居家安全检查')
  await reachEnd()
  await read('没有更多数据啦~')
  await chooseTab('孕期')
  await chooseTab('全部')
  // The empty page arrives while `全部` is on show. It must not clear those rows, and it is there
  // when `孕期` is opened again.
  late.arrive(granted([]))
  await read('下月育儿知识赛')
  await chooseTab('孕期')
  await read('暂时还没有更新内容')
  // Going back to a tab asks for nothing again: two pages of the first category, the second one by
  // scrolling, and one page of the other.
  expect(sent('applet_exam_test_list').map(({ cate, page }) => [cate, page])).toEqual([
    ['0', '0'],
    ['0', '1'],
    ['1', '0'],
  ])
})

test.for([
  [list, ['test_list', 'test_category'], '综合'],
  ['/subpages/examRank/examRank?id=1', ['test_rank_list', 'test_member_rank'], '未上榜'],
] as const)('one retry brings all that %s lost', async ([route, operations, words]) => {
  let isDown = true
  // Asks `isDown` at each request, so all operations fail together and recover together.
  const reply = () => (isDown ? null : undefined)
  const replies = Object.fromEntries(operations.map((name) => [`applet_exam_${name}`, reply]))
  openApp(route, { stored: mother, replies })
  await read('暂时没有加载出来')
  isDown = false
  await tap('重新加载')
  await read(words)
})

test('the start check may lead to a result, or nowhere', async () => {
  const replies = { applet_exam_check_can_test: granted({ flag: 9, msg: '还没有开放' }) }
  // The encoded `scene` reads `id=3&continue=1`.
  openApp(`${detail}?scene=id%3D3%26continue%3D1`, { stored: mother, replies })
  await read('孕期常识自测')
  await tap('继续答题')
  await read('还没有开放')
  // The flag comes as text here and as a number in another test, and both have to lead to the
  // result after the member agrees.
  replies.applet_exam_check_can_test = granted({ flag: '1', msg: '先看看结果吧', rid: 10 })
  await tap('继续答题')
  await tap('确定')
  await read('40/60')
})

test('a move saves once five changes have built up, and so does the background', async () => {
  const { sent } = sit()
  // Five taps but four changes, since the second `B、` alters nothing. The move after them
  // therefore saves nothing, and `D、` on the next question is the fifth change.
  for (const option of ['A、', 'B、', 'B、', 'A、', 'C、']) await choose(option)
  await tap('下一题')
  expect(sent(save)).toEqual([])
  await choose('D、')
  await tap('下一题')
  await expect.poll(() => storage.get(draft)).toBe('')
  // Nothing has changed since the save, so this move adds none. The one save carries every answer,
  // empty ones included.
  await tap('上一题')
  expect(sent(save).map(answersIn)).toMatchObject([{ 7: 'C', 8: 'D', 9: '' }])

  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  // Going to the background saves without waiting for five changes.
  expect(sent(save)).toHaveLength(2)
  goBack()
  // Leaving sent the third save. A sitting that is gone must no longer react to the background, or
  // there would be a fourth.
  document.dispatchEvent(new Event('visibilitychange'))
  expect(sent(save)).toHaveLength(3)
})

test('choices whose save was lost are there in the next sitting, and in no new attempt', async () => {
  const { world } = sit({ [save]: null })
  await choose('C、')
  await reopen()
  await isChosen('C、')

  // Without the old attempt, the next start makes a new one, to which the kept choices do not
  // belong.
  world.shop.examAttempts.length = 0
  storage.set(draft, { ...storage.get<object>(draft), restSeconds: 300 })
  await reopen()
  await isOpen('C、')
  // Starting 400 seconds earlier leaves less time than the 300 seconds in the draft, so the times
  // alone could make the draft look like part of this attempt. It must stay forgotten.
  world.shop.examAttempts[0]!.startedAt -= 400_000
  await reopen()
  await read('0:03:')
  await isOpen('C、')
})

test('unsaved choices are not those of the next member on the phone', async () => {
  // The service knows of no answer, so a chosen `A、` could come from nowhere but the first
  // member's draft.
  sit({ [save]: null, [start]: startedWith('') })
  await choose('A、')
  goBack()
  await miss('题目：')
  Object.entries(expecting).forEach(([key, value]) => storage.set(key, value))
  navigate(sitting, { id: 1 })
  await isOpen('A、')
})

test('a choice is kept when its save overtakes the start of the next sitting', async () => {
  const [saved, started] = [lateReply(), lateReply()]
  const replies: Record<string, unknown> = { [save]: saved.reply, [start]: startedWith('A') }
  const { sent } = sit(replies)
  await choose('B、')
  replies[start] = started.reply
  await reopen()
  // The start has to be out before the save is answered. Its reply then still carries the older
  // `A`, while the draft has already been emptied, and `B、` must survive both.
  await expect.poll(() => sent(start)).toHaveLength(2)
  saved.arrive(granted())
  await expect.poll(() => storage.get(draft)).toBe('')
  started.arrive(startedWith('A'))
  await isChosen('B、')
})

test('answers on their way stay as they are, and who has left hears that they arrived', async () => {
  const late = lateReply()
  sit({ [finish]: late.reply })
  await choose('A、')
  await submit()
  // Closes the answer card, so the options can be tapped again while the submit is on its way. The
  // next step back leaves the exam.
  goBack()
  await choose('B、')
  await isChosen('A、')
  goBack()
  late.arrive()
  await read('答案已提交')
})

test('the end of the time waits for a covered exam', async () => {
  // `setTimeout` stays real, so whatever waits with it goes on working.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] })
  sit({ [start]: startedWith('') })
  await choose('A、')
  navigate('/subpages/questionRules/questionRules')
  await read('游戏规则')
  // Twice the 100 seconds pass under the other page without a message. One tick after the return
  // is enough to bring it up.
  await vi.advanceTimersByTimeAsync(200_000)
  await miss('评测时间到')
  back()
  vi.advanceTimersByTime(1000)
  await read('评测时间到')
})

test('a start check asks nothing of a member who has left', async () => {
  const late = lateReply()
  openApp(list, { stored: mother, replies: { applet_exam_check_can_test: late.reply } })
  await open('辅食添加入门')
  await tap('我的评测')
  late.arrive(granted({ flag: 1, msg: '先看看结果吧', rid: 10 }))
  await open('爸爸带娃上岗测验')
  await read('你的答案')
  // Checked last, so a late question would have had time to show up over the other exam.
  await miss('先看看结果吧')
})

test('a sitting that is left before it starts saves nothing and never ticks', async () => {
  const late = lateReply()
  const { sent } = sit({ [start]: late.reply })
  await expect.poll(() => sent(start)).toHaveLength(1)
  goBack()
  // With 1 second on the clock, a sitting that started after all would soon report its end.
  late.arrive(granted({ seconds: 1, questionData: [{ id: 1, title: '问' }] }))
  navigate(detail, { id: 1 })
  await read('注意事项')
  await miss('评测时间到')
  expect([sent(save), globalData.examInfo]).toEqual([[], undefined])
})

test('the time runs by the clock, and its end takes the place of an open question', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] })
  const { sent } = openApp(`${sitting}?id=5`, { stored: mother })
  await read('0:01:30')
  await choose('A、')
  await tap('答题卡')
  await tap('提交')
  // Jumps 88 seconds without a tick, and the next line adds one. Of the 90 seconds 1 is left,
  // where counting ticks would still show 0:01:29. The exam is handed in at that point.
  vi.setSystemTime(Date.now() + 88_000)
  vi.advanceTimersByTime(1000)
  await read('评测时间到！已自动提交')
  await read('0:00:01')
  await miss('确认提交答案？')
  await tap('确定')
  await read('您的得分')
  expect(Object.values(answersIn(sent(finish)[0]))).toEqual(['A', '', '', ''])
})

test.for([
  [refused('服务繁忙'), '服务繁忙'],
  [null, '网络不太顺畅'],
] as const)('a submit that fails keeps the choices for another try', async ([reply, words]) => {
  const replies: Record<string, unknown> = { [finish]: reply }
  sit(replies)
  await choose('6个月')
  await submit()
  await read(words)
  delete replies[finish]
  // The answer card is still open after the failure, so the second try starts from its button.
  await tap('提交')
  await tap('确定')
  await read('10/60')
})

// Each half of the ring is turned by the part it hides. A score of 60 is 216 degrees: the first
// half is full at 0, and the second shows 36 and hides 144. A score of 25 shows 90 degrees of the
// first half and none of the second.
test.for([
  [60, ['0deg', '144deg']],
  [25, ['90deg', '180deg']],
  [101, ['180deg', '180deg']],
] as const)('the ring of a score of %i', async ([score, angles]) => {
  const examResult = { info: { score, questionScore: 100 }, questionData: [{ id: 1, title: '问' }] }
  openApp('/subpages/examRetrospect/examRetrospect', { stored: { ...mother, examResult } })
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
  const turns = () =>
    [...document.querySelectorAll<HTMLElement>('.half i')].map(({ style }) => style.rotate)
  await expect
    .poll(() => [turns(), errors.mock.calls.length])
    .toEqual([angles, Number(score > 100)])
})
