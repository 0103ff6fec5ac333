import { usePagedList, type PagedListOptions } from './usePagedList'

/** A list of the REST service that doesn't say how long a page is: an empty one is the last. */
export function useFeed<Row, Data = Row[]>(options: PagedListOptions<Row, Data>) {
  return usePagedList<Row, Data>({ firstPage: 1, isLast: (rows) => !rows.length, ...options })
}
