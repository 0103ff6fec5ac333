/*
 * Places a booking and then pays it through one button, by giving `useShopPay` a single `order`
 * callback that places until `isPlaced` is set and pays from then on. A booking that awaits
 * payment goes straight on to the cashier if its pay type is an online one, and otherwise to the
 * bookings page. A look at the order's state can set `isPlaced` as well, so a booking whose answer
 * was lost is paid next, not placed again.
 */
import { ref } from 'vue'
import { globalData } from '@/app-global'
import { firstMissing } from '@/components/ksvcom/buying/checkout/orderFields'
import { bookingsPage } from '@/components/ksvcom/reservations/pages'
import { tellUnpaid, useShopPay } from '@/composables/useShopPay'
import { tellNoAnswer } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { currentPage, redirect } from '@/host/navigation'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { awaitingPayment, type OrderField } from '@/utils/ksvjs/order'
import { askOrderState, forCashier, isPaidOnline } from '@/utils/ksvjs/payment'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { same, type Value } from '@/utils/values'

interface Booking {
  tid: Value
  totalFee?: Value
  payType?: Value
  remarkExtra: OrderField[]
}

/** The form asks for none of these. */
const unasked = { note: '', name: '', phone: '', address: '', time: '' }

/** The booking form's one button: it places the order, and from then on pays it. */
export function useBooking(gid: string, booking: () => Booking) {
  const page = usePage()
  const isPlaced = ref(false)
  // Set once a payment is asked for, so that an unpaid end before that tells only that the booking
  // stands.
  let wasPaymentTried = false

  const { pay, paying } = useShopPay({
    // A reload gives the form another number.
    subject: () => [`booking:${gid}`, `order:${booking().tid}`],
    repeats: 'shown',
    order: () => (isPlaced.value ? payment() : placeOrder()),
    payType: () => (isPaidOnline(booking().payType) ? booking().payType : undefined),
    clue: () => booking().tid,
    isPaid,
    onPaid: toBookings,
    // It may be free, or be paid at the store.
    paidText: '预约成功',
    onUnpaid(outcome) {
      if (!isPlaced.value) tellNoAnswer()
      else if (wasPaymentTried) tellUnpaid(outcome)
      else errorTip('预约已提交，请完成支付')
    },
  })

  async function placeOrder() {
    const map = 'applet_appointment_create_order'
    await getSubId(map)
    // Read after the wait above, so the entries are checked and sent as they stand now.
    const { tid, payType = '', remarkExtra } = booking()
    const missing = firstMissing(remarkExtra, '时间')
    if (missing) return errorTip(missing)
    const reply = await callShop<{ status?: string }>(
      { map, tid, payType, remarkExtra, ...unasked },
      { mask: true },
    )
    if (!reply.ok) return reply
    isPlaced.value = true
    if (reply.data?.status !== awaitingPayment) return reply
    return isPaidOnline(payType) ? payment() : toBookings()
  }

  async function payment() {
    const { tid, totalFee: money } = booking()
    const session = globalData.veskSession
    wasPaymentTried = true
    const fields = { map: 'applet_order_pay', tid, money, vesk_session_applet: session }
    return forCashier(await callShop(fields, { mask: true }))
  }

  async function isPaid(tid?: Value) {
    const state = await askOrderState(tid!, 'booking')
    // The form may have another number by now, and an answer about the old one must not mark it as
    // placed. `||=` keeps a booking placed whatever state comes later.
    if (same(tid, booking().tid)) isPlaced.value ||= state === 'paid' || state === 'unpaid'
    // Undefined means that no state came, which differs from a known unpaid order.
    return state ? state === 'paid' : undefined
  }

  function toBookings() {
    if (page === currentPage.value) redirect(bookingsPage)
  }

  return { isPlaced, isOrdering: paying, buyClick: () => pay() }
}
