/*
 * Decides which buttons an order offers in a list and on its detail page. Both functions return
 * their whole table in a fixed order and only set `shows`, so the caller has to leave out the
 * hidden ones. Each `action` is a key of the `on` handlers that `useOrderActions` returns, which
 * the type checker enforces.
 */
import { statuses, ways } from '@/utils/ksvjs/orderCodes'
import { amount, same } from '@/utils/values'
import { isUnderway, type OrderDetailRecord, type OrderListRow } from './orders'
import type { ActionName } from './useOrderActions'

export interface OrderButton {
  name: string
  action: ActionName
  shows: boolean
  main?: boolean
}

const { unpaid, grouping, paid, shipped, finished } = statuses

/** Most lists offer the tracking of parcels only: `tracksAll` offers it for whatever is on its way. */
export function rowButtons(order: OrderListRow, { tracksAll = false } = {}): OrderButton[] {
  // The status may be a string, and the strict comparisons below need a number.
  const status = Number(order.status)
  const isTracked = tracksAll || same(order.postType, ways.express)
  const awaitsReview = status === finished && same(order.iscomment, 0)
  // `status >= finished` lets a closed order be deleted too: 6 and 8 both pass, 5 doesn't.
  return [
    { name: '取消订单', action: 'cancelOrder', shows: status === unpaid },
    { name: '付款', action: 'orderDetail', shows: status === unpaid, main: true },
    { name: '提醒卖家发货', action: 'remindSend', shows: status === paid },
    { name: '拼团结果', action: 'groupResult', shows: status === grouping },
    { name: '延长收货', action: 'extendReceiving', shows: status === shipped },
    { name: '删除订单', action: 'delOrder', shows: status >= finished },
    { name: '查看物流', action: 'seeWuliu', shows: status === shipped && isTracked },
    { name: '确认收货', action: 'confirmReceiving', shows: status === shipped, main: true },
    { name: '评价', action: 'goodEvalute', shows: awaitsReview, main: true },
  ]
}

export function detailButtons(order: OrderDetailRecord): OrderButton[] {
  const { postType, feedback } = order
  const status = Number(order.status)
  const isSent = !same(postType, ways.pickup)
  // Unlike in a list row, tracking stays on offer once the order is finished.
  const isTracked = same(postType, ways.express) && [shipped, finished].includes(status)
  // Bounds the claim buttons on both sides: a closed order with status 8 and feedback 2 shows no
  // claim record.
  const mayClaim = isUnderway(status)
  const awaitsReview = status === finished && same(order.isComment, 0)
  // A refund request is a main button except while the order is shipped, when confirming the
  // receipt takes that place.
  return [
    { name: '提醒发货', action: 'remindSend', shows: isSent && status === paid },
    { name: '延长收货', action: 'extendReceiving', shows: isSent && status === shipped },
    {
      name: '申请退款',
      action: 'applyTuikuan',
      shows: mayClaim && same(feedback, 0),
      main: status !== shipped,
    },
    { name: '撤销维权', action: 'cancelTk', shows: mayClaim && same(feedback, 1) },
    { name: '删除订单', action: 'delOrder', shows: status >= finished },
    { name: '查看物流', action: 'seeWuliu', shows: isTracked },
    { name: '维权记录', action: 'seeWeiquan', shows: mayClaim && amount(feedback) > 0 },
    { name: '确认收货', action: 'confirmReceiving', shows: status === shipped, main: true },
    { name: '评价', action: 'goodEvalute', shows: awaitsReview, main: true },
  ]
}
