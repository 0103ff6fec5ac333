import { tellingLoss } from '@/api/reply'
import { globalData } from '@/app-global'
import { showDialog, showToast, withLoading } from '@/host/feedback'
import { miniProgram, type Profile } from '@/host/miniProgram'
import { loadAndAsk } from '@/host/parts'
import { askShop } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { getMemberData } from '@/utils/ksvjs/member'
import { same } from '@/utils/values'

export interface ProfileChange {
  avatar: string
  nickname: string
  sex?: string
}

let isupdateLoading = false

/** Runs what the member tapped. While the shop lacks their public profile, that comes first. */
export function withProfile(action: () => unknown) {
  return same(globalData.slient, 1) ? getUserInfo(action) : action()
}

/** The same for buying goods, where the shop must also have linked a member card to its holder. */
export function withBuyerProfile(action: () => unknown) {
  if (mayBuy()) return action()
  return getUserInfo(async () => {
    if (!mayBuy()) await withLoading(getMemberData(), '加载中', { mask: true })
    if (mayBuy()) action()
    else errorTip('会员信息还未同步完成，请稍后再试')
  })
}

function mayBuy() {
  const { slient, isHasunionid, haveVcmCard } = globalData
  return !same(slient, 1) && !(same(isHasunionid, 0) && same(haveVcmCard, 1))
}

/** Asks a member whose profile the shop lacks whether they will give it. */
export async function askForProfile(onSynced?: () => unknown) {
  if (!same(globalData.slient, 1)) return
  const prompt = { title: '小程序授权提示', text: '允许小程序获得你的头像昵称信息' }
  if (await showDialog(prompt)) await getUserInfo(onSynced)
}

/** Asks the member for the profile, gives it to the shop and goes on. Refused, it does not go on. */
export async function getUserInfo(next?: () => unknown) {
  if (!miniProgram.getUserProfile) return askInApp(next)
  if (isupdateLoading) return
  isupdateLoading = true
  const answer = await miniProgram.getUserProfile('便于使用程序功能').catch(() => undefined)
  if (answer?.userInfo) await oldGetUserInfo(answer.userInfo, next)
  isupdateLoading = false
}

/** The same with the profile that a button of an older platform brings. */
export async function oldGetUserInfo(profile: Profile, next?: () => unknown) {
  const { avatarUrl, nickName, gender, city, province } = profile
  const change = { avatar: avatarUrl, nickname: nickName, sex: gender === 2 ? '女' : '男' }
  const call = askShop({ map: 'applet_update_member_info', ...change, city, province })
  const { ok, em } = await tellingLoss(withLoading(call))
  if (ok) setUserInfo(change, next)
  else errorTip(em, 1500)
}

export { oldGetUserInfo as getuserInfo, oldGetUserInfo as getUnionid }

/** Only a mini-program host has a profile to give: in the app the member writes it. */
async function askInApp(next?: () => unknown) {
  const change = await loadAndAsk<ProfileChange>(() => import('./ProfileSheet.vue'))
  if (change) setUserInfo(change, next)
}

function setUserInfo(change: ProfileChange, next?: () => unknown) {
  const wasSynced = !Number(globalData.slient)
  globalData.slient = '0'
  Object.assign(globalData.userInfo, change)
  if (wasSynced) showToast('同步成功', { icon: 'success', duration: 2000 })
  next?.()
}
