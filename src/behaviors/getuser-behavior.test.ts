import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { home, openApp } from '../../tests/app'
import { getUserInfo, withProfile } from './getuser-behavior'

const operation = 'applet_update_member_info'
const userInfo = {
  avatarUrl: '/a.png',
  nickName: '柚子',
  gender: 2,
  city: '杭州',
  province: '浙江',
}

async function openMember(slient: number, replies = {}) {
  const { sent } = openApp(home, { stored: { uid: '1001' }, replies })
  await expect.poll(() => globalData.userInfo.mid).toBeTruthy()
  globalData.slient = slient
  return () => sent(operation)
}

test('the profile goes to the shop before the first action, and only then', async () => {
  const sent = await openMember(1)
  const getUserProfile = vi.fn(async () => ({ userInfo }))
  miniProgram.getUserProfile = getUserProfile
  const buy = vi.fn()
  await Promise.all([withProfile(buy), withProfile(buy)])
  expect(buy).toHaveBeenCalledOnce()
  expect(sent()).toMatchObject([{ avatar: '/a.png', nickname: '柚子', sex: '女', city: '杭州' }])
  expect(globalData.userInfo).toMatchObject({ nickname: '柚子', sex: '女' })

  await withProfile(buy)
  expect(buy).toHaveBeenCalledTimes(2)
  expect(getUserProfile).toHaveBeenCalledOnce()
  await expect.element(page.getByText('同步成功')).not.toBeInTheDocument()

  await getUserInfo()
  await expect.element(page.getByText('同步成功')).toBeVisible()
})

test('without a profile the action waits for another tap', async () => {
  await openMember(1, { [operation]: { ec: 400, em: '昵称不可用' } })
  const buy = vi.fn()
  miniProgram.getUserProfile = () => Promise.reject(new Error())
  await withProfile(buy)
  miniProgram.getUserProfile = async () => ({ userInfo })
  await withProfile(buy)
  await expect.element(page.getByText('昵称不可用')).toBeVisible()
  delete miniProgram.getUserProfile
  await withProfile(buy)
  await expect.element(page.getByText(/^您的微信版本过低/)).toBeVisible()
  expect(buy).not.toHaveBeenCalled()
})
