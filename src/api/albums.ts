import type { Fields } from '@/host/network'
import type { Value } from '@/utils/values'
import { tellingLoss } from './reply'
import { identity, rest } from './rest'

/** An album. `img` is its cover, if it has one. */
export interface PhotoType {
  id: Value
  name: string
  img?: string
}

export interface PhotoItem {
  id: Value
  img: string
}

/** One day of an album. */
export interface PhotoDay {
  date: string
  members?: PhotoItem[]
}

/** The photos of one album on a day of the timeline. */
export interface TimelineAlbum {
  name: string
  members?: PhotoItem[]
}

export interface TimelineDay {
  date: string
  members?: TimelineAlbum[]
}

/** Calls the album service for the signed-in user. */
export function askAlbums<Data>(action: string, fields: Fields = {}) {
  return rest<Data>(`/v2/Photo/${action}`, { ...identity(), ...fields })
}

/** The same for a tap that saves or deletes. The service takes changes by GET too. */
export function changeAlbums(action: string, fields: Fields) {
  return tellingLoss(askAlbums(action, fields))
}

/** All photos of the family. */
export const askTimeline = () => askAlbums<TimelineDay[]>('allPhotoList', { type: '' })
