import { globalData } from '@/app-global'
import { withLoading } from '@/host/feedback'
import { miniProgram } from '@/host/miniProgram'
import { askShop, type ShopFields } from './askShop'
import { errorTip } from './errorTip'
import { rqcfg } from './rqcfg'

/** What a mini-program's platform tells of its user. Only the shop can read it, with a login code. */
interface Encrypted {
  encryptedData?: string
  iv?: string
}

/** Binds the phone number that the platform's phone button has brought. */
export async function getPhoneNumber({ encryptedData, iv }: Encrypted) {
  const code = await loginCode()
  if (!code || !encryptedData || !iv) return
  await requestMobile({ map: 'applet_bind_member_mobile', code, encryptedData, iv })
}

export async function requestMobile(data: ShopFields) {
  const reply = await withLoading(askShop<string>(data))
  if (reply.ok) globalData.contactPhone = reply.data
  else errorTip(reply.em)
}

/** Lets the shop know the member's id on the whole platform. */
export async function getSecretInfo(profile?: Encrypted) {
  const code = await loginCode()
  const secret = profile ?? (await miniProgram.getUserInfo?.().catch(() => undefined))
  if (code && secret) await getUnionId({ code, ...secret })
}

export function getUnionId({ code, encryptedData, iv }: Encrypted & { code: string }) {
  const data = { map: 'applet_member_info', code, encryptedData, iv, getUnionId: 1 }
  return askShop(data, { url: rqcfg.rqurl })
}

async function loginCode() {
  const answer = await miniProgram.login?.().catch(() => undefined)
  return answer?.code
}
