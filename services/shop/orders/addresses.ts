/*
 * Keeps the delivery addresses of members and answers the app's requests to list, add, edit,
 * delete and choose them. All addresses lie in one array on the shop, and every lookup narrows it
 * to the member's account first, so a foreign id reads as not found. The handlers together keep
 * one rule: a member with addresses has one default among them.
 */
import type { AddressRow } from '../../../src/utils/ksvjs/order.ts'
import { done, isCallable, membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'

export interface Address {
  id: number
  uid: string
  name: string
  mobile: string
  province: string
  city: string
  area: string
  /** Street and house. */
  address: string
  /**
   * May be empty, as the form doesn't insist on it.
   */
  post: string
  isDefault: boolean
}

export function createAddresses() {
  const addresses: Address[] = [
    {
      id: 1,
      uid: '1001',
      name: '林小柚',
      mobile: '13800138000',
      province: '浙江省',
      city: '杭州市',
      area: '西湖区',
      address: '桂花巷12号3幢502室',
      post: '310012',
      isDefault: true,
    },
    {
      id: 2,
      uid: '1001',
      name: '王秀兰',
      mobile: '13700137000',
      province: '四川省',
      city: '成都市',
      area: '武侯区',
      address: '银杏路36号2单元101室',
      post: '',
      isDefault: false,
    },
  ]
  // The counter starts at the array's length, which works because the ids above run from 1 without
  // gaps.
  return { addresses, lastAddressId: addresses.length }
}

export const addresses: ShopTable = {
  applet_address_list: membersOnly((_, member, { shop }) =>
    success(addressesOf(member, shop).map(addressRow)),
  ),

  applet_address_default: membersOnly(({ id }, member, { shop }) => {
    const chosen = findAddress(id, member, shop)
    if (!chosen) return refusal('收货地址不存在')
    // One pass sets the chosen address and clears the others, so two defaults can't remain.
    for (const address of addressesOf(member, shop)) address.isDefault = address === chosen
    return success({ addressData: addressRow(chosen) })
  }),

  /** With an `id` it replaces that address. */
  applet_address_add: membersOnly((fields, member, { shop }) => {
    const { id, name = '', mobile = '', pro = '', city = '', area = '', address = '' } = fields
    const known = findAddress(id, member, shop)
    // An id that isn't found is refused, so that an edit of a deleted address doesn't quietly add
    // a new one.
    if (id && !known) return refusal('收货地址不存在')
    if (!name.trim()) return refusal('请输入姓名')
    if (!isCallable(mobile)) return refusal('请输入正确的手机号')
    if (!pro || !city) return refusal('请选择收货地区')
    if (!address.trim()) return refusal('请输入详细地址')
    // Holds no id, uid or default flag; an edit by `Object.assign` therefore keeps all three.
    const entered = { name, mobile, province: pro, city, area, address, post: fields.code ?? '' }
    const saved = known ? Object.assign(known, entered) : addAddress(entered, member, shop)
    return success({ msg: '保存成功', address: addressRow(saved) })
  }),

  applet_address_delete: membersOnly(({ id }, member, { shop }) => {
    const gone = findAddress(id, member, shop)
    if (!gone) return refusal('收货地址不存在')
    // Puts a new array in place, so a reference to the old one would still contain the deleted
    // address.
    shop.addresses = shop.addresses.filter((address) => address !== gone)
    const [next] = addressesOf(member, shop)
    // The oldest remaining address inherits the default. If member 1001 deletes address 1, address
    // 2 takes over; with none left, nothing is marked.
    if (gone.isDefault && next) next.isDefault = true
    return done('删除成功')
  }),
}

/**
 * A missing id finds nothing, because no number turns into the text it is compared with.
 */
export const findAddress = (id: string | undefined, member: Member, shop: Shop) =>
  addressesOf(member, shop).find((address) => String(address.id) === id)

export const defaultAddress = (member: Member, shop: Shop) =>
  addressesOf(member, shop).find(({ isDefault }) => isDefault)

export function addressRow(kept: Address): AddressRow {
  const { id, name, mobile, province, city, area, address, post, isDefault } = kept
  // The set drops a repeated region name: 北京市, 北京市, 海淀区 becomes 北京市海淀区. The street stays outside
  // the set, so it is kept even if it equals a region.
  const detail = [...new Set([province, city, area]), address].join('')
  const isdefault = isDefault ? '1' : '0'
  return { id, name, mobile, detail, address, province, city, area, post, isdefault }
}

function addAddress(
  entered: Omit<Address, 'id' | 'uid' | 'isDefault'>,
  member: Member,
  shop: Shop,
) {
  // A member's first address becomes the default. This has to be asked before the push.
  const isDefault = !defaultAddress(member, shop)
  // The counter only goes up, so the id of a deleted address isn't given out again.
  const address = { ...entered, id: ++shop.lastAddressId, uid: member.account.uid, isDefault }
  shop.addresses.push(address)
  return address
}

const addressesOf = ({ account }: Member, shop: Shop) =>
  shop.addresses.filter(({ uid }) => uid === account.uid)
