/*
 * Keeps the name, phone and store for an order that the buyer fetches in person. Loading asks for
 * a position if none is known, gets the stores from the shop and settles on one of them. The
 * chosen id is the only state of the choice; its path of city, district and store is worked out
 * from the loaded places. The delivery code calls firstMissing before remember, so only complete
 * details are stored.
 */
import { computed, reactive, ref, type Ref } from 'vue'
import { globalData } from '@/app-global'
import { pickWheels, type WheelOption } from '@/components/pickWheels'
import { withLoading } from '@/host/feedback'
import { getPosition } from '@/host/location'
import { storage } from '@/host/storage'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import type { SubmitOrder } from '@/utils/ksvjs/order'
import { couldBePhone, wrongPhone } from '@/utils/phoneRule'
import { amount, records, same, type Value } from '@/utils/values'

/** A city or a district with what lies in it, or a store. */
interface Place {
  id: Value
  name: string
  submenu?: Place[]
}

export type Pickup = ReturnType<typeof usePickup>

/** Who fetches the order, and from which store. */
export function usePickup(orderInfo: Ref<SubmitOrder>) {
  const last = storage.get<{ name?: string; tel?: string }>('receiverUser')
  const takeUser = ref(last.name ?? '')
  const takeUsertel = ref(last.tel ?? '')
  const storeArr = ref<Place[]>()
  const receiveStore = ref<Value>()

  /** A shop with one store lists it alone, under an id below 0. */
  const isTree = computed(() => amount(storeArr.value?.[0]?.id) > 0)
  const path = computed(() => pathTo(receiveStore.value) ?? [])

  // Gives city, district and store for a store's id, the lone place for a list without a tree, or
  // undefined if the id isn't there.
  function pathTo(id: Value | undefined) {
    const places = storeArr.value ?? []
    // A lone store with the id -1 is its own path. With the id 0 it is neither a tree nor a valid
    // lone store, so nothing gets chosen.
    if (!isTree.value) return amount(id) < 0 ? places.slice(0, 1) : undefined
    return places
      .flatMap((city) =>
        within(city).flatMap((district) =>
          within(district).map((store) => [city, district, store]),
        ),
      )
      .find(([, , store]) => same(store!.id, id))
  }

  async function loadStores() {
    const { lat = '', lng = '' } = globalData.location ?? (await locate()) ?? {}
    const reply = await callShop<{ data?: Place[]; threeId?: Value }>({
      map: 'applet_get_receive_store_new',
      lat,
      lng,
      tid: orderInfo.value.tid,
    })
    // A failed reply leaves the former stores and the choice as they were.
    if (!reply.ok) return
    storeArr.value = records(reply.data?.data)
    // The buyer's own choice comes before the shop's suggestion. An id that is no longer listed
    // has no path and is passed over, which can leave no store chosen.
    const wanted = isTree.value ? [receiveStore.value, reply.data.threeId] : [storeArr.value[0]?.id]
    receiveStore.value = wanted.find(pathTo)
  }

  async function chooseStore() {
    // Without a list there is nothing to pick from, so the tap loads it instead.
    if (!storeArr.value) return loadStores()
    const chosen = await pickWheels({
      title: '自提门店',
      wheels: storeArr.value.map(toOption),
      start: path.value.map(({ id }) => id),
    })
    // The wheels run city, district, store, so index 2 is the store. No result keeps the former
    // choice.
    if (chosen) receiveStore.value = chosen[2]
  }

  function firstMissing() {
    if (!takeUser.value) return '请输入取货人姓名'
    if (!takeUsertel.value) return '请输入电话或手机号'
    if (!couldBePhone(takeUsertel.value)) return wrongPhone
    if (!path.value.length) return '请选择自取门店'
  }

  function remember() {
    storage.set('receiverUser', { name: takeUser.value, tel: takeUsertel.value })
  }

  return reactive({
    takeUser,
    takeUsertel,
    storeArr,
    receiveStore,
    isTree,
    path,
    loadStores,
    chooseStore,
    firstMissing,
    remember,
  })
}

/** Without a position the shop still lists its stores, only not the nearest first. */
async function locate() {
  try {
    const { latitude, longitude } = await withLoading(getPosition(), '正在获取您的位置')
    // Kept for the whole app, so that the next load doesn't ask for the position again.
    return (globalData.location = { lat: latitude, lng: longitude })
  } catch (error) {
    const isRefused =
      (error as { code?: number }).code === GeolocationPositionError.PERMISSION_DENIED
    // A buyer who refused the position gets no tip; other failures are told. Either way the result
    // is undefined and the shop is asked with empty coordinates.
    if (!isRefused) errorTip('无法获取您的当前定位地址，请打开定位权限')
  }
}

const within = ({ submenu }: Place) => records(submenu)

function toOption({ id, name, submenu }: Place): WheelOption {
  return { value: id, text: name, children: submenu && records(submenu).map(toOption) }
}
