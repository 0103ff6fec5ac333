import { signIn, type Identity } from '@/api/identity'
import { tellingLoss, tellRefusal } from '@/api/reply'
import { rest, restSubmit } from '@/api/rest'
import { showToast } from '@/host/feedback'
import { storage } from '@/host/storage'
import { authorizeWechat } from '@/host/wechat'
import { afterSignIn, type Road } from './afterSignIn'

/** Signs a number in by the code sent to it, and answers the way on. */
export async function signInByCode(
  path: string,
  { phone, code }: { phone: string; code: string },
  road?: Road,
) {
  const reply = await restSubmit<Identity>(path, {
    telephone: phone,
    verification: code,
    cid: storage.get('cid'),
  })
  if (!reply.ok) return showToast(reply.msg)
  signIn(reply.data)
  return afterSignIn(reply.data, road)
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
