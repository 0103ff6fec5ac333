/*
 * Checks the joined lines for a percentage and for a fixed sum.
 */
import { expect, test } from 'vitest'
import { commissionLines } from './commissionLines'

test.for([
  [{ ratioType: '2', threeLevel: 1 }, '购买人返现15%:最高返现￥2.98 上一级佣金10%:最高返现￥1.99'],
  [{ ratioType: 1, threeLevel: 0 }, '购买人返现:返现￥15'],
] as const)('%j', ([terms, text]) => {
  // 15% of 19.9 is 2.985, stored slightly below that, so toFixed gives 2.98.
  const lines = commissionLines({ gid: 1, price: '19.9', ratio0: 15, ratio1: 10, ...terms })
  expect(lines.map((line) => line.join('')).join(' ')).toBe(text)
})
