/*
 * Serves the shopkeeper's quotations with their likes and comments. The handlers find a quotation
 * by id, and comments go through the same thread helpers as those of the forum. quotationRow turns
 * one into what the page shows, signed with the shopkeeper's name and portrait whatever its
 * content.
 */
import type { QuotationRow } from '../../../src/components/ksvcom/forum/post.ts'
import { picture, type Call } from '../../call.ts'
import { mediaAddress } from '../../media.ts'
import { findMember } from '../identity.ts'
import { membersOnly, pageOf, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { isAmong, portraitOf, remarkLine, shopkeeper, toggleAmong } from './authors.ts'
import type { Quotation } from './state.ts'
import { addRemark, deleteRemark } from './threads.ts'

export const quotations: ShopTable = {
  applet_knowpay_quotation_list(fields, world, call) {
    const member = findMember(fields, world)
    const listed = pageOf(world.shop.quotations, fields.page)
    return success(listed.map((quotation) => quotationRow(quotation, member, world.shop, call)))
  },

  applet_knowpay_quotation_like: membersOnly(({ id }, member, { shop }, call) => {
    const quotation = findQuotation(id, shop)
    if (!quotation) return refusal('内容不存在或已删除')
    // Likes or takes the like back, depending on whether the member is in the list. The answer
    // carries the new faces, without a flag for the direction.
    toggleAmong(quotation.likes, member)
    return success({ likeList: likeListOf(quotation, call) })
  }),

  applet_knowpay_quotation_comment: membersOnly((fields, member, { shop }) =>
    addRemark(findQuotation(fields.id, shop), fields, member, shop),
  ),

  applet_knowpay_quotation_comment_delete: membersOnly((fields, member, { shop }) =>
    deleteRemark(shop.quotations, fields, member),
  ),
}

const findQuotation = (id: string | undefined, shop: Shop) =>
  shop.quotations.find((quotation) => quotation.id === wholeNumber(id))

/**
 * New likes go to the head of the list, so these are the latest ten. With 12 likes the row shows
 * 10 portraits while likeNum says 12.
 */
const likeListOf = ({ likes }: Quotation, call: Call) => ({
  avatar: likes.slice(0, 10).map((author) => portraitOf(author, call)),
})

/**
 * The order of the spreads decides the kind: postType starts as 1, a linked article makes it 2 and
 * a film makes it 3. With both, the film wins, though the article's title and cover stay in the
 * row. A missing article or film spreads nothing.
 */
function quotationRow(
  quotation: Quotation,
  member: Member | undefined,
  shop: Shop,
  call: Call,
): QuotationRow {
  const { id, content, categoryName, label, pictures = [], film, likes, remarks } = quotation
  const articleTitle = shop.articles.find((article) => article.id === quotation.article)?.title
  // Takes the words alone, so it can be given straight to map, which also passes a position.
  const drawn = (words: string) => picture(call, 'article', words)
  return {
    ...{ id, content, categoryName, label, postType: 1 },
    ...(articleTitle && { postType: 2, articleTitle, articleCover: drawn(articleTitle) }),
    ...(film && { postType: 3, videoUrl: mediaAddress(film, call), videoCover: drawn('我的宝宝') }),
    nickname: shopkeeper.nickname,
    avatar: portraitOf(shopkeeper, call),
    images: pictures.map(drawn),
    isLike: isAmong(likes, member),
    likeNum: likes.length,
    likeList: likeListOf(quotation, call),
    commentNum: remarks.length,
    comment: remarks.map(remarkLine),
  }
}
