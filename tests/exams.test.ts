import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { granted, lateReply, mother, openApp, refused, takenButLost } from './app'
import { arrivesAt, choose, chooseTab, goBack, isOn, miss, open, reachEnd, read, tap } from './user'

const list = '/pagesA/examList/examList'
const detail = '/subpages/examDetail/examDetail'
const sitting = '/subpages/examAnswer/examAnswer'
const [start, save, finish] = ['start_test', 'save_answer', 'finish_test'].map(
  (name) => `applet_exam_${name}`,
) as [string, string, string]

afterEach(() => void vi.useRealTimers())

const isChosen = (name: string) => expect.element(page.getByRole('radio', { name })).toBeChecked()
const answersIn = (fields?: Record<string, string>) => JSON.parse(fields!.answerList!)
const sit = (replies = {}) => openApp(`${sitting}?id=1`, { stored: mother, replies })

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

  await open('孕期常识自测')
  await read('《辅食添加入门》还没有答完')
  await tap('确定')
  await arrivesAt(sitting, { id: '1', type: 'continue' })
  await isChosen('6个月')
  await tap('下一题')
  await choose('蛋黄')
  await submit()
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
      applet_exam_test_list: ({ cate }: { cate: string }) =>
        cate === '1' ? late.reply() : undefined,
    },
  })
  await read('居家安全检查')
  await reachEnd()
  await read('没有更多数据啦~')
  await chooseTab('孕期')
  await chooseTab('全部')
  late.arrive(granted([]))
  await read('下月育儿知识赛')
  await chooseTab('孕期')
  await read('暂时还没有更新内容')
  expect(sent('applet_exam_test_list').map(({ cate, page }) => [cate, page])).toEqual([
    ['0', '0'],
    ['0', '1'],
    ['1', '0'],
  ])
})

test('the start check may lead to a result, or nowhere', async () => {
  const replies = { applet_exam_check_can_test: granted({ flag: 9, msg: '还没有开放' }) }
  openApp(`${detail}?scene=id%3D3%26continue%3D1`, { stored: mother, replies })
  await read('孕期常识自测')
  await tap('继续答题')
  await read('还没有开放')
  replies.applet_exam_check_can_test = granted({ flag: '1', msg: '先看看结果吧', rid: 10 })
  await tap('继续答题')
  await tap('确定')
  await read('40/60')
})

test('a move saves once five changes have built up, and so does the background', async () => {
  const { sent } = sit()
  for (const option of ['A、', 'B、', 'B、', 'A、', 'C、']) await choose(option)
  await tap('下一题')
  expect(sent(save)).toEqual([])
  await choose('D、')
  await tap('下一题')
  await expect.poll(() => storage.get('examDraft')).toBe('')
  await tap('上一题')
  expect(sent(save).map(answersIn)).toMatchObject([{ 7: 'C', 8: 'D', 9: '' }])

  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(sent(save)).toHaveLength(2)
  goBack()
  document.dispatchEvent(new Event('visibilitychange'))
  expect(sent(save)).toHaveLength(3)
})

test('choices whose save was lost are there in the next sitting, and in no new attempt', async () => {
  const { world } = sit({ [save]: null })
  world.shop.examAttempts.length = 0
  await choose('C、')
  goBack()
  navigate(sitting, { id: 1 })
  await isChosen('C、')

  goBack()
  world.shop.examAttempts.length = 0
  storage.set('examDraft', { ...storage.get<object>('examDraft'), restSeconds: 300 })
  navigate(sitting, { id: 1 })
  await expect.element(page.getByRole('radio', { name: 'C、' })).not.toBeChecked()
})

test('a sitting that is left before it starts saves nothing and never ticks', async () => {
  const late = lateReply()
  const { sent } = sit({ [start]: late.reply })
  await expect.poll(() => sent(start)).toHaveLength(1)
  goBack()
  late.arrive(granted({ seconds: 1, questionData: [{ id: 1, title: '问' }] }))
  await new Promise((resolve) => setTimeout(resolve, 200))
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
  [takenButLost, '网络不太顺畅'],
] as const)('a submit that fails keeps the choices for another try', async ([reply, words]) => {
  const replies: Record<string, unknown> = { [finish]: reply }
  sit(replies)
  await choose('6个月')
  await submit()
  await read(words)
  delete replies[finish]
  await tap('提交')
  await tap('确定')
  await read('10/60')
})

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
