import { onShow } from '@/host/hooks'
import { same, type Value } from '@/utils/values'

let lastLike: { id: Value; isLiked: boolean } | undefined

/** A detail page tells the list below it of a like, so that the list needn't load again. */
export function handOverLike(id: Value, isLiked: boolean) {
  lastLike = { id, isLiked }
}

/** Answers the function that a list calls with the row that it opens. */
export function useHandedLike<Row extends { id: Value }>(
  take: (row: Row, isLiked: boolean) => void,
) {
  let opened: Row | undefined

  onShow(() => {
    if (opened && lastLike && same(lastLike.id, opened.id)) take(opened, lastLike.isLiked)
    opened = undefined
  })

  return (row: Row) => {
    opened = row
    lastLike = undefined
  }
}
