import type { Fields } from '../call.ts'
import { hourLength } from '../dates.ts'
import { newId, newToken } from '../ids.ts'
import { userById } from '../rest/users.ts'
import type { User, World } from '../world.ts'
import { mothersHoldings } from './data/holdings.ts'
import type { Member } from './world.ts'

const sessionHours = 2
const noSession = '123'
const sexes = { mum: '女', dad: '男', other: '保密', '': '' }

/** The parenting account that asks, by its uid or else by a session. A guest has none. */
export function findMember(fields: Fields, world: World): Member | undefined {
  const session = world.shop.sessions.get(fields.vesk_session_applet ?? '')
  const account = userById(fields.uid || session?.uid, world)
  return account && memberOf(account, world)
}

/** Some pages send the app's stand-in for a session: beside a uid, or as a guest. */
export function hasEndedSession({ vesk_session_applet: session, uid }: Fields, { shop }: World) {
  if (!session || session === noSession || uid) return false
  const known = shop.sessions.get(session)
  return !known || known.endsAt < Date.now()
}

export function openSession({ account }: Member, { shop }: World) {
  const session = newToken()
  shop.sessions.set(session, { uid: account.uid, endsAt: Date.now() + sessionHours * hourLength })
  return session
}

/** Every account is a member of the shop from its first visit. */
export function memberOf(account: User, { shop }: World): Member {
  const known = shop.members.get(account.uid)
  if (known) return known
  const member: Member = {
    account,
    mid: newId(),
    profile: { sex: sexes[account.role], city: account.city },
    joinedAt: Date.now(),
    cardTerms: [],
    get hasCard() {
      return member.cardTerms.some(({ endsAt }) => endsAt > Date.now())
    },
    money: 0,
    balanceChanges: [],
    income: 0,
    points: [],
    signInDays: [],
    courses: new Set(),
    lessons: new Map(),
    subscriptions: {},
    ...(account.uid === '1001' && mothersHoldings()),
  }
  shop.members.set(account.uid, member)
  return member
}
