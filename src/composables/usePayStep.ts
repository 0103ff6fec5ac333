import { tellingLoss, type RestReply } from '@/api/rest'
import { showToast, withLoading } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { currentPage, navigate } from '@/host/navigation'
import { requestPayment, type OrderInfo } from '@/host/payment'
import { useAction } from './useAction'

/** As the REST service names them in `pay_type`. */
export type PayWay = 'WeChat' | 'AliPay'

export interface PayStep {
  /** Asks the service for the signed order. */
  order: (way: PayWay) => Promise<RestReply<OrderInfo> | undefined>
  onPaid: () => void
  /** A WeChat payment that isn't made is told. */
  tellsCancel?: boolean
  /** The page signs people in by itself: a 403 leads nowhere. */
  signsIn?: boolean
}

/** Orders from the REST service and pays, once at a time. */
export function usePayStep({ order, onPaid, tellsCancel, signsIn }: PayStep) {
  const page = usePage()

  const { run: goAppPay } = useAction(async (way: PayWay) => {
    const reply = await withLoading(tellingLoss(order(way)), '加载中...')
    if (page !== currentPage.value) return
    if (reply?.code === 403 && !signsIn) return () => navigate('/pages/register/register')
    if (reply?.code === 200 && (await pay(way, reply.data))) return onPaid
  })

  async function pay(way: PayWay, orderInfo: OrderInfo) {
    const isWechat = way === 'WeChat'
    try {
      await requestPayment({ provider: isWechat ? 'wxpay' : 'alipay', orderInfo })
    } catch (error) {
      if (isWechat && tellsCancel) showToast('取消支付')
      else console.debug(error)
      return false
    }
    showToast('支付成功', { icon: isWechat ? 'none' : 'success' })
    return true
  }
  return goAppPay
}
