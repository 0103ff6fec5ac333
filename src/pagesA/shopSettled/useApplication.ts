/*
 * Holds the state of a merchant's sign-up or of the editing of an existing shop, and carries it
 * from form to payment to sending. `submit` checks the form and then hands over to `payAndSubmit`,
 * which uses `orderFee` for the bill and `send` for the application. An existing shop in
 * `applicant` switches off fees, agreement and payment types, so its changes go out free of
 * charge.
 */
import { computed, reactive, ref } from 'vue'
import { sendOnce } from '@/api/sendOnce'
import { usePayTypes } from '@/components/ksvcom/buying/checkout/usePayTypes'
import type {
  MerchantState,
  MyShopRecord,
  SignUpSettings,
} from '@/components/ksvcom/merchants/records'
import { useDraft } from '@/composables/useDraft'
import { usePayThenSubmit } from '@/composables/usePayThenSubmit'
import { tellUnpaid } from '@/composables/useShopPay'
import { showDialog } from '@/host/feedback'
import { onPullDownRefresh, onShow } from '@/host/hooks'
import { uploadUnderWay } from '@/host/uploads'
import { isTaken } from '@/utils/ksvjs/applications'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop, shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { payTypes } from '@/utils/ksvjs/orderCodes'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { amount, records, same, type Value } from '@/utils/values'
import { approved, fieldsOf, firstMissing, formOf } from './application'

export interface Applicant {
  settings: SignUpSettings
  /** The shop that is edited. It has paid its fee and agreed to the terms already. */
  shop?: MyShopRecord
  status: number
}

const map = 'applet_community_apply_enter_new'

/** The sign-up form, its fee, and the button that pays the one and sends the other. */
export function useApplication(
  applicant: Applicant,
  onSubmitted: (state?: MerchantState) => unknown,
) {
  const form = reactive(formOf(applicant.shop))
  const isAgreement = ref(false)
  const curSettledtime = ref<Value>()
  const paying = usePayTypes(() => payTypes.online)
  useDraft(form, { choices: { curSettledtime, payWay: paying.payWay } })

  const fees = computed(() => (applicant.shop ? [] : records(applicant.settings.cost)))
  // Until a period is chosen, or if the chosen id is no longer offered, the first fee applies.
  const fee = computed(
    () => fees.value.find(({ id }) => same(id, curSettledtime.value)) ?? fees.value[0],
  )
  const payMoney = computed(() => amount(fee.value?.price))
  const agreement = computed(() => (applicant.shop ? '' : applicant.settings.agreement))
  // `consent` is true while agreement is still owed, not once it is given. An approved shop need
  // not upload its licence again.
  const needs = computed(() => ({
    licence: applicant.status !== approved,
    consent: !!agreement.value && !isAgreement.value,
  }))

  // Without any loaded payment types the chosen way is ignored and online payment is used.
  const payType = () => (paying.payType.value.length && paying.payWay.value) || payTypes.online

  const { payAndSubmit, paying: isSending } = usePayThenSubmit({
    // The purpose names the fee, so that a payment for one period is kept apart from another's.
    purpose: () => (applicant.shop ? 'shopEdit' : `shop:${fee.value?.id}`),
    isFree: () => payMoney.value <= 0,
    order: orderFee,
    payType,
    submit: send,
    onSubmitted,
    refreshWays: () => paying.requestpayType(),
    onUnpaid: (outcome) =>
      outcome === 'refused'
        ? showDialog({ text: '支付失败', cancelText: '' })
        : tellUnpaid(outcome),
  })

  function orderFee() {
    const costId = fee.value?.id
    // An id of 0 would pass; the tip replaces the request just where there is no fee at all.
    if (costId === undefined) return errorTip('请选择入驻时长')
    const bill = { costId, mobile: form.mobile, payType: payType(), type: 'apply' }
    return callShop<{ number?: Value }>(
      { map: 'applet_community_apply_pay', ...bill },
      { mask: true },
    )
  }

  function send(number: Value = '') {
    const { settings, shop, status } = applicant
    // A status of 0 is sent as an empty string. `number` stays empty when nothing had to be paid.
    const standing = { costId: fee.value?.id ?? '', status: status || '', id: shop?.id, number }
    const fields = { map, ...fieldsOf(form, settings), ...standing }
    // Besides the sending itself, `sendOnce` gets a way to read the shop's current status.
    // `isTaken` compares that with the status from before the sending, to tell whether an
    // application has already arrived.
    return sendOnce(
      form,
      () => shopSubmit<MerchantState>(fields, { mask: true }),
      () => askShop<SignUpSettings>({ map: 'applet_community_enter_setting' }),
      ({ data: now }) => isTaken(now?.status, status),
    )
  }

  async function submit() {
    await getSubId(map)
    // A running upload is reported first: the licence may still be empty because of it, and asking
    // for one would mislead.
    const missing = uploadUnderWay() ?? firstMissing(form, needs.value)
    if (missing) errorTip(missing)
    else payAndSubmit()
  }

  // The payment types are asked for on each showing and pull-down, but not for a shop that is
  // edited, as it has no fee to pay.
  const loadPayTypes = () => applicant.shop || paying.requestpayType()
  onShow(loadPayTypes)
  onPullDownRefresh(loadPayTypes)

  return {
    form,
    fees,
    fee,
    curSettledtime,
    payMoney,
    agreement,
    isAgreement,
    needs,
    isSending,
    submit,
    ...paying,
  }
}
