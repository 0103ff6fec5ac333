/*
 * Checks the list of videos and audios: which filters go out with each request, and what shows
 * while answers are late or refused. The tests read the last list request through
 * `sent(map).at(-1)`, since every change of chip, kind, search or page asks again.
 */
import { expect, test } from 'vitest'
import { lateReply, mother, openApp, refused } from '../../../tests/app'
import {
  arrivesAt,
  chooseTab,
  miss,
  open,
  reachEnd,
  read,
  searchFor,
  tap,
} from '../../../tests/user'

const map = 'applet_goods_list_news'
const route = '/pagesA/videoClassify/videoClassify'

test('sends the chosen chips in their order, and forgets them with the kind', async () => {
  const { sent } = openApp(route, { stored: mother })
  await tap('早教游戏')
  await tap('孕期安心')
  await miss('宝宝洗澡不慌张')
  await read('亲子手指操')
  expect(sent(map).at(-1)).toMatchObject({ payType: '2', cateIds: '[1,5]', page: '0', title: '' })

  await chooseTab('音频')
  await open('小月亮晚安故事')
  // The kind changed from "2" to "1", and the chips chosen under the former kind are gone, so
  // `cateIds` is empty instead of "[1,5]".
  expect(sent(map).at(-1)).toMatchObject({ payType: '1', cateIds: '' })
  expect(sent('applet_goods_cate_news')).toMatchObject([{ payType: '2' }, { payType: '1' }])
  await arrivesAt('/pagesA/audioDetail/audioDetail', { id: '2101' })
})

test('a row of the former kind still opens its own page', async () => {
  const replies: Record<string, unknown> = {}
  openApp(route, { replies })
  await read('亲子手指操')
  // The audio list never gets its answer in time, so the video rows stay on screen under the audio
  // tab. A tap must go by the row's own kind.
  replies[map] = lateReply().reply
  await chooseTab('音频')
  await open('亲子手指操')
  await arrivesAt('/pagesA/videoDetail/videoDetail', { id: '2202' })
})

test('a search stays in force on the next page', async () => {
  const { sent } = openApp(route)
  await read('亲子手指操')
  // A single blank is a search too, and has to reach page 1 untrimmed.
  await searchFor(' ')
  await read('亲子手指操')
  await reachEnd()
  expect(sent(map).at(-1)).toMatchObject({ page: '1', title: ' ' })
})

test('tells why the chips are refused, but not why the list is', async () => {
  openApp(route, {
    replies: { applet_goods_cate_news: refused('暂无分类'), [map]: refused('出错了') },
  })
  await read('暂无分类')
  await read('暂无相关内容哦~')
  await miss('出错了')
})
