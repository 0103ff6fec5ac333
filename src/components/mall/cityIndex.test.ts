/*
 * Checks the city index under a collator that files rare characters last, as some browsers may.
 */
import { expect, test, vi } from 'vitest'

/** The 3755 characters of everyday use, as the older Chinese character set lists them first. */
function everydayCharacters() {
  // 40 lead bytes, 0xb0 to 0xd7, times 94 trail bytes give 3760 pairs.
  const bytes = Array.from({ length: 0xd8 - 0xb0 }, (_, row) =>
    Array.from({ length: 94 }, (_, cell) => [0xb0 + row, 0xa1 + cell]),
  )
  return new TextDecoder('gbk').decode(new Uint8Array(bytes.flat(2)))
}

test('each city stands under its letter, wherever a browser files rare characters', async () => {
  const everyday = everydayCharacters()
  const { compare } = new Intl.Collator('zh-u-co-pinyin')
  vi.spyOn(Intl.Collator.prototype, 'compare', 'get').mockReturnValue(
    (one: string, other: string) =>
      one.length === 1 && !everyday.includes(one) ? 1 : compare(one, other),
  )
  // Imported only now because the module sorts its cities while loading, which must happen under
  // the mocked collator.
  const { cityIndex } = await import('./cityIndex')
  vi.restoreAllMocks()
  const firsts = cityIndex.map(({ letter, names }) => letter + names[0])
  expect(firsts.join(' ')).toMatch(
    /^A阿坝.* B巴彦淖尔 C沧州 D达州 E鄂尔多斯 F防城港 G甘南.* Z枣庄$/,
  )
})
