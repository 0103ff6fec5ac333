import { computed, ref, type Ref } from 'vue'
import type { Value } from '@/utils/values'

/** The entry that stands for no coupon may lack an id. */
const keyOf = ({ id }: { id?: Value }) => String(id ?? '')

/**
 * One of an order's coupons or promotions: the best one, until the buyer has chosen. Their choice
 * outlasts an order that is read anew, as after another address.
 */
export function useOffer<Offer extends { id: Value }>(
  offers: Ref<Offer[]>,
  best: () => Offer | undefined,
) {
  const chosen = ref<string>()
  return computed({
    get: () => offers.value.find((offer) => keyOf(offer) === chosen.value) ?? best(),
    set: (offer) => (chosen.value = offer && keyOf(offer)),
  })
}
