import type { Call } from '../call.ts'
import type { World } from '../world.ts'
import { hasEndedSession } from './identity.ts'
import { knowledge } from './knowledge.ts'
import { live } from './live.ts'
import { member } from './member.ts'
import { points } from './points.ts'
import { posters } from './posters.ts'
import { refusal, type ShopTable } from './protocol.ts'
import { settings } from './settings.ts'
import { subscriptions } from './subscriptions.ts'
import { support } from './support.ts'
import { uploads } from './uploads.ts'

const tables: ShopTable = {
  ...member,
  ...points,
  ...knowledge,
  ...posters,
  ...uploads,
  ...subscriptions,
  ...support,
  ...settings,
  ...live,
}

export const operations = new Map(
  Object.entries(tables).map(([name, operation]) => [name.toLowerCase(), operation]),
)

/** The JSON body of an answer. A picture that the shop keeps is answered as a Response. */
export function answerShop(call: Call, world: World): unknown {
  const file = world.shop.files.get(call.path)
  if (file) return new Response(file)
  if (hasEndedSession(call.fields, world)) return { ec: 450, em: '登录已过期，请重新登录' }
  const operation = operations.get(String(call.fields.map).toLowerCase())
  return operation?.(call.fields, world, call) ?? refusal('接口不存在')
}
