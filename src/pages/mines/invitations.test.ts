/*
 * Plays both ends of inviting the other parent: the form that sends a text to a phone number, and
 * the page that accepts or refuses. The first test uses one `world` for both sides and changes the
 * user with `signIn` and `relaunch`; the others replace a reply or start without an invitation.
 */
import { expect, test } from 'vitest'
import { signIn } from '@/api/identity'
import { currentPage, relaunch } from '@/host/navigation'
import { expecting, home, mother, openApp } from '../../../tests/app'
import { isOn, read, tap, type } from '../../../tests/user'

const stored = { ...mother, phone: '13800138000' }

async function invite(phone: string) {
  await type('请输入邀请人手机号', phone)
  await tap('确定')
}

test('a parent invites the other one, who then follows the same babies', async () => {
  const { sent, world } = openApp('/pages/mines/babyInvite', { stored })
  // Ten digits are stopped on the page, so `sent` below holds one request, the one with the full
  // number.
  await invite('1390013900')
  await read('请输入正确的手机号')
  await invite('13900139000')
  await read('发送成功')
  expect(sent('/login/sendUrl')).toEqual([{ ...mother, telephone: '13900139000' }])
  await tap('微信')
  await read('我们一起为宝宝的健康努力！')
  await tap('发送')

  signIn(expecting)
  relaunch('/pages/mines/acceptInvitation')
  await tap('接受邀请')
  await isOn(home)
  expect(world.users.map(({ family }) => family)).toEqual(['1001', '1001'])
})

// 205 comes as a string among numbers, so the page has to understand both. 206 is the one refusal
// that also moves to another page.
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
  const { sent } = openApp('/pages/mines/acceptInvitation', { stored })
  await tap('拒绝邀请')
  await read('当前用户没有被绑定！')
  expect(sent('/v2/Vip/sureBindSuccess')).toEqual([{ ...stored, status: '3' }])
})
