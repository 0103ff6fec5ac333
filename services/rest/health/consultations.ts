/*
 * Shows departments and doctors, opens consultations, and lists and rates those a user has had.
 * Consultations are appended to `world.care.consultations`, and a page address made from one of
 * them leads the app to it. Whoever opens a room passes `heldDoctor` first, which asks for a
 * signed-in user who holds the doctor's service. `/v2/Doctor/advisoryDoctor` begins a new
 * consultation on each call, while the calls that use `running` go on with an earlier one if they
 * can.
 */
import { picture, type Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { holds, toCard } from '../../doctor/care.ts'
import { departments, doctorById, hospital, photoOf, type Doctor } from '../../doctor/doctors.ts'
import { pageAddress } from '../../doctor/pages.ts'
import { profileFor } from '../../doctor/profile.ts'
import { newId } from '../../ids.ts'
import type { User, World } from '../../world.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

/** Finding a doctor, asking them, and what is kept of it. */
export const consultations: Operations = {
  '/v2/Inoculation/doctorDetail': (...call) => ({ data: profileFor(...call) }),
  '/healthy/department/': (_fields, _world, call) => ({
    code: 200,
    data: departments.map(({ name, clinics }) => ({
      department: name,
      child: clinics.map(({ id, subject }) => ({ id, image: picture(call, 'course', subject) })),
    })),
  }),
  '/healthy/doctor'({ id }, _world, call) {
    const clinic = departments.flatMap(({ clinics }) => clinics).find((clinic) => clinic.id === id)
    if (!clinic) throw new Refusal('没有找到这个科室')
    const data = clinic.doctors.map((id) => {
      // Each id listed in a clinic must belong to a doctor, or the next line fails. This `id` is
      // the doctor's and hides the clinic's.
      const doctor = doctorById(id)!
      const { department, price } = doctor
      return { ...toCard(doctor, call), department, price }
    })
    return { code: 200, data }
  },

  '/v2/Doctor/advisoryDoctor'(fields, world, call) {
    const { user, doctor } = heldDoctor(fields, world)
    return { code: 200, data: pageAddress('room', call, begin(user, doctor, world)) }
  },
  '/healthy/interrogation': (fields, world, call) => ({
    code: 200,
    data: pageAddress('room', call, running(fields, world)),
  }),
  '/healthy/consultation': (fields, world, call) => ({
    code: 200,
    data: { url: pageAddress('room', call, running(fields, world)) },
  }),

  '/healthy/message'(fields, world, call) {
    const rows = consultationsOf(signedIn(fields, world), world)
    return { code: 200, data: rows.map((row) => ({ url: pageAddress('record', call, row) })) }
  },
  '/v2/User/myAdvisory'(fields, world, call) {
    const user = signedIn(fields, world)
    // `is_buy` tells whether the user holds the doctor now, not whether they did at the time of
    // the consultation.
    const data = consultationsOf(user, world).map((row) => ({
      addtime: timeText(row.time),
      head_photo: photoOf(row.doctor, call),
      name: row.doctor.name,
      type: row.isQuick ? 1 : 0,
      hospital,
      is_buy: Number(holds(user, row.doctor, world)),
      link: pageAddress('room', call, row),
    }))
    return { data }
  },
  '/healthy/myDoctor'(fields, world, call) {
    const user = signedIn(fields, world)
    // `create_time` is in whole seconds, so the milliseconds are divided by 1000; the call above
    // sends a text instead.
    const data = consultationsOf(user, world).map((row) => ({
      name: row.doctor.name,
      department_id: row.doctor.department,
      hospital,
      nickname: user.nickname,
      sex: { mum: '女', dad: '男', other: '', '': '' }[user.role],
      create_time: Math.floor(row.time / 1000),
      url: pageAddress('record', call, row),
    }))
    return { code: 200, data }
  },

  /** Without a number it is the latest consultation that is rated. */
  '/healthy/doctorComment'(fields, world) {
    const { order_no: number, text = '' } = fields
    // Searches the user's own consultations alone, so the number of somebody else's is refused
    // like an unknown one.
    const rated = consultationsOf(signedIn(fields, world), world).find(
      (row) => !number || row.number === number,
    )
    if (!rated) throw new Refusal('没有找到这次问诊')
    const rating = { quality: stars(fields.quality), attitude: stars(fields.attitude), text }
    // Rating again adds to the earlier ratings and doesn't replace them.
    rated.ratings = [...(rated.ratings ?? []), rating]
    return { code: 200 }
  },
}

/** The doctor who is named, else the user's own; refuses whose service the user doesn't hold. */
function heldDoctor(fields: Fields, world: World) {
  const user = signedIn(fields, world)
  // With `||` an empty `doctor_id` also falls back to the user's own doctor.
  const doctor = doctorById(fields.doctor_id || user.doctor)
  if (!doctor || !holds(user, doctor, world)) throw new Refusal('请先购买私人医生服务')
  return { user, doctor }
}

function begin({ uid }: User, doctor: Doctor, { care }: World) {
  // `isQuick` isn't set, so `running` can find this consultation again.
  const consultation = { number: newId(), uid, doctor, time: Date.now() }
  care.consultations.push(consultation)
  return consultation
}

/** For the pages that ask at every show: they go on with the latest consultation. */
function running(fields: Fields, world: World) {
  const { user, doctor } = heldDoctor(fields, world)
  // Doctors are compared as objects, so a consultation must hold the very one that `doctorById`
  // returns. Quick consultations are never continued.
  const latest = consultationsOf(user, world).find((row) => row.doctor === doctor && !row.isQuick)
  return latest ?? begin(user, doctor, world)
}

/** The newest first. */
function consultationsOf({ uid }: User, { care }: World) {
  // `filter` copies, so `reverse` doesn't turn round the stored list, which has to stay oldest
  // first for new entries to be appended.
  return care.consultations.filter((row) => row.uid === uid).reverse()
}

/**
 * '7' becomes 5, '-2' becomes 0, and so does a text that isn't a number or no value at all.
 */
const stars = (count = '') => Math.min(5, Math.max(0, Number(count) || 0))
