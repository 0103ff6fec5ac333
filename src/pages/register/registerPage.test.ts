/*
 * Registers a newcomer by SMS code and checks that the agreement is required, then that the arrow
 * leads to the password sign-in.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { stack } from '@/host/navigation'
import { storage } from '@/host/storage'
import { openApp } from '../../../tests/app'
import { isOn, proveNumber, read, tap } from '../../../tests/user'

const route = '/pages/register/registerPage'

test('a parent registers after agreeing, and goes on to the first profile', async () => {
  const { sent, world } = openApp(route)
  const verification = await proveNumber('13700137000')
  const agreement = page.getByRole('checkbox', { name: '已阅读并同意' })
  // Two clicks give the agreement and take it back, so the refusal is tested on a box that was
  // ticked once.
  await agreement.click()
  await agreement.click()
  await tap('注册')
  await read('请先同意用户协议')
  expect(sent('/login/login')).toEqual([])
  // The number is stored although the registration was stopped before any request.
  expect(storage.get('phone')).toBe('13700137000')

  await agreement.click()
  await tap('注册')
  await isOn('/pages/register/registerAccount')
  expect(world.users.at(-1)).toMatchObject({ uid: storage.get('uid'), phone: '13700137000' })
  expect(sent('/login/login')).toEqual([
    { telephone: '13700137000', verification, cid: storage.get('cid') },
  ])
})

test('the arrow opens the password sign-in on top', async () => {
  openApp(route)
  // On the first page of the stack the arrow doesn't leave: it puts the sign-in above, and both
  // stay open.
  await tap('返回')
  expect(stack.map((page) => page.route)).toEqual([route, '/pages/register/register'])
})
