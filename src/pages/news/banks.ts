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
