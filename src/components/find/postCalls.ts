import { getUid } from '@/api/auth'
import { restSubmit, unlessRefused, type RestReply } from '@/api/rest'
import { showToast } from '@/host/feedback'
import type { Fields } from '@/host/network'
import type { Value } from '@/utils/values'

/** How the calls name the two kinds of post. */
export const postKinds = {
  article: { likeType: 1, collectStatus: 2 },
  video: { likeType: 2, collectStatus: 3 },
}

export type PostKind = keyof typeof postKinds

/** The find service takes what a user does by GET. */
export const submit = (path: string, fields: Fields) => restSubmit(path, fields, { method: 'GET' })

/** These two say how it went, and answer whether it is done. */
export function sendLike(id: Value, type: Value, isOn: boolean) {
  const path = isOn ? '/v2/Finding/fingTop' : '/v2/Finding/delFingTop'
  return tellTurn('点赞', isOn, submit(path, { uid: getUid(), type, id }))
}

export function sendCollect(id: Value, status: number, isOn: boolean) {
  const fields = { uid: getUid(), type: isOn ? 1 : 2, id, status }
  return tellTurn('收藏', isOn, unlessRefused(submit('/v2/Finding/collection', fields)))
}

async function tellTurn(deed: string, isOn: boolean, call: Promise<RestReply>) {
  const { ok, lost } = await call
  if (!lost) showToast(`${isOn ? '' : '取消'}${deed}${ok ? '成功' : '失败'}`)
  return ok
}

/** A flag that is 0 or 1; any other value offers no switch. */
export function switchState(flag: unknown) {
  return { 0: false, 1: true }[String(flag)]
}

/** A post's pictures, which come joined by commas. */
export const picturesIn = (url?: string) => (url ? url.split(/,(?=https?:|\/)/) : [])
