import { getUid } from '@/api/auth'
import { storage } from '@/host/storage'

/** A payment whose result isn't known. */
export interface Doubt {
  /** What the service has to be asked with, or what its answer is compared with. */
  clue?: unknown
  /** Otherwise the service itself takes the payment, and its word is the last. */
  wasAtCashier: boolean
}

type Doubts = Record<string, Doubt & { since: number }>

const place = 'paymentsInDoubt'
const longestDoubt = 24 * 60 * 60_000

/** What is paid, as `order:7`. Several, where the same can be paid in other ways: a course and its order. */
export type Subject = string | string[]

/** Doubts belong to what is paid and by whom, so they outlive the page and a reload. */
export function findDoubt(subject: Subject): Doubt | undefined {
  const doubts = readDoubts()
  return keysOf(subject)
    .map((key) => doubts[key])
    .find(Boolean)
}

export function setDoubt(subject: Subject, doubt?: Doubt) {
  const doubts = readDoubts()
  for (const key of keysOf(subject)) {
    if (doubt) doubts[key] = { since: Date.now(), ...doubt }
    else delete doubts[key]
  }
  storage.set(place, doubts)
}

const keysOf = (subject: Subject) => [subject].flat().map((each) => `${getUid()}:${each}`)

function readDoubts(): Doubts {
  const all = Object.entries(storage.get<Doubts>(place))
  return Object.fromEntries(all.filter(([, { since }]) => Date.now() - since < longestDoubt))
}
