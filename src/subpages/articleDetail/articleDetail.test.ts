/*
 * Checks an article page with a sound, which has to stop at its end and not run on like a course,
 * and one without sound and comments.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { backgroundAudio } from '@/host/audio'
import { openLessons } from '../../../tests/lessons'
import { isOn, miss, open, read, tap } from '../../../tests/user'

const route = '/subpages/articleDetail/articleDetail'

test("an article's sound plays to its end and no further", async () => {
  // The scene decodes to `id=200101`.
  const { reports, sent } = await openLessons(`${route}?scene=id%3D200101`)
  await read('1:40')
  expect(globalData.playMusictype).toBe('article')
  await tap('暂停')
  // The sound lasts 100 seconds, so one second is left to play.
  await page.getByRole('slider').fill('99')
  await expect.poll(() => backgroundAudio.currentTime).toBe(99)
  await tap('播放')
  // The first report came before the end and is skipped.
  await expect.poll(() => reports().slice(1)).toEqual([['200101', 'end']])
  await read('0:00')
  // A second request would mean that another lesson was fetched.
  expect(sent('applet_knowpay_knowledge_detail')).toHaveLength(1)
})

test('an article without sound and comments has its text and related courses', async () => {
  await openLessons(`${route}?id=200101`, { lesson: { url: '', allowComment: 0 } })
  await read('先预约一次检查')
  await miss('0:00')
  await miss('发送')
  await open('待产前的小事清单')
  await isOn('/pagesA/zlDetail/zlDetail')
})
