import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { requestPayment } from '@/host/payment'
import { home, openApp } from '../../../tests/app'
import { commonRequestPayment } from './payment'

vi.mock('@/host/payment', () => ({ requestPayment: vi.fn(async () => ({ errMsg: 'ok' })) }))

const params = { json: 'signed', sign: '1' }

test.for([
  [7, 'alipay', 'signed'],
  ['8', 'wxpay', params],
  [3, 'alipay', params],
  [undefined, 'alipay', params],
] as const)('pay type %s pays with %s', async ([payType, provider, orderInfo]) => {
  expect(await commonRequestPayment(params, payType)).toBe(true)
  expect(requestPayment).toHaveBeenLastCalledWith({ provider, orderInfo })
})

test('a payment that failed says why', async () => {
  openApp(home)
  vi.mocked(requestPayment).mockRejectedValueOnce({ errMsg: '支付已取消', code: 1 })
  expect(await commonRequestPayment(params)).toBe(false)
  await expect.element(page.getByText('{"errMsg":"支付已取消","code":1}')).toBeVisible()
})
