/*
 * Sells member cards and shows what they bring: the cards on offer, the courses with a member
 * price, the holder's details and the past purchases. A purchase goes through charge, and giveCard
 * runs as its onPaid, so a term starts only once it is paid. Terms are added at the front of
 * member.cardTerms, and termOf, isValid and bestCard derive from that list whether a card is held,
 * still runs or ranks highest.
 */
import type {
  CardHolder,
  CardOrderRow,
  MemberCardEntry,
  RightsCourseRow,
  VipRights,
} from '../../../src/components/ksvcom/memberCards/cards.ts'
import { payTypes } from '../../../src/utils/ksvjs/orderCodes.ts'
import { dayLength, readDate, timeText } from '../../dates.ts'
import { portrait } from '../../rest/users.ts'
import { courseCover, findCourses } from '../courses/knowledge.ts'
import { cardNotice, cards, type Card } from '../data/cards.ts'
import { topics } from '../data/courses.ts'
import { findMember } from '../identity.ts'
import { coursePrice } from '../prices.ts'
import { isCallable, membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'
import { changeBalance } from './balance.ts'
import { charge, findCharge } from './charges.ts'

const kinds = { open: 1, renew: 2, upgrade: 3 }
/** The card's form numbers its two ways to pay by itself. */
const fromBalance = '2'

export const memberCards: ShopTable = {
  applet_knowpay_vip_rights(fields, world, call) {
    const member = findMember(fields, world)
    const best = member && bestCard(member)
    // A card without a price is offered to guests and to members with no terms at all. Anyone else
    // sees it only while it is their best valid card.
    const offered = cards.filter((card) => card.price || card === best || !member?.cardTerms.length)
    return success({
      memberInfo: member
        ? { avatar: portrait(member.account, call), nickname: member.account.nickname }
        : { nickname: '游客' },
      vipInfo: best
        ? { cardId: best.id, levelName: best.level, expireTime: expiryOf(best, member) }
        : [],
      cardList: offered.map((card) => cardEntry(card, member)),
      navTitle: '',
      rightsTitle: '会员专享课程',
      cateList: [{ id: 0, name: '全部' }, ...topics],
    } satisfies VipRights)
  },

  applet_knowpay_vip_goods({ cate = '', page }, world, call) {
    const courses = findCourses({ category: cate }, world).filter(
      ({ price, flashPrice }) => price && !flashPrice,
    )
    return success(
      pageOf(courses, page).map((course): RightsCourseRow => {
        const { id, type, name, brief } = course
        // Priced as for a card holder whoever asks, so guests get the member price here too.
        const price = coursePrice(course, { hasCard: true }).toFixed(2)
        return {
          id,
          type,
          name,
          brief,
          price,
          cover: courseCover(course, call),
          vipLabel: '会员价',
        }
      }),
    )
  },

  applet_store_member_info: membersOnly((_, { account, cardHolder, money }) =>
    success({
      name: '',
      gender: account.role === 'dad' ? '1' : '0',
      birthday: '',
      telphone: account.phone,
      ...cardHolder,
      coin: money.toFixed(2),
    } satisfies CardHolder),
  ),

  applet_buy_member_card: membersOnly((fields, member, world, call) => {
    const { name = '', gender = '', telphone = '' } = fields
    const card = cards.find(({ id }) => String(id) === fields.cardid)
    if (!card) return refusal('会员卡不存在')
    // Only a term that still runs blocks the purchase. An expired one lets it through, and the
    // subject below then calls it a renewal.
    if (isValid(card, member)) return refusal('您已经持有这张会员卡了')
    // Expired terms count as well: whoever has had a card can't take a free one afterwards.
    if (!card.price && member.cardTerms.length) return refusal('体验卡仅限新会员领取')
    if (!isCallable(telphone)) return refusal('请输入正确的手机号码')

    const payType = fields.payType === fromBalance ? payTypes.balance : payTypes.online
    const subject = `${termOf(card, member) ? '续费' : '开通'}${card.name}`
    // Runs inside charge when the card is free or the balance pays, but later, after the cashier's
    // payment, when the app has to go there.
    const onPaid = () => giveCard(card, member, subject)
    const made = charge({ subject, amount: card.price, payType, onPaid }, member, world, call)
    if (typeof made === 'string') return refusal(made)
    // Stored as soon as the charge is made, even while the cashier's payment is still open. A
    // refused charge has returned above and leaves the earlier details alone.
    member.cardHolder = { name, gender, telphone, birthday: readDate(fields.birthday) ?? '' }
    // Only a charge for the cashier has params. It answers dzf, and applet_pay_member_card then
    // hands out the params for this tid; a charge paid at once answers zfcg.
    return success({ tid: made.number, status: made.params ? 'dzf' : 'zfcg' })
  }),

  applet_pay_member_card: membersOnly(({ tid }, member, { shop }) => {
    const found = findCharge(tid, member, shop)
    return found?.state === 'unpaid' ? success(found.params) : refusal('该订单无需支付')
  }),

  applet_card_order_list: membersOnly(({ page }, { cardTerms }) =>
    success(
      pageOf(cardTerms, page).map(({ desc, price, boughtAt }): CardOrderRow => ({
        desc,
        price: price.toFixed(2),
        time: timeText(boughtAt),
      })),
    ),
  ),
}

/** The valid card of the highest level. */
export const bestCard = (member: Member) => cards.findLast((card) => isValid(card, member))

/**
 * Takes the first match. As giveCard puts new terms in front, a renewal hides the older term of
 * the same card.
 */
const termOf = ({ id }: Card, member?: Member) => member?.cardTerms.find(({ card }) => card === id)
/**
 * A card that was never held counts as ending at 0 and is not valid.
 */
const isValid = (card: Card, member?: Member) => (termOf(card, member)?.endsAt ?? 0) > Date.now()

function expiryOf(card: Card, member?: Member) {
  const term = termOf(card, member)
  return term ? timeText(term.endsAt).slice(0, 10) : ''
}

/** Days that are left of the same card are kept. */
function giveCard(card: Card, member: Member, desc: string) {
  const boughtAt = Date.now()
  // With 3 days left, a card of 30 days then ends 33 days from now. After an expired term, or with
  // none, the days count from boughtAt. Days can be left although a running card can't be bought,
  // when two charges were opened before either was paid.
  const endsAt = Math.max(boughtAt, termOf(card, member)?.endsAt ?? 0) + card.days * dayLength
  member.cardTerms.unshift({ card: card.id, desc, price: card.price, boughtAt, endsAt })
  if (card.gift) changeBalance(member, card.gift, `${card.name}赠送`)
}

function cardEntry(card: Card, member?: Member): MemberCardEntry {
  const { id, name, price, gift, term, colour } = card
  // An expired term still counts as held, so the card shows as a renewal with hadExpire 1 and
  // keeps its number. That number is the card's id and the last eight characters of mid, filled up
  // with zeros: id 2 and mid 1234 would give 200001234.
  const isHeld = !!termOf(card, member)
  const best = member && bestCard(member)
  // The order of cards is the order of their levels, so a later position means an upgrade. Without
  // a valid card this is undefined, and a card that isn't held gets the kind for opening.
  const isHigher = best && cards.indexOf(card) > cards.indexOf(best)
  return {
    id,
    name,
    type: kinds[isHeld ? 'renew' : isHigher ? 'upgrade' : 'open'],
    price,
    hadBuy: Number(isHeld),
    hadExpire: Number(isHeld && !isValid(card, member)),
    cardNum: isHeld ? `${id}${member!.mid.slice(-8).padStart(8, '0')}` : '',
    expireTime: expiryOf(card, member),
    levelDiscountShow: '会员商品和课程享9折',
    returnPrice: gift,
    longShow: `有效期${term}`,
    backgroundColor: colour,
    backgroundImg: '',
    rights: [
      '· 付费课程一律9折',
      '· 标有会员价的商品9折',
      ...(gift ? [`· 开卡赠${gift}元，直接存入余额`] : []),
    ].join('\n'),
    notice: cardNotice,
  }
}
