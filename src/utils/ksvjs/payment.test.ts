import { expect, test, vi } from 'vitest'
import { requestPayment } from '@/host/payment'
import { commonRequestPayment, readPayAnswer } from './payment'

vi.mock('@/host/payment', () => ({ requestPayment: vi.fn(async () => 'paid') }))

const params = { json: 'signed', sign: '1' }

test.for([
  [7, 'alipay', 'signed'],
  ['8', 'wxpay', params],
  [1, 'alipay', params],
  [undefined, 'alipay', params],
] as const)('pay type %s pays with %s', async ([payType, provider, orderInfo]) => {
  expect(await commonRequestPayment(params, payType)).toBe('paid')
  expect(requestPayment).toHaveBeenLastCalledWith({ provider, orderInfo })
})

test.for([
  [1, { status: 'dzf', param: params }, { params }],
  ['7', { number: 5, params }, { params }],
  [undefined, params, { params }],
  [8, { status: 'zfcg' }, { outcome: 'paid' }],
  [8, { status: 'dzf' }, { outcome: 'refused' }],
  [8, { number: 5, params: '' }, { outcome: 'unknown' }],
  [3, { number: 5, params }, { outcome: 'paid' }],
  [3, { status: 'dzf', param: params }, { outcome: 'refused' }],
  [4, params, { outcome: 'refused' }],
] as const)('with pay type %s the answer %j means %j', ([payType, data, meaning]) => {
  expect(readPayAnswer(data, payType)).toEqual(meaning)
})
