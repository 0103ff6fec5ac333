/*
 * Opens the article list and both article routes in the rendered app, replacing single shop
 * replies by operation name. In those replies `null` stands for a request that gets no answer,
 * `refused` for a refusal, and `undefined` from a function for the usual reply. The tests check
 * that the list, its tabs, the counts and the background track stay right when answers come late,
 * fail or follow a reload.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { backgroundAudio } from '@/host/audio'
import { granted, lateReply, mother, openApp, refused } from '../../../../tests/app'
import {
  arrivesAt,
  chooseTab,
  goBack,
  miss,
  open,
  pullDown,
  reachEnd,
  read,
  tap,
} from '../../../../tests/user'
import { articleRoutes } from './article'
import { sharesWidth } from './tabLayout'

const list = '/pagesA/informationPage/informationPage'
const details = 'applet_applet_information_details'
const rows = 'applet_applet_information_list'

// The total length doesn't decide alone: five names of 2 and the row 2, 2, 6 both make ten
// characters, yet only the latter shares the width.
test.for([
  [[2, 2, 2, 2], true],
  [[2, 2, 2, 2, 2], false],
  [[2, 2, 6], true],
  [[6, 2, 2, 2], false],
  [[8, 8, 6], false],
] as const)('tabs with names of %j characters share the width: %s', ([lengths, shares]) => {
  expect(sharesWidth(lengths.map((length) => '字'.repeat(length)))).toBe(shares)
})

test('the list pages on, keeps its tab through a pull, and drops a late answer', async () => {
  const late = lateReply()
  const replies = {
    // Holds back category 2 alone, so its answer can be released once category 3 is on screen.
    [rows]: ({ categoryId = '' }) => (categoryId === '2' ? late.reply() : undefined),
  }
  const { sent } = openApp(list, { replies })
  await read('第一双学步鞋怎么挑')
  await reachEnd()
  await read('没有更多数据了')
  await chooseTab('安睡')
  await chooseTab('喂养')
  await read('吃完就冲')
  late.arrive()
  await pullDown()
  await miss('睡袋')
  // The first tab loads pages 0 and 1, then each tab change starts at page 0. The pull repeats
  // `3/0`, which shows that it keeps the tab and resets the page.
  expect(sent(rows).map(({ categoryId, page }) => `${categoryId}/${page}`)).toEqual([
    '1/0',
    '1/1',
    '2/0',
    '3/0',
    '3/0',
  ])
})

test('after an unanswered tab change the old articles don’t stand under the new tab', async () => {
  const replies = {
    [rows]: ({ categoryId = '' }) => (categoryId === '2' ? null : undefined),
  }
  openApp(list, { replies })
  await read('第一双学步鞋怎么挑')
  await chooseTab('安睡')
  await read('暂时没有加载出来')
  await miss('第一双学步鞋怎么挑')
})

test('without categories all articles are listed, and one advertising unit follows the last row', async () => {
  // The `null` row must be skipped without breaking the list or adding a second advertising unit.
  const { sent } = openApp(list, {
    replies: {
      applet_applet_information_category: refused('没有分类'),
      applet_city_advertisement_cfg: granted({
        informationListAdOpen: 1,
        informationListAdId: 'u',
      }),
      [rows]: granted({ style: 5, list: [null, { id: 1, title: '睡袋', showNum: '12' }] }),
    },
  })
  await open('睡袋')
  await arrivesAt(articleRoutes.main, { id: '1' })
  goBack()
  // Opening the article raised its count from 12 to 13 in the list that was left behind.
  await expect.element(page.getByRole('button', { name: '浏览 13' })).toBeVisible()
  expect(sent(rows)[0]!.categoryId).toBe('0')
  expect(document.querySelectorAll('button + [data-unit-id="u"]')).toHaveLength(1)
})

test('loading a lost list again brings its tabs too', async () => {
  const replies: Record<string, null> = { [rows]: null, applet_applet_information_category: null }
  openApp(list, { replies })
  await read('重新加载')
  // The app was given this very object, so deleting the entries brings the usual replies back for
  // the second attempt.
  for (const operation in replies) delete replies[operation]
  await tap('重新加载')
  await expect.element(page.getByRole('tab', { name: '推荐', selected: true })).toBeVisible()
})

// A refusal is final and says that there is nothing; a missing answer offers another try.
test.for([
  [refused('已下架'), '暂无相应内容哦~'],
  [null, '重新加载'],
] as const)(
  'an article that does not come is not shown as an empty one',
  async ([reply, words]) => {
    openApp(`${articleRoutes.second}?id=1`, { replies: { [details]: reply } })
    await read(words)
    await miss('写评论')
  },
)

test('an article that is a web page shows nothing else', async () => {
  openApp(`${articleRoutes.main}?id=12`)
  await expect.element(page.getByTitle('到店之前')).toBeVisible()
  await miss('赞赏支持')
})

test('related articles alternate between the two routes', async () => {
  openApp(`${articleRoutes.main}?id=1`)
  await open('睡前故事')
  await arrivesAt(articleRoutes.second, { id: '8' })
  await open('换季了')
  await arrivesAt(articleRoutes.main, { id: '1' })
})

test('a like leaves a count of 9999 or more alone', async () => {
  // `likeNum` is already in words, so the true count of 10200 has to tell that the limit is
  // passed. The tap presses the button but leaves the words as they are.
  const article = { id: 1, title: '睡袋', allowComment: 1, likeNum: '1万', likeNumTrue: 10_200 }
  openApp(`${articleRoutes.main}?id=1`, {
    stored: mother,
    replies: { [details]: granted(article) },
  })
  await tap('点赞 1万')
  await expect.element(page.getByRole('button', { name: '点赞 1万', pressed: true })).toBeVisible()
})

test('a track starts by a tap, and plays on through a reload and under another article', async () => {
  openApp(`${articleRoutes.main}?id=1`, { stored: mother })
  // Stubbed so that no sound is really played; the state in `globalData` is what counts here.
  vi.spyOn(backgroundAudio, 'play').mockImplementation(() => {})
  onTestFinished(() => backgroundAudio.stop())
  await read('先看室温')
  expect(globalData.isPlay).toBeFalsy()
  await tap('播放')
  await pullDown()
  await expect.element(page.getByRole('button', { name: '暂停' })).toBeVisible()
  await open('睡前故事')
  await read('让他接下一句')
  // Article 8 is on screen by now, but the track still belongs to article 1.
  expect(globalData).toMatchObject({ isPlay: true, playMusicid: '1', playMusictype: 'information' })
})
