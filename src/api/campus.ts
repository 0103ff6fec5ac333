import type { Fields } from '@/host/network'
import type { Value } from '@/utils/values'
import { identity, rest } from './rest'

/** A child as the kindergartens know it. Without one, every field is missing. */
export interface CampusChild {
  id?: Value
  child_name?: string
  img?: string
  /** The kindergarten's name, or words that say that there is none. */
  store_id?: string
  /** The kindergarten's id. */
  store_name_id?: Value
  class_id?: Value
  class_name?: string
  /** 1: the current child; 2: another. */
  default?: Value
  /** 1: the trial has expired. */
  is_refuse?: Value
  /** 404: the child is in no kindergarten. */
  code?: Value
}

export interface Garden {
  id: Value
  img?: string
  name?: string
  distance?: Value
  people_num?: Value
  address?: string
  price?: Value
}

/** A place of a kindergarten has a `name`, a piece of its news a `content`. */
export interface CampusPicture {
  img: string
  name?: string
  content?: string
}

/** Calls the campus service for the signed-in user. */
export function askCampus<Data>(action: string, fields: Fields = {}) {
  return rest<Data>(`/v2/Homes/${action}`, { ...identity(), ...fields }, { method: 'POST' })
}
