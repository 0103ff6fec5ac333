/*
 * Checks when a change of the text leads to a search, with fake timers in place of the real wait.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { useTypedSearch } from './useTypedSearch'

test('a word that is put in and searched at once is not searched again', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const text = ref('')
  const searched: string[] = []
  const searchNow = useTypedSearch(text, () => searched.push(text.value))

  text.value = '睡袋'
  searchNow()
  // The watcher first runs inside this loop, finds the word that searchNow has noted and skips it.
  // Each of the three later texts differs from the last one searched, so each adds one entry.
  for (const typed of ['睡袋', '睡', '睡袋', '']) {
    text.value = typed
    await nextTick()
    vi.runAllTimers()
  }
  expect(searched).toEqual(['睡袋', '睡', '睡袋', ''])
})

test.for([
  [false, 1],
  [true, 0],
] as const)('an emptied text, with emptyWaits %s', async ([emptyWaits, atOnce]) => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const [text, search] = [ref('睡袋'), vi.fn()]
  useTypedSearch(text, search, { emptyWaits })

  text.value = ''
  await nextTick()
  expect(search).toHaveBeenCalledTimes(atOnce)
  // This adds a search only where the emptied text waited; the other case must stay at one.
  vi.runAllTimers()
  expect(search).toHaveBeenCalledOnce()
})
