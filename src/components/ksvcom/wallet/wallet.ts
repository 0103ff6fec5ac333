import type { Value } from '@/utils/values'

export interface WalletHistoryRow {
  statusDesc?: string
  /** 1: the money came in. */
  status?: Value
  money?: Value
  time?: string
}

export interface RechargePackage {
  id: Value
  money?: Value
  /** What is credited, and the bonus on top. */
  coin?: Value
  give?: Value
  backgroundColor?: string
  backgroundImg?: string
  /** 1: it also gives a member level. */
  isIdentity?: Value
  levelName?: string
  levelDiscount?: Value
  levelDesc?: string
}

export interface RechargeConfig {
  prompt?: string
  list?: RechargePackage[]
  custom?: Value
  /** 1: a note is asked for before the payment. */
  remark?: Value
}

export interface Bank {
  code: Value
  bank: string
}

export interface LastWithdrawal {
  money?: Value
  realname?: string
  mobile?: string
  account?: string
  /** The bank's code. */
  bank?: Value
}

export interface WithdrawConfig {
  min?: Value
  wxOpen?: Value
  mobileOpen?: Value
  accountOpen?: Value
  /** The shop spells it so. */
  bankOen?: Value
  bankMobileOpen?: Value
  serviceMsg?: string
  desc?: string
  supportBank?: Bank[]
  wxHistory?: LastWithdrawal | []
  bankHistory?: LastWithdrawal | []
}

export interface WithdrawRecordRow {
  type?: string
  status?: string
  /** 1 paid out, 2 refused. */
  statusCode?: Value
  statusNote?: string
  time?: string
  money?: Value
}
