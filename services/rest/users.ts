import type { User, World } from '../world.ts'
import { newUser } from './content/members.ts'
import { newId, newToken } from './ids.ts'
import { Refusal, type Fields } from './operations.ts'

/** The user whom the request's token proves. */
export function signedIn({ uid, token }: Fields, world: World) {
  const user = token && world.sessions.get(token) === uid && userById(uid, world)
  if (!user) throw new Refusal('请先登录', 403)
  return user
}

export function userById(uid: string | undefined, { users }: World) {
  return users.find((user) => user.uid === uid)
}

export function userByPhone(phone: string | undefined, { users }: World) {
  return users.find((user) => phone && user.phone === phone)
}

export function openSession({ uid, chatId }: User, { sessions }: World) {
  const token = newToken()
  sessions.set(token, uid)
  return { uid, token, threeUserId: chatId }
}

export function addUser(known: Partial<User>, { users }: World) {
  const user = newUser(newId(), known)
  users.push(user)
  return user
}
