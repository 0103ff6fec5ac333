/*
 * Checks which of several overlapping answers `useAnswer` keeps, and what outcome it reports.
 * `openService` holds every call open, and a test then answers the calls by number, in whatever
 * order it needs. The expected pairs are the outcome and the value left in the state.
 */
import { expect, test } from 'vitest'
import { toRestReply } from '@/api/rest'
import { storage } from '@/host/storage'
import { toReply, type ShopReply } from '@/utils/ksvjs/askShop'
import { granted, refused } from '../../tests/app'
import { useAnswer } from './useAnswer'

const [baby, late] = [{ name: '小柚子' }, { name: '迟到' }]

/** A service that answers when the test says so; without a body the answer is lost. */
function openService(options: { empty?: object; refusalMeansNone?: boolean } = {}) {
  // One entry per call, in the order of asking: `answer(1)` before `answer(0)` makes the first
  // call the late one.
  const answers: ((reply: ShopReply<object>) => void)[] = []
  const ask = () => new Promise<ShopReply<object>>((resolve) => answers.push(resolve))
  const [state, load, status] = useAnswer(ask, options)
  async function answer(call: number, body?: unknown) {
    answers[call]!(toReply(body))
    // A turn of the event loop lets the waiting promises finish before the state is read.
    await new Promise((resolve) => setTimeout(resolve))
    return [status.outcome, state.value]
  }
  return { load, answer, status }
}

test('a record stays through a late answer, a loss and a refusal', async () => {
  const { load, answer } = openService()
  load()
  load()
  expect(await answer(1, granted(baby))).toEqual(['answered', baby])
  // Call 0 was asked before call 1, which has already been answered, so its record is dropped.
  expect(await answer(0, granted(late))).toEqual(['answered', baby])
  load()
  expect(await answer(2)).toEqual(['lost', baby])
  load()
  expect(await answer(3, refused('请稍后'))).toEqual(['refused', baby])
})

test('a lost record is no empty one, and can be asked for again', async () => {
  const { load, answer, status } = openService()
  load()
  expect(await answer(0)).toEqual(['lost', undefined])
  status.retry()
  expect(status.outcome).toBe('pending')
  expect(await answer(1, granted(baby))).toEqual(['answered', baby])
})

test('an earlier answer counts when the later one is lost', async () => {
  const { load, answer } = openService()
  load()
  load()
  await answer(1)
  expect(await answer(0, granted(baby))).toEqual(['answered', baby])
})

test('once another record is asked for, nothing of the former stays or arrives', async () => {
  const { load, answer } = openService()
  load()
  await answer(0, granted(baby))
  load()
  load({ clear: true })
  // Call 1 was asked before the clearing. Its answer is ignored, and the state still waits for
  // call 2.
  expect(await answer(1, granted(late))).toEqual(['pending', undefined])
})

test.for([
  [granted([null, baby]), 'answered', [baby]],
  [granted(''), 'answered', []],
  [refused('没有数据'), 'answered', []],
  [refused('请先登录'), 'signIn', [late]],
] as const)('where a refusal means none, %j leaves a list %s', async ([body, ...expected]) => {
  const { load, answer } = openService({ empty: [], refusalMeansNone: true })
  load()
  await answer(0, granted([late]))
  load()
  expect(await answer(1, body)).toEqual(expected)
})

// Rows count as an answer whatever the code says; with an empty list, code 500 is a refusal.
test.for([
  [{ code: 0, data: [baby] }, 'answered', [baby]],
  [{ code: 403, msg: '请先登录', data: [baby] }, 'answered', [baby]],
  [{ code: 500, msg: '服务繁忙', data: [] }, 'refused', []],
] as const)('the REST answer %j leaves a list %s', async ([body, ...expected]) => {
  const options = { empty: [], refusalMeansNone: true }
  const [state, load, status] = useAnswer(async () => toRestReply<object[]>(body), options)
  await load()
  expect([status.outcome, state.value]).toEqual(expected)
})

test('nothing of a user who has left stays or arrives', async () => {
  storage.set('uid', '1001')
  const { load, answer } = openService({ empty: {} })
  load()
  load()
  expect(await answer(0, granted(baby))).toEqual(['answered', baby])
  storage.set('uid', '1002')
  load()
  // Call 1 was asked for user 1001, so its answer may not reach 1002. The state is back at its
  // `empty` value, and call 2 is the one awaited.
  expect(await answer(1, granted(baby))).toEqual(['pending', {}])
  expect(await answer(2)).toEqual(['lost', {}])
})
