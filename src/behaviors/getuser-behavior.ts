import { globalData } from '@/app-global'
import { showDialog, showToast, withLoading } from '@/host/feedback'
import { miniProgram, type Profile } from '@/host/miniProgram'
import { askShop } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { same } from '@/utils/values'

let isupdateLoading = false

/** Runs what the member tapped. While the shop lacks their public profile, that comes first. */
export function withProfile(action: () => unknown) {
  return same(globalData.slient, 1) ? getUserInfo(action) : action()
}

/** Asks the member for the profile, gives it to the shop and goes on. Refused, it does not go on. */
export async function getUserInfo(next?: () => unknown) {
  if (isupdateLoading) return
  isupdateLoading = true
  const profile = await getProfile()
  const isStored = profile && (await updateUserInfo(profile))
  isupdateLoading = false
  if (isStored) setUserInfo(profile, next)
}

/** The same with the profile that a button of an older platform brings. */
export async function oldGetUserInfo(profile: Profile, next?: () => unknown) {
  if (await updateUserInfo(profile)) setUserInfo(profile, next)
}

export { oldGetUserInfo as getuserInfo, oldGetUserInfo as getUnionid }

async function getProfile(): Promise<Profile | undefined> {
  if (!miniProgram.getUserProfile) {
    const text = '您的微信版本过低，请更新微信版本,或进入个人中心进行授权'
    showDialog({ title: '提示', text, cancelText: '' })
    return
  }
  const answer = await miniProgram.getUserProfile('便于使用程序功能').catch(() => undefined)
  return answer?.userInfo
}

/** Answers whether the shop took the profile. */
async function updateUserInfo(profile: Profile) {
  const { city, province } = profile
  const change = { ...memberFields(profile), city, province }
  const { ok, em } = await withLoading(askShop({ map: 'applet_update_member_info', ...change }))
  if (!ok) errorTip(em, 1500)
  return ok
}

function setUserInfo(profile: Profile, next?: () => unknown) {
  const wasSynced = !Number(globalData.slient)
  globalData.slient = '0'
  Object.assign(globalData.userInfo, memberFields(profile))
  if (wasSynced) showToast('同步成功', { icon: 'success', duration: 2000 })
  next?.()
}

function memberFields({ avatarUrl, nickName, gender }: Profile) {
  return { avatar: avatarUrl, nickname: nickName, sex: gender === 2 ? '女' : '男' }
}
