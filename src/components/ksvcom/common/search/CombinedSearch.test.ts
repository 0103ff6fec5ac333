/*
 * Takes the search through its three kinds, picked by `type` in the address: 1 finds shops, 2
 * finds posts, and 9 serves as a value that is neither and finds goods. The cases search through
 * the screen, then check the hits and where they lead, or what was sent and stored.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { storage } from '@/host/storage'
import { openApp } from '../../../../../tests/app'
import { arrivesAt, miss, open, reachEnd, read, searchFor, tap } from '../../../../../tests/user'

const searchPage = '/pagesA/searchPage/searchPage'

test('shops are searched by a trimmed text, which is remembered', async () => {
  const { sent } = openApp(`${searchPage}?type=1`, { stored: { searchHistory: ['摄影'] } })
  await read('历史记录')
  await searchFor('  ')
  await read('搜索内容不能为空')
  await miss('暂无相关内容哦~')
  await searchFor(' 游泳 ')
  await read('以下是搜索到的店铺')
  // A single request: the blank text was turned away before the shop was asked.
  expect(sent('applet_community_shop_list')).toMatchObject([{ name: '游泳', page: '0', lat: '0' }])
  expect(storage.get('searchHistory')).toEqual(['游泳', '摄影'])
  await open('小海豚')
  await arrivesAt('/pagesA/shopDetail/shopDetail')
})

test('a hot word finds posts, whose comments lead to the post', async () => {
  openApp('/subpages/searchPost/searchPost?type=2')
  await tap('绘本')
  await read('以下是搜索到的帖子')
  await read('没有更多了')
  await open('周六可以去拿')
  await arrivesAt('/subpages/postDetail/postDetail', { id: '5' })
})

test('any other type finds goods: the next page is of the same search, and nothing is stored', async () => {
  const { sent } = openApp(`${searchPage}?type=9`)
  await tap('搜索')
  await read('睡前故事绘本礼盒')
  // Typed but not yet searched for, '奶瓶' must not slip into the request for the next page, so both
  // keywords are undefined.
  await page.getByRole('searchbox').fill('奶瓶')
  await reachEnd()
  expect(sent('applet_community_goods_list').map(({ keyword }) => keyword)).toEqual([
    undefined,
    undefined,
  ])
  await tap('搜索')
  await read('没有更多数据了')
  expect(storage.get('searchHistory')).toBeFalsy()
})
