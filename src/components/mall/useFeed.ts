import type { RestReply } from '@/api/rest'
import { usePagedList } from '@/composables/usePagedList'
import type { GoodsNoteRow } from './records'

/** Goods notes, page by page. The service doesn't say how long a page is: an empty one is the last. */
export function useFeed(load: (page: number) => Promise<RestReply<GoodsNoteRow[]>>) {
  return usePagedList<GoodsNoteRow>({ load, firstPage: 1, isLast: (rows) => !rows.length })
}
