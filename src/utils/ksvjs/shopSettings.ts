import { globalData, type GlobalData } from '@/app-global'
import { same, type Value } from '@/utils/values'
import { askShop } from './askShop'

type SharedFields = 'location' | 'watermark' | 'supportOpen' | 'customerService'

interface ShopIndex extends Pick<GlobalData, SharedFields> {
  status?: Value
  msg?: string
  mobile?: string
  name: string
  logo: string
  shareOpen: Value
  shareUrl: string
  shareCover: string
  shareTitle: string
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
  globalData.namelogo = { name: shop.name, logo: shop.logo }
  globalData.watermark = shop.watermark
  globalData.supportOpen = shop.supportOpen
  globalData.telphone = shop.mobile
  globalData.mustAddress = template.mustAddress
  globalData.shareInfo = { shareCover: shop.shareCover, shareTitle: shop.shareTitle }
  globalData.sharedata = {
    shareOpen: shop.shareOpen,
    shareUrl: shop.shareUrl,
    shareTitle: template.title,
  }
  globalData.customerService = shop.customerService
  if (same(shop.customerService, 1)) globalData.sessionForm = sessionForm()
  loadPage()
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
