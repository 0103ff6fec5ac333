import { vi } from 'vitest'

/** The phone shows something else for these minutes. Needs a clock of the test's own. */
export function leaveFor(minutes: number) {
  const hidden = vi.spyOn(document, 'hidden', 'get')
  for (const isHidden of [true, false]) {
    hidden.mockReturnValue(isHidden)
    document.dispatchEvent(new Event('visibilitychange'))
    if (isHidden) vi.setSystemTime(Date.now() + minutes * 60_000)
  }
}
