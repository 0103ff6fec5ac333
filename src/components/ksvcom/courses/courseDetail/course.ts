import type { Value } from '@/utils/values'

/** A course as `applet_knowpay_goods_detail` answers it. */
export interface KnowpayGoodsRecord {
  id: Value
  name?: string
  cover?: string
  /** 2 is a wide cover. */
  coverType?: Value
  /** What this member pays, with a member card or in a flash sale too. */
  price?: Value
  oriPrice?: Value
  isVip?: Value
  isVipPrice?: Value
  minVipPrice?: Value
  maxVipPrice?: Value
  isPoint?: Value
  points?: Value
  hadBuy?: Value
  seckill?: Value
  /** In seconds since 1970. */
  limit?: { startTime: Value; endTime: Value }
  /** 2 once the flash sale has ended. */
  status?: Value
  readNum?: Value
  brief?: string
  label?: string[]
  author?: Value
  authorInfo?: { id: Value }
  expertInfo?: { id: Value; avatar?: string; name?: string; brief?: string; isFollow?: Value }
  /** What the tab of the lessons is called. */
  tabField?: string
  updateNum?: Value
  totalNum?: Value
  detail?: string
  allowComment?: Value
  commentCount?: Value
}
