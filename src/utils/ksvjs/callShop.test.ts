import { expect, test } from 'vitest'
import { feedback } from '@/host/feedback'
import { overlays } from '@/host/overlays'
import { granted, openComponent, refused } from '../../../tests/app'
import { callShop, type CallOptions } from './callShop'

const cases: [string, unknown, CallOptions, toast?: string, dialog?: string][] = [
  ['a success shows nothing', granted(), {}],
  ['a refusal is a toast', refused('库存不足'), {}, '库存不足'],
  ['or a dialog', refused('库存不足'), { refusal: 'dialog' }, undefined, '库存不足'],
  ['or silent', refused('库存不足'), { refusal: 'silent' }],
  ['a lost answer is silent', null, {}],
  ['unless the user waits for it', null, { tellsLoss: true }, '网络不太顺畅，请稍后再试'],
]

test.for(cases)('%s, and the indicator goes', async ([, reply, options, toast, dialog]) => {
  openComponent({ render: () => null }, {}, { replies: { applet_add_cart: reply } })
  const call = callShop({ map: 'applet_add_cart' }, options)
  expect(feedback.loading?.text).toBe('加载中')
  await call
  const shown = [feedback.loading, feedback.toast?.text, overlays[0]?.props.text]
  expect(shown).toEqual([undefined, toast, dialog])
})
