import { getUid } from '@/api/auth'
import { wantsSignIn } from '@/api/reply'
import { globalData } from '@/app-global'
import { withLoading } from '@/host/feedback'
import { storage } from '@/host/storage'
import type { Value } from '@/utils/values'
import { askShop } from './askShop'

/** Binds the member to the one who invited them. */
export async function requestdistributionInfo(mid: Value | undefined = globalData.scene) {
  await withLoading(askShop({ map: 'applet_three_set_level_new', mid }))
}

/** Signing in leaves the page that a link opened: the last link's inviter is kept until then. */
export function keepInviter(mid?: string) {
  if (mid && !getUid()) storage.set('inviter', mid)
}

/** Binds whoever has signed in since. Until the shop has heard it from them, the next call tries again. */
export async function bindToKeptInviter() {
  const mid = getUid() && storage.get('inviter')
  if (!mid) return
  storage.remove('inviter')
  const reply = await askShop({ map: 'applet_three_set_level_new', mid })
  if (reply.lost || wantsSignIn(reply)) storage.set('inviter', mid)
}

/** Answers the step that names the member whose link led to a page, until the shop has heard it. */
export function inviterBinding(mid?: string) {
  keepInviter(mid)
  return async function bindInviter() {
    if (mid && !(await askShop({ map: 'applet_three_set_level_new', mid })).lost) mid = ''
  }
}

/** The shop's address that also tells it whose link led here. The identity in it stays the user's own. */
export function getNewRequestUrl(mid: Value) {
  const [own] = globalData.requestUrl.split('&sharemid=')
  return `${own}&sharemid=${encodeURIComponent(mid)}`
}
