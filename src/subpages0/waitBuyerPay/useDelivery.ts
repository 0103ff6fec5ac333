import { computed, reactive, ref, type Ref } from 'vue'
import { tellingLoss } from '@/api/reply'
import { callShop, type CallOptions } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import type { SubmitOrder } from '@/utils/ksvjs/order'
import { ways } from '@/utils/ksvjs/orderCodes'
import { amount, isSet, records, same, type Value } from '@/utils/values'
import { usePickup } from './usePickup'

export type Delivery = ReturnType<typeof useDelivery>

/** How the order reaches the buyer, and what that costs. */
export function useDelivery(orderInfo: Ref<SubmitOrder>) {
  const pickup = usePickup(orderInfo)
  const expressWay = computed(() => records(orderInfo.value.expressWay))
  const expressWayId = ref(amount(expressWay.value[0]?.id))
  const isNeeded = computed(() => same(orderInfo.value.needAddress, 1))
  const addressInfo = computed(() => {
    const { address } = orderInfo.value
    return address && address.id ? address : undefined
  })

  const needSum = ref(false)
  const deliveryMoney = ref<Value>(0)
  let isPriced = false
  let lastAsked = 0

  /** An order that needs an address and names no way is posted. */
  const chargesPostage = computed(
    () => expressWayId.value === ways.express || (isNeeded.value && !expressWayId.value),
  )

  const fee = computed(() => {
    if (chargesPostage.value) return orderInfo.value.postTotal
    return expressWayId.value === ways.merchant && needSum.value ? deliveryMoney.value : 0
  })

  /** For a record that was read anew: its address may be another one. */
  function refresh() {
    if (expressWayId.value === ways.pickup) pickup.loadStores()
    if (expressWayId.value === ways.merchant)
      requestSendPrice({ loading: false, refusal: 'silent' })
  }

  function chooseWay(id: number) {
    expressWayId.value = id
    if (id === ways.merchant) errorTip('请点击蓝字查看配送范围及价格')
    if (id !== ways.pickup || !pickup.storeArr) refresh()
  }

  async function requestSendPrice(options: CallOptions) {
    isPriced = false
    const turn = ++lastAsked
    const reply = await callShop<{ needSum?: Value | boolean; price?: Value }>(
      {
        map: 'applet_shop_send_price',
        tid: orderInfo.value.tid,
        addrid: addressInfo.value?.id,
      },
      options,
    )
    if (reply.lost || turn !== lastAsked) return reply
    // A shop that names no fee leaves the last one.
    isPriced = true
    if (!reply.ok) return reply
    needSum.value = isSet(reply.data?.needSum)
    deliveryMoney.value = reply.data?.price ?? 0
    return reply
  }

  /** Makes up for a price that never came. The buyer isn't charged a fee that they haven't seen. */
  async function ensureFeeShown() {
    if (expressWayId.value !== ways.merchant || isPriced) return true
    const shown = amount(fee.value)
    await tellingLoss(requestSendPrice({ mask: true, refusal: 'silent' }))
    if (amount(fee.value) === shown) return isPriced
    errorTip('配送费已更新，请确认后再提交')
    return false
  }

  /** The confirmation's fields, or the text that says what is missing. */
  function toFields() {
    if (!isNeeded.value) return {}
    const way = { postType: expressWayId.value || undefined, postFee: orderInfo.value.postTotal }
    if (expressWayId.value !== ways.pickup)
      return addressInfo.value ? { ...way, addrid: addressInfo.value.id } : '请选择收货地址'
    const missing = pickup.firstMissing()
    if (missing) return missing
    pickup.remember()
    const { takeUser: receiverName, takeUsertel: receiverPhone, receiveStore } = pickup
    return { ...way, receiverName, receiverPhone, receiveStore }
  }

  return reactive({
    pickup,
    expressWay,
    expressWayId,
    isNeeded,
    addressInfo,
    chargesPostage,
    needSum,
    fee,
    refresh,
    chooseWay,
    ensureFeeShown,
    toFields,
  })
}
