import { identity, restPost } from '@/api/rest'
import type { PayWay } from '@/composables/usePayStep'
import type { Fields } from '@/host/network'
import type { OrderInfo } from '@/host/payment'

const paths = {
  page: { WeChat: '/v2/Doctor/buyVipUserDoctor', AliPay: '/v2/Doctor/buyPrivateUserDoctor' },
  vip: { WeChat: '/v2/Doctor/buyVipUser', AliPay: '/v2/Doctor/buyPrivateDoctor' },
}

/** Where a doctor is bought: on the purchase page, or on the member's page. */
export type ShopKind = keyof typeof paths

export function orderDoctor(kind: ShopKind, way: PayWay, fields: Fields) {
  return restPost<OrderInfo>(paths[kind][way], { ...identity(), ...fields, pay_type: way })
}
