/*
 * Follows one comment from writing to deletion and checks that the post's page and the feed agree
 * on the count without a reload by hand.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mother, openApp } from '../../../tests/app'
import { goBack, open, tap, type } from '../../../tests/user'

test('a new comment counts at once, on the post’s page and in the feed', async () => {
  openApp('/pagesA/forumList/forumList', { stored: mother })
  // A locator is looked up anew at each use, so this one finds the post in the feed and on its own
  // page.
  const post = page.getByRole('article').filter({ hasText: '植物园' })
  const counts = (count: number) =>
    expect.element(post.getByRole('button', { name: `评论 ${count}`, exact: true })).toBeVisible()
  await counts(2)
  await post.getByText('植物园').click()
  await post.getByRole('button', { name: '评论 2', exact: true }).click()
  await type('评论内容', '南门好停车')
  await tap('发送')
  await counts(3)
  goBack()
  await counts(3)
  await post.getByText('植物园').click()
  await open('小柚妈妈评论：南门好停车')
  await tap('删除')
  await counts(2)
})
