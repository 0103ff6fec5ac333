import { today } from '../../dates.ts'
import { cities, sampleListings, shopTypes, type Twig } from '../data/merchants.ts'
import type { Member, Shop } from '../world.ts'

/** A shop of the directory, or an application to become one. */
export interface Listing {
  id: number
  /** The mid of the member who signed it up. */
  owner?: string
  status: number
  name: string
  contact: string
  mobile: string
  /** The ids on each level of `shopTypes` and of `cities`. */
  types: number[]
  place: number[]
  address: string
  detail: string
  lat: number
  lng: number
  vrurl: string
  /** Parted by blanks. */
  tags: string
  brief: string
  score: number
  visits: number
  /** What was paid for. It starts to run with the approval. */
  months: number
  openedOn: string
  endsOn: string
  password?: string
  isResting?: boolean
  isClosed?: boolean
}

export const [inReview, approved, refused] = [1, 2, 3]
export const openingHours = '09:30-20:30'

const stateNotes: Record<number, string> = {
  [inReview]: '申请已提交，我们会在1个工作日内审核',
  [approved]: '店铺已通过审核',
  [refused]: '营业执照不够清晰，请重新上传',
}

export const createListings = () => ({ listings: sampleListings() })

export const findListing = (id: string | undefined, { listings }: Shop) =>
  listings.find((listing) => String(listing.id) === id && listing.status === approved)

export const ownListing = (member: Member | undefined, { listings }: Shop) =>
  member && listings.find(({ owner }) => owner === member.mid)

export function merchantState(member: Member | undefined, shop: Shop) {
  const status = ownListing(member, shop)?.status ?? 0
  return { status, msg: stateNotes[status] ?? '' }
}

export const hasExpired = ({ endsOn }: Listing) => !!endsOn && endsOn < today()

export const typeName = ({ types }: Listing) => namesAlong(shopTypes, types).at(-1) ?? ''

export const placeName = ({ place }: Listing) => namesAlong(cities, place).slice(0, 2).join('')

/** Ends at the first id that its level lacks. */
function namesAlong(level: Twig[] | undefined, [id, ...deeper]: number[]): string[] {
  const twig = level?.find((twig) => twig.id === id)
  return twig ? [twig.name, ...namesAlong(twig.secondItem, deeper)] : []
}
