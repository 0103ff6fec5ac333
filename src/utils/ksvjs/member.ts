import { globalData, type ShopMember } from '@/app-global'
import { getUid } from '@/api/auth'
import { askShop } from './askShop'
import { rqcfg } from './rqcfg'

/** Stands in for the nickname of a visitor, or of a member who has given none. */
export const noNickname = '用户昵称'

/** Loads the shop's record of the user in the background: also after a new name or picture. */
export async function getMemberData() {
  const uid = getUid()
  const { data } = await askShop<ShopMember>({ map: 'applet_member_info', code: '', slient: 1 })
  if (data && uid === getUid()) keepMember(data)
}

export function keepMember(member: ShopMember) {
  globalData.userInfo = {
    ...member,
    avatar: member.avatar || rqcfg.avatar,
    nickname: member.nickname || noNickname,
  }
  globalData.slient = member.slient
  globalData.userMobile = member.mobile
  globalData.iosShow = member.iosShow
  globalData.isHasunionid = member.haveUnionid
  globalData.haveVcmCard = member.haveVcmCard
}
