/*
 * Checks the list of reviews of one goods: its heading, its loading by pages and the pictures it
 * opens. The heading counts what has been loaded so far, 10 and then 14.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { overlays } from '@/host/overlays'
import { mother, openApp } from '../../../tests/app'
import { miss, reachEnd, read } from '../../../tests/user'

const openReviews = (goodid: number) =>
  openApp(`/subpages0/evaluateList/evaluateList?goodid=${goodid}&esId=3`, { stored: mother })

test('the heading counts the reviews as they come, and a picture opens among its own', async () => {
  const { sent } = openReviews(1136606)
  await read('全部评价(10)')
  await read('努力加载中...')
  await reachEnd()
  await read('全部评价(14)')
  await read('没有更多评价了')
  // Reaching the end once more after the last page must bring no third request.
  await reachEnd()
  const asked = sent('applet_goods_comment_list').map(({ gid, page, esId }) => [gid, page, esId])
  expect(asked).toEqual([
    ['1136606', '0', undefined],
    ['1136606', '1', undefined],
  ])
  await page.getByRole('button', { name: '评价图片2' }).first().click()
  // The second picture has index 1, and the viewer holds the two of that review, not those of the
  // whole list.
  expect(overlays[0]?.props).toMatchObject({ start: 1, addresses: { length: 2 } })
})

test('a goods without reviews shows the end at once', async () => {
  openReviews(1136608)
  await read('没有更多评价了')
  await read('全部评价(0)')
  await miss('努力加载中...')
})
