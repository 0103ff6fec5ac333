/*
 * Tests the page that binds a phone number, both for a parent who is signed in and for a WeChat
 * account that is new to the service. `proveNumber` enters the number and answers the code that
 * the request must carry, and the agreement has to be ticked before anything is sent.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { home, mother, openApp } from '../../../tests/app'
import { isOn, proveNumber, read, tap } from '../../../tests/user'

test('a signed-in parent gives the account another number', async () => {
  const { sent, world } = openApp('/pages/register/bindTel', { stored: mother })
  const verification = await proveNumber('13700137000')
  await tap('绑定')
  await read('请先同意用户协议')
  await page.getByRole('checkbox').click()
  await tap('绑定')
  await read('手机号已修改')
  expect(currentPage.value?.route).toBe(home)
  expect(world.users[0]).toMatchObject({ uid: '1001', phone: '13700137000' })
  // The stored identity goes along with the number, and the first user keeps uid 1001: the account
  // is changed, not replaced.
  expect(sent('/login/newAppReg')).toEqual([{ telephone: '13700137000', verification, ...mother }])
  expect(storage.get('phone')).toBe('')
})

test('a refusal shows its text and changes nothing', async () => {
  openApp('/pages/register/bindTel', { stored: mother })
  await proveNumber('13900139000')
  await page.getByRole('checkbox').click()
  await tap('绑定')
  await read('该手机号已被其他账号使用')
  expect(currentPage.value?.route).toBe('/pages/register/bindTel')
  expect(storage.get('token')).toBe(mother.token)
})

// The `unionid` comes from the address and not from a sign-in on this phone, so the page doesn't
// use it and asks for a new one.
test("a link can't bind a stranger's WeChat account to the parent's number", async () => {
  openApp('/pages/register/bindTel?unionid=union-stranger&nickName=小柚妈妈', { stored: mother })
  await isOn('/pages/register/quickLogin')
  await read('请重新用微信登录')
})

test("this phone's own WeChat account is still bound after a reload", async () => {
  const { reload } = openApp('/pages/register/quickLogin')
  await tap('微信')
  await page.getByText('新的微信账号').click()
  await isOn('/pages/register/bindTel')
  // The app starts again from what the phone has kept, and that must include the WeChat account
  // chosen before.
  const { sent } = reload()
  await proveNumber('13700137000')
  await page.getByRole('checkbox').click()
  await tap('绑定')
  await isOn(home)
  expect(sent('/login/newAppReg')[0]?.unionid).toMatch(/^union-/)
})
