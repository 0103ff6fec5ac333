import type { CouponRow } from '@/components/ksvcom/coupons/coupon'
import { isSet, same, type Value } from '@/utils/values'

/** What `CourseTabs` reads of the product that a promotion sells. */
export interface PromotedCourse {
  /** 1 column of articles, 2 audio, 3 video. */
  type?: Value
  /** 1: an article of the mall, which has reviews and no lessons. */
  independent?: Value
  /** What the tab of the lessons is called. */
  tabField?: string
  updateNum?: Value
  totalNum?: Value
  commentCount?: Value
  detail?: string
}

/** In seconds since 1970. */
export interface SaleTimes {
  startTime?: Value
  endTime?: Value
}

export interface HomeTemplate {
  title?: string
  /** 1: merchants are invited, in the words of `applytitle`, to offer a promotion. */
  isopen?: Value
  applytitle?: string
}

/** What the homes of the promotions have in common. */
export interface PromotionHome {
  template?: HomeTemplate
  slide?: { img: string }[]
  shortcut?: { icon: string; name: string; url?: string }[]
  coupon?: CouponRow[]
}

export interface SellingShop {
  id?: Value
  name: string
  mobile?: string
  address: string
  lng: Value
  lat: Value
}

/** Without a tone it invites; the others say how things stand. */
export interface RowStatus {
  text: string
  tone?: 'grey' | 'red'
}

/** How many have looked at a goods, where the shop wants that said. */
export const viewers = (counter?: { showNum?: Value; showNumShow?: Value }) =>
  isSet(counter?.showNum) && same(counter?.showNumShow, 1) ? `${counter?.showNum}人已查看` : ''

/** An order of a course that was bought in a flash sale or a bargain. */
export interface HadBuyRow {
  id: Value
  type?: Value
  tid: Value
  statusNote?: string
  cover?: string
  name?: string
  total?: Value
  oriFee?: Value
}
