import type { ShopMember } from '@/app-global'
import type { OrderedGoods } from '@/components/ksvcom/buying/orders/orders'
import type { Value } from '@/utils/values'

export interface Distributor extends ShopMember {
  showId?: Value
  inviteCode?: Value
  followTime?: string
  saleAmount?: Value
  /** Commission that is still to come, and that has come. */
  deductDelay?: Value
  deductAmount?: Value
  /** Withdrawn, and under review. */
  deduct_ytx?: Value
  deduct_dsh?: Value
}

export interface Standing {
  isdistrib?: Value
  /** 0 no application, 1 under review, 2 approved. */
  isapply?: Value
}

export interface PartnerConfig extends Standing {
  pageTitle?: string
  banner?: string
  welcomeText?: string
  shopName?: string
  recommender?: string
  hasname?: Value
  hasphone?: Value
  haswx?: Value
  btnText?: string
  rightsTitle?: string
  privilege?: { iconSrc?: string; firstTitle?: string; secondTitle?: string }[]
  desc?: string
}

export interface TeamLevel {
  name: string
  level: Value
  count?: Value
}

export interface CentreConfig {
  member?: Distributor
  background?: string
  /** How many levels of the team are shown. */
  level?: Value
  down_level?: TeamLevel[]
  down_total?: Value
  noticeList?: { title?: string; link?: Value }[]
  [entry: `${string}Show`]: Value | undefined
  [entry: `${string}Name`]: string | undefined
}

export interface ExtendInfo {
  level?: { level?: string }
  qrcode?: string
  spreadImage?: string
}

interface Person {
  avatar?: string
  nickname?: string
  showId?: Value
  followTime?: string
}

export interface DownlineRow extends Person {
  mid: Value
  grade?: Value
  refer?: string
  tradeNum?: Value
  tradeMoney?: Value
}

export interface Referrer extends Person {
  index?: Value
  saleMount?: Value
  inviteCode?: Value
}

export interface RankingRow extends Person {
  rank?: Value
  saleAmount?: Value
}

export interface DealRow {
  createTime?: string
  title?: string
  amount?: Value
  backMoney?: Value
}

export interface IncomeRow {
  tid?: Value
  status?: string
  recordTime?: string
  amount?: Value
}

export interface DistribOrderRow {
  tid?: Value
  status?: string
  goods?: OrderedGoods[]
  total?: Value
}

interface SharedGoods {
  gid: Value
  cover?: string
  name?: string
}

export interface GoodsRatioRow extends SharedGoods {
  /** A course's type; anything else is a goods. */
  knowpayType?: Value
  price?: Value
  /** 2: the ratios are percentages of the price. Otherwise they are yuan. */
  ratioType?: Value
  ratio0?: Value
  ratio1?: Value
  ratio2?: Value
  ratio3?: Value
  /** How many levels above the buyer are paid. */
  threeLevel?: Value
}

export interface DistribGoodsRow extends SharedGoods {
  profit?: Value
  shareNum?: Value
}
