import { ref } from 'vue'
import {
  isAddressChanging,
  onShowOrNewAddress,
  pointsAddress,
} from '@/components/ksvcom/buying/addresses/orderAddress'
import { todhOrderDetail } from '@/components/ksvcom/points/pages'
import { isPaidAtBank } from '@/composables/paymentDoubts'
import { useShopPay } from '@/composables/useShopPay'
import { tellNoAnswer, withLoading } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { stack } from '@/host/navigation'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import type { OrderAddress } from '@/utils/ksvjs/order'
import { forCashier, isOrderPaid } from '@/utils/ksvjs/payment'
import { amount, type Value } from '@/utils/values'

/** Exchanges points for one piece of a goods, and pays the money that is due on top of them. */
export function useExchange(gid: string, isDelivered: () => boolean) {
  const page = usePage()
  const buys = [{ gid, num: 1 }]
  const curAddress = ref<OrderAddress>()
  /** Of the current address only. */
  const postFee = ref<Value>()
  let feeCall: ReturnType<typeof changepostmoney> | undefined
  /** The unpaid order that holds the points: a payment that was broken off goes on with it. */
  let tid: Value | undefined
  let paidTid: Value | undefined

  onShowOrNewAddress(() => {
    const stored = pointsAddress()
    if (JSON.stringify(stored) !== JSON.stringify(curAddress.value)) postFee.value = tid = undefined
    curAddress.value = stored
    feeCall = stored && changepostmoney(stored)
  })

  const { pay: nowChange } = useShopPay({
    subject: () => (tid ? [`exchange:${gid}`, `order:${tid}`] : `exchange:${gid}`),
    repeats: 'shown',
    order: async () => (tid ? orderPay(tid) : exchange()),
    clue: () => tid,
    async isPaid(order) {
      if (!order) return 'untold'
      const paid = await isOrderPaid(order, 'exchange')
      // What is paid isn't paid again, also where this page knows nothing of it yet.
      if (paid || isPaidAtBank(order)) paidTid ??= order
      else tid ??= order
      return paid
    },
    onCharged() {
      paidTid = tid ?? paidTid
      tid = undefined
    },
    onPaid: () => todhOrderDetail(paidTid ?? ''),
  })

  async function changepostmoney({ province: prov, city }: OrderAddress) {
    const asked = curAddress.value
    const fields = { map: 'applet_get_post_fee', prov, city, goods: buys }
    const reply = await callShop<Value>(fields, { loading: false })
    if (reply.ok && asked === curAddress.value) postFee.value = amount(reply.data)
    return reply
  }

  async function exchange() {
    const delivery = isDelivered() ? await readDelivery() : {}
    // Who went back while the fee was on its way spends no points.
    if (!delivery || !stack.includes(page)) return
    const reply = await callShop<{ tid?: Value; status?: string }>(
      { map: 'applet_community_points_trade', buys, ...delivery },
      { mask: true },
    )
    if (!reply.ok) return reply
    tid = reply.data?.tid
    return reply.data?.status === 'zfcg' ? reply : orderPay(tid)
  }

  /** Nothing, after telling the member what is missing. */
  async function readDelivery() {
    const address = curAddress.value
    if (!address?.id) return errorTip('请选择收货地址')
    if (isAddressChanging(address.id)) return errorTip('收货地址正在更新，请稍后再兑换')
    const fee = await withLoading(feeCall!, '加载中', { mask: true })
    if (fee.ok) return { addrid: address.id, postFee: amount(fee.data) }
    // The member hasn't seen the fee: it is asked for again, and the next tap exchanges.
    feeCall = changepostmoney(address)
    if (fee.lost) tellNoAnswer()
  }

  async function orderPay(order?: Value) {
    const reply = await callShop({ map: 'applet_order_pay', tid: order }, { mask: true })
    if (!reply.ok && !reply.lost) tid = undefined
    return forCashier(reply)
  }

  return { curAddress, postFee, nowChange }
}
