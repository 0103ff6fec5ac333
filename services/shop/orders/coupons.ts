/*
 * Keeps the shop's coupons together with the records of who holds them, from the claim to the
 * spending. A claim lowers a coupon's `left` and adds a record under the member's uid; a checkout
 * narrows the held coupons down to those that fit its purchase. `spendCoupon` then writes the
 * order's tid into the record and `returnCoupon` takes it out again, so that tid alone tells spent
 * from unspent. Both arrays live on the shop and are changed in place, and a record points to its
 * coupon by id.
 */
import type { CouponClaimReply, CouponRow } from '../../../src/components/ksvcom/coupons/coupon.ts'
import { picture, type Call } from '../../call.ts'
import { daysAgo, inDays, today } from '../../dates.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'

export interface Coupon {
  id: number
  name: string
  /** In yuan: what it takes off, and the least amount from which it does. */
  value: number
  /**
   * 0 sets no least amount, though `usableCoupons` still wants a purchase above 0.
   */
  limit: number
  /** What it can be spent on; without it, on everything. */
  only?: 'goods' | 'course'
  /**
   * Both days count as valid, and `isValid` compares them as texts.
   */
  start: string
  end: string
  /** How many are still to be given out. */
  left: number
  /**
   * The base of the percentage in `couponRow`. A claim lowers `left` and leaves this as it is.
   */
  issued: number
  /** Whose orders it can be spent on; without one, everybody's. */
  merchant?: number
  /** The moment from which it is given out. */
  opensAt?: number
  needsShare?: boolean
  /** Only the coupon pages offer it. */
  isListedOnly?: boolean
  /** It is awarded, and no page offers it. */
  isPrize?: boolean
}

/**
 * A member has at most one record for a coupon, because a claim is refused while `heldBy` finds
 * one, spent or not.
 */
export interface HeldCoupon {
  uid: string
  coupon: number
  claimedOn: string
  /** The order that it was spent on. */
  tid?: string
}

const usageNotes = { goods: '商城商品可用', course: '付费课程可用', all: '商品与课程通用' }

const recentClaimers = [
  { nickname: '小满妈妈', slogan: '正好给宝宝囤点纸尿裤' },
  { nickname: '豆豆爸', slogan: '省下的钱再买一本绘本' },
  { nickname: '安安妈妈', slogan: '手气不错，领到啦' },
]

export function createCoupons() {
  // More were issued than are left, so the progress bar starts above zero: 20 days give 340 issued
  // and 200 left, which is 41 percent gone.
  const lasting = (days: number) => ({
    start: daysAgo(7),
    end: inDays(days),
    left: 200,
    issued: 200 + days * 7,
  })
  // `as const` keeps 'goods' a literal, which the type of `only` demands. Entries spread this
  // first and then override it, as 512 does with `only` and 513 with its dates.
  const listed = { ...lasting(20), only: 'goods', isListedOnly: true } as const
  const coupons: Coupon[] = [
    { id: 501, name: '新人见面礼', value: 5, limit: 0, ...lasting(30) },
    { id: 502, name: '好物满减券', value: 10, limit: 99, only: 'goods', ...lasting(30) },
    { id: 503, name: '囤货大额券', value: 30, limit: 299, only: 'goods', ...lasting(14) },
    { id: 504, name: '好课尝鲜券', value: 8, limit: 25, only: 'course', ...lasting(21) },
    { id: 505, name: '会员专享券', value: 15, limit: 150, ...lasting(60) },
    { id: 506, name: '整点秒抢券', value: 20, limit: 129, ...listed, opensAt: Date.now() + 60_000 },
    { id: 507, name: '小木马开学礼', value: 12, limit: 89, ...listed, merchant: 301 },
    {
      id: 508,
      name: '绘本分享券',
      value: 6,
      limit: 39,
      ...listed,
      merchant: 301,
      needsShare: true,
    },
    { id: 509, name: '棉朵朵换季券', value: 15, limit: 119, ...listed, merchant: 302 },
    { id: 510, name: '棉朵朵周年券', value: 40, limit: 199, ...listed, merchant: 302, left: 0 },
    { id: 511, name: '辅食好物券', value: 8, limit: 69, ...listed },
    { id: 512, name: '睡眠好课券', value: 12, limit: 59, ...listed, only: 'course' },
    {
      id: 513,
      name: '满月祝福券',
      value: 6,
      limit: 0,
      ...listed,
      start: daysAgo(60),
      end: daysAgo(9),
    },
    {
      id: 514,
      name: '首单立减券',
      value: 3,
      limit: 0,
      ...listed,
      start: daysAgo(60),
      end: daysAgo(20),
    },
    { id: 520, name: '收藏有礼券', value: 6, limit: 0, ...listed, left: 0, isPrize: true },
  ]
  // Covers the states a page can meet: 514 is spent and expired, 513 expired unspent, while 501
  // and 505 can still be spent. `unspentCoupons` therefore gives just the last two for this
  // member.
  const heldCoupons: HeldCoupon[] = [
    { uid: '1001', coupon: 514, claimedOn: daysAgo(50), tid: 'former' },
    { uid: '1001', coupon: 513, claimedOn: daysAgo(40) },
    { uid: '1001', coupon: 501, claimedOn: daysAgo(3) },
    { uid: '1001', coupon: 505, claimedOn: daysAgo(3) },
  ]
  return { coupons, heldCoupons }
}

export const coupons: ShopTable = {
  applet_coupon_receive: membersOnly(({ cid }, member, { shop }, call) => {
    // The request carries the id as text, so the ids are compared as texts.
    const coupon = shop.coupons.find(({ id }) => String(id) === cid)
    if (!coupon || !isValid(coupon)) return refusal('优惠券不存在或已过期')
    // Comes before the check of `left`, so a holder hears that the coupon is already theirs even
    // when none remain.
    if (heldBy(member, coupon, shop)) return refusal('您已经领取过这张优惠券啦')
    if (coupon.left <= 0) return refusal('来晚啦，优惠券已被领完')
    if (secondsUntil(coupon)) return refusal('还没到开抢时间哦')
    // Nothing is changed until the last refusal is behind, so a refused claim leaves no trace.
    coupon.left -= 1
    shop.heldCoupons.push({ uid: member.account.uid, coupon: coupon.id, claimedOn: today() })
    // Built after the record is added, so the row already says `received` 1, `canReceive` 2 and
    // the lowered `left`.
    const row = couponRow(coupon, member, shop)
    return success({
      msg: '领取成功',
      received: row.received,
      canReceive: row.canReceive,
      coupon: row,
      receiveList: receiveList(call),
    })
  }),
}

/** The coupons on offer, as the home page, the configured pages and the goods page read them. */
export function claimableCoupons(member: Member | undefined, shop: Shop, kind?: Coupon['only']) {
  return shop.coupons
    .filter((coupon) => isValid(coupon) && !coupon.isListedOnly && (!kind || isFor(kind, coupon)))
    .map((coupon) => couponRow(coupon, member, shop))
}

/** What a member holds and can still spend. */
export function unspentCoupons(member: Member, shop: Shop) {
  // Walks the coupons rather than the records, so the result has the order of `shop.coupons`,
  // whatever the order of claiming.
  return shop.coupons.filter((coupon) => {
    const held = heldBy(member, coupon, shop)
    return held && !held.tid && isValid(coupon)
  })
}

interface Purchase {
  kind: Coupon['only']
  amount: number
  merchant: number
}

/** Those of them that fit a purchase. */
export function usableCoupons(member: Member, shop: Shop, { kind, amount, merchant }: Purchase) {
  // With a limit of 99, a purchase of 99 qualifies and one of 98.99 doesn't. The test for more
  // than 0 matters for coupons with limit 0, which would otherwise fit a free purchase.
  return unspentCoupons(member, shop).filter(
    (coupon) =>
      isFor(kind, coupon) &&
      amount > 0 &&
      amount >= coupon.limit &&
      (!coupon.merchant || coupon.merchant === merchant),
  )
}

/**
 * The member must hold the coupon: without a record this throws.
 */
export function spendCoupon(member: Member, coupon: Coupon, tid: string, shop: Shop) {
  heldBy(member, coupon, shop)!.tid = tid
}

/**
 * Does nothing for an order that used no coupon. Deleting the tid makes the coupon spendable again
 * for as long as its dates allow, and `left` stays as it is, since the member still holds it.
 */
export function returnCoupon(tid: string, shop: Shop) {
  delete shop.heldCoupons.find((held) => held.tid === tid)?.tid
}

/** Each page has a name of its own for "claimed". */
export function couponRow(coupon: Coupon, member: Member | undefined, shop: Shop) {
  const { id, name, value, limit, only, start, end, left, issued } = coupon
  // A visitor without a login counts as not having received it. A spent coupon still counts as
  // received.
  const received = member && heldBy(member, coupon, shop) ? 1 : 0
  // `received` feeds several fields: `canReceive` turns from 1 to 2, and `needShare` falls to 0
  // once the coupon is held. With 0 left, `percent` is 100.
  return {
    id,
    name,
    value,
    limit,
    start,
    end,
    left,
    type: only ? 2 : 1,
    desc: usageNotes[only ?? 'all'],
    receiveLimit: 1,
    received,
    hadReceive: received,
    canReceive: received ? 2 : 1,
    percent: Math.round(100 - (100 * left) / issued),
    startLeft: secondsUntil(coupon),
    needShare: Number(!!coupon.needsShare && !received),
    shopId: coupon.merchant ?? 0,
  } satisfies CouponRow & CouponClaimReply
}

/**
 * The position serves as the age in days, so the three claimers are dated 0, 1 and 2 days back.
 */
function receiveList(call: Call) {
  return recentClaimers.map((claimer, position) => ({
    ...claimer,
    avatar: picture(call, 'person', claimer.nickname),
    reveiveTime: daysAgo(position),
  }))
}

/**
 * Finds spent records too; callers that care must look at `tid` themselves.
 */
function heldBy({ account }: Member, { id }: Coupon, { heldCoupons }: Shop) {
  return heldCoupons.find(({ uid, coupon }) => uid === account.uid && coupon === id)
}

/**
 * Rounding up keeps the result at 1 or more until the moment itself, so 200 ms to go still refuses
 * a claim. Without `opensAt` it is 0.
 */
const secondsUntil = ({ opensAt = 0 }: Coupon) =>
  Math.max(0, Math.ceil((opensAt - Date.now()) / 1000))

/**
 * Relies on the day texts sorting in the order of their dates.
 */
export const isValid = ({ start, end }: Coupon) => start <= today() && today() <= end

/**
 * A coupon without `only` fits whatever kind is asked for.
 */
const isFor = (kind: Coupon['only'], { only }: Coupon) => !only || only === kind
