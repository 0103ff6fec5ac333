/*
 * Follows a parent through a paid course, from the search to the review, and through likes and
 * comments on articles. Both tests act on the page; the first also checks the recorded requests
 * and the order in the shop's `world`.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { expecting, journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { choose, chooseTab, goBack, isOn, miss, open, read, tap, type, typeAt } from './user'

test('a parent finds a course, buys it, watches it and reviews it', journey, async () => {
  const { world, sent } = openApp('/pages/search/healthSearch', { stored: expecting })
  await page.getByRole('searchbox').fill('辅食入门')
  // Typing sends the search, possibly more than once, so the last request is polled until it has
  // the full title.
  await expect.poll(() => sent('/v2/Healthy/searchCurriculum').at(-1)?.title).toBe('辅食入门')
  await open('辅食入门')
  await tap('立即购买')
  // The film has no controls until the course is paid for; the same check is turned round after
  // the payment.
  expect(document.querySelector('video')!.controls).toBe(false)
  await tap('确认支付')
  await cashierAsks('29.90')
  await tap('完成付款')
  await isOn('/pages/search/healthSearch')

  await open('辅食入门')
  await chooseTab('评价')
  await type('评论内容', '讲得很清楚')
  await tap('发送')
  await read('讲得很清楚')
  expect(document.querySelector('video')!.controls).toBe(true)
  await miss('立即购买')

  navigate('/pages/mines/myCourse')
  await tap('待评价')
  await choose('5星')
  await typeAt('说说这门课怎么样', '值得')
  await tap('提交评论')
  await read('已提交')
  goBack()
  await read('已完成')
  expect(sent('/v2/Course/addCommentToCourse')).toMatchObject([{ quality: '5', text: '值得' }])
  expect(world.library.courseOrders[0]).toMatchObject({ uid: expecting.uid, amount: 29.9 })
})

test.for([
  ['an article', '/pages/news/news-more?id=1', '第一口辅食怎么加'],
  ['a headline', '/pages/news/headline', '流感季到了'],
] as const)(
  'a parent likes and answers %s, and the list knows',
  journey,
  async ([, list, title]) => {
    openApp(list, { stored: mother })
    await open(title)
    await tap('点赞 0')
    // The tags must come back as the text she typed, not as bold print.
    await type('评论内容', '<b>谢谢</b>')
    await tap('发送')
    await read('评论成功')
    await read('<b>谢谢</b>')
    await expect
      .element(page.getByRole('button', { name: '点赞 1', exact: true, pressed: true }))
      .toBeVisible()
    goBack()
    // The count may be any number here; what matters is that the list shows the like without being
    // opened anew.
    await expect
      .element(page.getByRole('button', { name: /^点赞 \d+/, pressed: true }))
      .toBeVisible()
  },
)
