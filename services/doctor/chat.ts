/*
 * Speaks the phone's chat protocol over any connection that can send a text. A frame of type 1
 * joins: it settles the user and doctor for the frames that follow and brings back their history.
 * Later frames are kept through say, and both the parent's line and the doctor's answer go back to
 * the phone. The partners live in the closure of one connection, until the next join replaces
 * them.
 */
import { timeText } from '../dates.ts'
import { isRecord, readJson } from '../json.ts'
import { portrait, userById } from '../rest/users.ts'
import type { World } from '../world.ts'
import type { Message } from './care.ts'
import { messagesOf, say, type Partners } from './conversation.ts'
import { chatIdOf, doctorById, doctors, photoOf } from './doctors.ts'

interface Connection {
  /** Where the local services live. */
  base: string
  send: (text: string) => void
}

export const chatPath = '/local/socket'

const noDoctor = {
  type: 'text',
  content: '您还没有私人医生，请先选一位医生',
  speaker: 0,
  userInfo: {},
}

/** One phone's connection to the doctor chat. Gives the function that takes the phone's frames. */
export function openChat(connection: Connection, world: World) {
  const send = (frame: object) => connection.send(JSON.stringify(frame))
  let partners: Partners | undefined

  function join({ userCode, toPeopleId }: Record<string, unknown>) {
    const user = world.users.find(({ chatId }) => chatId === userCode)
    // A chat id that fits no doctor falls back to the user's own. If there is still no doctor, or
    // no user, partners stays undefined and receive drops texts.
    const doctor = doctors.find((one) => chatIdOf(one) === toPeopleId) ?? doctorById(user?.doctor)
    partners = user && doctor && { uid: user.uid, doctor }
    // Phones take the first text of a connection for a greeting, and drop it.
    send({ type: 1, content: '连接成功' })
    const history = partners ? messagesOf(partners, world).map(toEntry) : []
    // Spreading a list into an object keys it by position: two messages go out under "0" and "1",
    // and an empty history as an empty object.
    send({ content: { ...(user && !doctor ? [noDoctor] : history) } })
  }

  function toEntry({ uid, doctor, time, fromParent, type, content, cover = '' }: Message) {
    const headurl = fromParent
      ? portrait(userById(uid, world)!, connection)
      : photoOf(doctor, connection)
    const speaker = Number(fromParent)
    return {
      type,
      content,
      speaker,
      up_time: timeText(time),
      userInfo: { headurl },
      cover_img: cover,
    }
  }

  return function receive(text: string) {
    const frame = readJson(text)
    if (!isRecord(frame)) return
    if (frame.type === 1) return join(frame)
    const { type, content, cover_img: cover } = frame
    if (!partners || !isText(type) || !isText(content)) return
    const said = { type, content, cover: isText(cover) ? cover : undefined }
    say(partners, said, world).map(toEntry).forEach(send)
  }
}

/**
 * An empty text counts as none, so a frame with empty content is ignored.
 */
const isText = (value: unknown): value is string => typeof value === 'string' && value !== ''
