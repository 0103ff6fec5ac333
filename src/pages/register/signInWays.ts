import { getToken } from '@/api/auth'
import { signIn, type Identity } from '@/api/identity'
import { tellingLoss, tellRefusal } from '@/api/reply'
import { rest, restSubmit } from '@/api/rest'
import { spendCode } from '@/api/smsCode'
import { storage, tabStorage } from '@/host/storage'
import { authorizeWechat } from '@/host/wechat'
import { afterSignIn, type Road } from './afterSignIn'

interface Proof {
  phone: string
  code: string
}

/** The last proof that signed somebody in. */
let accepted: (Proof & { identity: Identity }) | undefined

/** Signs a number in by the code sent to it, and answers the way on. */
export async function signInByCode(path: string, proof: Proof, road?: Road) {
  const identity = acceptedIdentity(proof) ?? (await prove(path, proof))
  if (!identity) return
  signIn(identity)
  return afterSignIn(identity, road)
}

/** When the steps after a sign-in went unanswered, the next tap goes on there: the code is spent. */
function acceptedIdentity({ phone, code }: Proof) {
  const isSame = accepted?.phone === phone && accepted.code === code
  if (isSame && accepted?.identity.token === getToken()) return accepted?.identity
}

async function prove(path: string, { phone, code }: Proof) {
  const fields = { telephone: phone, verification: code, cid: storage.get('cid') }
  const reply = await spendCode(code, restSubmit<Identity>(path, fields))
  if (!reply.ok) return void tellRefusal(reply)
  accepted = { phone, code, identity: reply.data }
  return reply.data
}

/** What the service knows of the user's WeChat account; nothing when either of them declines. */
export async function askWechat<Data>(path: string, cid: string) {
  const account = await authorizeWechat()
  if (!account) return
  const { openid, access_token } = account
  const reply = await tellingLoss(rest<Data>(path, { openid, access_token, cid }))
  if (reply.ok) return reply.data
  tellRefusal(reply)
}

/** The WeChat account that still needs a phone. A link can name any: only this one may be bound. */
export const broughtAccount = {
  keep: (unionid: string) => tabStorage.set('unionid', unionid),
  is: (unionid: string) => tabStorage.get('unionid') === unionid,
}
