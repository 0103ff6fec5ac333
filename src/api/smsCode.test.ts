/*
 * Checks that a refused code reads differently once a call with it was lost, while refusals about
 * something else keep their words.
 */
import { expect, test } from 'vitest'
import { spendCode } from './smsCode'

const lost = { ok: false, lost: true }
const refused = (msg: string) => ({ ok: false, lost: false, msg })

test.for([
  ['验证码错误', '验证码可能已用过，请重新获取'],
  ['验证码不正确或已失效', '验证码可能已用过，请重新获取'],
  ['该微信已绑定手机号', '该微信已绑定手机号'],
  ['该手机号已注册，请使用验证码登录', '该手机号已注册，请使用验证码登录'],
])('after a lost answer, the refusal "%s" reads "%s"', async ([msg, text], { task }) => {
  // Lost codes are remembered for as long as the module lives, so each case needs its own.
  const code = task.id
  expect(await spendCode(code, Promise.resolve(refused(msg!)))).toMatchObject({ msg })
  await spendCode(code, Promise.resolve(lost))
  expect(await spendCode(code, Promise.resolve(refused(msg!)))).toMatchObject({ msg: text })
})
