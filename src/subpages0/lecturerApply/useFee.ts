import { reactive, ref, type Ref } from 'vue'
import type { Reply } from '@/api/reply'
import { usePayTypes, type PayTypeItem } from '@/components/ksvcom/buying/checkout/usePayTypes'
import type { SettlementPlan } from '@/components/ksvcom/lecturers/records'
import { usePayThenSubmit } from '@/composables/usePayThenSubmit'
import { onLoad } from '@/host/hooks'
import type { Fields } from '@/host/network'
import { payTypes } from '@/utils/ksvjs/orderCodes'
import { isFree } from '@/utils/courseKinds'
import { same, type Value } from '@/utils/values'
import { askCentre } from './askCentre'

interface Fee {
  type: 'expert' | 'renew'
  /** Sent along with the request for the payment. */
  fields?: () => Fields
  /** Nothing is to pay, whatever the plan. */
  isWaived?: () => boolean
  /** Where it is paid, if not on the page itself. */
  sheet?: Ref<boolean>
  submit: (
    paid: { priceId: Value; number: Value },
    startOver: () => unknown,
  ) => Promise<Reply<{ msg?: string } | undefined>>
  onSubmitted: (result?: { msg?: string }) => unknown
}

export const offered = (list: PayTypeItem[]) =>
  list.filter(({ type }) => !same(type, payTypes.onDelivery))

/** The choice of a plan and a way to pay, and the step that pays for it before something is sent. */
export function useFee({ type, fields, isWaived, sheet, submit, onSubmitted }: Fee) {
  const plan = ref<SettlementPlan>()
  const ways = usePayTypes((list) => offered(list)[0]?.type)

  const priceId = () => plan.value?.id ?? 0
  const payType = () => ways.payWay.value ?? payTypes.online
  const costsNothing = () => isWaived?.() || isFree(plan.value?.price)

  const { payAndSubmit, paying } = usePayThenSubmit({
    purpose: () => `${type}:${priceId()}`,
    isFree: costsNothing,
    order: requestPay,
    payType,
    sheet,
    submit: (number = '') => submit({ priceId: priceId(), number }, startOver),
    onSubmitted,
    refreshWays: () => ways.requestpayType(),
  })

  onLoad(() => isWaived?.() || ways.requestpayType())

  function requestPay() {
    const bill = { ...fields?.(), priceId: priceId(), payType: payType(), type }
    return askCentre<{ number?: Value }>({ map: 'applet_knowpay_submit_pay', ...bill }, startOver)
  }

  function startOver(): unknown {
    return payAndSubmit()
  }

  return reactive({ ...ways, plan, costsNothing, payAndSubmit, paying })
}

export type FeeState = ReturnType<typeof useFee>
