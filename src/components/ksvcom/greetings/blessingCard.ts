/*
 * Turns a card's record into the avatar, name and text to show, in three variants: the shop's own,
 * the owner's with default words, and the owner's with saved words.
 */
import type { Value } from '@/utils/values'

/** A New Year's card, with the shop's defaults for what its owner hasn't written. */
export interface BlessingCard {
  blessingId?: Value
  blessingName?: string
  blessingContent?: string
  blessNickname?: string
  blessAvatar?: string
  defaultName?: string
  defaultContent?: string
  shopName?: string
  shopLogo?: string
  title?: string
  music?: string
  cover?: string
}

/** What a card shows. */
export interface Greeting {
  avatar?: string
  name: string
  text: string
}

/**
 * "Mia" with the default name "wishes you joy" gives "Mia wishes you joy"; a missing part still
 * leaves the space.
 */
const signed = (sender: string | undefined, { defaultName }: BlessingCard) =>
  `${sender ?? ''} ${defaultName ?? ''}`

export const shopsGreeting = (card: BlessingCard): Greeting => ({
  avatar: card.shopLogo,
  name: signed(card.shopName, card),
  text: card.defaultContent ?? '',
})

export const defaultGreeting = (card: BlessingCard): Greeting => ({
  avatar: card.blessAvatar,
  name: signed(card.blessNickname, card),
  text: card.defaultContent ?? '',
})

export function savedGreeting(card: BlessingCard): Greeting {
  const { avatar, name, text } = defaultGreeting(card)
  // `||` lets an empty saved name or text fall back too, each independently of the other.
  return { avatar, name: card.blessingName || name, text: card.blessingContent || text }
}
