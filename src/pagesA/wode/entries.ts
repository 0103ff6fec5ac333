import { navigate } from '@/host/navigation'
import type { QueryValues } from '@/host/page'
import { same, type Value } from '@/utils/values'

/** A way out of a personal centre. Without a route it only shows. */
export interface Entry {
  name?: string
  /** The name of a mark, or the address of a picture. */
  icon?: string
  route?: string
  query?: QueryValues
  /** Stands beside the name. */
  note?: string
  /** Stands on the icon. */
  badge?: Value
  /** What the shop calls it. */
  key?: string
}

/** The shop switches, names and draws each entry by three fields, as `mycardShow` for `mycard`. */
export type CentreRecord = {
  avatar?: string
  nickname?: string
} & Partial<Record<`${string}Name` | `${string}Icon`, string>> &
  Partial<Record<`${string}Show`, Value>>

export const settings = { name: '设置', icon: 'setting-o', route: '/pages/mines/sheZhi' }

export const isShown = (key: string, info?: CentreRecord) => same(info?.[`${key}Show`], 1)

export function open({ route, query }: Entry) {
  if (route) navigate(route, query)
}
