/*
 * Checks the study page in two parts: the chart with its totals, which follow the chosen tab, and
 * the record rows, which open a page by their kind. The figures are held back in the first test to
 * let the tab change come before them.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { expecting, granted, lateReply, mother, openApp } from '../../../tests/app'
import { arrivesAt, chooseTab, open, read } from '../../../tests/user'

const route = '/subpages/myStudy/myStudy'

test('draws the kind that is chosen when the figures arrive', async () => {
  const { reply, arrive } = lateReply()
  openApp(route, { stored: expecting, replies: { applet_knowpay_study_history: reply } })
  await read('暂无相关学习记录哦~')
  await chooseTab('视频')
  // Each count differs, so a chart drawn from the wrong column would show. The last videoCount is
  // a text and must still read as 0段.
  const history = [
    { date: '05-01', articleCount: 1, audioCount: 2, videoCount: 3 },
    { date: '05-02', articleCount: 4, audioCount: 5, videoCount: '0' },
  ]
  arrive(granted({ history, recentlyVideoCount: 13, recentlyArticleCount: 15, daysTotal: 21 }))
  await expect.element(page.getByRole('img', { name: '05-01 3段，05-02 0段' })).toBeVisible()
  await read('13段')
  await read('21天')
  await chooseTab('文章')
  // Changing the tab redraws from the figures already there, as nothing more arrives.
  await expect.element(page.getByRole('img', { name: '05-01 1篇，05-02 4篇' })).toBeVisible()
  await read('15篇')
})

// Kinds 1 and 9 open the lesson by its kid, 71; kind 2 names the course and opens it by its gid,
// 7.
test.for([
  [1, '第一课', '/subpages/articleDetail/articleDetail', '71'],
  [2, '所属课程：辅食课', '/pagesA/audioDetail/audioDetail', '7'],
  [9, '第一课', '/subpages/videoPlayDetail/videoPlayDetail', '71'],
] as const)('in a row of kind %i "%s" opens %s', async ([kind, words, target, id]) => {
  const lesson = { type: kind, kid: 71, gid: 7, kname: '第一课', gname: '辅食课' }
  openApp(route, { stored: mother, replies: { applet_knowpay_record_list: granted([lesson]) } })
  await open(words)
  await arrivesAt(target, { id })
})
