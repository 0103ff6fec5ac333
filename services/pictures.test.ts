/*
 * Draws pictures from awkward paths and parses the results, then checks that equal words give
 * equal pictures.
 */
import { expect, test } from 'vitest'
import { drawPicture } from './pictures.ts'

test.each([
  'recipe/%E5%8D%97%E7%93%9C%E7%B2%A5.svg',
  'person/%.svg',
  'goods/%3Cscript%3Ealert(1)%3C%2Fscript%3E.svg',
  'qrcode/<script>&"\'.svg',
  `qrcode/${'长'.repeat(3000)}.svg`,
  'constructor/a.svg',
  'baby',
  '',
])('draws a harmless picture for "%s"', (path) => {
  const picture = new DOMParser().parseFromString(drawPicture(path), 'image/svg+xml')
  expect(picture.documentElement.localName).toBe('svg')
  // Broken XML makes DOMParser put a parsererror element into the document instead of throwing, so
  // the test has to look for one.
  expect(picture.querySelector('script, parsererror')).toBeNull()
})

test('shows the same words the same way, and other words in another', () => {
  expect(drawPicture('/baby/a.svg')).toBe(drawPicture('baby/a.svg'))
  expect(drawPicture('baby/a.svg')).not.toBe(drawPicture('baby/b.svg'))
})
