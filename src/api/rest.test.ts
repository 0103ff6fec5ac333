/*
 * Fixes how answers of the service become replies with `ok`, `lost` and a text, for calls, bare
 * calls, uploads and, in one case, the shop. Each test sets one answer for `path` through
 * `answerWith` and then calls. The main line runs between a refusal, which tells what became of
 * the call, and a loss, which doesn't.
 */
import { expect, test } from 'vitest'
import { errorPage, openComponent } from '../../tests/app'
import { askShop } from '@/utils/ksvjs/askShop'
import { rest, restBare, unlessRefused } from './rest'
import { uploadTo } from './upload'

const path = '/v2/Some/thing'
const answerWith = (reply: unknown) =>
  openComponent({ render: () => null }, {}, { replies: { [path]: reply } })

// The HTTP status outweighs a code 200 in the body, and a body that isn't JSON is a loss even
// under status 200.
test.for([
  ['no answer', null],
  ['an error page', errorPage(413)],
  ['a success under an error status', Response.json({ code: 200 }, { status: 502 })],
  ['a page of text', new Response('<h1>请先连接网络</h1>')],
] as const)('with %s a call and an upload are lost', async ([, reply]) => {
  answerWith(reply)
  const file = URL.createObjectURL(new Blob(['photo'], { type: 'image/jpeg' }))
  for (const call of [rest(path), restBare(path), uploadTo(path, file)])
    expect(await call).toMatchObject({ ok: false, lost: true })
})

// Unlike the 413 above, these two don't count as lost. The text stands in `msg` for REST and in
// `em` for the shop.
test.for([414, 431])('HTTP %i is a refusal of both services that asks for less', async (status) => {
  const operation = 'applet_some_thing'
  const replies = { [path]: errorPage(status), [operation]: errorPage(status) }
  openComponent({ render: () => null }, {}, { replies })
  const text = '内容太长，请删减后再试'
  expect(await rest(path)).toMatchObject({ ok: false, lost: false, msg: text })
  expect(await restBare(path)).toMatchObject({ ok: false, lost: false, msg: text })
  expect(await askShop({ map: operation })).toMatchObject({ ok: false, lost: false, em: text })
})

// A missing code, and even a `null` body, counts as success. A code may come as text: "203" is a
// refusal here.
test.for([
  [{ data: [{ url: 'a.png' }] }, { ok: true, data: [{ url: 'a.png' }] }],
  [{}, { ok: true, code: 200 }],
  [null, { ok: true }],
  [
    { code: '203', msg: '图片太大' },
    { ok: false, lost: false, msg: '图片太大' },
  ],
] as const)('the answer %j is %j, to a call and to an upload', async ([body, reply]) => {
  answerWith(Response.json(body))
  const file = URL.createObjectURL(new Blob(['photo'], { type: 'image/jpeg' }))
  for (const call of [rest(path), uploadTo(path, file)]) expect(await call).toMatchObject(reply)
})

// `unlessRefused` turns codes such as 1 and 203 into a success, but a 500 stays a refusal and a
// loss stays a loss.
test.for([
  [{ code: 1, msg: '保存成功' }, { ok: true }],
  [{ code: 203 }, { ok: true }],
  [
    { code: 500, msg: '保存失败' },
    { ok: false, lost: false },
  ],
  [errorPage(), { ok: false, lost: true }],
] as const)('where no code tells the success, %j is %j', async ([body, reply]) => {
  answerWith(body)
  expect(await unlessRefused(rest(path))).toMatchObject(reply)
})

test('a list keeps its gaps, since a place can carry meaning', async () => {
  answerWith({ code: '200', data: [null, { id: 2 }] })
  expect(await rest(path)).toMatchObject({ ok: true, data: [null, { id: 2 }] })
})

// A bare list has no code around it and becomes `data` whole; a record with a code in its place is
// read as a refusal.
test.for([
  [[{ id: 1 }], { ok: true, data: [{ id: 1 }] }],
  [
    { code: 403, msg: '请先登录' },
    { ok: false, lost: false, msg: '请先登录' },
  ],
] as const)('the bare answer %j is %j', async ([body, reply]) => {
  answerWith(body)
  expect(await restBare(path)).toMatchObject(reply)
})
