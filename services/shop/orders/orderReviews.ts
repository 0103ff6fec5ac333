/*
 * Lets a buyer rate a finished order once. One operation returns the rows to be rated, the other
 * checks the scores, adds a review for each line and marks the order as reviewed. Both ask the
 * same obstacle check first, and no review is added until all scores have passed.
 */
import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { readRecords, readTexts } from '../../json.ts'
import { addReview } from '../goods/reviews.ts'
import { done, refusal, success, type ShopTable } from '../protocol.ts'
import type { Shop } from '../world.ts'
import { buyerOf, type Order } from './orderBook.ts'
import { onOrder, orderRow } from './orders.ts'

const mostPictures = 5

export const orderReviews: ShopTable = {
  applet_order_comment: onOrder((order, _, __, call) => {
    const obstacle = obstacleToReview(order)
    const { tid, goods } = orderRow(order, call)
    return obstacle ? refusal(obstacle) : success({ tid, goods })
  }),

  applet_order_comment_save: onOrder((order, { speed, attitude, goods }, world) => {
    const obstacle = obstacleToReview(order)
    if (obstacle) return refusal(obstacle)
    const given = readRecords(goods)
    const opinions = order.lines.map((line, position) => {
      // `toid` is the line's place counted from 1, as `orderRow` gives it, and is compared as
      // text: the second line looks for '2'. A line without an opinion is left with no score.
      const { score, content, image } = given.find(({ toid }) => toid === `${position + 1}`) ?? {}
      return { line, score, content, image }
    })
    const scores = [speed, attitude, ...opinions.map(({ score }) => score)]
    // A missing score becomes '' and fails the pattern, as do '0', '6' and '4.5'.
    if (!scores.every((score = '') => /^[1-5]$/.test(score))) return refusal('请完成所有评分')
    const author = buyerOf(order, world).account
    for (const { line, score, content = '', image } of opinions) {
      const review = { gid: line.gid, format: line.spec, star: Number(score), content }
      addReview({ ...review, author, images: uploadsIn(image, world.shop) }, world)
    }
    order.isReviewed = true
    return done('评价成功，感谢您的分享')
  }),
}

function obstacleToReview({ kind, status, isReviewed }: Order) {
  if (!kind.isReviewable || status !== statuses.finished) return '该订单还不能评价'
  if (isReviewed) return '该订单已经评价过了'
}

/** Of a list of paths in JSON, those that the shop has handed out. */
function uploadsIn(list: string | undefined, { files }: Shop) {
  // Filtering comes before the cut, so unknown paths don't use up the places.
  return readTexts(list)
    .filter((path) => files.has(path))
    .slice(0, mostPictures)
}
