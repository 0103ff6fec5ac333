import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { openApp } from '../../../tests/app'
import { proveNumber, read, tap } from '../../../tests/user'

const signedIn = { uid: '1001', token: 'token-1001' }

test('a signed-in parent gives the account another number', async () => {
  const { requests, world } = openApp('/pages/register/bindTel', { stored: signedIn })
  const verification = await proveNumber('13700137000')
  await tap('绑定')
  await read('请先同意用户协议')
  await page.getByRole('checkbox').click()
  await tap('绑定')
  await read('手机号已修改')
  expect(currentPage.value?.route).toBe('/pages/index/page/inoculations')
  expect(world.users[0]).toMatchObject({ uid: '1001', phone: '13700137000' })
  expect(requests).toContainEqual({
    path: '/login/newAppReg',
    fields: { telephone: '13700137000', verification, ...signedIn },
  })
  expect(storage.get('phone')).toBe('')
})

test('a refusal shows its text and changes nothing', async () => {
  openApp('/pages/register/bindTel', { stored: signedIn })
  await proveNumber('13900139000')
  await page.getByRole('checkbox').click()
  await tap('绑定')
  await read('该手机号已被其他账号使用')
  expect(currentPage.value?.route).toBe('/pages/register/bindTel')
  expect(storage.get('token')).toBe(signedIn.token)
})
