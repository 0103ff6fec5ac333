import type { RestReply } from '@/api/rest'
import { usePagedList } from '@/composables/usePagedList'
import { showToast } from '@/host/feedback'

/** A list of the user's traces. The service names no page length: an empty page is the end. */
export function useOwnList<Row>(
  field: string,
  load: (page: number) => Promise<RestReply<Record<string, Row[]>>>,
  endText = '没有更多了',
) {
  const list = usePagedList<Row, Record<string, Row[]>>({
    load,
    firstPage: 1,
    rowsOf: (data) => data[field],
    isLast: (rows) => !rows.length,
    refusalMeansNone: true,
    onAnswer({ ok }, page) {
      if (ok && page > 1 && list.isAtEnd) showToast(endText)
    },
  })
  return list
}
