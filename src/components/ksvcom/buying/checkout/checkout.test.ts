/*
 * Table tests for three pure checkout helpers: the message for an unanswered field, the coupon
 * list with its gaps, and the way to pay that is chosen first.
 */
import { expect, test } from 'vitest'
import { couponsOf } from '@/utils/ksvjs/order'
import { firstMissing } from './orderFields'
import { firstUsable } from './usePayTypes'

// Each row is spread over a required field, so a row's own `require` wins.
test.for([
  [{ type: 'text', value: '有' }, undefined],
  [{ type: 'text', require: false }, undefined],
  [{ type: 'text', require: '0' }, undefined],
  [{ type: 'time', date: '0' }, '请选择上门的时间'],
  [{ type: 'unknown' }, '上门为必填项'],
  [{ type: 'time' }, '请选择上门的时间'],
  [{ type: 'time', date: true, timeval: '08:30' }, '请选择上门的日期'],
  [{ type: 'time', date: true, dateval: '2024-05-01' }, '请选择上门的时间'],
] as const)('the field %j asks %s', ([field, text]) => {
  expect(firstMissing([{ name: '上门', require: true, ...field }], '时间')).toBe(text)
})

// The leading null becomes an entry with id 0, while the trailing one is dropped.
test('a gap in the first place still stands for using no coupon', () => {
  const coupon = [null, { id: 5, name: '见面礼' }, null] as never
  expect(couponsOf({ tid: 1, total: 9, coupon }).map(({ id }) => id)).toEqual([0, 5])
})

const wallet = (balance: string) => ({ type: 3, typeNote: '余额', balance })
const wechat = { type: 8, typeNote: '微信' }

// A lone empty balance falls back to 1, the online type.
test.for([
  [[wallet('0.00'), wechat], 8],
  [[wallet('0.01'), wechat], 3],
  [[wallet('0')], 1],
  [[], undefined],
] as const)('of %j the default is %s', ([list, type]) => {
  expect(firstUsable([...list])).toBe(type)
})
