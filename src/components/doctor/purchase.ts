import { getConsultation, getMembership, type Plan } from '@/api/doctors'
import { readAsLoad } from '@/api/reply'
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

type Renewal = Pick<PayStep<string>, 'subject' | 'repeats' | 'order' | 'clue' | 'isHeld'>

/** For a period that may be added to a running one: it is paid once the membership's end has moved. */
export function renewing(order: PayStep['order']): Renewal {
  /** Nobody waits for it before they pay. */
  let endBefore: string | undefined
  return {
    subject: () => 'membership',
    repeats: 'unshown',
    order(way) {
      endBefore = undefined
      membershipEnd().then((end) => (endBefore = end))
      return order(way)
    },
    clue: () => endBefore,
    async isHeld(before) {
      if (before === undefined) return 'untold'
      const end = await membershipEnd()
      // Who had none would be denied what follows, so no answer is no reason to go on.
      if (!before) return !!end
      if (end !== undefined) return end !== before || 'unchanged'
    },
  }
}

/** Empty for who holds nothing; nothing when the service didn't say. */
async function membershipEnd() {
  const reply = readAsLoad(await getMembership())
  if (!reply.ok) return
  // A doctor may also be held without a membership.
  return reply.data?.vipDetail?.limit_time || ((await getConsultation()).ok ? 'held' : '')
}
