/*
 * Shows what came into and went out of a member's money, and fills the balance from income or by a
 * recharge. Amounts are in yuan and read with `readYuan`, whose 0 for unreadable text lets one
 * check refuse both a bad amount and none. A transfer changes income and balance together, while a
 * recharge hands its booking to `charge` as `onPaid`.
 */
import type {
  RechargeConfig,
  WalletHistoryRow,
} from '../../../src/components/ksvcom/wallet/wallet.ts'
import { payTypes } from '../../../src/utils/ksvjs/orderCodes.ts'
import { timeText } from '../../dates.ts'
import { changeBalance, changeIncome } from '../members/balance.ts'
import { charge } from '../members/charges.ts'
import { done, membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { readYuan, withdrawalChanges } from './withdrawals.ts'

const packages = [
  { id: 1, money: 50, give: 0, backgroundColor: '#3d6a8f' },
  { id: 2, money: 200, give: 10, backgroundColor: '#0a7d59' },
  { id: 3, money: 500, give: 40, backgroundColor: '#8f6418' },
]
const largestRecharge = 5000

export const wallet: ShopTable = {
  applet_city_inout_history: membersOnly(({ type, page }, member, { shop }) =>
    success(
      pageOf(changesOf(type, member, shop), page).map(({ desc, money, at }): WalletHistoryRow => ({
        statusDesc: desc,
        status: money > 0 ? 1 : 2,
        money: Math.abs(money).toFixed(2),
        time: timeText(at),
      })),
    ),
  ),

  applet_city_tx_2_balance: membersOnly((fields, member) => {
    const money = readYuan(fields.money)
    if (!money) return refusal('请输入正确的金额')
    if (money > member.income) return refusal('可用收益不足')
    // Both sums change by the same amount, and only after the checks: with an income of 30, a
    // transfer of 50 is refused before either is touched.
    changeIncome(member, -money)
    changeBalance(member, money, '收益转入余额')
    return done('已转入余额')
  }),

  applet_member_recharge_cfg: () =>
    success({
      prompt: '余额可以购买商品、课程和会员卡，充值后不能提现。',
      list: packages.map((offer) => ({ ...offer, coin: offer.money, isIdentity: 0 })),
      custom: 1,
      remark: 0,
    } satisfies RechargeConfig),

  /** A package costs its own price, whatever `price` says. */
  applet_member_recharge_pay: membersOnly(({ pid, price }, member, world, call) => {
    const offer = packages.find(({ id }) => String(id) === pid)
    // A `pid` that matches no package is refused instead of falling back to the sent price. Only a
    // request without one may name its own amount.
    if (pid && !offer) return refusal('充值套餐已下架')
    const amount = offer?.money ?? readYuan(price)
    if (!amount) return refusal('充值金额不合法')
    if (amount > largestRecharge) return refusal(`单次最多充值${largestRecharge}元`)

    const subject = '余额充值'
    function onPaid() {
      // The gift is booked separately and gets its own row in the history: package 2 adds 200 and
      // then 10, though only 200 is charged.
      changeBalance(member, amount, subject)
      if (offer?.give) changeBalance(member, offer.give, '充值赠送')
    }
    const made = charge({ subject, amount, payType: payTypes.online, onPaid }, member, world, call)
    // `charge` answers with a string when it cannot be made, and that string is the reason shown
    // to the member.
    return typeof made === 'string' ? refusal(made) : success(made.params)
  }),
}

/** 1 is all that came into the balance, 2 all that left it, 3 the withdrawals of income. */
function changesOf(type: string | undefined, member: Member, shop: Shop) {
  // Withdrawals come out of the income, so they are read from the shop's list and not from the
  // balance changes. A missing or unknown type is treated like 1.
  if (type === '3') return withdrawalChanges(member, shop)
  return member.balanceChanges.filter(({ money }) => (type === '2' ? money < 0 : money > 0))
}
