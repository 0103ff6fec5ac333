/*
 * Holds the delivery addresses of the mall. They lie in one list for all users,
 * `world.mall.addresses`, and `bookOf` cuts out those of the signed-in user. Changes and deletions
 * go through `ownAddress`, so they reach only that user's entries. After adding or editing,
 * `saved` keeps at most one default per user.
 */
import type { Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { Refusal, type Operations } from '../operations.ts'
import { isPhone, signedIn } from '../users.ts'

type Address = ReturnType<typeof readAddress> & { id: number; uid: string }

/**
 * Later spreads win, so an entry states only what differs: the second has its own mobile but takes
 * `is_default: 0` and uid '1001'. The ids become 1 and 2.
 */
export const createAddresses = (): Address[] =>
  [
    { name: '林小柚', area: '西湖区', address: '桂花巷18号2幢301室', is_default: 1 },
    { name: '柚子外婆', mobile: '13700137000', area: '滨江区', address: '江畔路66号5幢1202室' },
  ].map((known, position) => ({
    ...{ id: position + 1, uid: '1001', mobile: '13800138000', is_default: 0 },
    ...{ province: '浙江省', city: '杭州市' },
    ...known,
  }))

/** The address book of the app's own mall. The shop keeps one of its own. */
export const mallAddresses: Operations = {
  '/v2/User/userAddressList': (fields, world) => ({ code: 200, data: bookOf(fields, world) }),
  '/v2/User/getDefaultAddress'(fields, world) {
    const book = bookOf(fields, world)
    if (!book.length) throw new Refusal('还没有收货地址', 400)
    // Without a marked address the first in the book serves, which is the newest added.
    return { data: book.find(({ is_default }) => is_default) ?? book[0] }
  },
  '/personal/listAddress': (fields, world) => ({ data: [ownAddress(fields, world)] }),

  '/v2/User/addUserAddress'(fields, world) {
    const { uid } = signedIn(fields, world)
    // The fields are read before the counter moves, so a refused form uses up no id.
    const address = { ...readAddress(fields), id: ++world.mall.lastId, uid }
    world.mall.addresses.unshift(address)
    return saved(address, world)
  },
  '/v2/User/editUserAddress'(fields, world, { method }) {
    const address = ownAddress(fields, world)
    if (method === 'GET') return { code: 200, data: address }
    // Changes the stored object in place. Its id and uid survive because `readAddress` returns
    // neither.
    return saved(Object.assign(address, readAddress(fields)), world)
  },
  '/personal/delAddress'(fields, world) {
    const { addresses } = world.mall
    // `ownAddress` throws when nothing matches, so `indexOf` can't give -1 here.
    addresses.splice(addresses.indexOf(ownAddress(fields, world)), 1)
    return { code: 200 }
  },
}

function bookOf(fields: Fields, world: World) {
  const { uid } = signedIn(fields, world)
  return world.mall.addresses.filter((address) => address.uid === uid)
}

function ownAddress(fields: Fields, world: World) {
  const address = bookOf(fields, world).find(({ id }) => String(id) === fields.id)
  if (!address) throw new Refusal('地址不存在')
  return address
}

function readAddress(fields: Fields) {
  const { name = '', mobile = '', province = '', city = '', area = '', address = '' } = fields
  // Province, city and area may stay empty.
  if (!name.trim() || !address.trim() || !isPhone(mobile)) throw new Refusal('请填写完整的收货信息')
  const is_default = Number(fields.is_default === '1')
  return { name, mobile, province, city, area, address, is_default }
}

/**
 * Needs the stored object itself, not a copy: others are told apart by identity, and a copy would
 * take the mark from its own original. Saving an address without the mark changes no other.
 */
function saved(address: Address, { mall }: World) {
  for (const other of mall.addresses)
    if (address.is_default && other !== address && other.uid === address.uid) other.is_default = 0
  return { code: 200 }
}
