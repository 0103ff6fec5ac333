import { useShopPay } from './useShopPay'
import { tellNoAnswer } from '@/host/feedback'
import { callShop } from '@/utils/ksvjs/callShop'
import { requestOrder } from '@/utils/ksvjs/createOrder'
import { errorTip, showNotice } from '@/utils/ksvjs/errorTip'
import { isOrderPaid } from '@/utils/ksvjs/payment'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import type { Value } from '@/utils/values'

/** A free course needs no checkout. `onSubscribed` runs once the user has read that it is theirs. */
export function useFreeSubscription(onSubscribed: () => unknown) {
  let tid: Value = ''
  let wantsPayment = false

  const { pay: subscribeForFree } = useShopPay({
    async order(gid: Value) {
      const order = await requestOrder([{ gid, num: 1 }])
      if (!order) return
      tid = order.tid
      await getSubId('applet_order_confirm')
      const reply = await callShop({ map: 'applet_order_confirm', tid, payType: '' })
      wantsPayment = reply.ok
      return reply
    },
    payType: () => '',
    isPaid: () => isOrderPaid(tid),
    onPaid: () => showNotice('订阅成功').then(onSubscribed),
    onUnpaid: () => (wantsPayment ? errorTip('该课程需要付费订阅') : tellNoAnswer()),
    paidText: '订阅成功',
  })
  return subscribeForFree
}
