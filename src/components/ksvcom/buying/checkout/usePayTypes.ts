import { ref } from 'vue'
import { callShop } from '@/utils/ksvjs/callShop'
import { amount, records, same, type Value } from '@/utils/values'

export const payTypes = {
  online: 1,
  onDelivery: 2,
  balance: 3,
  memberCard: 4,
  /** No list offers it: it shows as the balance. */
  otherBalance: 6,
  alipay: 7,
  wechat: 8,
}

export interface PayTypeItem {
  type: Value
  typeNote: string
  balance?: Value
  /** 1 once the member card is claimed. */
  opened?: Value
}

/** The shop's ways to pay. `chooseDefault` runs while none is chosen. A refused list is empty. */
export function usePayTypes(chooseDefault: (list: PayTypeItem[]) => Value | undefined) {
  const payType = ref<PayTypeItem[]>([])
  const payWay = ref<Value>()
  const isLost = ref(false)

  async function requestpayType() {
    const reply = await callShop<PayTypeItem[]>(
      { map: 'applet_pay_cfg' },
      { loading: '正在加载', mask: true, refusal: 'silent' },
    )
    isLost.value = !reply.ec && !payType.value.length
    if (!reply.ec) return
    payType.value = reply.ok ? records(reply.data) : []
    payWay.value ??= chooseDefault(payType.value)
  }
  return { payType, payWay, isLost, requestpayType }
}

/** The first one, unless that is an empty balance. */
export function firstUsable([first, second]: PayTypeItem[]) {
  const isEmpty = same(first?.type, payTypes.balance) && amount(first?.balance) <= 0
  return isEmpty ? (second?.type ?? payTypes.online) : first?.type
}
