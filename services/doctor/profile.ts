import type { Operation } from '../rest/operations.ts'
import { signedIn } from '../rest/users.ts'
import { toCard } from './care.ts'
import { doctorById } from './doctors.ts'

/** The code that the profile calls have for visitors. */
const notSignedIn = 203

/** The doctor who is named, else the user's private one. Both services answer it. */
export const answerProfile: Operation = (fields, world, call) => {
  const user = signedIn(fields, world, notSignedIn)
  const doctor = doctorById(fields.doctor_id || user.doctor)
  return doctor ? { code: 200, data: toCard(doctor, call) } : { code: 205, msg: '还没有私人医生' }
}
