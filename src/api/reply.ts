import { showToast, tellNoAnswer } from '@/host/feedback'
import { Unsent } from '@/host/network'
import { followTap } from './taps'

/** What the replies of both halves have in common. No call throws: it resolves with one of these. */
export interface Reply<Data = unknown> {
  /** The service did what was asked. */
  ok: boolean
  /** No answer came, or an error page in its place: what became of the call isn't known. */
  lost: boolean
  data?: Data
  /** The code and the text for the user, as the shop names them. */
  ec?: number
  em?: string
  /** The same, as the REST service names them. */
  code?: number
  msg?: string
}

/** The service's words for the user. */
export const textOf = ({ em, msg }: Reply) => em ?? msg ?? ''

/** The service wants to know who asks: that is never its way of saying "there is none". */
export function wantsSignIn(reply: Reply) {
  return !reply.ok && (reply.code === 403 || reply.ec === 450 || textOf(reply).includes('登录'))
}

/** "There is none", as the services say it that refuse to list or show nothing. */
export function saysNone(reply: Reply) {
  return (
    !reply.ok &&
    !reply.lost &&
    !wantsSignIn(reply) &&
    (reply.code === 205 || /暂无|没有|不存在|已.*删除/.test(textOf(reply)))
  )
}

/**
 * A refusal that speaks of something else than what there is: what a page had before it was left stays.
 * One without a word, or with an empty list, says "there is none".
 */
export function tellsNothing(reply: Reply) {
  const text = textOf(reply)
  const isGone = saysNone(reply) || /下架|空/.test(text)
  if (reply.ok || wantsSignIn(reply) || isGone) return false
  return reply.code === 500 || (!!text && !Array.isArray(reply.data))
}

/** No service can answer this: JSON has no such number. */
const unsent = Infinity

/** What stands for the answer of a call that failed: nothing, or a refusal in the terms of both halves. */
export function bodyOfFailure(error: unknown) {
  if (!(error instanceof Unsent)) return undefined
  const { message } = error
  return { ec: unsent, em: message, code: unsent, msg: message }
}

/** This refusal tells nothing of how the service stands to what was asked. */
export const isUnsent = ({ ec }: Reply) => ec === unsent

/**
 * A reply as a load takes it. The REST service also brings records and lists under other codes than
 * 200; the shop's `ec` always counts.
 */
export function readAsLoad<Answer extends Reply>(reply: Answer): Answer {
  const { ok, ec, data } = reply
  const isBrought = ec === undefined && isRecordOrList(data) && Object.keys(data).length > 0
  return isBrought && !ok ? { ...reply, ok: true } : reply
}

const isRecordOrList = (data: unknown): data is object => typeof data === 'object' && data !== null

/** For a refusal that the screen has no words of its own for: a tap never ends in silence. */
export function tellRefusal(reply: Reply) {
  if (!reply.ok && !reply.lost) showToast(textOf(reply) || '操作没有成功，请稍后再试')
}

/** For any call that the user tapped and waits for: says so when no answer comes. */
export async function tellingLoss<Answer extends Pick<Reply, 'lost'>>(call: Promise<Answer>) {
  const reply = await followTap(call)
  if (reply.lost) tellNoAnswer()
  return reply
}
