/*
 * Serves the directory of shops: the filters to choose from and the list they lead to. A list
 * request passes isListed and matches, is sorted by the rank that belongs to its sortType, and
 * only then cut to a page, so the order holds across pages. Distances are worked out from the
 * position in the request and are not stored.
 */
import type {
  DirectoryFilters,
  ShopListRow,
} from '../../../src/components/ksvcom/merchants/records.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { cities, shopTypes, type Twig } from '../data/merchants.ts'
import { countText, fits, pageOf, success, type ShopTable } from '../protocol.ts'
import { approved, hasExpired, openingHours, typeName, type Listing } from './listings.ts'

/** By `sortType`, the lowest first. */
const ranks = new Map<string, (listing: Listing, fields: Fields) => number>([
  ['nearby', (listing, fields) => kilometresTo(listing, fields) ?? 0],
  ['score', ({ score }) => -score],
  ['hot', ({ visits }) => -visits],
])

export const directory: ShopTable = {
  applet_community_setting: () =>
    success({
      category: withAll(shopTypes).map(({ id, name, secondItem }) => ({
        id,
        firstName: name,
        secondItem: secondItem.map(({ id, name }) => ({ id, secondName: name })),
      })),
      district: withAll(cities.flatMap(({ secondItem = [] }) => secondItem)),
    } satisfies DirectoryFilters),

  applet_community_shop_list(fields, { shop }, call) {
    // Without a known sortType all listings rank equal, and as the sort is stable they keep the
    // shop's order.
    const rank = ranks.get(fields.sortType ?? '') ?? (() => 0)
    // filter makes a new array, so sorting it leaves shop.listings as it is.
    const found = shop.listings
      .filter((listing) => isListed(listing) && matches(listing, fields))
      .sort((one, other) => rank(one, fields) - rank(other, fields))
    return success(pageOf(found, fields.page).map((listing) => listRow(listing, fields, call)))
  },
}

/** The app has no entry of its own that takes a filter back. */
function withAll(tree: Twig[]) {
  const all = { id: 0, name: '全部' }
  // A twig without a second level still gets the entry for all as its only child.
  return [all, ...tree].map(({ id, name, secondItem = [] }: Twig) => ({
    id,
    name,
    secondItem: [all, ...secondItem],
  }))
}

const isListed = (listing: Listing) =>
  listing.status === approved && !listing.isClosed && !hasExpired(listing)

function matches(listing: Listing, { cate1, cate2, district1, district2, name = '' }: Fields) {
  // Lines the ids up with the four filters. The first id of place is the city, which no filter
  // asks for: types [3, 31] and place [1, 12, 121] give [3, 31, 12, 121]. types needs exactly two
  // ids, or the districts would be compared with the wrong ones.
  const ids = [...listing.types, ...listing.place.slice(1)]
  return (
    [cate1, cate2, district1, district2].every((wanted, at) => fits(ids[at]!, wanted)) &&
    [listing.name, typeName(listing), listing.tags].some((text) => text.includes(name.trim()))
  )
}

/** What the lists and the shop's own page both tell. */
export function shopBasics(listing: Listing, call: Call) {
  const { id, name, score, visits, address, detail, lat, lng, isResting } = listing
  return {
    id,
    name,
    logo: picture(call, 'logo', name),
    cover: picture(call, 'audio', name),
    score,
    showNum: countText(visits),
    openNote: isResting ? '休息中' : '营业中',
    openTime: openingHours,
    address: address + detail,
    lat,
    lng,
  }
}

function listRow(listing: Listing, fields: Fields, call: Call): ShopListRow {
  // Undefined means an unknown position and shows as an empty text, while a distance of 0 shows as
  // 0.0km.
  const distance = kilometresTo(listing, fields)
  return {
    ...shopBasics(listing, call),
    label: listing.tags,
    category: typeName(listing),
    distance: distance === undefined ? '' : `${distance.toFixed(1)}km`,
    openStatus: listing.isResting ? 2 : 1,
    hot: Math.floor(listing.visits / 12),
  }
}

/** As on a flat map. Nothing for a phone that keeps its position to itself. */
function kilometresTo(listing: Listing, fields: Fields) {
  const [lat, lng] = [Number(fields.lat), Number(fields.lng)]
  // A missing field becomes NaN, which is as falsy as 0, so both count as no position.
  if (!lat || !lng || Math.abs(lat) > 90 || Math.abs(lng) > 180) return
  // Degrees of longitude get shorter away from the equator: at latitude 60 the cosine is 0.5 and
  // they count half.
  const east = (listing.lng - lng) * Math.cos((lat * Math.PI) / 180)
  // A degree is taken as 111.2 km. 0.03 north and 0.04 east, already shortened, make 0.05 degrees
  // or 5.56 km.
  return 111.2 * Math.hypot(listing.lat - lat, east)
}
