/*
 * Checks the password rules directly, then the three pages that set a password: forgotten, changed
 * while signed in, and first. The page tests prove a phone number by its code, fill in the fields
 * and compare the record that was sent as JSON text, which fixes the order of its keys as well as
 * the values. Stored sign-in data and the page shown tell what a success or a refusal leaves
 * behind.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, stack } from '@/host/navigation'
import { storage } from '@/host/storage'
import { home, mother, openApp, recordIn } from '../../../tests/app'
import { isOn, miss, proveNumber, read, readCode, tap, type } from '../../../tests/user'
import { checkPassword } from './passwordRule'

const phone = '13800138000'

/**
 * Password inputs have no textbox role, so they are found by their label.
 */
const typePassword = (field: string, text: string) => page.getByLabelText(field).fill(text)

// The long samples sit on the edge of `usual`: 14 characters pass and 15 fail. For `first`, 7 and
// 12 characters fail, and "abcdefg1" has the length but only two kinds.
test.for([
  ['usual', true, ['abc123', 'abcde#', '12345!', 'a1234567890123']],
  [
    'usual',
    false,
    ['', '123456', 'abcdef', '!#$%^&', 'ab12', 'abc 123', 'abc-123', 'abc@123', 'a12345678901234'],
  ],
  ['first', true, ['Abcdefg1', 'abcdef1!', 'ABCDEF1!']],
  ['first', false, ['Abcdef1', 'abcdefg1', 'Abcdefghijk1']],
] as const)('the %s rule answers %s', ([rule, passes, passwords]) => {
  expect(passwords.map((password) => checkPassword(password, rule))).toEqual(
    passwords.map(() => passes),
  )
})

test('a forgotten password is replaced, and the new one signs in', async () => {
  const { sent } = openApp('/pages/register/forgetPwd')
  const code = await proveNumber(phone)
  await typePassword('请输入新密码', '123456')
  await tap('确认')
  await read('6-14位，含数字/字母/字符至少2种组合')
  await typePassword('请输入新密码', 'pomelo#1')
  await tap('确认')
  // The rule is checked before the repetition: the first tap named the rule although the second
  // field was empty then, too.
  await read('两次输入密码不一致')
  expect(sent('/login/forgetPassword')).toEqual([])

  await typePassword('请再次确认密码', 'pomelo#1')
  await tap('确认')
  await read('新密码设置成功')
  expect(sent('/login/forgetPassword').map(recordIn)).toEqual([
    JSON.stringify({ phone, newpass: 'pomelo#1', surepass: 'pomelo#1', code }),
  ])
  expect(stack.at(-1)?.route).toBe('/pages/register/register')

  // Signing in with the new password shows that the service really replaced it, which the success
  // message alone would not.
  await type('请输入手机号', phone)
  await typePassword('请输入密码', 'pomelo#1')
  await tap('登录')
  await expect.poll(() => storage.get('uid')).toBe('1001')
})

/**
 * Hands back the code, since the expected record has to contain the one that was sent.
 */
async function setPassword() {
  const code = await proveNumber(phone)
  await typePassword('密码6-14位,含数字/字母', 'pomelo#1')
  await typePassword('请确认密码', 'pomelo#1')
  await tap('确认')
  return code
}

test('setting a password signs the user out', async () => {
  const { sent } = openApp('/pages/register/setpassword', { stored: mother })
  const code = await setPassword()
  await read('密码设置成功')
  await isOn(home)
  expect(['uid', 'token', 'phone'].map((key) => storage.get(key))).toEqual(['', '', ''])
  expect(sent('/Login/setPassword').map(recordIn)).toEqual([
    JSON.stringify({ uid: '1001', phone, phoneCode: 'pomelo#1', sureCode: 'pomelo#1', code }),
  ])
})

test('a refused password leaves the user signed in on the page', async () => {
  openApp('/pages/register/setpassword', {
    stored: mother,
    replies: { '/Login/setPassword': { code: 203, msg: '验证码已过期' } },
  })
  await setPassword()
  await read('验证码已过期')
  // Once the message has gone, a step that was merely delayed until after it would have shown in
  // the route.
  await miss('验证码已过期')
  expect(currentPage.value?.route).toBe('/pages/register/setpassword')
  expect(storage.get('token')).toBe(mother.token)
})

test('the first password is set with a code, which counts a minute down', async () => {
  // Timeouts stay real, so that only the countdown stands still between the steps and the test's
  // own waiting goes on.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] })
  const { sent } = openApp(`/pages/register/passwordreset?phone=${phone}`)
  await tap('获取验证码')
  await read('验证码发送成功')
  await read('60秒后重新发送')
  vi.advanceTimersByTime(60_000)
  await read('0秒后重新发送')
  // Sixty seconds bring the label from 60 down to 0, and the button returns one tick later, after
  // 61 seconds in all.
  vi.advanceTimersByTime(1000)
  await expect.element(page.getByRole('button', { name: '获取验证码' })).toBeVisible()
  vi.useRealTimers()

  const code = await readCode()
  await type('请输入验证码', code)
  await type('请输入密码', 'Pomelo#1')
  await tap('确定')
  await read('新密码设置成功')
  // The page has a single password field, so `surepass` repeats `newpass`; the phone comes from
  // the page's address.
  expect(sent('/login/forgetPassword').map(recordIn)).toEqual([
    JSON.stringify({ phone, newpass: 'Pomelo#1', surepass: 'Pomelo#1', code }),
  ])
})
