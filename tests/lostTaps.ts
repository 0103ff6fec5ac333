import { expect, test } from 'vitest'
import { mother, openApp, takenButLost } from './app'
import { miss, read } from './user'

/** A tap whose answer is lost, and what the screen then shows. */
export type LostTap = [
  what: string,
  target: string,
  operation: string,
  act: () => Promise<unknown>,
  shown: string | (() => Promise<unknown>),
]

/** Tests that each of these taps is sent once, and shows that it was done. */
export function testLostTaps(taps: LostTap[]) {
  test.for(taps)(
    '%s that went unanswered is done once, and shows so',
    async ([, target, operation, act, shown]) => {
      const { sent } = openApp(target, { stored: mother, replies: { [operation]: takenButLost } })
      await act()
      await (typeof shown === 'string' ? read(shown) : shown())
      await miss('网络不太顺畅')
      expect(sent(operation)).toHaveLength(1)
    },
  )
}
