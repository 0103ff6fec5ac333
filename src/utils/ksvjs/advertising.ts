import type { Value } from '@/utils/values'
import { askShop } from './askShop'

export type AdPlace =
  'informationList' | 'informationDetail' | 'subjectIndex' | 'prizeIndex' | 'postList'

/** For each place whether it shows advertising (1), and which. */
export type AdInfo = { [Name in AdPlace as `${Name}AdOpen`]?: Value } & {
  [Name in AdPlace as `${Name}AdId`]?: string
}

export interface AdPage {
  adInfo?: AdInfo
  /** The list row, counted from 0, after which the advertising stands. */
  randomIndex?: number
}

/** Loads the advertising settings into a page. */
export async function requestAd(page: AdPage) {
  const reply = await askShop<AdInfo>({ map: 'applet_city_advertisement_cfg' })
  if (!reply.ok) return
  page.adInfo = reply.data
  page.randomIndex = Math.round(9 * Math.random())
}
