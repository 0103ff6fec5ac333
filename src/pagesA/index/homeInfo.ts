/*
 * Describes what the shop answers about its home page and copies the part that other pages need
 * into shared state. Most fields are optional, so a reader has to cope with a home that lacks
 * them. `publishSettings` takes one such answer and writes to `globalData`, besides handing the
 * whole record to `keepShopSettings`.
 */
import { globalData } from '@/app-global'
import type { CouponRow } from '@/components/ksvcom/coupons/coupon'
import type { KnowledgeProduct } from '@/components/ksvcom/courses/listItem/product'
import type { Quotation } from '@/components/ksvcom/common/pageParts/QuotationCard.vue'
import type { Link } from '@/utils/ksvjs/links'
import { keepShopSettings, type ShopSettings } from '@/utils/ksvjs/shopSettings'
import type { Value } from '@/utils/values'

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

/** The shop's description of its home. */
export interface HomeInfo extends ShopSettings {
  hadAttendance?: Value
  phoneOpen?: Value
  watermarkImg?: string
  openWatermark?: Value
  template?: Template
  isVip?: Value
  slide?: (Link & { img: string })[]
  shortcut?: { icon: string; name: string; url?: string }[]
  coupon?: CouponRow[]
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
  // An empty template title falls back to the shop's name as well, because of `||`.
  keepShopSettings(info, info.template?.title || info.name)
  // These assignments are unconditional: a field that the new answer lacks becomes undefined here,
  // so nothing of an earlier answer stays behind.
  globalData.hadAttendance = info.hadAttendance
  globalData.phoneOpen = info.phoneOpen
  globalData.openWatermark = info.openWatermark
  // The name changes on the way: `watermarkImg` in the answer is `watermarkLogo` for the readers
  // of `globalData`.
  globalData.watermarkLogo = info.watermarkImg
}
