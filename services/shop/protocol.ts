import type { Call, Fields } from '../call.ts'
import type { World } from '../world.ts'
import { findMember } from './identity.ts'
import type { Member } from './world.ts'

export interface ShopReply {
  /** 200 done, 400 refused, 450 the session is no longer valid. */
  ec: number
  /** What the app tells the user of a refusal. */
  em: string
  data?: unknown
}

export type Operation = (fields: Fields, world: World, call: Call) => ShopReply
export type ShopTable = Record<string, Operation>

export const success = (data: unknown = {}): ShopReply => ({ ec: 200, em: '', data })
/** A success that has only its text to tell. */
export const done = (msg: string) => success({ msg })
export const refusal = (em: string): ShopReply => ({ ec: 400, em })

/** Refuses guests, so that the operation can rely on a member. */
export function membersOnly(
  operation: (fields: Fields, member: Member, world: World, call: Call) => ShopReply,
): Operation {
  return (fields, world, call) => {
    const member = findMember(fields, world)
    return member ? operation(fields, member, world, call) : refusal('请先登录')
  }
}

/** Pages count from 0. Fewer than 10 rows tell the app that there are no more. */
export function pageOf<Row>(rows: Row[], page = '', size = '') {
  const rowsPerPage = wholeNumber(size) || 10
  const start = wholeNumber(page) * rowsPerPage
  return rows.slice(start, start + rowsPerPage)
}

/** A count as it is shown: a shop writes a large one in words. */
export const countText = (count: number) =>
  count < 10_000 ? count : `${Math.floor(count / 1000) / 10}万`

/** 0 for a text that is none. */
export const wholeNumber = (text = '') => (/^\d{1,9}$/.test(text) ? Number(text) : 0)

/** Whether a text holds a number to call: with its marks, area code and extension, as people write it. */
export const isCallable = (text = '') => text.replace(/\D/g, '').length >= 7

/** A filter that is missing, empty or 0 lets everything pass. */
export const fits = (id: number, wanted?: string) =>
  !wholeNumber(wanted) || id === wholeNumber(wanted)

/** Where the shop serves one of its `files`. */
export const fileAddress = (path: string, { base }: Call) => `${base}/shop${path}`
