/*
 * Adapts the shared order actions to bookings and decides which buttons an order offers. Each
 * button's `action` names what should run, while `shows` carries the decision, so hidden buttons
 * are still in the returned array.
 */
import { globalData } from '@/app-global'
import type { OrderButton } from '@/components/ksvcom/buying/orders/buttons'
import { useOrderActions } from '@/components/ksvcom/buying/orders/useOrderActions'
import { statuses } from '@/utils/ksvjs/orderCodes'
import { amount, same } from '@/utils/values'
import type { BookingOrderRow } from './records'

const { unpaid, paid, toVerify } = statuses

export function useBookingActions(reload: () => unknown) {
  const fields = { vesk_session_applet: globalData.veskSession }
  return useOrderActions(reload, {
    kind: 'booking',
    cancelOrder: { fields, question: undefined, message: undefined, refusal: 'toast' },
    orderPay: { fields, inToasts: true },
  })
}

/** A free booking has none. The list and the detail differ in their order and in one name. */
export function bookingButtons(order: BookingOrderRow, place: 'list' | 'detail'): OrderButton[] {
  if (!amount(order.total)) return []
  // A missing status becomes NaN, which fails each comparison below and hides all the buttons.
  const status = Number(order.status)
  const mayClaim = status >= paid && status <= toVerify
  // Within the claim range, `feedback` 0 shows the refund alone, 1 shows both withdrawal and
  // record, and 2 shows the record alone.
  const { pay, cancel, refund, withdraw, record } = {
    pay: { name: '付款', action: 'orderPay', shows: status === unpaid, main: true },
    cancel: { name: '取消订单', action: 'cancelOrder', shows: status <= unpaid },
    refund: { name: '退款', action: 'applyTuikuan', shows: mayClaim && same(order.feedback, 0) },
    withdraw: { name: '撤销维权', action: 'cancelTk', shows: mayClaim && same(order.feedback, 1) },
    record: {
      name: '维权记录',
      action: 'seeWeiquan',
      shows: mayClaim && amount(order.feedback) > 0,
    },
  } satisfies Record<string, OrderButton>
  if (place === 'list') return [pay, cancel, refund, withdraw, record]
  // The refund is copied under its longer name; its action and condition stay the same.
  return [cancel, pay, withdraw, record, { ...refund, name: '申请退款' }]
}
