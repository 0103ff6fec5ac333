import { globalData, type Value } from '@/app-global'
import { hideLoading, showLoading } from '@/host/feedback'
import { askShop } from './askShop'

/** Binds the member to the one who invited them. */
export async function requestdistributionInfo(mid: Value | undefined = globalData.scene) {
  showLoading()
  await askShop({ map: 'applet_three_set_level_new', mid })
  hideLoading()
}

/** The shop's address that also tells it whose link led here. The identity in it stays the user's own. */
export function getNewRequestUrl(mid: Value) {
  const [own] = globalData.requestUrl.split('&sharemid=')
  return `${own}&sharemid=${encodeURIComponent(mid)}`
}
