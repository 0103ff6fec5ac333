/*
 * Drives the find feed, its post pages and their comments through the whole app, where `replies`
 * sets the answer of a call by its path. A test opens a route, taps things by their visible names,
 * and then reads the texts on the page or, through `sent`, the fields of the calls to one path.
 * `mother` is the signed-in user with uid 1001; a test that stores nobody acts as a visitor.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mother, openApp, recordIn } from '../../../tests/app'
import { arrivesAt, goBack, miss, open, read, tap, tapAtOnce, type } from '../../../tests/user'

const feed = '/pages/index/page/find'
const article = '/pages/index/page/FreturnCard?coursId=7001&course_type=article'
const video = '/pages/index/page/FvideoCard?coursId=7007&course_type=video'
const field = page.getByRole('textbox', { name: '评论内容' })

test.for(['米粒今天自己走了五步', '点赞', '睡眠'])(
  'a visitor who taps %s signs in',
  async (name) => {
    openApp(feed)
    await open(name)
    await arrivesAt('/pages/register/quickLogin')
  },
)

test('a category replaces the cards, and a refused one leaves them', async () => {
  const replies: Record<string, unknown> = {}
  openApp(feed, { stored: mother, replies })
  await tap('更多')
  await tap('孕期')
  await miss('米粒今天自己走了五步')
  // Refused only after the first category has replaced the cards, so that the card read at the end
  // can only be one that the refusal left in place.
  replies['/v2/Finding/typeIndex'] = { code: 203, msg: '' }
  await tap('早教')
  await read('请先登录')
  await read('糖耐一次过啦')
})

// A like tells the kind by `type`, 1 or 2. A collection tells it by `status`, 2 or 3; there `type`
// 1 means that it is switched on.
test.for([
  [article, '1', '2'],
  [video, '2', '3'],
] as const)('%s likes and collects as its kind', async ([route, type, status]) => {
  const { sent } = openApp(route, { stored: mother })
  await tapAtOnce('点赞', 2)
  await read('点赞成功')
  await tap('收藏')
  await read('收藏成功')
  // Two taps at once leave one record, since toMatchObject compares the length of the array too.
  expect(sent('/v2/Finding/fingTop')).toMatchObject([{ uid: '1001', type }])
  expect(sent('/v2/Finding/collection')).toMatchObject([{ type: '1', status }])
})

test('a refused collection is no success', async () => {
  openApp(article, {
    stored: mother,
    replies: { '/v2/Finding/collection': { code: 403, msg: '请先登录' } },
  })
  await tap('收藏')
  await read('收藏失败')
  await expect.element(page.getByRole('button', { name: '收藏', pressed: false })).toBeVisible()
})

test('each use of the bar keeps its own words, also through a refusal', async () => {
  const replies = { '/v2/Comment/addComment': { code: 203, msg: '请稍后再试' } }
  const { sent } = openApp(article, { stored: mother, replies })
  await tap('我来说两句...')
  await tap('发表')
  await read('评论不能为空哦')
  await type('评论内容', '真棒')
  goBack()
  await tap('自己鼓掌也太可爱了吧')
  // Tapping a comment opens the bar for a reply, which has a text of its own, so the words meant
  // for the post don't show here.
  await expect.element(field).toHaveValue('')
  goBack()
  await tap('评论 3')
  await tap('发表')
  await read('请稍后再试')
  await expect.element(field).toHaveValue('真棒')
  // The press without words ended at its toast and sent nothing, so one record is left. A new
  // comment has 0 for both parents.
  expect(sent('/v2/Comment/addComment').map(recordIn)).toEqual([
    '{"type":2,"from_uid":"1001","content":"真棒","media_id":7001,"parent_id":0,"comment_parent_id":0}',
  ])
})

test('comments that never came do not read as none', async () => {
  openApp(article, { stored: mother, replies: { '/v2/Comment/commentList': null } })
  await read('暂时没有加载出来')
  await miss('暂时还没有人评论哦~')
})

test('an answer without a post is not drawn as an empty one', async () => {
  const replies = { '/index.php/v2/finding/findDetail': { code: 200, data: null } }
  openApp(article, { stored: mother, replies })
  await read('暂时没有加载出来')
})

test('a collected post opens in the recipe page', async () => {
  openApp('/pages/index/page/babyfood?coursId=7001&course_type=article', { stored: mother })
  await read('松开沙发就过去了')
})

test('the sample post likes under the fixed identity, never the user’s', async () => {
  const { sent } = openApp('/pages/index/page/returnCard', { stored: mother })
  await tap('点赞 11')
  await tap('收藏 111')
  await read('取消点赞成功')
  // Both taps send this same record, and the second one is answered as a like taken back.
  const like = { uid: '', token: '', id: '281', type: '1' }
  expect(sent('/v2/healthy/articleLike')).toEqual([like, like])
})
