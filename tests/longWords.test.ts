/*
 * Sends 5000 characters through each of three forms while errorPage(431) stands in for the
 * server's answer. The screen must advise shortening the text and keep it in the form's first
 * field. Once the path answers normally again, a second tap must send the whole text.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { errorPage, mother, openApp } from './app'
import { read, tap, typeAt } from './user'

/**
 * Percent-encoded, 宝 becomes %E5%AE%9D, so 5000 of them grow to 45000 characters.
 */
const longest = '宝'.repeat(5000)

test.for([
  [
    '/subpages/releaseDetail/releaseDetail',
    'applet_community_submit_post',
    ['请输入要发布的内容'],
    '立即发布',
  ],
  [
    '/pages/mines/mycomment/comment?order_no=1',
    '/v2/Course/addCommentToCourse',
    ['说说这门课怎么样'],
    '提交评论',
  ],
  [
    '/pages/index/page/addRelease',
    '/v2/Comment/addPublish',
    ['来吧，尽情发挥吧…', '这个贴子距离火就差这个标题了'],
    '发布',
  ],
] as const)(
  '%s keeps what is too long for a server',
  async ([route, path, placeholders, button]) => {
    const replies: Record<string, unknown> = { [path]: errorPage(431) }
    const { sent } = openApp(route, { stored: mother, replies })
    for (const placeholder of placeholders) await typeAt(placeholder, longest)
    await tap(button)
    await read('内容太长，请删减后再试')
    await expect.element(page.getByPlaceholder(placeholders[0])).toHaveValue(longest)
    // The app was opened with this same object, so removing the key changes the answer to the next
    // tap without a reload.
    delete replies[path]
    await tap(button)
    await expect.poll(() => sent(path)).toHaveLength(2)
    expect(decodeURIComponent(JSON.stringify(sent(path)[1]))).toContain(longest)
  },
)
