import { getUid } from '@/api/auth'
import { storage } from '@/host/storage'
import type { Value } from '@/utils/values'

/** A payment that the service doesn't show yet. */
export interface Doubt {
  /** Tells one payment from another for the same. */
  since: number
  /** When it ends by itself, if not after a day. */
  until?: number
  /** What the service has to be asked with, or what its answer is compared with. */
  clue?: unknown
  /** Otherwise the service's own word is the last. */
  wasAtCashier: boolean
  /** The bank has said so: only the service hasn't heard of it. */
  isPaid?: boolean
}

type Doubts = Record<string, Doubt>

/** What can be paid for, and its name for the user. */
const names = {
  order: '订单',
  goods: '订单',
  mallOrder: '订单',
  olderOrder: '订单',
  booking: '预约',
  exchange: '积分兑换',
  course: '课程',
  lesson: '课程',
  article: '文章',
  readingCard: '阅读会员',
  reward: '赞赏',
  recharge: '充值',
  memberCard: '会员卡',
  doctor: '私人医生',
  membership: '私人医生',
  fee: '服务费',
}

type Kind = keyof typeof names
type Thing = Kind | `${Kind}:${string | number}`

/** What is paid, as `order:7`. Several, where the same can be paid in other ways: a course and its order. */
export type Subject = Thing | Thing[]

const place = 'paymentsInDoubt'
const longestDoubt = 24 * 60 * 60_000

export function nameOf(subject: Subject) {
  const [kind] = [subject].flat()[0]!.split(':')
  return names[kind as Kind]
}

/** Doubts belong to what is paid and by whom, so they outlive the page and a reload. */
export function findDoubt(subject: Subject): Doubt | undefined {
  const doubts = readDoubts()
  return keysOf(subject)
    .map((key) => doubts[key])
    .find(Boolean)
}

/** The bank has taken the money for an order, and the shop may not have heard of it yet. */
export const isPaidAtBank = (tid: Value) => !!findDoubt(`order:${tid}`)?.isPaid

/** Without a doubt, what was in doubt is settled. */
export const setDoubt = (subject: Subject, doubt?: Doubt) => changeDoubts(subject, () => doubt)

/** Changes or settles the doubt of one payment: by now that of another one may have taken its place. */
export const replaceDoubt = (subject: Subject, { since }: Doubt, doubt?: Doubt) =>
  changeDoubts(subject, (_, kept) => (kept?.since === since ? doubt : kept))

/** Answers what puts back the doubts as they are now. */
export function rememberDoubts(subject: Subject) {
  const doubts = readDoubts()
  return () => changeDoubts(subject, (key) => doubts[key])
}

function changeDoubts(subject: Subject, change: (key: string, kept?: Doubt) => Doubt | undefined) {
  const doubts = readDoubts()
  for (const key of keysOf(subject)) {
    const changed = change(key, doubts[key])
    if (changed) doubts[key] = changed
    else delete doubts[key]
  }
  storage.set(place, doubts)
}

const keysOf = (subject: Subject) => [subject].flat().map((each) => `${getUid()}:${each}`)

function readDoubts(): Doubts {
  const all = Object.entries(storage.get<Doubts>(place))
  return Object.fromEntries(
    all.filter(([, { since, until = since + longestDoubt }]) => Date.now() < until),
  )
}
