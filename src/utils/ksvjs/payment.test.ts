/*
 * Checks both ends of paying: what `commonRequestPayment` hands to the cashier, and how
 * `readPayAnswer` reads the shop's answer for each pay type.
 */
import { expect, test, vi } from 'vitest'
import { requestPayment } from '@/host/payment'
import { commonRequestPayment, readPayAnswer } from './payment'

// Only the cashier is replaced; the module's other exports, such as `recordOf`, stay real because
// the code under test uses them.
vi.mock(import('@/host/payment'), async (load) => ({
  ...(await load()),
  requestPayment: vi.fn(async () => 'paid' as const),
}))

const params = { prepay_id: 'wx1', paySign: 'A1' }
const query = 'app_id=7&biz_content=%7B%7D'

test.for([
  [7, { json: query }, 'alipay', query],
  ['7', JSON.stringify({ json: query }), 'alipay', query],
  [7, query, 'alipay', query],
  ['8', params, 'wxpay', params],
  [8, JSON.stringify(params), 'wxpay', JSON.stringify(params)],
  [1, { ...params, json: 'x' }, 'alipay', { ...params, json: 'x' }],
  [undefined, query, 'alipay', query],
] as const)('pay type %s hands %j to %s', async ([payType, given, provider, orderInfo]) => {
  expect(await commonRequestPayment(given, payType)).toBe('paid')
  // Only type 7 unwraps `json`, given as an object or as text; type 1 passes its parameters on
  // whole, even with a `json` in them.
  expect(requestPayment).toHaveBeenLastCalledWith({ provider, orderInfo })
})

test.for([
  [1, { status: 'dzf', param: params }, { params }],
  ['7', { number: 5, params }, { params }],
  [undefined, { params: query }, { params: query }],
  [8, { status: 'zfcg' }, 'paid'],
  [8, { status: 'dzf', param: '' }, 'unknown'],
  [8, { number: 5, params: [] }, 'unknown'],
  [8, { msg: '打赏成功' }, 'paid'],
  [8, { status: 'dzf', msg: '订单已提交' }, 'unknown'],
  [3, { number: 5, params }, 'paid'],
  [3, { status: 'dzf', param: params }, 'unknown'],
  [4, { status: 'dzf' }, 'unknown'],
  [2, { status: 'dzf' }, 'paid'],
] as const)('with pay type %s the answer %j means %j', ([payType, data, meaning]) => {
  // The status is read first: anything but "dzf" means paid, whatever the type. With "dzf", type 2
  // still counts as paid, types 3 and 4 stay unknown, and online types need parameters that aren't
  // empty.
  expect(readPayAnswer(data, payType)).toEqual(meaning)
})
