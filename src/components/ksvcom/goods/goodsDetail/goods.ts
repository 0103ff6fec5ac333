import { navigate } from '@/host/navigation'
import { amount, same, type Value } from '@/utils/values'
import type { OptionModel } from '@/components/ksvcom/buying/buySheet/options'
import type { CouponRow } from '@/components/ksvcom/coupons/coupon'
import type { GoodsPictures } from '../goodsGallery/pictures'

type Values<Name extends string> = Partial<Record<Name, Value>>

interface Prices extends Values<
  | 'price'
  | 'minPrice'
  | 'maxPrice'
  | 'oriPrice'
  | 'minOriPrice'
  | 'maxOriPrice'
  | 'noVipPrice'
  | 'minNoVipPrice'
  | 'maxNoVipPrice'
> {
  /** 1: the price is agreed on request. */
  isDiscuss?: Value
  /** 1: the buyer holds a member card. */
  isVip?: Value
  /** 1: the goods has member prices. */
  isVipPrice?: Value
  vipLabel?: string
  showVipList?: Value
  vipPriceList?: { identity: string; price: Value }[]
}

interface FlashSale {
  /** 1 running, 2 announced. */
  seckill?: Value
  /** In seconds since the epoch. */
  limit?: Values<'startTime' | 'endTime'>
  limitStartTime?: string
  preLimit?: Values<'minPrice' | 'maxPrice'>
  limitShareTitle?: string
  limitShareImg?: string
  fakeExampleList?: { title: string; num: Value; time: string }[]
}

interface Offers {
  /** The group buy that the goods is in. */
  gbId?: Value
  /** Rebates for the buyer and for three levels of affiliates. */
  deductList?: Value[]
  isDeduct?: Value
  coupon?: CouponRow[]
  fullAct?: { typeDesc: string; name: string }[]
  showBuyCard?: Value
}

type Counters = Values<'showNum' | 'showNumShow' | 'sold' | 'soldShow' | 'stockShow'>

/** What `applet_goods_detail` answers. */
export interface GoodsDetailRecord
  extends GoodsPictures, OptionModel, Prices, FlashSale, Offers, Counters {
  id?: Value
  brief?: string
  /** The most that one purchase may hold. */
  purchase?: Value
  islimit?: Value
  purchaseNote?: string
  sendDate?: string
  newLabel?: string[]
  parameter?: string
  weight?: Value
  isCollect?: Value
  cartNum?: Value
  /** The merchant: `esId` goes into calls, `esid` opens the merchant's page. */
  esId?: Value
  esid?: Value
  shop?: { id?: Value; logo?: string; name?: string; showNum?: Value }
  recommendGoods?: { gid: Value; cover: string; name: string; price: Value }[]
  wxGroupData?: { show?: Value }
  detail?: string
}

export const isInFlashSale = ({ seckill }: GoodsDetailRecord) => same(seckill, 1)

export const paysMemberPrice = ({ isVipPrice, isVip }: GoodsDetailRecord) =>
  same(isVipPrice, 1) && same(isVip, 1)

/** Empty for the operator's own goods. */
export const merchantId = ({ esId }: GoodsDetailRecord) => (same(esId, 0) ? '' : (esId ?? ''))

/** "min-max" where that is a real range, else the one price. */
export function priceRange(min?: Value, max?: Value, price?: Value) {
  const isRange = amount(min) > 0 && amount(max) > 0 && amount(min) !== amount(max)
  return isRange ? `${min}-${max}` : price
}

/** What the buy sheet was opened for; empty offers both. */
export type BuyMode = '' | 'addcart' | 'buy'

export const openBuyMenberCard = () => navigate('/subpages/buyMenberCard/buyMenberCard')
