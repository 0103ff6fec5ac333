import type { Call, Fields } from '../call.ts'
import { signedIn } from '../rest/users.ts'
import type { World } from '../world.ts'
import { toCard } from './care.ts'
import { doctorById } from './doctors.ts'

/** The code that the profile calls have for visitors. */
const notSignedIn = 203

/** The user's private doctor, as both services show them; null when there is none. */
export function profileFor(fields: Fields, world: World, call: Call) {
  const doctor = doctorById(signedIn(fields, world, notSignedIn).doctor)
  return doctor ? toCard(doctor, call) : null
}
