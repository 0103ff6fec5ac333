/*
 * Checks stored values and their `_deadtime` entries against a clock that moves only through
 * `wait`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/host/storage'
import { get, put, remove } from './wcache'

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers({ toFake: ['Date'] })
})
afterEach(() => void vi.useRealTimers())

const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)

test('a value lives for its seconds and stays in the store after them', () => {
  put('tip', 'no', 60)
  wait(60)
  expect(get('tip', 'empty')).toBe('no')
  // At 60 seconds the deadline equals the current time and the value still counts; at 61 it has
  // passed.
  wait(1)
  expect(get('tip', 'empty')).toBe('empty')
  expect(storage.get('tip')).toBe('no')
})

// `parseInt('soon')` is NaN, which fails `lifetime > 0` just as 0 and -5 do.
test.for([0, -5, 'soon'])('a lifetime of %s is none, and ends an earlier one', (seconds) => {
  put('tip', 'old', 1)
  put('tip', 'no', seconds)
  wait(3600)
  expect(get('tip', 'empty')).toBe('no')
})

test('what is empty or removed reads as the fallback', () => {
  put('count', 0)
  put('tip', 'no', 60)
  remove('tip')
  expect([get('count', 5), get('tip', 'empty'), get('tip')]).toEqual([5, 'empty', undefined])
  expect(storage.get('tip_deadtime')).toBe('')
})
