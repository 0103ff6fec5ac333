/*
 * Lists the reviews of one goods or of all goods of a merchant, the written ones together with
 * samples. Only written reviews are stored, in the shop's `reviews`. The samples are worked out
 * from the goods' id at each request, so a goods keeps the same texts and names. Both kinds become
 * rows of one shape before they are joined and paged.
 */
import type { GoodsCommentRow } from '../../../src/components/ksvcom/goods/reviewRow/review.ts'
import { picture, type Call } from '../../call.ts'
import { daysAgo, today } from '../../dates.ts'
import { portrait } from '../../rest/users.ts'
import type { User, World } from '../../world.ts'
import { customers } from '../data/neighbours.ts'
import { fileAddress, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import { findGoods, goodsOfMerchant, type StockedGoods } from './catalogue.ts'

export interface Review {
  gid: number
  author: User
  /** 1 to 5. */
  star: number
  content: string
  /** Paths of uploads. */
  images: string[]
  /** The name of the variant that was bought. */
  format: string
  /**
   * Set by `addReview`; callers leave it out.
   */
  date: string
}

/**
 * Indexed by star less one, so 4 stars read "满意".
 */
const starWords = ['很差', '较差', '一般', '满意', '非常满意']
const opinions = [
  { star: 5, content: '做工很细，拆开没有味道，用了一周很满意。', pictures: 2 },
  { star: 5, content: '朋友推荐来买的，第二天就到了，包装很仔细。' },
  { star: 4, content: '东西不错，就是快递慢了一天。', reply: '让您久等了，我们会催促快递改进。' },
  { star: 5, content: '已经是第二次买了，这次是送给同事的。' },
  { star: 5, content: '和图片一样，颜色很柔和，全家都喜欢。', pictures: 1 },
  { star: 3, content: '比想象中小一点，买之前记得看看尺寸。', reply: '不合适可以联系客服退换哦。' },
  { star: 4, content: '赶上活动买的，这个价格很划算。' },
  { star: 5, content: '客服很耐心，问了好多问题都一一回答了。' },
]

export const createReviews = () => ({ reviews: [] as Review[] })

export const reviews: ShopTable = {
  /** Without a `gid` it lists those of all goods of the merchant `esId`. */
  applet_goods_comment_list({ gid, esId, page }, world, call) {
    const goods = findGoods(gid, world)
    // An unknown `gid` is refused even beside an `esId`; the merchant's list needs the `gid` to be
    // absent or empty.
    if (!goods && (gid || !esId)) return refusal('商品不存在')
    const rows = goods ? reviewRows(goods, world, call) : merchantReviews(esId, world, call)
    return success({ total: rows.length, list: pageOf(rows, page) })
  },
}

/**
 * The latest first across goods. Dates are compared as text, so this holds only while their text
 * sorts as their time does.
 */
const merchantReviews = (id: string | undefined, world: World, call: Call) =>
  goodsOfMerchant(id, world)
    .flatMap((goods) => reviewRows(goods, world, call))
    .sort((one, other) => other.time!.localeCompare(one.time!))

export function reviewRows(goods: StockedGoods, { shop }: World, call: Call) {
  const written = shop.reviews.filter((review) => review.gid === goods.id)
  // Written reviews stand before all samples and need no sorting, as `addReview` puts each new one
  // at the front.
  return [...written.map((review) => reviewRow(review, call)), ...sampleRows(goods, call)]
}

/** It stands first under its goods from now on. */
export function addReview(review: Omit<Review, 'date'>, { shop }: World) {
  shop.reviews.unshift({ ...review, date: today() })
}

function reviewRow(
  { author, star, content, images, format, date }: Review,
  call: Call,
): GoodsCommentRow {
  return {
    ...rating(star),
    avatar: portrait(author, call),
    nickname: author.nickname,
    content,
    imgList: images.map((path) => fileAddress(path, call)),
    time: date,
    format,
    reply: '',
  }
}

/** What earlier buyers wrote: some goods have no review, some have two pages. */
function sampleRows({ id, name, variants }: StockedGoods, call: Call): GoodsCommentRow[] {
  // Starts at a place given by the id and wraps round: 1136607 leaves 7 when divided by 8, so it
  // begins with the last opinion and goes on with the first.
  const inTurn = <Row>(rows: Row[], position: number) => rows[(id + position) % rows.length]!
  // 1136608 divides by 16 and gets no samples, 1136607 gets 15. They are dated 2 days ago, then 5,
  // then 8, so they too run from the latest.
  return Array.from({ length: id % 16 }, (_, position) => {
    const { star, content, reply = '', pictures = 0 } = inTurn(opinions, position)
    const nickname = inTurn(customers, position)
    return {
      ...rating(star),
      avatar: picture(call, 'person', nickname),
      nickname,
      content,
      imgList: Array.from({ length: pictures }, (_, n) =>
        picture(call, 'goods', `${name}实拍${n}`),
      ),
      time: daysAgo(2 + position * 3),
      format: inTurn(variants, position).name,
      reply,
    }
  })
}

/** The goods page and the merchant's page each have a name for the words. */
const rating = (star: number) => ({
  star,
  Desc: starWords[star - 1],
  starDesc: starWords[star - 1],
})
