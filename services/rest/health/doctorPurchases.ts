/*
 * Sells periods with a private doctor and lets members change theirs. `buy` only signs an order;
 * nothing is granted until its `onPaid` runs. `grant` then extends two dates that are kept apart:
 * the user's membership, and the period with that one doctor. Changing the doctor moves the
 * service to another period and leaves the membership as it is.
 */
import type { Call, Fields } from '../../call.ts'
import { addDays, today } from '../../dates.ts'
import { cardsFor, holds, memberUntil, periodOf, toCard } from '../../doctor/care.ts'
import { doctorById, doctors, type Doctor } from '../../doctor/doctors.ts'
import { newId } from '../../ids.ts'
import { signOrder } from '../../payment.ts'
import type { User, World } from '../../world.ts'
import { rewardInviter } from '../money/commission.ts'
import { Refusal, type Operations } from '../operations.ts'
import { provenUser, signedIn } from '../users.ts'

/** `special` is what is paid, `amount` the list price. */
const plans = [
  { day: 30, special: 99, amount: 129 },
  { day: 365, special: 365, amount: 599 },
]

/** Periods with a private doctor, and the membership that comes with them. */
export const doctorPurchases: Operations = {
  '/v2/Doctor/doctorList': (fields, world, call) => ({
    data: { doctorPrice: plans, doctorList: cardsFor(provenUser(fields, world), world, call) },
  }),
  '/healthy/buyDay': () => ({
    code: 200,
    data: plans.map(({ day, special }) => ({ day, amount: special })),
  }),

  '/v2/Doctor/buyVipUserDoctor': buy,
  '/v2/Doctor/buyPrivateUserDoctor': buy,
  '/v2/Doctor/buyVipUser': buy,
  '/v2/Doctor/buyPrivateDoctor': buy,
  '/healthy/buyDoctor': buy,

  '/v2/vip/vipDetail'(fields, world, call) {
    const user = signedIn(fields, world)
    // Without a membership or a doctor, the answer has an empty object in its place.
    const [until, doctor] = [memberUntil(user, world), doctorById(user.doctor)]
    return {
      data: {
        vipDetail: until ? { typeName: '私人医生会员', limit_time: until } : {},
        doctorDeatail: doctor ? toCard(doctor, call) : {},
      },
    }
  },
  /** What is left of the period moves to the new doctor. */
  '/v2/Vip/setVipDoctor'(fields, world) {
    const user = signedIn(fields, world)
    const doctor = requireDoctor(fields.doctor_id)
    const until = memberUntil(user, world)
    if (!until) throw new Refusal('请先开通会员')
    // For a doctor the user already holds, the periods stay untouched and only the user's choice
    // changes.
    if (!holds(user, doctor, world)) {
      const former = periodOf(user, doctorById(user.doctor), world)
      // The old period is closed as the new one takes the end of the membership, so the change
      // gives no time with two doctors.
      if (former) former.until = ''
      serve(user, doctor, until, world)
    }
    user.doctor = doctor.id
    return { code: 200, msg: '更换成功' }
  },
}

/** A purchase that names no doctor is for the user's own, or for the clinic's first. */
function buy(fields: Fields, world: World, call: Call) {
  const user = signedIn(fields, world)
  const doctor = requireDoctor(fields.doctor_id || user.doctor || doctors[0]!.id)
  // The day only selects a plan, and the price comes from the plan, not from the request.
  const plan = plans.find(({ day }) => String(day) === fields.day)
  if (!plan) throw new Refusal('请选择服务时长')
  const order = {
    subject: `${doctor.name}医生 ${plan.day}天私人医生服务`,
    amount: plan.special,
    number: newId(),
    onPaid() {
      // Has to come before `grant`, which sets the membership: afterwards each buyer would look
      // like a member, and no inviter would be rewarded.
      if (!memberUntil(user, world)) rewardInviter(user, plan.special, world)
      grant(user, doctor, plan.day, world)
    },
  }
  return { code: 200, data: signOrder(order, call, world) }
}

function grant(user: User, doctor: Doctor, days: number, world: World) {
  // Time left is kept. If today is 1 March, 30 days on top of 11 March end on 10 April; with no
  // date, or one that has passed, they end on 31 March.
  const extended = (until = '') => addDays(until > today() ? until : today(), days)
  world.care.memberships.set(user.uid, extended(memberUntil(user, world)))
  // Counted from this doctor's own period, so a purchase for a second doctor extends the
  // membership further than the new period.
  serve(user, doctor, extended(periodOf(user, doctor, world)?.until), world)
  user.doctor = doctor.id
}

function serve(user: User, doctor: Doctor, until: string, world: World) {
  // A user has one period for each doctor, which is renewed in place and never added twice.
  const period = periodOf(user, doctor, world)
  if (period) period.until = until
  else world.care.periods.push({ uid: user.uid, doctor, until })
}

function requireDoctor(id: string | undefined) {
  const doctor = doctorById(id)
  if (!doctor) throw new Refusal('没有找到这位医生')
  return doctor
}
