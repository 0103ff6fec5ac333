import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { askShop, type ShopFields } from './askShop'
import { shopSubmit } from './callShop'
import { rqcfg } from './rqcfg'

/** What a mini-program's platform tells of its user. Only the shop can read it, with a login code. */
interface Encrypted {
  encryptedData?: string
  iv?: string
}

/** Binds the phone number that the platform's phone button has brought. */
export async function getPhoneNumber(secret: Encrypted) {
  const binding = await phoneBinding(secret)
  if (binding) await requestMobile(binding)
}

/** The request that binds it, if the platform gives all that this takes. */
export async function phoneBinding({ encryptedData, iv }: Encrypted) {
  const code = encryptedData && iv && (await loginCode())
  if (code) return { map: 'applet_bind_member_mobile', code, encryptedData, iv }
}

export async function requestMobile(binding: ShopFields) {
  const reply = await shopSubmit<string>(binding)
  if (reply.ok) globalData.contactPhone = reply.data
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
