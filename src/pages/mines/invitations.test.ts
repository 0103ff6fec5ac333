import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, relaunch } from '@/host/navigation'
import { storage } from '@/host/storage'
import { openApp } from '../../../tests/app'

const stored = { uid: '1001', token: 'token-1001', phone: '13800138000' }
const home = '/pages/index/page/inoculations'

const tap = (name: string) => page.getByRole('button', { name, exact: true }).click()
const read = (text: string) => expect.element(page.getByText(text)).toBeVisible()

async function invite(phone: string) {
  await page.getByPlaceholder('请输入邀请人手机号').fill(phone)
  await tap('确定')
}

test('a parent invites the other one, who then follows the same babies', async () => {
  const { requests, world } = openApp('/pages/mines/babyInvite', { stored })
  await invite('1390013900')
  await read('请输入正确的手机号')
  await invite('13900139000')
  await read('发送成功')
  expect(requests.at(-1)).toEqual({
    path: '/login/sendUrl',
    fields: { uid: '1001', token: 'token-1001', telephone: '13900139000' },
  })
  await tap('微信')
  await read('我们一起为宝宝的健康努力！')
  await tap('发送')

  storage.set('uid', '1002')
  storage.set('token', 'token-1002')
  relaunch('/pages/mines/acceptInvitation')
  await tap('接受邀请')
  await expect.poll(() => currentPage.value?.route).toBe(home)
  expect(world.users.map(({ family }) => family)).toEqual(['1001', '1001'])
})

test.for([
  [201, '不能邀请自己哦', '/pages/mines/babyInvite'],
  [202, '该手机号已被绑定，不能重复绑定', '/pages/mines/babyInvite'],
  [203, '短信发送次数过多', '/pages/mines/babyInvite'],
  ['205', '您已有邀请用户，不能重复邀请', '/pages/mines/babyInvite'],
  [206, '请填写宝宝档案后进行邀请', '/pages/register/changestatus'],
] as const)('the invitation is refused with %s: %s', async ([code, text, route]) => {
  openApp('/pages/mines/babyInvite', { stored, replies: { '/login/sendUrl': { code } } })
  await invite('13900139000')
  await read(text)
  expect(currentPage.value?.route).toBe(route)
})

test('without an invitation there is nothing to refuse', async () => {
  const { requests } = openApp('/pages/mines/acceptInvitation', { stored })
  await tap('拒绝邀请')
  await read('当前用户没有被绑定！')
  expect(requests.at(-1)).toEqual({
    path: '/v2/Vip/sureBindSuccess',
    fields: { ...stored, status: '3' },
  })
})
