/*
 * Checks that a sign-in whose follow-up request got no answer goes on from there at the next tap.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openApp } from '../../../tests/app'
import { isOn, proveNumber, read, tap } from '../../../tests/user'

test.for([
  ['quickLogin', '登录', '/login/loginAuth', '/v2/Inoculation/checkUser'],
  ['quickLogin', '登录', '/login/loginAuth', '/v2/Baby/countbaby'],
  ['registerPage', '注册', '/login/login', '/v2/Inoculation/checkUser'],
] as const)('at %s, "%s" goes on from a %s that %s has left without an answer', async (steps) => {
  const [name, button, signIn, check] = steps
  // A `null` reply stands for a lost answer. Deleting the entry later lets the same request
  // succeed.
  const replies: Record<string, unknown> = { [check]: null }
  const { sent } = openApp(`/pages/register/${name}`, { replies })
  await proveNumber('13700137000')
  if (name === 'registerPage') await page.getByRole('checkbox').click()
  await tap(button)
  await read('网络不太顺畅')
  delete replies[check]
  await tap(button)
  await isOn('/pages/register/registerAccount')
  // The code was spent the first time, so the second tap must reuse the accepted identity and not
  // send the code again.
  expect(sent(signIn)).toHaveLength(1)
})
