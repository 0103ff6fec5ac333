import { roundToFen } from '../prices.ts'
import type { Member } from '../world.ts'

/** The only way in which a balance changes. `money` is in yuan, below zero for a payment. */
export function changeBalance(member: Member, money: number, desc: string) {
  member.money = roundToFen(member.money + money)
  member.balanceChanges.unshift({ desc, money, at: Date.now() })
}

/** The same for what can be withdrawn. Whoever calls it keeps the record. */
export function changeIncome(member: Member, money: number) {
  member.income = roundToFen(member.income + money)
}
