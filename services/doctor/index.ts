import { picture, type Call } from '../call.ts'
import { createService } from '../rest/operations.ts'
import { signedIn } from '../rest/users.ts'
import { doctors, hospital, type Doctor } from './doctors.ts'

/** The code that this service has for visitors. */
const notSignedIn = 203

export const answerDoctor = createService({
  /** The user's private doctor. */
  '/doctorsDetail'(fields, world, call) {
    const user = signedIn(fields, world, notSignedIn)
    const doctor = doctors.find(({ id }) => id === user.doctor)
    return doctor ? { code: 200, data: toCard(doctor, call) } : { code: 205, msg: '还没有私人医生' }
  },
  '/doctorList'(fields, world, call) {
    const user = signedIn(fields, world, notSignedIn)
    const data = doctors.map((doctor) => ({
      ...toCard(doctor, call),
      is_buy: doctor.id === user.doctor ? 1 : 0,
    }))
    return { code: 200, data }
  },
})

function toCard(doctor: Doctor, call: Call) {
  return {
    ...doctor,
    hospital,
    head_photo: picture(call, 'doctor', doctor.name),
    threeuid: `doctor-${doctor.id}`,
  }
}
