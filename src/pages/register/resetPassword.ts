import { openSignIn } from '@/api/auth'
import { tellRefusal, type Reply } from '@/api/reply'
import { jsonField, restPost, restSubmit } from '@/api/rest'
import { sendOnce } from '@/api/sendOnce'
import { showToast } from '@/host/feedback'
import { storage } from '@/host/storage'

interface ResetRecord {
  phone: string
  newpass: string
  surepass: string
  code: string
}

/** Gives the account of a phone a new password, which the user then signs in with. */
export async function resetPassword({ phone, newpass, surepass, code }: ResetRecord) {
  const record = { phone, newpass, surepass, code }
  const send = () => restSubmit('/login/forgetPassword', jsonField(record))
  const reply = await setPasswordOnce(phone, newpass, send)
  if (!reply.ok) return tellRefusal(reply)
  showToast('新密码设置成功', { icon: 'success' })
  return openSignIn
}

const newPasswords = {}

/** Its code serves once, so after a lost answer only the password itself tells whether it was set. */
export function setPasswordOnce<Answer extends Reply>(
  phone: string,
  pwd: string,
  send: () => Promise<Answer>,
) {
  return sendOnce(
    newPasswords,
    send,
    async () => {
      const account = { phone, pwd, cid: storage.get('cid') }
      const { ok, lost } = await restPost('/login/appLogin', account)
      return { ok: !lost, lost, data: ok }
    },
    ({ data }) => data,
  )
}
