import { globalData } from '@/app-global'
import type { Coupon } from '@/components/ksvcom/couponStrip/CouponStrip.vue'
import type { KnowledgeProduct } from '@/components/ksvcom/listItem/product'
import type { Quotation } from '@/components/ksvcom/pageParts/QuotationCard.vue'
import type { Link } from '@/utils/ksvjs/links'
import { sessionForm } from '@/utils/ksvjs/shopSettings'
import { same, type Value } from '@/utils/values'

export interface LinkedPicture {
  img: string
  title?: string
  linkType?: Value
  url?: string
}

export interface LinkedTitle {
  title: string
  url?: string
}

export interface Recommendation {
  id?: Value
  type: Value
  cover: string
  name: string
}

interface Template {
  /** The layout: 59, 65, or 0 for a configured page. */
  temp?: Value
  title?: string
  searchText?: string
  entranceOpen?: Value
  memberEntrance?: string
  recommendTitle?: string
  audioTitle?: string
  quotationOpen?: Value
  quotationTitle?: string
}

interface ShopInfo {
  open?: Value
  logo?: string
  name: string
  address: string
  lat: Value
  lng: Value
  brief?: string
  link?: string
}

/** What holds for every page of the shop. */
interface Settings {
  name: string
  logo: string
  mobile?: string
  hadAttendance?: Value
  phoneOpen?: Value
  customerService?: Value
  shareOpen: Value
  /** The address of the shop's poster. */
  shareUrl: string
  shareCover: string
  shareTitle: string
  watermark?: string
  watermarkImg?: string
  openWatermark?: Value
  supportOpen?: Value
}

/** The shop's description of its home. */
export interface HomeInfo extends Settings {
  template?: Template
  isVip?: Value
  slide?: (Link & { img: string })[]
  shortcut?: { icon: string; name: string; url?: string }[]
  coupon?: Coupon[]
  shopInfo?: ShopInfo
  /** `link` is the kind of the courses. */
  kinds?: { name: string; url?: string; link: Value; goods?: KnowledgeProduct[] }[]
  notice?: LinkedTitle[]
  recommendList?: LinkedPicture[]
  recommendBig?: LinkedPicture
  recommendAudio?: LinkedTitle[]
  quotation?: Quotation
}

/** Hands the shop's settings to its other pages. */
export function publishSettings(info: HomeInfo) {
  const { name, logo, shareOpen, shareUrl, shareCover, shareTitle } = info
  globalData.hadAttendance = info.hadAttendance
  globalData.telphone = info.mobile
  globalData.phoneOpen = info.phoneOpen
  globalData.watermark = info.watermark
  globalData.openWatermark = info.openWatermark
  globalData.supportOpen = info.supportOpen
  globalData.watermarkLogo = info.watermarkImg
  globalData.namelogo = { name, logo }
  globalData.sharedata = { shareOpen, shareUrl, shareTitle: info.template?.title || name }
  globalData.shareInfo = { shareCover, shareTitle }
  globalData.customerService = info.customerService
  if (same(info.customerService, 1)) globalData.sessionForm = sessionForm()
}
