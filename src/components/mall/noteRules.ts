import { storage } from '@/host/storage'
import { amount, isSet, same, type Value } from '@/utils/values'
import type { LikedRow } from './records'

export const picturesIn = (image?: string) => image?.split(',').filter(Boolean) ?? []

/** The addresses that stand in quotes in a goods' HTML. */
export function detailPictures(html?: string) {
  return html?.split('"').filter((piece) => piece.startsWith('http')) ?? []
}

export const hasVideo = (address?: string | null) => Boolean(address)

/** The merchants' pages take any address for a film, the empty one too. */
export const hasAnyVideo = (address?: string | null) => typeof address === 'string'

export const soldText = (count: Value | undefined, words: string) =>
  count === undefined || count === null ? '' : `${count}${words}`

/** Leaves the last like, 1, or its withdrawal, 2, for the feed that shows next. */
export function handOffLike(id: Value, type: 1 | 2) {
  storage.set('indexId', id)
  storage.set('types1', type)
}

export function applyLikeHandoff(rows: LikedRow[]) {
  for (const row of rows.filter(({ id }) => same(id, storage.get('indexId')))) {
    const isLiked = !isSet(row.is_like) && same(storage.get('types1'), 1)
    row.is_like = Number(isLiked)
    row.point_ratio = Math.max(0, amount(row.point_ratio) + (isLiked ? 1 : -1))
  }
  if (rows.length) storage.remove('indexId')
}
