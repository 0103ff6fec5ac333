import { watch } from 'vue'
import { userChanges } from '@/api/identity'
import { globalData } from '@/app-global'
import { withLoading } from '@/host/feedback'
import type { Value } from '@/utils/values'
import { askShop } from './askShop'

/** Binds the member to the one who invited them. */
export async function requestdistributionInfo(mid: Value | undefined = globalData.scene) {
  await withLoading(askShop({ map: 'applet_three_set_level_new', mid }))
}

/** Signing in leaves the page that the invitation opened: the binding follows by itself. */
export function bindAfterSignIn(mid: Value) {
  watch(userChanges, () => askShop({ map: 'applet_three_set_level_new', mid }), { once: true })
}

/** Answers the step that names the member whose link led to a page, until the shop has heard it. */
export function inviterBinding(mid?: string) {
  return async function bindInviter() {
    if (mid && !(await askShop({ map: 'applet_three_set_level_new', mid })).lost) mid = ''
  }
}

/** The shop's address that also tells it whose link led here. The identity in it stays the user's own. */
export function getNewRequestUrl(mid: Value) {
  const [own] = globalData.requestUrl.split('&sharemid=')
  return `${own}&sharemid=${encodeURIComponent(mid)}`
}
