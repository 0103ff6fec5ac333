import { hideNotification, showNotification } from '@/host/feedback'
import type { Fields } from '@/host/network'
import { tellingLoss, textOf, type Reply } from './reply'
import { rest, restPost, type RestReply } from './rest'

/** Has a code sent to the phone `telephone`. */
export const sendCode = (fields: Fields) => deliver(restPost('/login/getCode', fields))

export const sendFirstCode = (telephone: string) =>
  deliver(rest('/apps/login/getCode', { telephone }))

/** Codes that went out with a call whose answer was lost. */
const perhapsSpent = new Set<string>()

/** A code serves once: refused after a lost answer, it may have done its work, and a new one helps. */
export async function spendCode<Answer extends Reply>(code: string, call: Promise<Answer>) {
  const reply = await call
  if (reply.lost) perhapsSpent.add(code)
  const isSpent = !reply.ok && !reply.lost && perhapsSpent.has(code) && refusesCode(reply)
  return isSpent ? { ...reply, msg: '验证码可能已用过，请重新获取' } : reply
}

/** Other refusals tell more: that the number is bound already, or to sign in by a code. */
const refusesCode = (reply: Reply) => /验证码(?!登录)/.test(textOf(reply))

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
