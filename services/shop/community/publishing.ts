/*
 * Takes in new forum posts and the fee for pinning them on top. A pinned post needs two requests:
 * the first pays the fee, the second submits the post and spends that payment by its number. Both
 * get the fee from feeOf, so what is spent matches what was charged. Posts that aren't pinned skip
 * the payment.
 */
import type { Fields } from '../../call.ts'
import { dayLength } from '../../dates.ts'
import { readTexts } from '../../json.ts'
import { pinOptions } from '../data/posts.ts'
import { chargeFee, spendCharge } from '../members/charges.ts'
import { done, membersOnly, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'
import { authorOf } from './authors.ts'
import type { Post } from './state.ts'

const longestPost = 5000
const mostPictures = 9

export const publishing: ShopTable = {
  applet_city_post_top: () => success(pinOptions),

  /** Only the place on top costs anything here. */
  applet_city_post_pay: membersOnly((fields, member, world, call) => {
    const fee = feeOf(fields)
    if (!fee) return refusal('请选择置顶天数')
    return chargeFee({ ...fee, payType: wholeNumber(fields.payType) }, member, world, call)
  }),

  applet_community_submit_post: membersOnly((fields, member, { shop }) => {
    const content = fields.content?.trim() ?? ''
    // Paths that the shop doesn't hold are dropped silently, before the checks below. A post with
    // no text and only unknown paths is therefore refused as empty.
    const uploads = readTexts(fields.images).filter((path) => shop.files.has(path))
    const fee = feeOf(fields)
    if (!content && !uploads.length) return refusal('帖子内容或图片必须存在')
    if (content.length > longestPost) return refusal(`帖子最多${longestPost}个字`)
    if (uploads.length > mostPictures) return refusal(`最多上传${mostPictures}张图片`)
    if (!fee) return refusal('请选择置顶天数')

    // With no days to pin, pinnedUntil stays 0; with 3 days it is three day lengths from now.
    const post: Post = {
      ...{ content, uploads, reads: 0, likes: [], keepers: [], rewards: [], remarks: [] },
      id: shop.nextCommunityId(),
      author: authorOf(member),
      category: wholeNumber(fields.category),
      at: Date.now(),
      pinnedUntil: fee.days && Date.now() + fee.days * dayLength,
    }
    // Comes after the other refusals, so a post turned down for its text or pictures doesn't use
    // up the payment.
    if (fee.amount && !spendCharge({ ...fee, number: fields.number }, member, shop))
      return refusal('置顶费用尚未支付')
    shop.posts.unshift(post)
    return done('发布成功')
  }),
}

/**
 * Undefined only when pinning is asked for with an unknown option, which is why callers test the
 * fee itself and not its amount: a free post has a fee of 0.
 */
function feeOf({ istop, topTime }: Fields) {
  if (istop !== '1') return { subject: '发布帖子', amount: 0, days: 0 }
  const option = pinOptions.find(({ id }) => id === wholeNumber(topTime))
  return option && { subject: `帖子置顶${option.name}`, amount: option.amount, days: option.days }
}
