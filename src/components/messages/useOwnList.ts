import type { RestReply } from '@/api/rest'
import { useFeed } from '@/composables/useFeed'
import { showToast } from '@/host/feedback'

/** A list of the user's traces. Its end is told in a toast. */
export function useOwnList<Row>(
  field: string,
  load: (page: number) => Promise<RestReply<Record<string, Row[]>>>,
  endText = '没有更多了',
) {
  const list = useFeed<Row, Record<string, Row[]>>({
    load,
    rowsOf: (data) => data[field],
    refusalMeansNone: true,
    onAnswer({ ok }, page, isRenewed) {
      if (ok && page > 1 && list.isAtEnd && !isRenewed) showToast(endText)
    },
  })
  return list
}
