import { askShop } from '@/utils/ksvjs/askShop'
import { isSet, records, same, type Value } from '@/utils/values'

export interface MemberCardEntry {
  id: Value
  name?: string
  /** 1 open, 2 renew, 3 upgrade. */
  type?: Value
  price?: Value
  hadBuy?: Value
  hadExpire?: Value
  cardNum?: Value
  expireTime?: string
  levelDiscountShow?: string
  /** Yuan that come with the card. */
  returnPrice?: Value
  longShow?: string
  backgroundColor?: string
  backgroundImg?: string
  rights?: string
  notice?: string
}

export interface HeldLevel {
  cardId?: Value
  levelName?: string
  expireTime?: string
}

export interface VipRights {
  memberInfo?: { avatar?: string; nickname?: string }
  /** An empty list for somebody who holds no card. */
  vipInfo?: HeldLevel | []
  cardList?: MemberCardEntry[]
  navTitle?: string
  rightsTitle?: string
  cateList?: { id: Value; name: string }[]
}

export interface RightsCourseRow {
  id: Value
  type?: Value
  cover?: string
  name?: string
  brief?: string
  price?: Value
  vipLabel?: string
}

export interface CardHolder {
  name?: string
  /** "1" male, "0" female. */
  gender?: Value
  birthday?: string
  telphone?: string
  /** The balance. */
  coin?: Value
}

export interface CardOrderRow {
  desc?: string
  time?: string
  price?: Value
}

export function heldLevel({ vipInfo }: VipRights = {}) {
  return vipInfo && !Array.isArray(vipInfo) && vipInfo.cardId ? vipInfo : undefined
}

export const findCard = ({ cardList }: VipRights, id: Value) =>
  records(cardList).find((card) => same(card.id, id))

/** The term of a card that the member doesn't hold. */
export const noTerm = 'none'

/** Changes when the member buys or renews this card. Nothing: the shop didn't say. */
export async function askCardTerm(id: Value) {
  const { ok, data } = await askShop<VipRights | undefined>({ map: 'applet_knowpay_vip_rights' })
  if (!ok) return
  const { hadBuy, hadExpire, expireTime = '' } = findCard(data ?? {}, id) ?? {}
  return isSet(hadBuy) && !isSet(hadExpire) ? `until ${expireTime}` : noTerm
}
