/*
 * Covers wishes that are kept, wishes that miss the contrast of 4.5, and a ground that isn't hex.
 */
import { expect, test } from 'vitest'
import { readableOn } from './readableOn'

test.for([
  ['#0a7d59', 'white', '#fff'],
  ['#D3AA5E', 'white', '#2b3440'],
  ['#F95757', 'white', '#000'],
  ['#F8F8F8', 'dark', '#2b3440'],
  ['#000', 'dark', '#fff'],
  ['var(--amber)', 'white', '#fff'],
] as const)('on %s, %s words become %s', ([ground, wish, colour]) => {
  expect(readableOn(ground, wish)).toBe(colour)
})
