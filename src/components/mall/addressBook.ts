import { ref, shallowRef, watch, type Ref } from 'vue'
import { tellingLoss } from '@/api/reply'
import { identity, restPost } from '@/api/rest'
import { onShow } from '@/host/hooks'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { records, same, type Value } from '@/utils/values'
import type { Receiver, RestAddress } from './records'

export function fullAddress({ province, city, area, address }: RestAddress) {
  return [province, city, area, address].join('')
}

export function toReceiver(address: RestAddress): Receiver {
  return { receiving_address: fullAddress(address), name: address.name, phone: address.mobile }
}

export const pickAddress = () => navigate('/pages/mines/deliveryAddress', { type: 1 })

/** What the user last saved in the book. Without `address`, that one was deleted. */
export const lastChange = shallowRef<{ id: Value; address?: RestAddress }>()

/** An order doesn't go to an address as it was before the user corrected or deleted it. */
export function followChanges(shown: Ref<RestAddress | undefined>) {
  watch(lastChange, (change) => {
    if (shown.value && same(shown.value.id, change?.id)) shown.value = change?.address
  })
}

/** The address that the book left in storage. One that can't be loaded waits for the next show. */
export function usePickedAddress() {
  const picked = ref<RestAddress>()
  let lastAsked: Value | undefined

  async function getAdressId(id?: Value) {
    if (!id) return
    lastAsked = id
    const asking = restPost<RestAddress[]>('/personal/listAddress', { ...identity(), id })
    const [address] = records((await tellingLoss(asking)).data)
    if (!address || !same(id, lastAsked)) return
    storage.remove('addId')
    picked.value = address
  }

  followChanges(picked)
  onShow(() => getAdressId(storage.get('addId')))
  return { picked, getAdressId }
}
