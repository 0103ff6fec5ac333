/*
 * Runs the partner centre: applying to become a distributor, the centre's menu and team figures,
 * the member's own record and profile changes. An application is stored in `shop.partners` under
 * the member's mid, the seller's section approves or removes it, and `standingOf` reads the result
 * back for the member. Money figures are worked out on each request from the sales, the
 * withdrawals and the member's income. Profile and phone changes are handed on to the general
 * member operations.
 */
import type {
  CentreConfig,
  Distributor,
  PartnerConfig,
} from '../../../src/components/ksvcom/affiliates/records.ts'
import { picture, type Call } from '../../call.ts'
import { articles } from '../data/articles.ts'
import { shopSettings } from '../data/settings.ts'
import { member as memberOperations } from '../members/member.ts'
import { membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'
import { withdrawalsOf } from '../wallet/withdrawals.ts'
import type { Member, Shop } from '../world.ts'
import { promotionCodes } from './promotionCodes.ts'
import { commissionRates, earnings, salesOf, sum, turnover } from './sales.ts'
import { downlineOf, everybody, isPartner, personOf, personRow, uplineOf } from './team.ts'

/**
 * Stored by mid in `shop.partners`. No entry means that the member hasn't applied or was turned
 * down, an unapproved entry is waiting, and an approved one may draw promotion codes.
 */
export interface Partner {
  name: string
  contact: string
  isApproved: boolean
  /** Its address, and how many were drawn before it. */
  poster?: { address: string; edition: number }
}

/** The category of articles that the notice bar tells of. */
const shopNews = 5
/**
 * The order matters: the index plus 1 is the level handed to `downlineOf`, so the first name
 * stands for the people directly below.
 */
const levelNames = ['一级会员', '二级会员', '三级会员']
/**
 * Each key becomes two fields of the centre's answer: `myuser` yields `myuserShow` with 1 and
 * `myuserName` with its label.
 */
const menu = {
  myuser: '我的团队',
  myshare: '分享收入',
  mycash: '返现收入',
  myorder: '分销订单',
  goodsratio: '单品佣金',
  myrefer: '我的推荐人',
  myinfo: '我的资料',
  mycode: '推广二维码',
  mywith: '申请提现',
  myrank: '销售排行榜',
}

export const partners: ShopTable = {
  applet_three_configure_new: membersOnly((_, member, world, call) => {
    // Takes just the first two rates, the buyer's own cash back and the direct inviter's share;
    // 0.05 reads as '5%'.
    const [own, friend] = commissionRates().map((rate) => `${rate * 100}%`)
    // The first text of each row is drawn as the icon, the other two are the heading and the
    // explanation.
    const rights = [
      ['礼', '分享有收入', `好友通过你的分享下单，你得${friend}`],
      ['包', '自己买也省', `自己下单，返现${own}`],
      ['商城', '不用囤货', '发货和售后都由商家负责'],
    ]
    return success({
      ...standingOf(member, world.shop),
      pageTitle: '成为分销商',
      banner: picture(call, 'advert', '把好物分享出去|好友下单，你有收入'),
      shopName: shopSettings.name,
      recommender: uplineOf(member, everybody(world))[0]?.nickname ?? shopSettings.name,
      hasname: 1,
      hasphone: 1,
      haswx: 1,
      privilege: rights.map(([shows = '', firstTitle, secondTitle]) => ({
        iconSrc: picture(call, 'icon', shows),
        firstTitle,
        secondTitle,
      })),
      desc: '佣金在订单完成后到账，可以提现，也可以转入余额。',
    } satisfies PartnerConfig)
  }),

  applet_three_apply_distribution_new: membersOnly((fields, member, { shop }) => {
    const { realname: name = '', mobile = '', wxno = '' } = fields
    // Without this check a second application would overwrite the entry, and an approved partner
    // would fall back to waiting.
    if (shop.partners.has(member.mid)) return refusal('您已经提交过申请了')
    // Name and WeChat id must hold more than spaces. The mobile number is optional and is stored
    // as an empty text when absent.
    if (!name.trim() || !wxno.trim()) return refusal('请填写姓名和微信号')
    shop.partners.set(member.mid, { name, contact: `${mobile} 微信：${wxno}`, isApproved: false })
    return success({ msg: '申请已提交，请等待审核', ...standingOf(member, shop) })
  }),

  applet_three_center_cfg_new: membersOnly((_, member, world, call) => {
    const people = everybody(world)
    const levels = levelNames.map((name, above) => ({
      name,
      level: above + 1,
      count: downlineOf(member.mid, above + 1, people).length,
    }))
    // `flatMap` flattens one layer only, so the key and value pairs survive for
    // `Object.fromEntries`.
    const entries = Object.entries(menu).flatMap(([key, name]) => [
      [`${key}Show`, 1],
      [`${key}Name`, name],
    ])
    // The menu fields are spread first, so a named field below wins if a menu key ever produces
    // the same name.
    return success({
      ...Object.fromEntries(entries),
      member: distributorRecord(member, world.shop, call),
      background: '',
      level: levels.length,
      down_level: levels,
      down_total: sum(levels.map(({ count }) => count)),
      mynoticeShow: 1,
      noticeList: articles
        .filter(({ category }) => category === shopNews)
        .map(({ id, title }) => ({ title, link: id })),
    } satisfies CentreConfig)
  }),

  applet_three_member_info_new: membersOnly((_, member, { shop }, call) =>
    success(distributorRecord(member, shop, call)),
  ),

  // A blank nickname is refused here, before the general operation sees the request; other fields
  // pass through unchanged.
  applet_three_save_profile_new: (fields, world, call) =>
    fields.nickname?.trim()
      ? memberOperations.applet_update_member_info!(fields, world, call)
      : refusal('昵称不能为空'),

  applet_three_save_phone_new: (...request) =>
    memberOperations.applet_bind_member_mobile!(...request),

  ...promotionCodes,
}

export const partnersSection: SellerSection = {
  title: '分销商申请',
  // Lists the waiting applications. Approval changes the stored object itself, so the next
  // `standingOf` call sees it. Refusal deletes the entry, which lets the member apply again.
  entries: ({ shop }) =>
    [...shop.partners]
      .filter(([, { isApproved }]) => !isApproved)
      .map(([mid, partner]) => ({
        id: mid,
        title: partner.name,
        notes: [partner.contact],
        moves: { 通过: () => (partner.isApproved = true), 拒绝: () => shop.partners.delete(mid) },
      })),
}

/**
 * `isapply` has three values: 0 without an application, 1 while one waits and 2 for a partner.
 * `isdistrib` is 1 only in the last case.
 */
function standingOf(member: Member, shop: Shop) {
  if (isPartner(member, shop)) return { isdistrib: 1, isapply: 2 }
  return { isdistrib: 0, isapply: shop.partners.has(member.mid) ? 1 : 0 }
}

/**
 * `deductAmount` is what settled sales earned and `deductDelay` what unsettled ones will. The
 * three `deduct_` parts are the present income, the money paid out and the money under review; a
 * refused withdrawal counts in neither of the latter two. `saleAmount` totals whole orders,
 * settled or not, rather than commissions.
 */
export function distributorRecord(member: Member, shop: Shop, call: Call): Distributor {
  const sales = salesOf(member.mid, shop)
  const earned = (isSettled: boolean) =>
    earnings(
      member.mid,
      sales.filter(({ settledAt }) => !!settledAt === isSettled),
    )
  const withdrawn = (wanted: string) =>
    sum(withdrawalsOf(member, shop).map(({ state, money }) => (state === wanted ? money : 0)))
  return {
    ...personRow(personOf(member, shop), call),
    sex: member.profile.sex,
    mobile: member.account.phone,
    saleAmount: turnover(sales).toFixed(2),
    deductDelay: earned(false).toFixed(2),
    deductAmount: earned(true).toFixed(2),
    deduct_ktx: member.income.toFixed(2),
    deduct_ytx: withdrawn('paid').toFixed(2),
    deduct_dsh: withdrawn('inReview').toFixed(2),
  }
}
