/*
 * Checks the two ways to repeat a call whose answer was lost: `sendOnce` asks the service how
 * things stand, `askBeforeRepeat` asks the user. `replyWith` without a body gives the lost answer.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import { miss, tap } from '../../tests/user'
import { toRestReply } from './rest'
import { askBeforeRepeat, hasRow, sendOnce } from './sendOnce'

const openPage = () => openComponent({ render: () => null })
const replyWith = (body?: unknown) => async () => toRestReply<object[]>(body)

test.for([
  [{ code: 200, data: [] }, 'done'],
  [{ code: 205, msg: '您还没有宝宝' }, 'done'],
  [{ code: 500, msg: '服务繁忙' }, 'unknown'],
  [{ code: 500, msg: '您还没有登录' }, 'unknown'],
  [undefined, 'unknown'],
  [{ code: 200, data: [{ id: 1 }] }, 'not done'],
] as const)('a deletion without an answer, and then %j: %s', async ([now, outcome]) => {
  openPage()
  // Doubt is remembered by object, so a new row for each case keeps the cases apart.
  const row = { id: 1 }
  const send = vi.fn(replyWith())
  // Missing from the list means deleted. With "done" or "not done" the doubt is settled and the
  // second try sends again; with "unknown" it only looks again, so one call remains.
  const tryIt = () => sendOnce(row, send, replyWith(now), ({ data }) => !hasRow(data, row))
  expect(await tryIt()).toMatchObject({ ok: outcome === 'done' })
  await tryIt()
  // While it isn't known, it isn't sent again.
  expect(send).toHaveBeenCalledTimes(outcome === 'unknown' ? 1 : 2)
})

test('what can’t be looked for is sent again only on the user’s word, and another text at once', async () => {
  openPage()
  const send = vi.fn(replyWith())
  await askBeforeRepeat('好用', send)
  await askBeforeRepeat('很好用', send)
  expect(send).toHaveBeenCalledTimes(2)

  const question = page.getByText('上次没有收到结果，可能已经成功。仍要再提交一次吗？')
  const held = askBeforeRepeat('好用', send)
  await expect.element(question).toBeVisible()
  await tap('再等等')
  expect(await held).toMatchObject({ ok: false, lost: true })
  expect(send).toHaveBeenCalledTimes(2)

  const insisted = askBeforeRepeat('好用', send.mockImplementation(replyWith({ code: 200 })))
  await tap('仍要提交')
  expect(await insisted).toMatchObject({ ok: true })
  await askBeforeRepeat('好用', send)
  // Two first tries, the one insisted on, and this last one, which goes out unasked because the
  // answered call cleared the doubt.
  expect(send).toHaveBeenCalledTimes(4)
  await miss('上次没有收到结果')
})

// Numbers are compared by value only if neither side is empty; otherwise an empty note would equal
// 0, since `Number('')` is 0.
test.for([
  [{ price: '3.50' }, { price: 3.5 }, true],
  [{ text: '发烧\n咳嗽' }, { text: '发烧\r\n咳嗽 ' }, true],
  [{ note: null }, { note: '' }, true],
  [{ note: '' }, { note: 0 }, false],
] as const)('the row %j has %j: %s', ([row, values, expected]) =>
  expect(hasRow([row], values)).toBe(expected),
)
