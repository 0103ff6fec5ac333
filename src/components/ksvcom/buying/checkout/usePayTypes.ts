import { ref } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import { callShop, type CallOptions } from '@/utils/ksvjs/callShop'
import { payTypes } from '@/utils/ksvjs/orderCodes'
import { amount, same, type Value } from '@/utils/values'

export interface PayTypeItem {
  type: Value
  typeNote: string
  balance?: Value
  /** 1 once the member card is claimed. */
  opened?: Value
}

/**
 * The shop's ways to pay. `chooseDefault` runs while none is chosen, or while the chosen one is no longer
 * offered, as after a reload. A refused list is empty.
 */
export function usePayTypes(
  chooseDefault: (list: PayTypeItem[]) => Value | undefined,
  { loading = '正在加载' }: Pick<CallOptions, 'loading'> = {},
) {
  const payWay = ref<Value>()
  const [payType, requestpayType, payTypeStatus] = useAnswer(
    () =>
      callShop<PayTypeItem[]>(
        { map: 'applet_pay_cfg' },
        { loading, mask: true, refusal: 'silent' },
      ),
    { empty: [], refusalMeansNone: true, onData: settle },
  )

  function settle(list: PayTypeItem[]) {
    const isGone = list.length && !list.some(({ type }) => same(type, payWay.value))
    if (isGone || payWay.value === undefined) payWay.value = chooseDefault(list)
  }

  return { payType, payWay, payTypeStatus, requestpayType }
}

/** The first one, unless that is an empty balance. */
export function firstUsable([first, second]: PayTypeItem[]) {
  const isEmpty = same(first?.type, payTypes.balance) && amount(first?.balance) <= 0
  return isEmpty ? (second?.type ?? payTypes.online) : first?.type
}
