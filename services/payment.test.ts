/*
 * Signs orders in a fresh world and reports them to payOrder as the cashier would, to see when
 * onPaid runs.
 */
import { expect, test, vi } from 'vitest'
import type { Call } from './call.ts'
import { payOrder, signOrder } from './payment.ts'
import { createWorld } from './world.ts'

/**
 * The cast is enough because signOrder reads only base from the call, and payOrder only fields.
 */
const call = { base: 'http://phone/local' } as Call

test('an order is paid once, however often the cashier reports it', () => {
  const world = createWorld()
  const onPaid = vi.fn()
  const text = signOrder({ subject: '睡前故事', amount: 9.9, number: 'A1', onPaid }, call, world)
  const fields = Object.fromEntries(new URLSearchParams(text))
  expect(fields).toMatchObject({
    total_amount: '9.90',
    notify_url: 'http://phone/local/pay/notify',
  })

  expect(payOrder({ ...call, fields }, world)).toMatchObject({ code: 200 })
  // payOrder leaves the order in world.payments, by now marked as paid, so this call finds it
  // again but skips onPaid.
  expect(payOrder({ ...call, fields }, world)).toMatchObject({ code: 200 })
  expect(onPaid).toHaveBeenCalledOnce()
})

test('a made-up signature pays nothing', () => {
  const world = createWorld()
  const onPaid = vi.fn()
  signOrder({ subject: '睡前故事', amount: 9.9, number: 'A1', onPaid }, call, world)
  // The order number is right, but payOrder looks an order up by its sign alone.
  const fields = { out_trade_no: 'A1', sign: 'guessed' }
  expect(payOrder({ ...call, fields }, world)).toMatchObject({ code: 404 })
  expect(onPaid).not.toHaveBeenCalled()
})
