import { picture, type Call, type Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { holds, toCard } from '../../doctor/care.ts'
import { departments, doctorById, hospital } from '../../doctor/doctors.ts'
import { pageAddress } from '../../doctor/pages.ts'
import { answerProfile } from '../../doctor/profile.ts'
import { newId } from '../../ids.ts'
import type { User, World } from '../../world.ts'
import { Refusal, type Operations } from '../operations.ts'
import { provenUser, signedIn } from '../users.ts'

/** Finding a doctor, asking them, and what is kept of it. */
export const consultations: Operations = {
  '/v2/Inoculation/doctorDetail': answerProfile,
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
    return { code: 200, data: clinic.doctors.map((id) => toCard(doctorById(id)!, call)) }
  },

  '/v2/Doctor/advisoryDoctor': consult,
  '/healthy/interrogation': consult,
  '/healthy/consultation'(fields, world, call) {
    const reply = consult(fields, world, call)
    return { ...reply, data: { url: reply.data } }
  },

  '/healthy/message'(fields, world, call) {
    const rows = consultationsOf(signedIn(fields, world), world)
    return { code: 200, data: rows.map((row) => ({ url: pageAddress('record', call, row) })) }
  },
  '/v2/User/myAdvisory'(fields, world, call) {
    const user = signedIn(fields, world)
    const data = consultationsOf(user, world).map((row) => ({
      ...toCard(row.doctor, call),
      order_no: row.number,
      addtime: timeText(row.time),
      type: row.isQuick ? 1 : 0,
      is_buy: Number(holds(user, row.doctor, world)),
      link: pageAddress('room', call, row),
    }))
    return { code: 200, data }
  },
  '/healthy/myDoctor'(fields, world, call) {
    const user = signedIn(fields, world)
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
    const rated = consultationsOf(signedIn(fields, world), world).find(
      (row) => !number || row.number === number,
    )
    if (!rated) throw new Refusal('没有找到这次问诊')
    rated.rating = { quality: stars(fields.quality), attitude: stars(fields.attitude), text }
    return { code: 200, msg: '评论成功' }
  },
}

/** One page of the app shows the address whatever the code, so a refusal has a page too. */
function consult(fields: Fields, world: World, call: Call) {
  const user = provenUser(fields, world)
  if (!user) return { code: 403, msg: '请先登录', data: pageAddress('visitor', call) }
  const doctor = doctorById(fields.doctor_id || user.doctor)
  if (!doctor || !holds(user, doctor, world))
    return { code: 203, msg: '请先购买私人医生服务', data: pageAddress('unserved', call) }
  const consultation = { number: newId(), uid: user.uid, doctor, time: Date.now() }
  world.care.consultations.push(consultation)
  return { code: 200, data: pageAddress('room', call, consultation) }
}

/** The newest first. */
function consultationsOf({ uid }: User, { care }: World) {
  return care.consultations.filter((row) => row.uid === uid).reverse()
}

const stars = (count = '') => Math.min(5, Math.max(0, Number(count) || 0))
