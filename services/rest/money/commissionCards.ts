/*
 * Manages the bank cards to which commission is paid, and the withdrawals. Cards and balance live
 * on the inviter that inviterOf returns, so both are shared with the invitation operations and
 * changed in place. A card must be bound before applyMoney accepts its id; the bank lists come
 * from fixed content and need no user.
 */
import { picture, type Call } from '../../call.ts'
import { newId } from '../../ids.ts'
import { useCode } from '../account/smsCodes.ts'
import { banks } from '../content/commission.ts'
import { Refusal, type Operations } from '../operations.ts'
import { portrait, signedIn } from '../users.ts'
import { inviterOf } from './commission.ts'
import { readAmount, toYuan } from './ledger.ts'

/**
 * 100 yuan in fen. Exactly this amount passes, as the check below is for less.
 */
const leastWithdrawal = 100_00

export const commissionCards: Operations = {
  '/v2/Commission/bankCardInfo'(fields, world, call) {
    const user = signedIn(fields, world)
    const { cards, fen } = inviterOf(fields, world)
    const cardInfo = cards.map(({ id, bank, number }) => {
      // A card keeps its bank as the text sent in type_id, so the number of the bank is turned
      // into text to compare. A bank not in the list gets a general name.
      const name = banks.find(({ id }) => String(id) === bank)?.name ?? '其他银行'
      return { id, name, img: picture(call, 'logo', name), bank_card_number: number }
    })
    const userInfo = {
      nickname: user.nickname,
      photo: portrait(user, call),
      available_balance: toYuan(fen),
    }
    return { data: { cardInfo, userInfo } }
  },
  '/v2/Commission/applyMoney'(fields, world) {
    const inviter = inviterOf(fields, world)
    const fen = readAmount(fields.amount)
    if (!inviter.cards.some(({ id }) => id === fields.card_id)) throw new Refusal('银行卡不存在')
    if (fen < leastWithdrawal) throw new Refusal('提现金额必须大于100', 205)
    // `fen` is known to be at least the minimum here, and after this check the subtraction cannot
    // go below zero.
    if (fen > inviter.fen) throw new Refusal('账户余额不足', 206)
    inviter.fen -= fen
    return { code: 200 }
  },
  '/v2/Commission/bindBankCards'(fields, world) {
    const { cards } = inviterOf(fields, world)
    const { bank_card_number: number = '', type_id: bank = '' } = fields
    // 15 to 19 digits, the first not a zero; a missing number is empty and fails too.
    if (!/^[1-9]\d{14,18}$/.test(number)) throw new Refusal('银行卡号有误')
    if (cards.some((card) => card.number === number)) throw new Refusal('银行卡已存在', 204)
    // Called after the checks of the number, so a mistyped card never gets as far as the code, and
    // before the push, so that a throw here adds no card.
    useCode(fields.phone, fields.verification, world)
    cards.push({ id: newId(), bank, number })
    return { code: 200 }
  },
  '/v2/Commission/delUserCard'(fields, world) {
    const inviter = inviterOf(fields, world)
    // An unknown id removes nothing and is still answered with 200.
    inviter.cards = inviter.cards.filter(({ id }) => id !== fields.id)
    return { code: 200 }
  },

  '/v2/Commission/bankCardType'(_fields, _world, call) {
    // A Set keeps the order of first appearance, so the groups follow the order of `banks`.
    const letters = [...new Set(banks.map(({ letter }) => letter))]
    const data = letters.map((name) => ({
      name,
      members: withLogos(call).filter(({ letter }) => letter === name),
    }))
    return { data }
  },
  /** An empty text finds nothing: the app shows what is found under the whole list. */
  '/v2/Commission/searchCardType'({ seach = '' }, _world, call) {
    const words = seach.trim()
    return { data: withLogos(call).filter(({ name }) => words && name.includes(words)) }
  },
}

const withLogos = (call: Call) =>
  banks.map((bank) => ({ ...bank, img: picture(call, 'logo', bank.name) }))
