/*
 * Works out how an order can reach its buyer and what that costs. `waysOf` decides which ways a
 * draft has, and `readDelivery` checks a confirmation against it, then gives either a complete
 * `Delivery` or the text of a refusal. The fees shown beforehand come from the same `postFeeTo`
 * and `ridersFee` that the confirmation uses, so the screen and the order agree.
 */
import { ways } from '../../../src/utils/ksvjs/orderCodes.ts'
import type { Fields } from '../../call.ts'
import { postFees, riders, stores, usualPostFee, type Store } from '../data/delivery.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { addressRow, findAddress } from './addresses.ts'
import { findDraft, goodsFeeOf, type Delivery, type Draft } from './orderBook.ts'

export const wayNames = {
  [ways.express]: '快递发货',
  [ways.pickup]: '门店自取',
  [ways.merchant]: '商家配送',
}

export const postScope = [
  `<p>商家配送仅限${riders.city}，订单满${riders.leastTotal}元起送。</p>`,
  `<p>配送费${riders.fee}元，商品满${riders.freeFrom}元免配送费。</p>`,
  '<p>16点前下单当天送达，之后下单次日上午送达。</p>',
].join('')

export const delivery: ShopTable = {
  // Answers without a login, since the fee depends on the province alone.
  applet_get_post_fee: ({ prov }) => (prov ? success(postFeeTo(prov)) : refusal('请选择收货地址')),

  applet_shop_send_price: membersOnly(({ tid }, member, { shop }) => {
    const draft = findDraft(tid, member, shop)
    if (!draft) return refusal('订单不存在')
    const price = ridersFee(draft)
    return success({ needSum: price ? 1 : 0, price: price.toFixed(2) })
  }),

  /** The stores by city and district. The nearest one is the default. */
  applet_get_receive_store_new({ lat, lng }) {
    // A distance in degrees: good for ranking stores, but not a length in kilometres.
    const distance = (store: Store) => Math.hypot(store.lat - Number(lat), store.lng - Number(lng))
    // `toSorted` leaves the shared `stores` in their own order. Without both coordinates the first
    // store listed is the default.
    const [nearest] = lat && lng ? stores.toSorted((a, b) => distance(a) - distance(b)) : stores
    const data = groupStores(stores, 'city', (inCity) =>
      groupStores(inCity, 'district', (near) => near.map(({ id, name }) => ({ id, name }))),
    )
    // The ids of cities and districts are just positions in their lists, so the nearest store's
    // groups have to be found by name.
    const city = data.find(({ name }) => name === nearest!.city)!
    const district = city.submenu.find(({ name }) => name === nearest!.district)!
    return success({ data, oneId: city.id, twoId: district.id, threeId: nearest!.id })
  },
}

/** Only the operator's own shop has stores and riders. */
export function waysOf({ kind, merchant }: Draft) {
  // An empty list makes `readDelivery` refuse whatever way is asked for.
  if (!kind.isDelivered) return []
  return merchant ? [ways.express] : [ways.express, ways.pickup, ways.merchant]
}

export const storeAddress = ({ city, district, street }: Store) => city + district + street

export function postFeeTo(province: string) {
  // Matching the beginning lets a zone's short name cover a longer form of it. The first zone that
  // matches decides, and a province in none pays the usual fee.
  const zone = postFees.find(({ provinces }) => provinces.some((name) => province.startsWith(name)))
  return zone?.fee ?? usualPostFee
}

/** The delivery that a confirmation asks for, or the text that says why there can't be one. */
export function readDelivery(
  fields: Fields,
  draft: Draft,
  member: Member,
  shop: Shop,
): Delivery | string {
  // A missing or empty `postType` means express. Text that is no number becomes NaN, which is in
  // no list of ways and is refused.
  const way = Number(fields.postType || ways.express)
  if (!waysOf(draft).includes(way)) return '请选择配送方式'
  if (way === ways.pickup) return readPickup(fields)
  // Pickup has returned by now, so an address is demanded only for the two ways that bring the
  // goods to the buyer.
  const address = findAddress(fields.addrid, member, shop)
  if (!address) return '请选择收货地址'
  const receiver = { way, name: address.name, phone: address.mobile }
  const { detail } = addressRow(address)
  if (way === ways.merchant) {
    if (address.city !== riders.city) return `商家配送仅限${riders.city}，请改用快递`
    return { ...receiver, address: detail, fee: ridersFee(draft) }
  }
  // A missing `postFee` becomes NaN, which equals no fee, so it is refused as well.
  const fee = postFeeTo(address.province)
  // The buyer must not be charged another fee than the one on the screen.
  if (Number(fields.postFee) !== fee) return '运费有变化，请重新选择收货地址'
  return { ...receiver, address: detail, fee }
}

/**
 * The buyer gives a name and phone here, while the address is the store's own. It costs nothing.
 */
function readPickup({ receiverName, receiverPhone, receiveStore }: Fields): Delivery | string {
  const store = stores.find(({ id }) => String(id) === receiveStore)
  if (!store) return '请选择自取门店'
  if (!receiverName || !receiverPhone) return '请填写取货人和电话'
  const address = storeAddress(store)
  return { way: ways.pickup, name: receiverName, phone: receiverPhone, address, store, fee: 0 }
}

/**
 * Goods worth exactly `freeFrom` already go free.
 */
const ridersFee = (draft: Draft) => (goodsFeeOf(draft) < riders.freeFrom ? riders.fee : 0)

function groupStores<Entry>(
  all: Store[],
  level: 'city' | 'district',
  submenuOf: (group: Store[]) => Entry[],
) {
  // The Set keeps the order in which names first appear. Ids start at 1 in each list, so a
  // district's id is unique only within its city.
  return [...new Set(all.map((store) => store[level]))].map((name, position) => ({
    id: position + 1,
    name,
    submenu: submenuOf(all.filter((store) => store[level] === name)),
  }))
}
