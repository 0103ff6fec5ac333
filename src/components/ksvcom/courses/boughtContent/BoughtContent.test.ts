import { expect, test } from 'vitest'
import { currentPage } from '@/host/navigation'
import { expecting, lateReply, mother, openApp, refused } from '../../../../../tests/app'
import { chooseTab, miss, pullDown, read } from '../../../../../tests/user'

const map = 'applet_knowpay_had_buy'
const route = '/pagesA/alreadyBuy/alreadyBuy'

test('shows the purchases by kind and without prices; a lost reload keeps them, a refused one not', async () => {
  const replies: Record<string, unknown> = {}
  openApp(route, { stored: mother, replies })
  await read('孕期四十周手账')
  await miss('已阅读')
  await chooseTab('音频')
  await miss('孕期四十周手账')
  replies[map] = null
  await pullDown()
  await read('小月亮晚安故事')
  replies[map] = refused('暂无数据')
  await pullDown()
  await read('暂无课程，快去挑选自己喜欢的吧~')
  await miss('小月亮晚安故事')
})

test('a tab shows its courses from the top', async () => {
  openApp(route, { stored: mother })
  await read('孕期四十周手账')
  const scroller = currentPage.value!.scroller!
  scroller.scrollTop = 100
  await chooseTab('全部')
  expect(scroller.scrollTop).toBe(0)
})

test('a member without purchases reads so under every tab', async () => {
  openApp(route, { stored: expecting })
  await read('暂无课程，快去挑选自己喜欢的吧~')
  await chooseTab('视频')
  await read('暂无相关课程，快去挑选自己喜欢的吧~')
})

test('an answer that is late or lost is not told as "no courses"', async () => {
  const { reply, arrive } = lateReply()
  openApp('/pagesA/alreadyBuyTab/alreadyBuyTab', { stored: mother, replies: { [map]: reply } })
  await read('全部')
  await miss('暂无课程，')
  arrive(null)
  await read('暂时没有加载出来')
  await miss('暂无课程，')
})
