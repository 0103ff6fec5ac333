import { hideNotification, showNotification } from '@/host/feedback'
import type { Fields } from '@/host/network'
import { tellingLoss } from './reply'
import { rest, restPost, type RestReply } from './rest'

/** Has a code sent to the phone `telephone`. */
export const sendCode = (fields: Fields) => deliver(restPost('/login/getCode', fields))

export const sendFirstCode = (telephone: string) =>
  deliver(rest('/apps/login/getCode', { telephone }))

/** The local services send no text messages. They answer the code, and it shows as if one came. */
async function deliver(answer: Promise<RestReply<unknown, { demo_sms: string }>>) {
  const reply = await tellingLoss(answer)
  if (reply.demo_sms) showCode(reply.demo_sms)
  return reply
}

let shownCode = ''

function showCode(code: string) {
  shownCode = code
  showNotification(`您的验证码是 ${code}`)
  document.addEventListener('input', hideOnceTyped)
}

function hideOnceTyped({ target }: Event) {
  if ((target as HTMLInputElement).value === shownCode) hideNotification()
}
