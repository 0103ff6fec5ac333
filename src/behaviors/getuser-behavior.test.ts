/*
 * Follows a tapped action through the profile steps that may come before it, with the shop's
 * replies set by each test. A `getUserProfile` on `miniProgram` makes `getUserInfo` ask the host;
 * without one it opens the sheet in which the member writes. Both ways leave their result in
 * `globalData`, where the next call looks first.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { granted, home, openApp, refused } from '../../tests/app'
import { pickFiles, pictureFile } from '../../tests/files'
import { miss, read, tap, type } from '../../tests/user'
import { getUserInfo, withBuyerProfile, withProfile } from './getuser-behavior'

const operation = 'applet_update_member_info'
const userInfo = {
  avatarUrl: '/a.png',
  nickName: '柚子',
  gender: 2,
  city: '杭州',
  province: '浙江',
}

// A host function left behind would keep later tests from reaching the sheet.
afterEach(() => delete miniProgram.getUserProfile)

/**
 * Sets `slient` only after the member's record has arrived, on top of what that brought. The
 * function it returns reads the requests afresh at each call.
 */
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
  // The second call finds `isupdateLoading` set and returns without its action, so two quick taps
  // buy once.
  await Promise.all([withProfile(buy), withProfile(buy)])
  expect(buy).toHaveBeenCalledOnce()
  expect(sent()).toMatchObject([{ avatar: '/a.png', nickname: '柚子', sex: '女', city: '杭州' }])
  expect(globalData.userInfo).toMatchObject({ nickname: '柚子', sex: '女' })

  await withProfile(buy)
  expect(buy).toHaveBeenCalledTimes(2)
  expect(getUserProfile).toHaveBeenCalledOnce()
  // The toast appears only if `slient` was 0 before the sync. This one began at 1; the direct call
  // below begins at '0'.
  await expect.element(page.getByText('同步成功')).not.toBeInTheDocument()

  await getUserInfo()
  await expect.element(page.getByText('同步成功')).toBeVisible()
})

test('without a profile the action waits for another tap', async () => {
  await openMember(1, { [operation]: { ec: 400, em: '昵称不可用' } })
  const buy = vi.fn()
  // A rejected profile sends nothing, but it must release `isupdateLoading`, or the second try
  // would end before it reaches the shop's refusal.
  miniProgram.getUserProfile = () => Promise.reject(new Error())
  await withProfile(buy)
  miniProgram.getUserProfile = async () => ({ userInfo })
  await withProfile(buy)
  await expect.element(page.getByText('昵称不可用')).toBeVisible()
  expect(buy).not.toHaveBeenCalled()
})

test('in the app the member writes the profile, and a refusal keeps what was written', async () => {
  const replies: Record<string, unknown> = { [operation]: refused('昵称不可用') }
  const sent = await openMember(1, replies)
  const buy = vi.fn()
  // Not awaited, because the promise settles only after the sheet has been closed or saved.
  withProfile(buy)
  await tap('关闭')
  await miss('完善头像和昵称')

  withProfile(buy)
  await type('昵称', ' ')
  await tap('保存')
  await read('请输入昵称')
  await type('昵称', '柚子')
  pickFiles(pictureFile())
  await tap('更换头像')
  await tap('从相册中选择')
  await expect.poll(() => document.querySelector('.avatar img')?.outerHTML).toContain('/shop/')
  await tap('保存')
  await read('昵称不可用')
  expect(buy).not.toHaveBeenCalled()

  delete replies[operation]
  await tap('保存')
  await expect.poll(() => buy).toHaveBeenCalledOnce()
  // Index 0 is the refused save; the blank name never became a request. The shop gets the avatar
  // as a path, while `globalData` holds it with `domin` in front.
  const { avatar } = sent()[1]!
  expect(sent()[1]).toMatchObject({ nickname: '柚子', avatar: expect.stringMatching(/^\//) })
  const shown = { nickname: '柚子', sex: '女', avatar: globalData.domin + avatar }
  expect(globalData.userInfo).toMatchObject(shown)
})

test('what stands in for a missing name and picture is never saved as theirs', async () => {
  const sent = await openMember(1, { applet_member_info: granted({ mid: 1, slient: 1 }) })
  withProfile(() => {})
  await tap('保存')
  await read('请输入昵称')
  await type('昵称', '柚子')
  await tap('保存')
  await miss('完善头像和昵称')
  expect(sent()).toMatchObject([{ nickname: '柚子', avatar: '' }])
})

test.for([
  [1, 1],
  [0, 0],
])('a card that the shop links (%i) by the profile lets its holder buy', async ([linked, buys]) => {
  await openMember(0, {
    applet_member_info: granted({ mid: 1, nickname: '柚子', haveUnionid: linked, haveVcmCard: 1 }),
  })
  // With a card and no link `mayBuy` is false, so the sheet opens although `slient` is 0. After
  // the save the member's record is loaded again, and its `haveUnionid` decides.
  globalData.isHasunionid = 0
  const buy = vi.fn()
  withBuyerProfile(buy)
  await tap('保存')
  // Zero calls are true from the start, so the message has to be seen first to prove that the
  // steps have ended.
  if (!linked) await read('会员信息还未同步完成')
  await expect.poll(() => buy).toHaveBeenCalledTimes(buys!)
})
