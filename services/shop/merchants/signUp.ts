/*
 * Takes a merchant from application to approved shop. A member pays the listing fee, then sends
 * the form, which spends that payment and adds a listing in review to the shop's shared
 * `listings`. The seller's section offers those listings for approval or refusal. The status
 * steers what the member may send next: nothing while in review, edits once approved, and a new
 * application without a fee after a refusal.
 */
import type {
  MyShopRecord,
  SignUpSettings,
} from '../../../src/components/ksvcom/merchants/records.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { addMonths, today } from '../../dates.ts'
import { newToken } from '../../ids.ts'
import { cities, listingFees, shopTypes, signUpAgreement } from '../data/merchants.ts'
import { findMember } from '../identity.ts'
import { chargeFee, spendCharge } from '../members/charges.ts'
import {
  isCallable,
  membersOnly,
  refusal,
  success,
  wholeNumber,
  type ShopTable,
} from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'
import {
  approved,
  hasExpired,
  inReview,
  merchantState,
  openingHours,
  ownListing,
  placeName,
  refused,
  typeName,
  type Listing,
} from './listings.ts'

/**
 * Goes into both the bill and the later `spendCharge` call, so the two must keep sharing it.
 */
const subject = '商家入驻费'
const appliedAlready = '您已经提交过申请了'
const noFeeChosen = '请选择入驻时长'
const wrongPhone = '请输入正确的联系电话'
/**
 * Defaults for what the form doesn't ask. Both dates stay empty until the seller approves.
 */
const newcomer = { tags: '新店', brief: '', score: 5, visits: 0, openedOn: '', endsOn: '' }

export const signUp: ShopTable = {
  applet_community_enter_setting: (fields, world) =>
    success({
      category: shopTypes,
      newDistrict: cities,
      cost: listingFees,
      agreement: signUpAgreement,
      ...merchantState(findMember(fields, world), world.shop),
    } satisfies SignUpSettings),

  applet_community_my_shop: membersOnly((_, member, { shop }, call) => {
    const listing = ownListing(member, shop)
    return listing ? success(ownRecord(listing, call)) : refusal('您还没有店铺')
  }),

  applet_community_apply_pay: membersOnly((fields, member, world, call) => {
    // Any listing stops the payment, a refused one too, because applying again costs nothing.
    if (ownListing(member, world.shop)) return refusal(appliedAlready)
    if (!isCallable(fields.mobile)) return refusal(wrongPhone)
    const fee = findFee(fields)
    if (!fee) return refusal(noFeeChosen)
    const bill = { subject, amount: fee.price, payType: wholeNumber(fields.payType) }
    return chargeFee(bill, member, world, call)
  }),

  /** An approved shop is edited without another review; a refused one applies again without a fee. */
  applet_community_apply_enter_new: membersOnly((fields, member, { shop }) => {
    const known = ownListing(member, shop)
    // A member with a listing gets past this only when it is out of review and the request names
    // its id. The listing itself is found through the member, so a foreign id can't reach another
    // shop.
    if (known && (known.status === inReview || String(known.id) !== fields.id))
      return refusal(appliedAlready)
    const form = readForm(fields)
    if (typeof form === 'string') return refusal(form)
    // The form holds no status, owner, dates or password, so an edit leaves all of these as they
    // were.
    if (known?.status === approved) {
      Object.assign(known, form)
      return success({ status: approved, msg: '保存成功' })
    }
    // Tested before the fee is spent, so a missing licence doesn't use up the payment.
    if (!shop.files.has(fields.license ?? '')) return refusal('请上传营业执照')

    // The months of the first application stay; a duration chosen anew is not read here.
    if (known) Object.assign(known, form, { status: inReview })
    else {
      const fee = findFee(fields)
      if (!fee) return refusal(noFeeChosen)
      const paid = { number: fields.number, subject, amount: fee.price }
      // The last check, because it uses up the payment: nothing after it can refuse. A fee with
      // price 0 needs no charge.
      if (fee.price && !spendCharge(paid, member, shop)) return refusal('入驻费用尚未支付')
      // One above the highest id, so 0, 4 and 9 give 10. It relies on at least one listing, as
      // `Math.max` of nothing is -Infinity.
      const id = Math.max(...shop.listings.map(({ id }) => id)) + 1
      const standing = { id, owner: member.mid, status: inReview, months: fee.months }
      // Later spreads win, so the form can't override the id, owner or status. New listings go to
      // the front.
      shop.listings.unshift({ ...newcomer, ...form, ...standing })
    }
    return success(merchantState(member, shop))
  }),
}

export const merchantsSection: SellerSection = {
  title: '商家入驻',
  // Worked out at each call, so a listing leaves the section once it is decided. The moves act on
  // the live listing, not on a copy.
  entries: ({ shop }) =>
    shop.listings
      .filter(({ status }) => status === inReview)
      .map((listing) => ({
        id: listing.id,
        title: `${listing.name} ${listing.contact} ${listing.mobile}`,
        notes: [`${typeName(listing)}，${placeName(listing)}，入驻${listing.months}个月`],
        moves: { 通过: () => approve(listing), 拒绝: () => (listing.status = refused) },
      })),
}

/**
 * Ids are compared as text. A missing `costId` matches nothing, and the callers then refuse.
 */
const findFee = ({ costId }: Fields) => listingFees.find(({ id }) => String(id) === costId)

/**
 * The paid months run from the day of approval, so time spent in review costs the merchant
 * nothing.
 */
function approve(listing: Listing) {
  listing.status = approved
  listing.openedOn = today()
  listing.endsOn = addMonths(today(), listing.months)
  listing.password = newToken().slice(0, 8)
}

/**
 * Returns the form, or the text about the first field that fails; callers tell them apart by
 * `typeof`.
 */
function readForm(fields: Fields) {
  const { name = '', contacts = '', mobile = '', address = '', detail = '', vrurl = '' } = fields
  if (!name.trim()) return '请输入商家名称'
  if (!contacts.trim()) return '请输入负责人'
  if (!isCallable(mobile)) return wrongPhone
  if (!address) return '请选择店铺地址'
  // Missing or unreadable coordinates become 0, since NaN falls through to it. The remainder keeps
  // the rest within a full circle: '480' becomes 120, '-400' becomes -40.
  const [lat = 0, lng = 0] = [fields.lat, fields.lng].map((text) => Number(text) % 360 || 0)
  return {
    name: name.trim(),
    contact: contacts.trim(),
    mobile,
    address,
    detail,
    vrurl,
    lat,
    lng,
    types: [fields.cate1, fields.cate2].map((id) => wholeNumber(id)),
    place: [fields.city, fields.district1, fields.district2].map((id) => wholeNumber(id)),
  }
}

function ownRecord(listing: Listing, call: Call): MyShopRecord {
  const { id, name, contact, mobile, address, detail, vrurl, lat, lng, password } = listing
  // Relies on the positions in which `readForm` stores the types and places.
  const [cate1, cate2] = listing.types
  const [city, district1, district2] = listing.place
  return {
    ...{ id, name, contact, mobile, address, detail, vrurl, lat, lng, password },
    ...{ cate1, cate2, city, district1, district2 },
    logo: picture(call, 'logo', name),
    cateName: typeName(listing),
    expireTime: listing.endsOn,
    isExpire: hasExpired(listing) ? 1 : 0,
    showNum: listing.visits,
    noSettled: '0.00',
    balance: '0.00',
    openTime: openingHours,
    account: mobile,
    loginUrl: `${call.base}/seller`,
  }
}
