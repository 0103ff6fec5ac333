/*
 * Serves the points mall: the sign-in summary, the courses and rewards that points can buy, one
 * reward's detail and the member's points ledger. Lists are narrowed first, then cut to a page,
 * then turned into rows. Rewards belong to the shop's own state, and `findReward` is shared with
 * the exchange operations so that both match ids in the same way.
 */
import type {
  PointsCourseRow,
  PointsGoodsDetail,
  PointsGoodsRow,
  PointsLedgerRow,
  PointsMallRecord,
} from '../../../src/components/ksvcom/points/points.ts'
import { picture, type Call } from '../../call.ts'
import { inDays } from '../../dates.ts'
import { mediaAddress } from '../../media.ts'
import { courseRow } from '../courses/knowledge.ts'
import { rewards, signInRule, type Reward } from '../data/points.ts'
import { hasSignedIn, pointsHeld, signInPoints } from '../members/points.ts'
import { fits, membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { Course, Shop } from '../world.ts'

/**
 * A deep copy, so that changes to one shop's rewards, such as their stock, do not reach the shared
 * data or another shop.
 */
export const createRewards = () => ({ rewards: structuredClone(rewards) })

export const pointsMall: ShopTable = {
  applet_knowpay_points_mall: membersOnly((_, member) =>
    success({
      attendanceCount: member.signInDays.length,
      hadAttendance: hasSignedIn(member) ? 1 : 0,
      points: pointsHeld(member),
      rule: signInRule,
      history: [-5, -4, -3, -2, -1, 0, 1].map((day) => ({
        date: day ? inDays(day).slice(5).replace('-', '.') : '今天',
        hadAttendance: member.signInDays.includes(inDays(day)) ? 1 : 0,
        points: signInPoints,
      })),
    } satisfies PointsMallRecord),
  ),

  /** `type` 1 lists courses, 2 goods. */
  applet_knowpay_points_goods({ type, page }, { shop }, call) {
    // Just the exact text `2` lists goods; other values, and a missing `type`, list courses.
    if (type === '2') return rewardPage(page, shop, call)
    // A course without points, or with zero, cannot be exchanged and is left out.
    const courses = shop.courses.filter(({ points }) => points)
    return success(pageOf(courses, page).map((course) => pointsCourseRow(course, call)))
  },

  applet_community_points_goods: ({ page }, { shop }, call) => rewardPage(page, shop, call),

  applet_community_goods_detail({ gid }, { shop }, call) {
    const reward = findReward(gid, shop)
    if (!reward) return refusal('商品不存在或已下架')
    return success({
      ...rewardRow(reward, call),
      slide: ['', '细节', '包装'].map((view) => picture(call, 'goods', reward.name + view)),
      video: reward.film ? mediaAddress(reward.film, call) : '',
      type: reward.isVoucher ? 2 : 1,
      soldShow: 1,
      stock: reward.stock,
      stockShow: 1,
      detail: `<p>${reward.detail}</p><p>积分商品兑换后不退不换，有质量问题请联系客服。</p>`,
    } satisfies PointsGoodsDetail)
  },

  /** `type` 1 lists what came in, 2 what went out. */
  applet_member_point_list: membersOnly(({ type, page }, member) => {
    // The ledger holds signed numbers, while the page wants a direction and a size: -30 becomes
    // type 2 with 30 points. The direction is worked out before filtering because the filter
    // compares it with the requested `type`. A change of zero would count as type 2.
    const rows = member.points
      .map(({ desc, point, date }) => ({
        desc,
        type: point > 0 ? 1 : 2,
        point: Math.abs(point),
        time: date,
      }))
      .filter((row) => fits(row.type, type))
    return success(pageOf<PointsLedgerRow>(rows, page))
  }),
}

/**
 * Ids are compared as text because `gid` comes from a request. A missing `gid` equals no id, so
 * the result is undefined and callers must handle it.
 */
export const findReward = (gid: string | undefined, shop: Shop) =>
  shop.rewards.find(({ id }) => String(id) === gid)

const rewardPage = (page: string | undefined, shop: Shop, call: Call) =>
  success(pageOf(shop.rewards, page).map((reward) => rewardRow(reward, call)))

function rewardRow(
  { id, name, price, points, oldPrice, sold }: Reward,
  call: Call,
): PointsGoodsRow {
  // `oldPrice` goes out as `oriPrice`; the cover is drawn from the name alone.
  return { id, name, price, points, sold, oriPrice: oldPrice, cover: picture(call, 'goods', name) }
}

const pointsCourseRow = (course: Course, call: Call): PointsCourseRow => ({
  ...courseRow(course, undefined, call),
  desc: course.brief,
})
