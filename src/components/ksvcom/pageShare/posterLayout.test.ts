/*
 * Pins down the numbers of `posterLayout` for a window 375 px wide: sizes by kind of poster, the
 * wrapping of texts and the place of the shop's name. Values are rounded to two decimals, since
 * factors such as 0.72 leave tiny remainders.
 */
import { expect, test } from 'vitest'
import { posterLayout } from './posterLayout'

const longText = '柚'.repeat(40)
const rounded = (value: number) => Number(value.toFixed(2))

test.for([
  {
    type: 'good',
    shareDesc: longText,
    width: 270,
    coverHeight: 240,
    height: 454.8,
    lines: [16, 16],
  },
  { type: 'good', shareDesc: '柚子', width: 270, coverHeight: 240, height: 435.3, lines: [2] },
  {
    type: 'news',
    shareDesc: longText,
    width: 270,
    coverHeight: 134.4,
    height: 349.2,
    lines: [16, 16],
  },
  { type: 'distri', shareDesc: null, width: 307.5, coverHeight: 277.5, height: 466.05, lines: [] },
])('a "$type" poster is $width wide and $height high', (expected) => {
  // `expected` also serves as the texts, because it carries `shareDesc`.
  const { width, height, cover, description } = posterLayout(expected.type, 375, expected)
  expect([width, cover.height, height].map(rounded)).toEqual([
    expected.width,
    expected.coverHeight,
    expected.height,
  ])
  // An inner width of 240 holds 16 characters of 15 px, so of 40 characters two lines of 16 stay
  // and 8 are dropped.
  expect(description.map(({ text }) => text.length)).toEqual(expected.lines)
})

test('the news have no price, and their line lies 14 px higher', () => {
  const distance = (type: string) => {
    const { separator, cover } = posterLayout(type, 375, { shareDesc: longText })
    // Without the cover's height, which differs too, only the room for the price remains.
    return separator.y - cover.height
  }
  expect(posterLayout('news', 375, {}).price).toBeUndefined()
  expect(rounded(distance('good') - distance('news'))).toBe(14)
})

test('a shop name of nine characters stands alone, a longer one in two lines', () => {
  const place = (shopName: string) => posterLayout('good', 375, { shopName }).shopName
  const [short] = place('柚'.repeat(9))
  const long = place('柚'.repeat(20))
  expect(long.map(({ text }) => text.length)).toEqual([9, 9])
  // 22 + 0.06 × 270 = 38.2 against 32.
  expect(rounded(short!.y - long[0]!.y)).toBe(6.2)
  expect(rounded(long[1]!.y - long[0]!.y)).toBe(14.4)
})
