/*
 * Serves the shop's articles: categories, lists, the detail with its paid parts, likes, shares and
 * comments. The calls change the article objects in the shop directly, so a read, like or remark
 * shows in the next list. Whether the paid parts are sent hangs on priceFor: they go out only when
 * the price for this viewer is 0. Comments are two levels deep, each one holding a flat list of
 * answers.
 */
import type { ThreadComment } from '../../../src/components/ksvcom/common/comments/useComments.ts'
import type {
  InformationDetailRecord,
  InformationList,
  InformationListRow,
} from '../../../src/components/ksvcom/news/article.ts'
import { picture, type Call } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { escaped } from '../../markup.ts'
import { mediaAddress } from '../../media.ts'
import type { World } from '../../world.ts'
import { articleCategories } from '../data/articles.ts'
import { projects } from '../data/projects.ts'
import { shopSettings, supportTeam } from '../data/settings.ts'
import { findGoods, goodsListRow } from '../goods/catalogue.ts'
import { findMember } from '../identity.ts'
import { storeTour } from '../pages/store.ts'
import { membersOnly, pageOf, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'
import { projectRow } from '../reservations/projects.ts'
import type { Member, Shop } from '../world.ts'
import { isAmong, portraitOf, readRemark, remarkLine, toggleAmong } from './authors.ts'
import type { Article } from './state.ts'

export const noArticle = refusal('资讯不存在或已下架')

export const articles: ShopTable = {
  applet_applet_information_category: () =>
    success(articleCategories.map(({ id, name }) => ({ id, name }))),

  applet_applet_information_list({ categoryId, page }, { shop }, call) {
    // The first category stands for all articles and must stay first. An unknown id falls back to
    // it as well.
    const [all] = articleCategories
    const category = articleCategories.find(({ id }) => id === wholeNumber(categoryId)) ?? all!
    const listed = shop.articles.filter((one) => category === all || one.category === category.id)
    // Only the full list has slides, made from its fifth to seventh articles; a list of four or
    // fewer gives none.
    const slides = category === all ? listed.slice(4, 7) : []
    return success({
      list: pageOf(listed, page).map((article) => listRow(article, call)),
      newSlide: slides.map(({ id, title }) => ({ img: slideOf(title, call), link: id })),
      style: category.style,
    } satisfies InformationList)
  },

  applet_applet_information_details(fields, world, call) {
    const article = findArticle(fields.id, world.shop)
    if (!article) return noArticle
    // Counted before the record is built, so the number shown includes this visit.
    article.reads += 1
    return success(detailRecord(article, findMember(fields, world), world, call))
  },

  applet_information_like: membersOnly(({ aid }, member, { shop }) => {
    const article = findArticle(aid, shop)
    return article ? success({ isLike: toggleAmong(article.likes, member) }) : noArticle
  }),

  applet_information_share_statistics({ aid }, { shop }) {
    const article = findArticle(aid, shop)
    // The increment stands before the name, so the reply already counts this share.
    return article ? success({ shareNum: ++article.shares }) : noArticle
  },

  applet_comment_list({ aid, page }, { shop }, call) {
    // An unknown article gives an empty list here, whereas the calls that change something refuse.
    const remarks = findArticle(aid, shop)?.remarks ?? []
    return success(pageOf(remarks, page).map((remark) => commentRow(remark, call)))
  },

  applet_information_comment: membersOnly((fields, member, { shop }, call) => {
    const article = findArticle(fields.aid, shop)
    const remark = readRemark(fields, member, shop.nextCommunityId())
    if (!article) return noArticle
    // readRemark answers a text when the remark can't be taken, and that text becomes the refusal.
    if (typeof remark === 'string') return refusal(remark)
    // Without a `cid` the remark opens a thread of its own and goes to the head of the list; with
    // one it joins the end of that comment's answers.
    if (!fields.cid) {
      article.remarks.unshift({ ...remark, answers: [] })
      return success({ comment: commentRow(article.remarks[0]!, call), msg: '评论成功' })
    }
    const answers = article.remarks.find(({ id }) => id === wholeNumber(fields.cid))?.answers
    if (!answers) return refusal('评论不存在或已删除')
    // `cmid` is looked up among those who have already answered in this thread. If nobody matches,
    // `to` stays undefined. This runs before the push, so the new remark can't be found as its own
    // addressee.
    remark.to = answers.find(({ author }) => author.mid === fields.cmid)?.author
    answers.push(remark)
    return success({ comment: remarkLine(remark), msg: '回复成功' })
  }),
}

export const findArticle = (id: string | undefined, shop: Shop) =>
  shop.articles.find((article) => article.id === wholeNumber(id))

/** Nothing, for who has bought the article or holds a reading card. */
export function priceFor({ price = 0, buyers }: Article, member: Member | undefined, shop: Shop) {
  const mid = member?.mid ?? ''
  // A reading card is stored as the time it runs out, in milliseconds. No card counts as 0, which
  // is long past, and a card that has run out brings the price back.
  return buyers.has(mid) || (shop.readingCards.get(mid) ?? 0) > Date.now() ? 0 : price
}

/** A title has its headline before its first pause. */
const slideOf = (title: string, call: Call) =>
  picture(call, 'advert', /[，：]/.test(title) ? title.replace(/[，：]/, '|') : `小店故事|${title}`)

/**
 * The price here is the article's own, whoever is looking, so a film with a price has no address
 * in a list even for its buyer.
 */
function listRow(article: Article, call: Call): InformationListRow {
  const { id, title, brief, price = 0, pictures = [], film } = article
  const images = [title, ...pictures].map((words) => picture(call, 'article', words))
  return {
    ...{ id, title, brief, price, images, cover: images[0] },
    time: timeText(article.at).slice(0, 10),
    videoUrl: film && !price ? mediaAddress(film, call) : '',
    showNum: article.reads,
    commentNum: article.remarks.length,
    likeNum: article.likes.length,
  }
}

function detailRecord(
  article: Article,
  member: Member | undefined,
  world: World,
  call: Call,
): InformationDetailRecord {
  // Worked out for this viewer, and placed after the list row so that it replaces the article's
  // own price. At 0 the paid parts are added; otherwise their fields are absent altogether, not
  // empty.
  const price = priceFor(article, member, world.shop)
  // The same category without the article itself, compared by identity.
  const related = world.shop.articles.filter(
    (other) => other !== article && other.category === article.category,
  )
  return {
    ...listRow(article, call),
    ...(!price && paidParts(article, world, call)),
    price,
    from: '',
    shopName: shopSettings.name,
    shopLogo: picture(call, 'logo', shopSettings.name),
    ...{ watermark: supportTeam.watermark, openWatermark: 1, supportOpen: 1 },
    ...{ openReward: 1, allowComment: 1 },
    isLike: isAmong(article.likes, member),
    likeNumTrue: article.likes.length,
    goodsInfo: (article.goods ?? [])
      .flatMap((gid) => findGoods(gid, world) ?? [])
      .map((goods) => ({ ...goodsListRow(goods, member, call), gid: goods.id })),
    appointmentGoodsType: article.projectLayout,
    appointmentGoodsInfo: article.projectLayout && bookable(call),
    relatedInfo: related.map((other) => listRow(other, call)),
  }
}

/** What a locked article doesn't give away. */
function paidParts({ title, sections, sound, film, isTour }: Article, { shop }: World, call: Call) {
  // A film takes the place of the cover picture. The address is escaped because it stands inside
  // an attribute.
  const cover = film ? '' : `<p><img src="${escaped(picture(call, 'banner', title))}" alt=""></p>`
  // The keys of `sections` are the headings and its values the paragraphs, in the order of the
  // object's entries.
  const text = Object.entries(sections).map(([head, words]) => `<h3>${head}</h3><p>${words}</p>`)
  return {
    content: cover + text.join(''),
    musicUrl: sound ? mediaAddress(sound, call) : '',
    video: film ? mediaAddress(film, call) : '',
    wxRealLink: isTour ? storeTour(shop, call) : '',
  }
}

/**
 * Offers the first four projects. A price of 0 gets the label for a free trial, while `price`
 * still reads 0.00.
 */
const bookable = (call: Call) =>
  projects.slice(0, 4).map((project) => ({
    ...projectRow(project, call),
    gid: project.id,
    price: project.price.toFixed(2),
    listLabel: project.price ? '' : '免费体验',
    soldShow: 1,
    sold: project.booked,
  }))

/**
 * The avatar and the time are added here for the comment only; its answers go through remarkLine
 * alone.
 */
const commentRow = (remark: Article['remarks'][number], call: Call): ThreadComment => ({
  ...remarkLine(remark),
  avatar: portraitOf(remark.author, call),
  time: timeText(remark.at),
  replyList: remark.answers.map(remarkLine),
})
