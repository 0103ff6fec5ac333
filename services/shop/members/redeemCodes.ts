/*
 * Exchanges a code for points or for a course. The shop's redemptions hold pairs of uid and code,
 * so a code used by one member still works for the others.
 */
import { findCourse } from '../courses/lessons.ts'
import { giveCourse } from '../orders/kinds/course.ts'
import { done, membersOnly, refusal, success, type ShopTable } from '../protocol.ts'
import { gainPoints } from './points.ts'

const gifts = new Map<string, { points: number } | { course: number }>([
  ['POMELO', { points: 120 }],
  ['STORY', { course: 2108 }],
])

export function createRedemptions() {
  return { redemptions: [] as { uid: string; code: string }[] }
}

export const redeemCodes: ShopTable = {
  applet_knowpay_recharge_cfg: () =>
    success({
      subTitle: '课程和积分，兑换后马上到账',
      rule: [
        '1. 兑换码来自活动和礼品卡，不区分大小写。',
        '2. 同一个兑换码，每位会员可以使用一次。',
        '3. 兑换的课程在“我的订阅”里，长期有效。',
        '4. 兑换后不能退回，也不能折现。',
      ].join('\n'),
    }),

  applet_knowpay_recharge_code: membersOnly((fields, member, world) => {
    const { shop } = world
    const { uid } = member.account
    // Typing " pomelo " finds POMELO. The keys of gifts therefore have to be in capitals.
    const code = (fields.code ?? '').trim().toUpperCase()
    const gift = gifts.get(code)
    if (!gift) return refusal('兑换码不存在，请核对后再试')
    if (shop.redemptions.some((used) => used.uid === uid && used.code === code))
      return refusal('这个兑换码已经用过了')
    // Checked before the code is noted as used, so a member who already has the course doesn't
    // lose the code.
    if ('course' in gift && member.courses.has(gift.course)) return refusal('您已经订阅过这门课了')

    shop.redemptions.push({ uid, code })
    if ('points' in gift) {
      gainPoints(member, gift.points, '兑换码')
      return done(`兑换成功，获得${gift.points}积分`)
    }
    // A course id in gifts has to exist in the shop, as the result is used without a check.
    const course = findCourse(gift.course, shop)!
    giveCourse(course, member, world)
    return done(`兑换成功，已订阅《${course.name}》`)
  }),
}
