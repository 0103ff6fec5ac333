import { openSignIn } from '@/api/auth'
import { jsonField, restSubmit } from '@/api/rest'
import { showToast } from '@/host/feedback'

interface ResetRecord {
  phone: string
  newpass: string
  surepass: string
  code: string
}

/** Gives the account of a phone a new password, which the user then signs in with. */
export async function resetPassword({ phone, newpass, surepass, code }: ResetRecord) {
  const record = { phone, newpass, surepass, code }
  const reply = await restSubmit('/login/forgetPassword', jsonField(record))
  if (!reply.ok) return showToast(reply.msg)
  showToast('新密码设置成功', { icon: 'success' })
  return openSignIn
}
