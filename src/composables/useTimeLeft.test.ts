/*
 * Runs useTimeLeft on a fake clock through a countdown, its end, a restart and the disposal of its
 * scope.
 */
import { effectScope, nextTick, ref } from 'vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import { useTimeLeft } from './useTimeLeft'

test('the time left follows the clock, ends once, and starts again for a new moment', async () => {
  vi.useFakeTimers({ now: 0 })
  onTestFinished(() => void vi.useRealTimers())
  // In seconds 86,400 + 3,600 + 60 + 1, so each unit shows a 1.
  const end = ref(90_061_000)
  const onEnd = vi.fn()
  const scope = effectScope()
  const left = scope.run(() => useTimeLeft(() => end.value, onEnd))!
  expect(left.value).toMatchObject({ days: 1, hours: 1, allHours: 25, minutes: 1, seconds: 1 })

  // This moves the clock without firing the interval, like a phone that halts timers. The next
  // tick reads 90,059,000, which leaves 2 seconds.
  vi.setSystemTime(90_058_000)
  vi.advanceTimersByTime(1000)
  expect(left.value.total).toBe(2)
  vi.advanceTimersByTime(9000)
  expect([left.value.total, onEnd.mock.calls.length]).toEqual([0, 1])

  end.value = Date.now() + 5000
  await nextTick()
  expect(left.value.total).toBe(5)
  scope.stop()
  expect(vi.getTimerCount()).toBe(0)
})
