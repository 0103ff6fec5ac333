/*
 * Opens the page of a member's own comments with canned rows or an empty history, and checks how
 * the lines read and where a tap leads.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { expecting, granted, openApp } from '../../../tests/app'
import { arrivesAt, read } from '../../../tests/user'

const route = '/subpages/myComment/myComment'

test('tells comments from replies, and a tap on either opens the course', async () => {
  // The first replyMid is the text '0', which JavaScript takes for true, so a plain truth test
  // would show that comment as a reply.
  const comment = [
    { replyMid: '0', nickname: '小柚', comment: '有用' },
    { replyMid: 5, nickname: '小柚', replyNickname: '豆豆', comment: '同感' },
  ]
  const rows = [{ goods: { id: 7, type: 2, name: '辅食课', label: [''] }, comment }]
  openApp(route, { replies: { applet_knowpay_my_comment: granted(rows) } })
  const lines = page.getByRole('listitem')
  await expect.element(lines.first()).toHaveTextContent('小柚评论：有用')
  await expect.element(lines.last()).toHaveTextContent('小柚回复豆豆：同感')
  await read('没有更多数据啦~')
  await lines.last().click()
  // The 7 is the id of the goods, shared by both lines.
  await arrivesAt('/pagesA/audioDetail/audioDetail', { id: '7' })
})

test('a member who never commented', async () => {
  openApp(route, { stored: expecting })
  await read('暂无相关内容哦~')
})
