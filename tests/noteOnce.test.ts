/*
 * Checks that a deed isn't done twice when its answer is lost. `takenButLost` lets the service
 * carry out the request while the page hears nothing. The page then looks for the result in a list
 * or detail call: if it finds it, the deed counts as done, and if it can't look, it reports the
 * failure and asks before sending again. The tests compare the requests in `sent` with the records
 * in `world` to tell one deed from two.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mother, openApp, takenButLost } from './app'
import { chooseTab, isOn, miss, read, tap, type, typeAt } from './user'

const question = '仍要再提交一次吗'
const noAnswer = '网络不太顺畅'
const field = () => page.getByRole('textbox', { name: '评论内容' })
const inSheet = (name: string) => page.getByRole('dialog').getByRole('button', { name })

async function send(words: string) {
  await type('评论内容', words)
  await tap('发送')
}

/**
 * For each place that takes comments: the page, the call that adds one, the call in which it can
 * be found again, and the way to type and send it.
 */
const places = {
  article: {
    target: '/pages/news/news-eat?article_id=281',
    path: '/v2/Healthy/addCommentForArticle',
    list: '/v2/Healthy/articleDetail',
    send,
  },
  headline: {
    target: '/pages/news/medicalheadline?article_id=501',
    path: '/v2/Healthy/addCommentForHeadLine',
    list: '/v2/Healthy/headLineDetail',
    send,
  },
  course: {
    target: '/pages/mines/course?coursId=2',
    path: '/v2/Healthy/addCommentForCourse',
    list: '/v2/Healthy/curriculumDetail',
    async send(words: string) {
      await chooseTab('评价')
      // This calls the function declared above and not itself, as a method's short form puts no
      // name into its own scope.
      await send(words)
    },
  },
  post: {
    target: '/pages/index/page/FreturnCard?coursId=7001&course_type=article',
    path: '/v2/Comment/addComment',
    list: '/v2/Comment/commentList',
    async send(words: string) {
      await tap('我来说两句...')
      // The field appears after the tap above, and the button is sought in the dialog.
      await type('评论内容', words)
      await inSheet('发表').click()
    },
  },
  film: {
    target: '/pages/detail/comment?videoId=202',
    path: '/index/coummentmedia',
    list: '/index/getCommlists',
    send,
  },
}

test.for(Object.entries(places))(
  'a comment on this %s whose answer is lost is there once, and leaves the field',
  async ([, { target, path, send }]) => {
    const { sent } = openApp(target, { stored: mother, replies: { [path]: takenButLost } })
    await send('同样的一句话')
    // Exactly one: none would mean the comment was lost, two that it was sent again or drawn
    // twice.
    await expect.element(page.getByText('同样的一句话')).toHaveLength(1)
    await miss(noAnswer)
    expect(sent(path)).toHaveLength(1)

    // The same words on purpose are another comment.
    await send('同样的一句话')
    // The second answer is lost as well. The page has to find the new comment although an equal
    // one was there before, so looking for the words alone wouldn't do.
    await expect.element(page.getByText('同样的一句话')).toHaveLength(2)
    await miss(question)
  },
)

test.for(Object.entries(places))(
  'a comment on this %s that can’t be looked for isn’t sent again unasked',
  async ([, { target, path, list, send }]) => {
    // This object is changed while the app runs, and the changes count from the next request on.
    const replies: Record<string, unknown> = {}
    const { sent } = openApp(target, { stored: mother, replies })
    // The page must have loaded its list before the list is made to fail, or there would be no
    // page to comment on.
    await expect.poll(() => sent(list).length).toBeGreaterThan(0)
    replies[path] = () => {
      // The list breaks at the very moment the comment is taken, so the search that follows the
      // lost answer fails too.
      replies[list] = null
      return takenButLost
    }
    await send('同样的一句话')
    await read(noAnswer)
    await expect.element(field()).toHaveValue('同样的一句话')
    await page
      .getByRole('button', { name: /^(发送|发表)$/ })
      .last()
      .click()
    await read(question)
    await tap('再等等')
    // The list answers again from here. The next tap finds the comment that was taken the first
    // time, shows it and sends nothing, so the count stays at one.
    delete replies[list]
    await page
      .getByRole('button', { name: /^(发送|发表)$/ })
      .last()
      .click()
    await expect.element(page.getByText('同样的一句话')).toHaveLength(1)
    expect(sent(path)).toHaveLength(1)
  },
)

test('a headline’s like stays in doubt while it can’t be looked for', async () => {
  const [path, detail] = ['/v2/healthy/headLineLike', '/v2/Healthy/headLineDetail']
  const replies: Record<string, unknown> = {}
  const { sent, world } = openApp('/pages/news/medicalheadline?article_id=501', {
    stored: mother,
    replies,
  })
  // Waits for the loaded page, as the next lines make its detail call fail.
  await expect.element(field()).toBeVisible()
  replies[path] = takenButLost
  replies[detail] = null
  await tap('点赞 0')
  await read(noAnswer)
  await expect.element(page.getByRole('button', { name: '点赞 0' })).toBeVisible()
  delete replies[detail]
  // Now that the detail can be loaded, this tap discovers the earlier like. The button goes from 0
  // to 1 with a single like sent; a second one might have taken it back.
  await tap('点赞 0')
  await expect.element(page.getByRole('button', { name: '点赞 1', pressed: true })).toBeVisible()
  expect(sent(path)).toHaveLength(1)
  expect(world.library.headlines.find(({ id }) => id === 501)!.likes.has(mother.uid)).toBe(true)
})

test('an order whose answer is lost is not placed again unasked', async () => {
  const path = '/v2/Orders/addShopsToOrder'
  const { sent, world } = openApp('/pages/detail/imgText?imgTextId=101', {
    stored: mother,
    replies: { [path]: takenButLost },
  })
  // The mother already has sample orders, so the test counts from here.
  const count = world.mall.orders.length
  await tap('立即购买')
  await read('已选:160ml')
  await inSheet('立即购买').click()
  await read(noAnswer)
  await inSheet('立即购买').click()
  await read(question)
  await tap('再等等')
  expect(sent(path)).toHaveLength(1)
  // One more than before: the service did take the order whose answer was lost, and declining the
  // question added no other.
  expect(world.mall.orders).toHaveLength(count + 1)
})

test('a report is not sent again unasked', async () => {
  const { world } = openApp('/pages/detail/jubao?from_uid=2001', {
    stored: mother,
    replies: { '/index/feedback': takenButLost },
  })
  await typeAt('输入你的描述信息!', '广告')
  await tap('举报')
  await read(noAnswer)
  await tap('举报')
  await read(question)
  await tap('再等等')
  expect(world.mall.reports).toHaveLength(1)
})

test('a refund whose answer is lost is found in the order list, and leads on', async () => {
  const path = '/label/orderRefund'
  const { sent } = openApp('/pages/mines/allItem?itemId=3', {
    stored: mother,
    replies: { [path]: takenButLost },
  })
  await page.getByRole('button', { name: '退款', exact: true }).first().click()
  await typeAt('说说哪里不合适', '买重了')
  await tap('退款')
  // These words come from the list, which knows of the refund, and not from the lost answer.
  await read('已申请退款')
  await isOn('/pages/mines/allItem')
  expect(sent(path)).toHaveLength(1)
})

test('a review whose answer is lost is found among the courses', async () => {
  const replies = { '/v2/Course/addCommentToCourse': takenButLost }
  openApp('/pages/mines/mycomment/comment?couserid=3&order_no=130582017475838', {
    stored: mother,
    replies,
  })
  await typeAt('说说这门课怎么样', '值得')
  await tap('提交评论')
  await read('已提交')
  await miss(noAnswer)
})

test('a film that can’t be looked for isn’t called deleted', async () => {
  const replies: Record<string, unknown> = {}
  openApp('/pages/detail/video?videoId=201&type=2', { stored: mother, replies })
  await tap('管理作品')
  // Set after the page has opened, since the film's details were needed for that. The deletion is
  // lost and the look at the film is refused with 500, which is no proof that the film is gone.
  replies['/release/delmedia/'] = null
  replies['/index/mediaDetail'] = { code: 500, msg: '服务繁忙' }
  await tap('删除')
  await read(noAnswer)
  await miss('删除成功')
  await isOn('/pages/detail/video')
})
