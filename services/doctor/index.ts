import { picture } from '../call.ts'
import { createService, joinOperations, type Operations } from '../rest/operations.ts'
import { provenUser } from '../rest/users.ts'
import { cardsFor } from './care.ts'
import { pages } from './pages.ts'
import { answerProfile } from './profile.ts'

const doctors: Operations = {
  '/doctorsDetail': answerProfile,
  '/doctorList': (fields, world, call) => ({
    code: 200,
    data: cardsFor(provenUser(fields, world), world, call),
  }),
  /** The cover of a film that was sent in the chat. */
  '/uploadImg': (_fields, _world, call) => ({
    code: 200,
    videoFirst: picture(call, 'course', '宝宝'),
  }),
}

export const operations = joinOperations([pages, doctors])

export const answerDoctor = createService(operations)
