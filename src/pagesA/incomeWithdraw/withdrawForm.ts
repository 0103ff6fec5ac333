import { couldBePhone, wrongPhone } from '@/utils/phoneRule'
import { isRecord, records, same } from '@/utils/values'
import type { Bank, LastWithdrawal, WithdrawConfig } from '@/components/ksvcom/wallet/wallet'

export type Way = 'wx' | 'bank'

export interface WithdrawForm {
  money: string
  name: string
  phone: string
  /** The bank way's card number. */
  account: string
  bank?: Bank
}

export const asksPhone = (way: Way, config: WithdrawConfig) =>
  same(way === 'wx' ? config.mobileOpen : config.bankMobileOpen, 1)

export const asksAccount = (way: Way, config: WithdrawConfig) =>
  way === 'bank' || same(config.accountOpen, 1)

/** The form as the last application of its way has left it; empty without one. */
export function filledForm(way: Way, config: WithdrawConfig = {}): WithdrawForm {
  const history = config[`${way}History`]
  const last = (isRecord(history) ? history : {}) as LastWithdrawal
  return {
    money: String(last.money ?? ''),
    name: last.realname ?? '',
    phone: last.mobile ?? '',
    account: last.account ?? '',
    bank: records(config.supportBank).findLast(({ code }) => same(code, last.bank)),
  }
}

/** The first thing that is wrong with a form. While the income is unknown, the shop judges the amount. */
export function complaintAbout(
  form: WithdrawForm,
  way: Way,
  config: WithdrawConfig,
  income?: unknown,
) {
  const money = form.money.trim() ? Number(form.money) : NaN
  const { min = 0 } = config
  if (!(money >= Number(min)))
    return `${way === 'wx' ? '提现金额提为大于等于' : '提现金额为大于等于'}${min}的整数`
  if (money > Number.parseFloat(String(income))) return '提现金额大于可提现金额'
  if (!form.name) return '姓名不能为空'
  if (asksPhone(way, config)) {
    if (!form.phone) return '手机号不能为空'
    if (!couldBePhone(form.phone)) return wrongPhone
  }
  if (way === 'bank' && !form.bank) return '请选择提现银行名称'
  if (asksAccount(way, config) && !form.account)
    return way === 'wx' ? '请输入账号信息' : '银行卡号不能为空'
}
