/*
 * Turns a row's switch against mocked requests and checks the row itself, since `toggle` changes
 * the object it is given. `send` gives the answer that a test chooses; `ask` finds none until a
 * test says otherwise. An answer of `undefined` stands for a loss.
 */
import { expect, test, vi } from 'vitest'
import { toReply } from '@/utils/ksvjs/askShop'
import type { Value } from '@/utils/values'
import { granted, refused } from '../../tests/app'
import { useCountedSwitch } from './useCountedSwitch'

interface Row {
  isLike: Value
  likes: Value
}

function likeSwitch(answer: unknown) {
  const send = vi.fn(async () => toReply<{ msg?: string }>(answer))
  const ask = vi.fn(async () => toReply<Partial<Row>>(undefined))
  const fields = { flag: 'isLike', count: 'likes', told: 'status' } as const
  return { send, ask, toggle: useCountedSwitch<Row>({ ...fields, send, ask }) }
}

// The second case stops at 0 instead of -1, in the third `Number('1万')` is NaN and moves nothing,
// and in the fourth `status: 0` outweighs the expected turn.
test.for([
  [{ isLike: '0', likes: '3' }, granted(), { isLike: 1, likes: 4 }],
  [{ isLike: '1', likes: 0 }, granted(), { isLike: 0, likes: 0 }],
  [{ isLike: 0, likes: '1万' }, granted(), { isLike: 1, likes: '1万' }],
  [{ isLike: 0, likes: 3 }, granted({ status: 0 }), { isLike: 0, likes: 3 }],
  [{ isLike: 0, likes: 3 }, refused('请先登录'), { isLike: 0, likes: 3 }],
  [{ isLike: 0, likes: 3 }, undefined, { isLike: 0, likes: 3 }],
] as const)('%j answered with %j becomes %j', async ([before, answer, after]) => {
  const row = { ...before }
  await likeSwitch(answer).toggle(row)
  expect(row).toEqual(after)
})

test('a row waits for its own answer, not for that of another', async () => {
  const { send, toggle } = likeSwitch(granted())
  const [one, other] = [
    { isLike: 0, likes: 1 },
    { isLike: 0, likes: 5 },
  ]
  // The second `one` is the same object, still waiting, so it gets false without a request.
  expect(await Promise.all([one, one, other].map(toggle))).toEqual([true, false, true])
  expect(send).toHaveBeenCalledTimes(2)
})

test('after a lost answer the row shows how the switch stands, and is asked for before the next turn', async () => {
  const row = { isLike: 0, likes: 3 }
  const { send, ask, toggle } = likeSwitch(undefined)
  expect(await toggle(row)).toBe(false)
  expect(await toggle(row)).toBe(false)
  expect([send.mock.calls.length, row]).toEqual([1, { isLike: 0, likes: 3 }])
  ask.mockResolvedValue(toReply(granted({ isLike: '1' })))
  // `'1'` differs from the row's 0, so the lost request had worked: 3 becomes 4 without another
  // `send`.
  expect(await toggle(row)).toBe(true)
  expect([send.mock.calls.length, row]).toEqual([1, { isLike: 1, likes: 4 }])
})
