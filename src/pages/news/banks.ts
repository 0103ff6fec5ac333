import { identity, restPost } from '@/api/rest'
import type { Value } from '@/utils/values'

export interface Bank {
  id: Value
  name: string
  /** The logo. */
  img: string
  letter?: string
}

/** What the bank chooser leaves for the card form. */
export interface BankChoice {
  typeId?: Value
  typeName?: string
}

export interface CommissionCard extends Bank {
  bank_card_number?: string
}

interface CardInfo {
  cardInfo?: CommissionCard[]
  userInfo?: { nickname?: string; photo?: string; available_balance?: Value }
}

/** The member's cards, and what they can withdraw. */
export const askCards = () => restPost<CardInfo>('/v2/Commission/bankCardInfo', identity())
