import { useShopPay } from './useShopPay'
import { tellNoAnswer } from '@/host/feedback'
import { callShop } from '@/utils/ksvjs/callShop'
import { requestOrder } from '@/utils/ksvjs/createOrder'
import { showNotice } from '@/utils/ksvjs/errorTip'
import { askOrderState } from '@/utils/ksvjs/payment'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import type { Value } from '@/utils/values'

/** A free course needs no checkout. `onSubscribed` runs once the user has read that it is theirs. */
export function useFreeSubscription(onSubscribed: () => unknown) {
  let tid: Value = ''

  const { pay: subscribeForFree } = useShopPay({
    subject: (gid: Value) => `course:${gid}`,
    async order(gid: Value) {
      const order = await requestOrder([{ gid, num: 1 }])
      if (!order) return
      tid = order.tid
      await getSubId('applet_order_confirm')
      // Nothing is to pay, whatever status the shop answers.
      return { ...(await callShop({ map: 'applet_order_confirm', tid, payType: '' })), data: {} }
    },
    payType: () => '',
    clue: () => tid,
    async isPaid(order = '') {
      const state = await askOrderState(order)
      return state ? state === 'paid' : undefined
    },
    onPaid: () => showNotice('订阅成功').then(onSubscribed),
    onUnpaid: tellNoAnswer,
    paidText: '订阅成功',
  })
  return subscribeForFree
}
