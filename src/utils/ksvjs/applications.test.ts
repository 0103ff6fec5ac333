import { expect, test } from 'vitest'
import { isTaken } from './applications'

test.for([
  ['1', 0, true],
  [2, 0, true],
  [3, 0, false],
  [undefined, 0, false],
  ['1', 3, true],
  [3, 3, false],
  // The edit of an approved shop leaves it approved.
  [2, 2, false],
] as const)(
  'an application that stands at %s, and stood at %s, was taken: %s',
  ([now, before, is]) => expect(isTaken(now, before)).toBe(is),
)
