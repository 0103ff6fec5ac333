/*
 * Checks signing in, passwords, tokens and the binding of phone numbers by calling the services
 * through their paths, as a client would. Each test opens its own services, so no account or code
 * passes from one to the next. Codes are asked for first and then sent along with the request that
 * needs them. Refusals are read from the code in the reply, and world gives a view of the stored
 * users.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { asJson, openServices } from '../../../tests/services.ts'

/**
 * Has no account when a test starts, unlike member, so the first sign-in with it creates one.
 */
const phone = '13700137000'
const member = '13800138000'

// The first test moves the clock; without this the later ones would go on with the shifted date.
afterEach(() => void vi.useRealTimers())

test('a code signs its number in, once and for five minutes', async () => {
  const { post, askCode, messages } = openServices()
  const signIn = (telephone: string, verification: string) =>
    post('/login/loginAuth', { telephone, verification })

  const code = await askCode(phone)
  expect(messages).toEqual([{ phone, text: expect.stringContaining(code) }])
  // The order matters: a wrong number and an empty code must not use the code up, since the right
  // pair succeeds afterwards. Only that success spends it, so the same request then fails.
  expect(await signIn(member, code)).toMatchObject({ code: 203 })
  expect(await signIn(phone, '')).toMatchObject({ code: 203 })
  expect(await signIn(phone, code)).toMatchObject({ code: 200 })
  expect(await signIn(phone, code)).toMatchObject({ code: 203, msg: '验证码错误' })

  const late = await askCode(phone)
  // 301 seconds is one more than the five minutes allowed. Only Date is replaced, so real timers
  // keep running and the awaited calls can finish.
  vi.useFakeTimers({ now: Date.now() + 301_000, toFake: ['Date'] })
  expect(await signIn(phone, late)).toMatchObject({
    code: 203,
    msg: expect.stringContaining('过期'),
  })
})

test('a new number gets an account, which has a profile after its first baby', async () => {
  const { post, get, signIn } = openServices()
  const identity = await signIn(phone)
  expect((await signIn(phone)).uid).toBe(identity.uid)
  // Reads two answers that must agree: the type goes from 1 to 2 and the status from 0 to 1 once a
  // baby is added.
  const profile = async () => [
    (await post('/v2/Inoculation/checkUser', identity)).data.type,
    (await get('/v2/Baby/countbaby', { uid: identity.uid })).status,
  ]
  expect(await profile()).toEqual([1, 0])
  await post('/v2/Inoculation/addBabyPostnatals', {
    ...{ nickname: '果果爸', is_man: '2', status: '1', sex: '1', name: '果果' },
    ...{ birth_date: '2025-01-31', uid: identity.uid },
  })
  expect(await profile()).toEqual([2, 1])
})

test('only the token of the user opens what belongs to him', async () => {
  const { post, signIn } = openServices()
  const { uid, token } = await signIn(member)
  const other = await signIn(phone)
  expect(await post('/personal/myInfo', { uid, token })).toMatchObject({
    data: { nickname: '小柚妈妈' },
  })
  // The last value is a valid token of somebody else, which shows that a token is tied to its uid.
  for (const wrong of ['', 'x', other.token])
    expect(await post('/personal/myInfo', { uid, token: wrong })).toMatchObject({ code: 403 })
})

test('a password follows the rule, needs a code, and is stored as a hash', async () => {
  const { world, post, askCode, signIn } = openServices()
  const { uid } = await signIn(phone)
  // Returns just the code of the reply, which is undefined when the password is accepted.
  const setPassword = async (password: string, code = '') =>
    (
      await post(
        '/Login/setPassword',
        asJson({ uid, phone, phoneCode: password, sureCode: password, code }),
      )
    ).code
  const code = await askCode(phone)
  // Each value breaks the rule in its own way: empty, only digits, only letters, only signs, too
  // short, with a space, with a hyphen. The code sent is valid, so the password alone causes the
  // refusal, and it must still work below.
  for (const weak of ['', '123456', 'abcdef', '!#$%^&', 'ab12', 'abc 123', 'abc-123'])
    expect(await setPassword(weak, code), weak).toBe(203)
  expect(await setPassword('abc!#$')).toBe(203)
  expect(await setPassword('abc!#$', code)).toBeUndefined()
  // Searches all stored users as text, so the plain password would be found under any field.
  expect(JSON.stringify(world.users)).not.toContain('abc!#$')
  expect(await post('/login/appLogin', { phone, pwd: 'abc!#$' })).toMatchObject({ data: { uid } })
  expect(await post('/login/appLogin', { phone, pwd: '' })).toMatchObject({ code: 203 })
})

test('a forgotten password is replaced', async () => {
  const { post, askCode } = openServices()
  const record = { phone: member, newpass: 'new123', surepass: 'new123' }
  expect(await post('/login/forgetPassword', asJson({ ...record, code: '1' }))).toMatchObject({
    code: 203,
  })
  const code = await askCode(member)
  expect(await post('/login/forgetPassword', asJson({ ...record, code }))).toMatchObject({
    code: 200,
  })
  // Trying the old password and then the new one proves that it was replaced and not added.
  const signIn = async (pwd: string) => (await post('/login/appLogin', { phone: member, pwd })).code
  expect([await signIn('abc123'), await signIn('new123')]).toEqual([203, 200])
})

test('WeChat signs in whoever has a phone; the others bind one', async () => {
  const { post, get, askCode, signIn } = openServices()
  const authorize = async (openid: string) =>
    (await get('/login/getAppWechatTokens', { openid, access_token: 'a' })).data
  expect(await authorize('wx-linked')).toMatchObject({ status: 1, wx_data: { uid: '1001' } })

  const { status, wx_data } = await authorize('wx-new')
  expect(status).toBe(2)
  // Creates the account before the binding, which must then find this uid instead of making
  // another.
  const { uid } = await signIn(phone)
  const verification = await askCode(phone)
  // The unionid from the first answer links the WeChat identity to the phone.
  const bound = await post('/login/newAppReg', {
    ...{ telephone: phone, verification, unionid: wx_data.unionid },
  })
  expect(bound).toMatchObject({ code: 200, data: { uid } })
  expect(await authorize('wx-new')).toMatchObject({ status: 1, wx_data: { uid } })
})

test('a signed-in user takes a new number, but no number of another account', async () => {
  const { world, post, askCode, signIn } = openServices()
  const identity = await signIn(member)
  // Asks for the code at the number being bound, so the first refusal below is due to its owner
  // and not to a wrong code.
  const bind = async (telephone: string) =>
    post('/login/newAppReg', {
      ...identity,
      telephone,
      verification: await askCode(telephone),
    })
  expect(await bind('13900139000')).toMatchObject({ code: 203 })
  expect(await bind(phone)).toMatchObject({ code: 200, data: { uid: identity.uid } })
  // The first stored user is the member, whose record takes the new number while the uid stays.
  expect(world.users[0]!.phone).toBe(phone)
})
