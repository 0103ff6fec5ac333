/*
 * Checks what the user sees, and what the caller gets, for each kind of answer to a shop call.
 * Every case opens an empty component with one prepared reply, makes the call and reads the
 * feedback state. Loads keep quiet about a lost answer, while taps announce it.
 */
import { expect, test } from 'vitest'
import { feedback } from '@/host/feedback'
import { overlays } from '@/host/overlays'
import { errorPage, granted, openComponent, refused } from '../../../tests/app'
import { callShop, shopSubmit, type CallOptions } from './callShop'

/**
 * An expected toast or dialog that is left out means that none may show.
 */
const cases: [string, unknown, CallOptions, toast?: string, dialog?: string][] = [
  ['a success shows nothing', granted(), {}],
  ['a refusal is a toast', refused('库存不足'), {}, '库存不足'],
  ['or a dialog', refused('库存不足'), { refusal: 'dialog' }, undefined, '库存不足'],
  ['or silent', refused('库存不足'), { refusal: 'silent' }],
  ['a lost answer is silent', null, {}],
  ['and so is an error page', errorPage(502), {}],
]

test.for(cases)('%s, and the indicator goes', async ([, reply, options, toast, dialog]) => {
  openComponent({ render: () => null }, {}, { replies: { applet_add_cart: reply } })
  const call = callShop({ map: 'applet_add_cart' }, options)
  // Read before the await: the indicator must be up as soon as the call starts.
  expect(feedback.loading?.text).toBe('加载中')
  await call
  const shown = [feedback.loading, feedback.toast?.text, overlays[0]?.props.text]
  expect(shown).toEqual([undefined, toast, dialog])
})

// In the third row the error status outweighs the success in the body.
test.for([
  ['no answer', null],
  ['an error page', errorPage(413)],
  ['a success under an error status', Response.json(granted(), { status: 502 })],
  ['a page of text', new Response('<h1>请先连接网络</h1>')],
] as const)('a tap that gets %s is lost, and says so', async ([, reply]) => {
  openComponent({ render: () => null }, {}, { replies: { applet_add_cart: reply } })
  expect(await shopSubmit({ map: 'applet_add_cart' })).toMatchObject({ ok: false, lost: true })
  expect(feedback.toast?.text).toBe('网络不太顺畅，请稍后再试')
})
