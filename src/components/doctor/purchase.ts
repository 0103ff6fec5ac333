import { getMembership, type Plan } from '@/api/doctors'
import { identity, restPost } from '@/api/rest'
import type { PayStep, PayWay } from '@/composables/usePayStep'
import type { Fields } from '@/host/network'
import type { OrderInfo } from '@/host/payment'
import { amount, records } from '@/utils/values'

const paths = {
  page: { WeChat: '/v2/Doctor/buyVipUserDoctor', AliPay: '/v2/Doctor/buyPrivateUserDoctor' },
  vip: { WeChat: '/v2/Doctor/buyVipUser', AliPay: '/v2/Doctor/buyPrivateDoctor' },
}

/** Where a doctor is bought: on the purchase page, or on the member's page. */
export type ShopKind = keyof typeof paths

export function orderDoctor(kind: ShopKind, way: PayWay, fields: Fields) {
  return restPost<OrderInfo>(paths[kind][way], { ...identity(), ...fields, pay_type: way })
}

/** A plan without its days can't be ordered. */
export const plansIn = (list?: Plan[]) => records(list).filter(({ day }) => amount(day))

/** For a period that may be added to a running one: it is paid once the membership's end has moved. */
export function renewing(order: PayStep['order']): Pick<PayStep, 'order' | 'isHeld'> {
  let before: string | undefined
  return {
    async order(way) {
      const [reply, end] = await Promise.all([order(way), membershipEnd()])
      before = end
      return reply
    },
    async isHeld() {
      const end = await membershipEnd()
      if (end !== undefined && before !== undefined) return end !== before
    },
  }
}

/** Empty without a membership; nothing when the service didn't say. */
async function membershipEnd() {
  const reply = await getMembership()
  if (reply.ok) return reply.data?.vipDetail?.limit_time ?? ''
}
