import { pictureAddress, type Call } from '../call.ts'
import { createService, Refusal, type Fields } from '../rest/operations.ts'
import { userById } from '../rest/users.ts'
import type { World } from '../world.ts'
import { doctors, hospital, type Doctor } from './doctors.ts'

export const answerDoctor = createService({
  /** The user's private doctor. */
  '/doctorsDetail'(fields, world, call) {
    const user = patient(fields, world)
    const doctor = doctors.find(({ id }) => id === user.doctor)
    return doctor ? { code: 200, data: toCard(doctor, call) } : { code: 205, msg: '还没有私人医生' }
  },
  '/doctorList'(fields, world, call) {
    const user = patient(fields, world)
    const data = doctors.map((doctor) => ({
      ...toCard(doctor, call),
      is_buy: doctor.id === user.doctor ? 1 : 0,
    }))
    return { code: 200, data }
  },
})

/** This service has a code of its own for people who are not signed in. */
function patient({ uid, token = '' }: Fields, world: World) {
  const user = userById(uid, world)
  if (!user || world.sessions.get(token) !== uid) throw new Refusal('请先登录', 203)
  return user
}

function toCard(doctor: Doctor, call: Call) {
  return {
    ...doctor,
    hospital,
    head_photo: pictureAddress(call, 'doctor', doctor.name),
    threeuid: `doctor-${doctor.id}`,
  }
}
