/*
 * Sells access to paid articles, singly or through a reading card that runs for a number of days.
 * The payment handler picks a bill builder, which answers a refusal text or a subject, an amount
 * and an onPaid callback for charge. Access is granted inside onPaid, so building a bill changes
 * nothing in the shop.
 */
import type { ReadingCards } from '../../../src/components/ksvcom/news/article.ts'
import { payTypes } from '../../../src/utils/ksvjs/orderCodes.ts'
import type { Fields } from '../../call.ts'
import { dayLength } from '../../dates.ts'
import { readingCardNotes, readingCards } from '../data/articles.ts'
import { charge } from '../members/charges.ts'
import { membersOnly, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { findArticle, noArticle, priceFor } from './articles.ts'

export const paidReading: ShopTable = {
  applet_information_card_list: () =>
    success({ list: readingCards, prompt: readingCardNotes } satisfies ReadingCards),

  applet_information_pay: membersOnly((fields, member, world, call) => {
    // Anything but 'single' is looked up as a card, and cardBill compares the type as well.
    const billOf = fields.type === 'single' ? articleBill : cardBill
    const bill = billOf(fields, member, world.shop)
    if (typeof bill === 'string') return refusal(bill)
    const made = charge({ ...bill, payType: payTypes.online }, member, world, call)
    return typeof made === 'string' ? refusal(made) : success(made.params)
  }),
}

function articleBill({ id }: Fields, member: Member, shop: Shop) {
  const article = findArticle(id, shop)
  if (!article) return noArticle.em
  const amount = priceFor(article, member, shop)
  if (!amount) return '您已经可以阅读本篇，无需支付'
  return { subject: article.title, amount, onPaid: () => article.buyers.add(member.mid) }
}

function cardBill({ id, type }: Fields, { mid }: Member, shop: Shop) {
  const card = readingCards.find((card) => card.id === wholeNumber(id) && card.type === type)
  if (!card) return '该会员卡已下架'
  // Worked out when onPaid runs, not when the bill is made. With 10 days left, a card of 30 days
  // ends 40 days from now; a lapsed or missing one counts from now.
  const start = () => Math.max(shop.readingCards.get(mid) ?? 0, Date.now())
  const onPaid = () => shop.readingCards.set(mid, start() + card.days * dayLength)
  return { subject: card.title, amount: card.money, onPaid }
}
