import { globalData } from '@/app-global'
import { useAnswer } from '@/composables/useAnswer'
import { miniProgram } from '@/host/miniProgram'
import { callShop, shopSubmit } from '@/utils/ksvjs/callShop'
import { phoneBinding } from '@/utils/ksvjs/encryptedInfo'
import type { Distributor } from './records'

/** The distributor's record. The other pages get a copy of their own. */
export function useDistributor() {
  return useAnswer(() => callShop<Distributor>({ map: 'applet_three_member_info_new' }), {
    onData: (record) => (globalData.memberInfo = { ...record }),
  })
}

/** The id that the member's shared links carry. */
export const ownMid = () => globalData.memberInfo?.mid ?? globalData.userInfo.mid ?? ''

/** Binds the number that the platform offers, if it offers one. Answers false when that failed. */
export async function bindPhone() {
  const secret = await miniProgram.getPhoneNumber?.().catch(() => undefined)
  if (!secret?.encryptedData) return true
  const binding = await phoneBinding(secret)
  if (!binding) return false
  const fields = { ...binding, map: 'applet_three_save_phone_new' }
  const reply = await shopSubmit<string>(fields, { mask: true })
  if (reply.ok && globalData.memberInfo) globalData.memberInfo.mobile = reply.data
  return reply.ok
}
