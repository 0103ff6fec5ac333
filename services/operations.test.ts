/*
 * Puts bad values into the fields of all three services' operations and demands an ordinary answer
 * or a Refusal. Each operation runs as a guest and as a member, first with nothing but the
 * identity, to learn which names it reads, and then with rubbish in one field at a time among
 * otherwise sound ones. Names that come up on the way join the trial.
 */
import { expect, test } from 'vitest'
import type { Call, Fields } from './call.ts'
import { daysAgo, inDays } from './dates.ts'
import { operations as doctor } from './doctor/index.ts'
import { operations as rest } from './rest/index.ts'
import { Refusal, type Operation } from './rest/operations.ts'
import { operations as shop } from './shop/index.ts'
import { createWorld } from './world.ts'

/**
 * A lone surrogate makes encodeURIComponent throw, "constructor" is a key that plain objects
 * inherit, and some lists are valid JSON with entries of the wrong shape.
 */
const rubbish = [
  ...['', ' ', '-1', '0.5', '1e99', '9999-12-31', '%', '\ud83d', '<svg>', 'constructor'],
  ...['null', '"a"', '[', '[null]', '[{"gid":{}}]', '{"__proto__":1}'],
]

/** Values that get an operation past its first checks, so that rubbish reaches the later ones. */
const sound: Fields = {
  ...{ id: '1', type: '1', status: '1', store_id: '1', y_tips: '1', mum_status: '1', day: '30' },
  ...{ gid: '1136607', kid: '210101', num: '1', buys: '[{"gid":1136607,"num":1}]' },
  ...{ tid: '100000000000010', money: '1', reason: '太小', contact: '1', content: '好' },
  ...{ name: '林', mobile: '13700137000', pro: '浙江省', city: '杭州市', address: '桂花巷' },
  ...{ birth_date: daysAgo(30), babybirth: daysAgo(30), expextdate: inDays(30) },
}

const askers: Record<string, Fields> = { guest: {}, member: { uid: '1001', token: 'token' } }

test.for<[string, Operation]>([...rest, ...doctor, ...shop])(
  '%s answers members and guests whatever its fields hold',
  async ([, operation]) => {
    for (const [asker, identity] of Object.entries(askers)) {
      const world = createWorld()
      world.sessions.set('token', '1001')
      /** The names that the operation has looked at; it grows while they are tried. */
      const names = new Set<string>()

      async function ask(fields: Fields, label: string) {
        const get = (_: Fields, name: string) => (names.add(name), fields[name])
        const call = { base: 'http://service.test/local', files: {} } as Call
        const answer = await answerOf(() => operation(new Proxy(fields, { get }), world, call))
        // JSON writes a NaN number as null, so NaN is caught here only where it slipped into a
        // text.
        expect(answer, `${asker}, ${label}`).not.toMatch(/^failed|NaN|undefined/)
      }

      await ask(identity, 'no fields')
      // Looping over a Set also visits names added meanwhile, so fields read only behind earlier
      // checks get their turn. The tried value is spread last and replaces the sound one, even for
      // uid and token.
      for (const name of names)
        for (const value of rubbish)
          await ask({ ...sound, ...identity, [name]: value }, `${name} = ${value}`)
    }
  },
)

async function answerOf(operate: () => unknown) {
  try {
    return JSON.stringify(await operate())
  } catch (error) {
    // A Refusal is a proper answer and gives its message. Other errors get the prefix that the
    // expectation looks for.
    return error instanceof Refusal ? error.message : `failed with ${error}`
  }
}
