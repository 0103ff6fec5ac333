import { showToast, withLoading } from '@/host/feedback'
import { requestPayment, type OrderInfo } from '@/host/payment'
import { pause } from '@/utils/pause'
import { same, type Value } from '@/utils/values'

/**
 * Pays an order with the parameters that the shop signed. Answers whether it is paid; a failure has
 * been shown then.
 */
export async function commonRequestPayment(params: OrderInfo, payType?: Value): Promise<boolean> {
  const provider = same(payType, 8) ? 'wxpay' : 'alipay'
  const orderInfo = same(payType, 7) ? (params as { json: OrderInfo }).json : params
  try {
    await requestPayment({ provider, orderInfo })
    return true
  } catch (error) {
    showToast(JSON.stringify(error))
    return false
  }
}

/** The shop needs a moment to hear of a payment, before it is asked for the order again. */
export function letPaymentArrive() {
  return withLoading(pause(1000), '加载中', { mask: true })
}
