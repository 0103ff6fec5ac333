/*
 * Pins down how values that come as numbers or texts are compared, read as amounts and split into
 * prices.
 */
import { expect, test } from 'vitest'
import { amount, priceShow, same } from '@/utils/values'

test.for([
  [1, '1', true],
  ['dzf', 'dzf', true],
  [0, '0', true],
  [0, '', false],
  [undefined, 0, false],
  [undefined, undefined, false],
  ['', '', false],
])('%o and %o are the same: %s', ([value, other, expected]) => {
  expect(same(value, other)).toBe(expected)
})

test.for([
  ['12.50', 12.5],
  [3, 3],
  ['', 0],
  [undefined, 0],
  ['面议', 0],
])('the amount of %o is %d', ([value, expected]) => {
  expect(amount(value)).toBe(expected)
})

// Rounding comes before the split, so '0.999' becomes '1.00' and raises the whole part.
test.for([
  [12.5, { numOne: '12', numTwo: '50' }],
  ['0.999', { numOne: '1', numTwo: '00' }],
  ['面议', undefined],
])('the price %o shows as %o', ([price, expected]) => {
  expect(priceShow(price)).toEqual(expected)
})
