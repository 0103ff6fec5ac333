/*
 * Checks that dates are padded, impossible days refused and months of unequal length crossed.
 */
import { expect, test } from 'vitest'
import { addMonths, readDate } from './dates.ts'

test.for([
  ['2024-3-5 ', '2024-03-05'],
  ['2023-02-29', undefined],
  ['2024-02-31', undefined],
  ['', undefined],
] as const)('reads the date "%s" as %s', ([text, date]) => {
  expect(readDate(text)).toBe(date)
})

test('a month after the 31st is the last day of a shorter month', () => {
  // Both moves first land on 2 March 2024, as February has no 31st, and then step back to the
  // 29th.
  expect([addMonths('2024-01-31', 1), addMonths('2024-05-31', -3)]).toEqual([
    '2024-02-29',
    '2024-02-29',
  ])
})
