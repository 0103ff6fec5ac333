/*
 * Plays a member who writes, answers and likes in the comment thread of a course or a lesson. The
 * cases open the app with chosen replies for single operations, act through the screen, and judge
 * by the texts shown and the requests that `sent` has recorded.
 */
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { globalData } from '@/app-global'
import { navigate } from '@/host/navigation'
import { expecting, granted, lateReply, openApp, refused } from '../../../../../tests/app'
import { chooseTab, miss, open, reachEnd, read, tap, type } from '../../../../../tests/user'

const send = 'applet_knowpay_comment'
const field = () => page.getByRole('textbox', { name: '评论内容' })
const rows = () => page.getByRole('button', { name: '点赞' })

async function openThread(replies = {}) {
  const app = openApp('/pagesA/audioDetail/audioDetail?id=2101', { stored: expecting, replies })
  await chooseTab('评论')
  return app
}

async function write(text: string) {
  await type('评论内容', text)
  await tap('发送')
}

test('a comment and a reply show in the thread, and among the own comments', async () => {
  const { sent } = await openThread()
  await tap('发布评论')
  await expect.element(field()).toHaveFocus()
  await tap('发送')
  await read('请输入评论内容')
  await write('很好听')
  await read('全部评论(14条)')
  // One request in all: the empty text before it was held back. Zeros in `pid`, `cid` and `cmid`
  // mark a comment that answers nobody.
  expect(sent(send)).toMatchObject([
    { gid: '2101', content: '很好听', pid: '0', cid: '0', cmid: '0' },
  ])

  await open('陈慢慢回复糯米妈妈')
  await expect.element(field()).toHaveFocus()
  await expect.element(field()).toHaveAttribute('placeholder', '回复 陈慢慢')
  await userEvent.keyboard('谢谢老师{Enter}')
  await read('晚晚回复陈慢慢：谢谢老师')
  // A reply joins the lines under its parent and leaves the total alone, so it is still 14.
  await read('全部评论(14条)')

  // The new comment has pushed a row that is shown already into the second page.
  await reachEnd()
  await read('没有更多数据啦~')
  await expect.element(rows()).toHaveLength(14)

  navigate('/subpages/myComment/myComment')
  await read('评论：很好听')
})

// A like that would pass 10000 leaves the number as it is. Taken back, 10000 falls to 9999, but
// 10001 stays, since the result would not be below the limit.
test.for([
  [3, '4', '3'],
  [10_000, '10000', '9999'],
  [10_001, '10001', '10001'],
] as const)('%d likes become %s, and taken back %s', async ([likeCount, liked, unliked]) => {
  await openThread({
    applet_knowpay_comment_list: granted([{ id: 1, isLike: 0, likeCount }]),
    applet_knowpay_comment_like: granted({ msg: '好' }),
  })
  await rows().click()
  await page.getByRole('button', { name: `点赞 ${liked}`, pressed: true }).click()
  await expect
    .element(page.getByRole('button', { name: `点赞 ${unliked}`, pressed: false }))
    .toBeVisible()
})

test('the count stops at ten thousand', async () => {
  const course = { id: 2101, allowComment: 1, commentCount: 9999 }
  await openThread({ applet_knowpay_goods_detail: granted(course) })
  // 9999 and one make '1万'. Adding to those words gives NaN, which is not below the limit, so
  // `changeCount` keeps them for the second comment.
  for (const text of ['第一万条', '又一条']) {
    await tap('发布评论')
    await write(text)
    await expect.element(page.getByRole('button', { name: text })).toBeVisible()
    await read('全部评论(1万条)')
  }
})

test('a text that is refused, lost or waits for the profile stays', async () => {
  const answers = [refused('含有敏感词'), null]
  // The answers are used up in order, first the refusal and then the lost one.
  const { sent } = await openThread({ [send]: () => answers.shift() })
  await open('豆豆爸爸')
  await write('同感')
  await read('含有敏感词')
  await tap('发送')
  await read('网络不太顺畅')
  globalData.slient = 1
  await tap('发送')
  await read('允许小程序获得你的头像昵称信息')
  await tap('取消')
  globalData.slient = 0
  // The tap that brought up the profile request sent nothing, so there are still two requests.
  expect(sent(send)).toHaveLength(2)
  await tap('发送')
  await tap('仍要提交')
  await read('晚晚回复豆豆爸爸：同感')
})

test('a refused thread is empty, without a word', async () => {
  await openThread({ applet_knowpay_comment_list: refused('出错了') })
  await read('暂无任何评论哦，快来抢沙发~')
  await miss('努力加载中...')
  await miss('出错了')
})

test('under a lesson, leaving the empty field gives up the reply', async () => {
  const { sent } = openApp('/subpages/articleDetail/articleDetail?id=200201', { stored: expecting })
  await open('豆豆爸爸')
  await expect.element(field()).toHaveFocus()
  await write('是的')
  await read('晚晚回复豆豆爸爸：是的')

  await open('豆豆爸爸')
  // This click takes the focus from the empty field, which drops the person to be answered. The
  // next text therefore goes out with `pid` 0 and raises the count.
  await page.getByText('评论(3)').click()
  await write('清单很全')
  await read('评论(4)')
  expect(sent(send)[1]).toMatchObject({ kid: '200201', pid: '0', cmid: '0' })
})

test('who taps a person while a comment is on its way answers them next', async () => {
  const late = lateReply()
  openApp('/subpages/articleDetail/articleDetail?id=200201', {
    stored: expecting,
    replies: { [send]: late.reply },
  })
  await write('清单很全')
  // The tap picks a new target while the first text is still on its way. When the answer arrives,
  // the sent words are cleared but the new target stays, so '是的' becomes a reply.
  await open('豆豆爸爸')
  late.arrive()
  await read('评论(4)')
  await expect.element(field()).toHaveValue('')
  await write('是的')
  await read('晚晚回复豆豆爸爸：是的')
})
