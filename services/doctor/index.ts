/*
 * Puts the doctor service together from its web pages and its calls about doctors. The cards come
 * from the shared care and profile code, and get their chat id here as the last step.
 */
import { picture } from '../call.ts'
import { createService, joinOperations, type Operations } from '../rest/operations.ts'
import { provenUser } from '../rest/users.ts'
import { cardsFor } from './care.ts'
import { pages } from './pages.ts'
import { chatIdOf } from './doctors.ts'
import { profileFor } from './profile.ts'

const doctors: Operations = {
  '/doctorsDetail'(fields, world, call) {
    const data = profileFor(fields, world, call)
    // Without a private doctor the profile is null and goes out as null; withChatId would throw on
    // reading its id.
    return { data: data && withChatId(data) }
  },
  '/doctorList': (fields, world, call) => ({
    data: cardsFor(provenUser(fields, world), world, call).map(withChatId),
  }),
  /** The cover of a film that was sent in the chat. */
  '/uploadImg': (_fields, _world, call) => ({
    videoFirst: picture(call, 'course', '宝宝'),
  }),
}

/** Only this service knows the chat. */
const withChatId = <Card extends { id: string }>(card: Card) => ({
  ...card,
  threeuid: chatIdOf(card),
})

export const operations = joinOperations([pages, doctors])

export const answerDoctor = createService(operations)
