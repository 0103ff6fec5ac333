/*
 * Tests the REST service from the outside, through calls to a freshly opened set of services: the
 * forms in which fields may arrive, the answers to malformed calls and to faults, and the way from
 * an upload to the served file. The tables list one case per row, with its name first. Tests that
 * need to look behind the answers use the `world` of the same services; the last one calls
 * joinOperations directly, as its fault shows before any call.
 */
import { expect, test, vi } from 'vitest'
import { asJson, openServices } from '../../tests/services.ts'
import { joinOperations, type Operations } from './operations.ts'

/**
 * Matched with toMatchObject, so the answer may hold more than this.
 */
const signedIn = { code: 200, data: { uid: '1001' } }
const account = { phone: '13800138000', pwd: 'abc123' }
const form = new FormData()
Object.entries(account).forEach(([name, value]) => form.append(name, value))
/**
 * A form body brings its own content type, but a string would go out as plain text, so the JSON
 * cases set this header.
 */
const json = { 'content-type': 'application/json' }

test.for<[string, string, RequestInit?]>([
  ['a form', '/login/appLogin', { body: new URLSearchParams(account) }],
  ['a form of several parts', '/login/appLogin', { body: form }],
  ['JSON', '/login/appLogin', { headers: json, body: JSON.stringify(account) }],
  ['a query', `/login/appLogin?${new URLSearchParams(account)}`],
  ['other letters', '/Login/applogin', { body: new URLSearchParams(account) }],
  ['the old entry', '/index.php/login/appLogin/', { body: new URLSearchParams(account) }],
  ['one record', '/login/appLogin', { body: new URLSearchParams(asJson(account)) }],
  ['a plain record', `/login/appLogin?json=${encodeURIComponent(JSON.stringify(account))}`],
])('reads the fields from %s', async ([, path, init]) => {
  const { send } = openServices()
  // Rows without a RequestInit stay undefined and go out with no method or body; the others become
  // a POST.
  expect(await send(path, init && { method: 'POST', ...init })).toMatchObject(signedIn)
})

test('a percent sign in a record stays one', async () => {
  const { world, get } = openServices()
  const record = { uid: '1001', babybirth: '2024-05-01' }
  // encodeURI writes "100% " as "100%25%20"; the second encoder turns it into "100%%20", which is
  // no valid escape and makes a plain decoding throw. Both must give the same name.
  for (const encode of [encodeURI, (text: string) => encodeURI(text).replace('%25', '%')]) {
    const text = JSON.stringify({ ...record, baby_name: '100% 柚子' })
    expect(await get('/v2/Baby/addBabyInfo', { json: encode(text) })).toMatchObject({ code: 200 })
    // Taking the baby out again makes the second round check its own record and not the first
    // one's.
    expect(world.babies.pop()).toMatchObject({ name: '100% 柚子' })
  }
})

// Where a row gives no msg, just the code is checked. In the broken record URLSearchParams escapes
// the percent sign itself, so the field arrives as the text %7B, an encoded lone brace; the broken
// parts begin with a boundary other than the one declared.
test.for<[string, string, RequestInit, unknown]>([
  ['an unknown operation', '/v2/No/thing', {}, { code: 404, msg: '接口不存在' }],
  ['broken JSON', '/login/getCode', { headers: json, body: '{"a":' }, { code: 400 }],
  ['JSON that is no record', '/login/getCode', { headers: json, body: '[1]' }, { code: 400 }],
  [
    'a broken record',
    '/login/getCode',
    { body: new URLSearchParams({ json: '%7B' }) },
    { code: 400 },
  ],
  [
    'broken parts',
    '/v2/System/uploadFile',
    { headers: { 'content-type': 'multipart/form-data; boundary=x' }, body: '--y' },
    { code: 400 },
  ],
  [
    'a body that is too large',
    '/v2/System/uploadFile',
    { body: new Uint8Array(51 * 1024 * 1024) },
    { code: 400, msg: '文件过大，请重新选择' },
  ],
])('refuses %s', async ([, path, init, refusal]) => {
  const { send } = openServices()
  expect(await send(path, { method: 'POST', ...init })).toMatchObject(refusal as object)
})

test('a fault in an operation is answered, and the next call works', async () => {
  const { world, get } = openServices()
  // Silences the expected report and counts it for the check at the end.
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { babies } = world
  // Without its babies the operation throws something that is no Refusal, so createService passes
  // it on and the caller must turn it into a 500. Object.assign gets the null past the types.
  Object.assign(world, { babies: null })
  expect(await get('/v2/Baby/countbaby', { uid: '1001' })).toEqual({ code: 500, msg: '服务繁忙' })
  Object.assign(world, { babies })
  // The same services go on after the fault, which shows that one failed call does not stop them.
  expect(await get('/v2/Baby/countbaby', { uid: '1001' })).toEqual({ status: 1 })
  expect(log).toHaveBeenCalledOnce()
  log.mockRestore()
})

test.for(['file', 'file[]'])(
  'serves what was uploaded as "%s", whole and in parts',
  async (name) => {
    const { send, fetch } = openServices()
    const body = new FormData()
    body.append(name, new File(['lullaby'], 'song.mp3', { type: 'audio/mpeg' }))
    const { data } = await send('/v2/System/uploadFile', { method: 'POST', body })
    expect(data[0].type).toBe('audio')
    const whole = await fetch(new Request(data[0].url))
    expect([whole.headers.get('content-type'), await whole.text()]).toEqual([
      'audio/mpeg',
      'lullaby',
    ])
    // Counting from 0, byte 4 of "lullaby" is the second "a", so the open range gives "aby" with
    // the status 206.
    const part = await fetch(new Request(data[0].url, { headers: { range: 'bytes=4-' } }))
    expect([part.status, await part.text()]).toEqual([206, 'aby'])
  },
)

// Undefined stands for a refused upload: there is no `data`, so nothing is fetched. A missing
// header would be null instead and fail the test.
test.for([
  ['text/javascript', undefined],
  ['text/html', undefined],
  ['image/png, text/javascript', 'image/png'],
  ['', 'application/octet-stream'],
])('an upload of the type "%s" is served as %s', async ([type, served]) => {
  const { send, fetch } = openServices()
  const body = new FormData()
  body.append('file', new File(['alert(1)'], 'a', { type }))
  const { data } = await send('/v2/System/uploadFile', { method: 'POST', body })
  const file = data && (await fetch(new Request(data[0].url)))
  expect(file?.headers.get('content-type')).toBe(served)
})

// Both paths normalize to "/v2/baby/list"; the error names the second in its own spelling.
test('two operations that answer to one path are a fault', () => {
  const tables: Operations[] = [
    { '/v2/Baby/list': () => 1 },
    { '/index.php/v2/baby/list': () => 2 },
  ]
  expect(() => joinOperations(tables)).toThrow('/index.php/v2/baby/list')
})
