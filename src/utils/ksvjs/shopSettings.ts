import { globalData, type GlobalData } from '@/app-global'
import { same, type Value } from '@/utils/values'
import { askShop } from './askShop'

/** What each of the shop's homes tells of the shop, for all its other pages. */
export interface ShopSettings extends Pick<
  GlobalData,
  'watermark' | 'supportOpen' | 'customerService'
> {
  mobile?: string
  name: string
  logo: string
  shareOpen: Value
  /** The address of the shop's poster. */
  shareUrl: string
  shareCover: string
  shareTitle: string
}

interface ShopIndex extends ShopSettings, Pick<GlobalData, 'location'> {
  status?: Value
  msg?: string
  template: { title: string; mustAddress?: Value }
}

/** Loads what the pages of a shop share, and then the page that asks. */
export async function commonIndex(loadPage: () => unknown) {
  const reply = await askShop<ShopIndex>({ map: 'applet_city_index', lng: 0, lat: 0 })
  if (!reply.ok) return
  const { template, ...shop } = reply.data
  globalData.shopStatus = shop.status
  globalData.shopMsg = shop.msg
  globalData.location = shop.location
  globalData.mustAddress = template.mustAddress
  keepShopSettings(shop, template.title)
  loadPage()
}

export function keepShopSettings(shop: ShopSettings, posterTitle: string) {
  const { name, logo, shareOpen, shareUrl, shareCover, shareTitle } = shop
  globalData.namelogo = { name, logo }
  globalData.watermark = shop.watermark
  globalData.supportOpen = shop.supportOpen
  globalData.telphone = shop.mobile
  globalData.shareInfo = { shareCover, shareTitle }
  globalData.sharedata = { shareOpen, shareUrl, shareTitle: posterTitle }
  globalData.customerService = shop.customerService
  if (same(shop.customerService, 1)) globalData.sessionForm = sessionForm()
}

/** What pages show of the app's version and of the shop's support; empty texts where it is unset. */
interface VersionPage {
  curVersion: string
  watermark: string
  supportOpen: Value
  openWatermark: Value
  watermarkLogo: string
}

export function setVersion(page: Partial<VersionPage>) {
  page.curVersion = globalData.version ?? ''
  page.watermark = globalData.watermark ?? ''
  page.supportOpen = globalData.supportOpen ?? ''
  page.openWatermark = globalData.openWatermark ?? ''
  page.watermarkLogo = globalData.watermarkLogo ?? ''
}

/** What the customer service is told of the member. */
export function sessionForm() {
  const { nickname: nickName, city } = globalData.userInfo
  return JSON.stringify({ nickName, city })
}
