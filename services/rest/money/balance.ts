/*
 * Keeps a user's money in fen in world.balances and tells it in yuan. The operations get the
 * account from balanceOf, which hands out the stored object itself, so a change to it lasts
 * without being written back. A withdrawal leaves `available` at once and waits under review; the
 * answer of myBalance adds such sums again to show the full balance.
 */
import type { Fields } from '../../call.ts'
import { daysAgo, timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'
import { readAmount, toYuan } from './ledger.ts'

/**
 * These numbers go to the app unchanged as the status of a withdrawal.
 */
const [underReview, approved, refused] = [1, 2, 3]

interface Balance {
  /** What can be withdrawn. The balance also counts what is under review. */
  available: number
  /**
   * The last four digits of the bound card; empty while none is bound.
   */
  cardTail: string
  withdrawals: { fen: number; status: number; asked: string; reviewed: string }[]
}

export function createBalances() {
  // A sample is reviewed the day after it was asked: with age 16, asked is daysAgo(16) and
  // reviewed daysAgo(15).
  const withdrawal = (fen: number, status: number, age: number) => ({
    fen,
    status,
    asked: `${daysAgo(age)} 20:36`,
    reviewed: status === underReview ? '' : `${daysAgo(age - 1)} 10:05`,
  })
  const withdrawals = [
    withdrawal(5000, underReview, 1),
    withdrawal(12000, approved, 16),
    withdrawal(30000, refused, 40),
  ]
  const mother: Balance = { available: 26850, cardTail: '6688', withdrawals }
  return { balances: new Map([['1001', mother]]) }
}

export const balance: Operations = {
  '/v2/User/myBalance'(fields, world) {
    const { available, cardTail, withdrawals } = balanceOf(fields, world)
    // With the sample data, 26850 available and 5000 under review give a balance of 318.50, of
    // which 268.50 can be withdrawn.
    const held = withdrawals.filter(({ status }) => status === underReview)
    return {
      code: 200,
      data: {
        available_balance: toYuan(available),
        balance: toYuan(held.reduce((sum, { fen }) => sum + fen, available)),
        bank_card_num: cardTail,
        withdrawRecord: withdrawals.map(({ fen, status, asked, reviewed }) => ({
          amount: toYuan(fen),
          status,
          create_time: asked,
          end_time: reviewed,
        })),
      },
    }
  },
  '/v2/User/withdrawBalance'(fields, world) {
    const account = balanceOf(fields, world)
    const fen = readAmount(fields.money)
    // All refusals come before the first change, so a refused call leaves the account as it was.
    if (!account.cardTail) throw new Refusal('请先绑定银行卡')
    if (fen > account.available) throw new Refusal('可用余额不足')
    account.available -= fen
    const asked = timeText(Date.now())
    // Put in front to keep the newest first.
    account.withdrawals.unshift({ fen, status: underReview, asked, reviewed: '' })
    return { code: 200 }
  },
  '/v2/User/bindBankCard'(fields, world) {
    const account = balanceOf(fields, world)
    const number = fields.bank_card_number?.trim() ?? ''
    if (!fields.account_holder?.trim()) throw new Refusal('请输入持卡人姓名')
    if (!/^\d{16,19}$/.test(number)) throw new Refusal('银行卡号有误')
    account.cardTail = number.slice(-4)
    return { code: 200 }
  },
}

function balanceOf(fields: Fields, world: World) {
  const { uid } = signedIn(fields, world)
  const account = world.balances.get(uid) ?? { available: 0, cardTail: '', withdrawals: [] }
  // Stores the fresh account of a first call; for a known user it puts back the same object.
  world.balances.set(uid, account)
  return account
}
