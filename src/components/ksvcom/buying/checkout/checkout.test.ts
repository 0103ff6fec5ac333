import { expect, test } from 'vitest'
import { firstMissing } from './orderFields'
import { firstUsable } from './usePayTypes'

test.for([
  [{ type: 'text', value: '有' }, undefined],
  [{ type: 'text', require: false }, undefined],
  [{ type: 'unknown' }, '上门为必填项'],
  [{ type: 'time' }, '请选择上门的时间'],
  [{ type: 'time', date: true, timeval: '08:30' }, '请选择上门的日期'],
  [{ type: 'time', date: true, dateval: '2024-05-01' }, '请选择上门的时间'],
] as const)('the field %j asks %s', ([field, text]) => {
  expect(firstMissing([{ name: '上门', require: true, ...field }], '时间')).toBe(text)
})

const wallet = (balance: string) => ({ type: 3, typeNote: '余额', balance })
const wechat = { type: 8, typeNote: '微信' }

test.for([
  [[wallet('0.00'), wechat], 8],
  [[wallet('0.01'), wechat], 3],
  [[wallet('0')], 1],
  [[], undefined],
] as const)('of %j the default is %s', ([list, type]) => {
  expect(firstUsable([...list])).toBe(type)
})
