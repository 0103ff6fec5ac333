/*
 * Checks the pure functions behind the option sheet against one small model: the preset choice,
 * the variant that a choice leads to, and the obstacle to buying it.
 */
import { expect, test } from 'vitest'
import { obstacleTo, presetPicks, variantOf } from './options'

/**
 * The entry for 红 alone is a trap: the picks [0, -1] join to that very name, yet count as
 * incomplete and give only the stock of 9. 蓝XL is complete but has no entry.
 */
const model = {
  hasFormat: '1',
  stock: 9,
  formatList: [
    { name: '颜色', value: [{ name: '红' }, { name: '蓝', checked: true }] },
    { name: '尺码', value: [{ name: 'L', checked: '0' }, { name: 'XL' }] },
  ],
  formatValue: { 红XL: { id: 34, stock: '3' }, 蓝L: { id: 35, stock: 0 }, 红: { id: 36 } },
}

test.for([
  [[0, 1], { id: 34, stock: '3', formatName: '红XL' }],
  [[1, 0], { id: 35, stock: 0, formatName: '蓝L' }],
  [[0, -1], { stock: 9 }],
  [[1, 1], { stock: 9 }],
] as const)('the choice %j', ([picks, variant]) => {
  expect(variantOf(model, [...picks])).toEqual(variant)
})

test('a value that arrives chosen counts', () => {
  // The text '0' counts as not checked, hence -1 for the second group.
  expect(presetPicks(model)).toEqual([1, -1])
})

test.for([
  ['1', { stock: 0 }, 0, '请选择商品规格！'],
  ['1', { id: 34, stock: 0 }, 0, '请输入正确的商品数量'],
  ['1', { id: 34, stock: '3' }, 10, '商品数量超出库存'],
  ['1', { id: 34, stock: '3' }, 3, undefined],
  ['0', { stock: 9 }, 1, undefined],
] as const)('buying with options %s, %j, %i', ([hasFormat, variant, num, obstacle]) => {
  expect(obstacleTo({ hasFormat }, variant, num)).toBe(obstacle)
})
