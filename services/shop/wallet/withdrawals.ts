/*
 * Takes members' requests to pay out their income and lets the seller settle them. An accepted
 * request takes its amount from the income at once and goes to the front of `shop.withdrawals` as
 * `inReview`. The seller's section shows the requests in that state and turns each into `paid`, or
 * into `refused` with the amount given back. The member's record and the wallet's history read the
 * same list.
 */
import type {
  LastWithdrawal,
  WithdrawConfig,
  WithdrawRecordRow,
} from '../../../src/components/ksvcom/wallet/wallet.ts'
import type { Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { newId } from '../../ids.ts'
import { userById } from '../../rest/users.ts'
import { memberOf } from '../identity.ts'
import { changeIncome } from '../members/balance.ts'
import {
  done,
  isCallable,
  membersOnly,
  pageOf,
  refusal,
  success,
  type ShopTable,
} from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'
import type { Member, Shop } from '../world.ts'

/**
 * `money` is a positive amount in yuan; only `withdrawalChanges` turns it negative, for the
 * history. `state` is a key of `states`, where its code and wording are looked up, and `at` is in
 * milliseconds.
 */
export interface Withdrawal {
  id: string
  uid: string
  way: 'wx' | 'bank'
  money: number
  payee: Omit<LastWithdrawal, 'money'>
  state: keyof typeof states
  at: number
}

const least = 10
const ways = { wx: '微信提现', bank: '银行卡提现' }
const states = {
  inReview: { statusCode: 0, status: '审核中' },
  paid: { statusCode: 1, status: '已到账' },
  refused: { statusCode: 2, status: '未通过', statusNote: '姓名与账户不符' },
}
/**
 * Codes count up from 1001 in this order, so 湖畔银行 is 1002. Requests keep the code and not the
 * name, so a new bank belongs at the end.
 */
const supportBank = ['青禾银行', '湖畔银行', '桂花农商银行', '远山银行'].map((bank, position) => ({
  code: String(1001 + position),
  bank,
}))

export const withdrawals: ShopTable = {
  applet_three_withdraw_cfg_new: membersOnly((_, member, { shop }) => {
    function last(way: Withdrawal['way']): LastWithdrawal | [] {
      // The list has the newest first, so the first match is the latest request of that way,
      // whatever became of it. Without one the answer is an empty array.
      const found = withdrawalsOf(member, shop).find((withdrawal) => withdrawal.way === way)
      return found ? { ...found.payee, money: found.money } : []
    }
    return success({
      min: least,
      wxOpen: 1,
      mobileOpen: 1,
      accountOpen: 0,
      bankOen: 1,
      bankMobileOpen: 0,
      serviceMsg: `${least}元起提，不收手续费`,
      desc: '申请提交后由商家审核，通过后1至3个工作日到账；未通过的金额会退回可提现收益。',
      supportBank,
      wxHistory: last('wx'),
      bankHistory: last('bank'),
    } satisfies WithdrawConfig)
  }),

  applet_three_apply_tx_new: membersOnly((fields, member, { shop }) => {
    const { type: way, name: realname, phone: mobile, account, bankCode: bank } = fields
    const money = readYuan(fields.money)
    if (way !== 'wx' && way !== 'bank') return refusal('请选择提现方式')
    // Unreadable text has become 0 by now, so this check refuses it as well, which is why the
    // message also mentions the decimals.
    if (money < least) return refusal(`${least}元起提，最多两位小数`)
    if (money > member.income) return refusal('提现金额大于可提现金额')
    const obstacle = obstacleToPayee(fields)
    if (obstacle) return refusal(obstacle)

    // The amount is taken when the member applies, not when the seller pays, so it cannot be
    // requested twice: of an income of 100, a request for 80 leaves 20, and a second one for 30 is
    // refused.
    changeIncome(member, -money)
    shop.withdrawals.unshift({
      id: newId(),
      uid: member.account.uid,
      way,
      money,
      payee: { realname, mobile, account, bank },
      state: 'inReview',
      at: Date.now(),
    })
    return done('提现申请已提交，请等待审核')
  }),

  applet_three_tx_record_new: membersOnly(({ page }, member, { shop }) =>
    success(
      pageOf(withdrawalsOf(member, shop), page).map(
        ({ way, state, money, at }): WithdrawRecordRow => ({
          type: ways[way],
          ...states[state],
          money: money.toFixed(2),
          time: timeText(at),
        }),
      ),
    ),
  ),
}

export const withdrawalsSection: SellerSection = {
  title: '提现申请',
  // The entries are built afresh on each call and only from requests in review. Once settled, a
  // request has no entry and no buttons, so a refusal cannot give the money back twice.
  entries: (world) =>
    world.shop.withdrawals
      .filter(({ state }) => state === 'inReview')
      .map((withdrawal) => {
        const { id, uid, way, money, at } = withdrawal
        const { realname, mobile, bank: code, account } = withdrawal.payee
        // Turns the kept code back into the bank's name. A WeChat request has no matching bank,
        // and the empty parts are filtered out of the note below.
        const bank = supportBank.find((one) => one.code === code)?.bank
        // Counts on the uid of a kept request still belonging to a user.
        const member = memberOf(userById(uid, world)!, world)
        return {
          id,
          title: `${member.account.nickname} ${ways[way]} ￥${money.toFixed(2)}`,
          notes: [
            timeText(at),
            `收款人：${[realname, mobile, bank, account].filter(Boolean).join(' ')}`,
          ],
          moves: {
            // Paying changes the state alone, since the amount left the income with the
            // application.
            打款: () => (withdrawal.state = 'paid'),
            拒绝() {
              withdrawal.state = 'refused'
              // Gives back exactly what the application took. `withdrawalChanges` leaves out
              // refused requests, so the history then shows neither the payment nor its return.
              changeIncome(member, money)
            },
          },
        }
      }),
}

/** 0 for a text that is no amount. */
export const readYuan = (text = '') => (/^\d{1,7}(\.\d{0,2})?$/.test(text) ? Number(text) : 0)

/**
 * Filtering keeps the shop's order, newest first, which the lookup of the last request relies on.
 */
export const withdrawalsOf = ({ account }: Member, shop: Shop) =>
  shop.withdrawals.filter(({ uid }) => uid === account.uid)

/** What has left the income, in the form of the balance's changes. */
export const withdrawalChanges = (member: Member, shop: Shop) =>
  withdrawalsOf(member, shop)
    .filter(({ state }) => state !== 'refused')
    .map(({ way, state, money, at }) => ({
      desc: `${ways[way]}（${states[state].status}）`,
      money: -money,
      at,
    }))

/**
 * Gives the first reason against the payee, or undefined if there is none. It expects `type` to be
 * checked already, as anything but `wx` is treated as a bank: WeChat needs a valid phone number, a
 * bank a listed code and an account of 16 to 19 digits.
 */
function obstacleToPayee({ type, name, phone, account = '', bankCode }: Fields) {
  if (!name?.trim()) return '姓名不能为空'
  if (type === 'wx') return isCallable(phone) ? undefined : '请输入正确的手机号'
  if (!supportBank.some(({ code }) => code === bankCode)) return '暂不支持该银行'
  if (!/^\d{16,19}$/.test(account)) return '请输入正确的银行卡号'
}
