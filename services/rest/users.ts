/*
 * Finds and adds users and ties requests to them, working on the world's `users` list and
 * `sessions` map. `openSession` files a uid under a new token, and a later request has to bring
 * both for `provenUser` to return the user. Where a user is required, a `Refusal` is thrown in
 * place of returning undefined.
 */
import { picture, type Call, type Fields } from '../call.ts'
import { newId, newToken } from '../ids.ts'
import type { User, World } from '../world.ts'
import { newUser } from './content/members.ts'
import { Refusal } from './operations.ts'

/** The user whom the request's token proves, for a call that visitors make too. */
export function provenUser({ uid, token = '' }: Fields, world: World) {
  // With neither a known token nor a uid, both sides are undefined and equal; `userById` then
  // finds nobody, so the visitor still gets undefined.
  return world.sessions.get(token) === uid ? userById(uid, world) : undefined
}

/** The same for a call that refuses visitors. */
export function signedIn(fields: Fields, world: World, code = 403) {
  const user = provenUser(fields, world)
  if (!user) throw new Refusal('请先登录', code)
  return user
}

/** For a call that brings no token. */
export function knownUser({ uid }: Fields, world: World, code?: number) {
  const user = userById(uid, world)
  if (!user) throw new Refusal('请先登录', code)
  return user
}

export function userById(uid: string | undefined, { users }: World) {
  return users.find((user) => user.uid === uid)
}

export const isPhone = (text = '') => /^1\d{10}$/.test(text)

export function userByPhone(phone: string | undefined, { users }: World) {
  // The `phone &&` keeps a missing number from matching a user who has no phone either.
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

export function portrait({ avatar, nickname }: User, call: Pick<Call, 'base'>) {
  // `||` and not `??`, so that an empty avatar also falls back to the drawn picture.
  return avatar || picture(call, 'person', nickname)
}
