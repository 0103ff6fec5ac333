/*
 * Exchanges walked steps for points, once a day, and ranks the member against a fixed set of
 * helpers. No separate flag records the exchange: the entry it leaves in the points ledger is what
 * `pointsReceived` looks for afterwards. The index, the exchange and the ranking all rely on that
 * lookup.
 */
import type { StepInfo, StepRanking } from '../../../src/components/ksvcom/points/points.ts'
import { picture } from '../../call.ts'
import { today } from '../../dates.ts'
import { portrait } from '../../rest/users.ts'
import { helpers } from '../data/bargains.ts'
import { stepRule, stepsPerPoint } from '../data/points.ts'
import { gainPoints, pointsHeld } from '../members/points.ts'
import { done, membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { Member } from '../world.ts'

/**
 * Written to the ledger and searched for there, so both uses must share this text. Another entry
 * with the same wording would count as today's exchange.
 */
const ledgerNote = '步数兑换'
/** Nothing here can decode a host's step data: every member has walked as far. */
const stepsToday = 6280

export const steps: ShopTable = {
  applet_step_index: membersOnly(({ code, encryptedData, iv }, member) => {
    // The three fields are required but not read any further.
    if (!code || !encryptedData || !iv) return refusal('未获取到步数')
    const received = pointsReceived(member)
    return success({
      step: stepsToday,
      point: pointsHeld(member),
      canPoint: worth(stepsToday),
      can: received ? 0 : 1,
      hadRecharge: received ? 1 : 0,
      rechargePoint: received,
      rule: stepRule,
    } satisfies StepInfo)
  }),

  applet_step_recharge: membersOnly((_, member) => {
    // Must precede the gain, whose ledger entry makes this check succeed for the rest of the day.
    if (pointsReceived(member)) return refusal('今天已经兑换过啦')
    gainPoints(member, worth(stepsToday), ledgerNote)
    return done(`兑换成功，获得${worth(stepsToday)}积分`)
  }),

  applet_step_rank: membersOnly(({ page }, member, _, call) => {
    const { account } = member
    const my = {
      nickname: account.nickname,
      avatar: portrait(account, call),
      step: stepsToday,
      point: pointsReceived(member),
    }
    // Each helper walks 713 steps fewer than the one before: 12430, 11717, 11004 and so on. The
    // member's 6280 falls between the ninth, with 6726, and the tenth, with 6013.
    const others = helpers.map((nickname, position) => {
      const step = 12_430 - position * 713
      return { nickname, avatar: picture(call, 'person', nickname), step, point: worth(step) }
    })
    const all = [my, ...others].sort((one, other) => other.step - one.step)
    // `indexOf` finds `my` by identity, so the same object must go into the list. The rank is
    // taken from the whole list before paging and so does not depend on the page asked for.
    const rank = all.indexOf(my) + 1
    return success({ my: { ...my, rank }, list: pageOf(all, page) } satisfies StepRanking)
  }),
}

/**
 * Rounds down, so steps short of a whole point earn nothing.
 */
const worth = (walked: number) => Math.floor(walked / stepsPerPoint)

/**
 * Gives the points of today's exchange, or 0 when there is none, so the result also serves as a
 * yes or no.
 */
const pointsReceived = ({ points }: Member) =>
  points.find(({ desc, date }) => desc === ledgerNote && date === today())?.point ?? 0
