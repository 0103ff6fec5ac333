import { expect, test } from 'vitest'
import { storage } from '@/host/storage'
import { useAnswer } from './useAnswer'

/** A service that answers when the test says so. */
function openService() {
  const answers: ((reply?: { data?: { name?: string } }) => void)[] = []
  const [state, load] = useAnswer<{ name?: string }>(
    {},
    () => new Promise((resolve) => answers.push(resolve)),
  )
  async function answer(call: number, reply?: { data?: { name?: string } }) {
    answers[call]!(reply)
    await Promise.resolve()
    await Promise.resolve()
    return state.value
  }
  return { load, answer }
}

test('an answer stays until a newer one comes', async () => {
  const { load, answer } = openService()
  load()
  load()
  load()
  expect(await answer(1, { data: { name: '小柚子' } })).toEqual({ name: '小柚子' })
  expect(await answer(0, { data: { name: '迟到' } })).toEqual({ name: '小柚子' })
  expect(await answer(2)).toEqual({ name: '小柚子' })
})

test('an answer without data empties the state', async () => {
  const { load, answer } = openService()
  load()
  load()
  await answer(0, { data: { name: '小柚子' } })
  expect(await answer(1, {})).toEqual({})
})

test('nothing of a user who has left stays or arrives', async () => {
  storage.set('uid', '1001')
  const { load, answer } = openService()
  load()
  load()
  expect(await answer(0, { data: { name: '小柚子' } })).toEqual({ name: '小柚子' })
  storage.set('uid', '1002')
  load()
  expect(await answer(1, { data: { name: '小柚子' } })).toEqual({})
  expect(await answer(2)).toEqual({})
})
