/*
 * Handles a buyer's refund claim from application to outcome. The claim sits on the order itself
 * and holds a state, a deadline and every application made so far. An application gives the seller
 * the turn; a refusal hands it to the buyer, who may apply again, while a grant refunds the money
 * and ends the claim. The record request turns all this into rows for the app.
 */
import type { RefundRecord } from '../../../src/subpages/feedbackRecord/refundRecord.ts'
import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import { picture } from '../../call.ts'
import { dayLength, timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { claimDays } from '../data/orders.ts'
import { done, refusal, success, type ShopTable } from '../protocol.ts'
import { canTake, hasOpenClaim, isClaimable, refundOrder, restOf, type Order } from './orderBook.ts'
import { onOrder, statusNoteOf, totalNow } from './orders.ts'

/**
 * The three states that end a claim share code 3, so just the text tells them apart.
 */
const claimStates = {
  sellersTurn: { rfStatus: 1, refundStatus: '等待商家处理' },
  buyersTurn: { rfStatus: 2, refundStatus: '商家已拒绝' },
  lapsed: { rfStatus: 3, refundStatus: '维权已超时关闭' },
  grantedInPart: { rfStatus: 3, refundStatus: '已退部分金额' },
  granted: { rfStatus: 3, refundStatus: '退款成功' },
}

export const claims: ShopTable = {
  applet_order_refund: onOrder((order, { money = '', reason = '', contact = '' }) => {
    const { claim, kind, status } = order
    // For kinds used in store, a finished order counts as used and can't be refunded.
    const isUsed = kind.isUsedInStore && status === statuses.finished
    if (!kind.isRefundable || isUsed || !canTake(order, 'refund'))
      return refusal('该订单不能申请退款')
    if (!isClaimable(order)) return refusal('该订单已经申请过退款了')
    // Takes '12', '12.' and '12.5', but not '1.234', '-3' or a zero amount. The pattern runs
    // first, so the number read afterwards is plain and finite.
    if (!/^\d+(\.\d{0,2})?$/.test(money) || !Number(money)) return refusal('请输入正确的退款金额')
    // Measured against what is left, so earlier partial refunds lower the limit.
    if (Number(money) > restOf(order)) return refusal('退款金额不能大于订单金额')
    if (!reason.trim() || !contact.trim()) return refusal('请填写退款原因和联系方式')
    const application = { money: Number(money), reason, contact, createdAt: Date.now() }
    // A fresh claim object replaces the old one with a new deadline, and carries the earlier
    // applications along so that the record stays complete.
    order.claim = {
      state: 'sellersTurn',
      endsAt: Date.now() + claimDays.seller * dayLength,
      applications: [...(claim?.applications ?? []), application],
    }
    return done('退款申请已提交，请等待商家处理')
  }),

  /** The buyer may start a new claim afterwards. */
  applet_order_refund_cancel: onOrder((order) => {
    if (!hasOpenClaim(order)) return refusal('该订单没有进行中的维权')
    // Removes the applications as well, so the record request then finds nothing.
    delete order.claim
    return done('维权已撤销')
  }),

  applet_order_refund_record: onOrder((order, _, __, call) => {
    const { tid, claim, lines } = order
    if (!claim) return refusal('该订单没有维权记录')
    // The remaining time is in seconds and stops at 0 once the deadline has passed. The first line
    // stands for the whole order in title and cover, while `num` adds up all lines.
    return success({
      tid,
      refundNum: `R${tid}`,
      ...claimStates[claim.state],
      time: Math.max(0, Math.round((claim.endsAt - Date.now()) / 1000)),
      cover: picture(call, lines[0]!.picture, lines[0]!.name),
      title: lines[0]!.name,
      statusNote: statusNoteOf(order),
      orderTotal: totalNow(order),
      num: lines.reduce((sum, { num }) => sum + num, 0),
      refund: claim.applications.map(({ money, reason, contact, createdAt, answer }) => ({
        createTime: timeText(createdAt),
        reason,
        money: money.toFixed(2),
        contact,
        status: answer ? 1 : 0,
        resultTime: answer ? timeText(answer.createdAt) : '',
        sellerNote: answer?.note ?? '',
      })),
    } satisfies RefundRecord)
  }),
}

/** The seller says no, and the buyer may apply again. */
export function refuseClaim({ claim }: Order, note = '商品不符合退款条件，如有疑问请联系客服') {
  // Does nothing unless the seller has the turn, so a second click can't overwrite an answer or
  // extend the deadline.
  if (claim?.state !== 'sellersTurn') return
  // The last application is the one awaiting an answer, as new ones are appended.
  claim.applications.at(-1)!.answer = { note, createdAt: Date.now() }
  claim.state = 'buyersTurn'
  claim.endsAt = Date.now() + claimDays.buyer * dayLength
}

export function grantClaim(order: Order, world: World) {
  const { claim } = order
  if (claim?.state !== 'sellersTurn') return
  const application = claim.applications.at(-1)!
  // The refund goes first: if it fails, the claim stays open and unanswered.
  if (!refundOrder(order, application.money, world)) return
  application.answer = { note: '同意退款，款项将原路退回', createdAt: Date.now() }
  // Asked after the refund. Of 78 yuan, a refund of 30 leaves 48 and grants in part; a refund of
  // all 78 leaves 0 and grants in full.
  claim.state = restOf(order) ? 'grantedInPart' : 'granted'
}
