import type { RestReply } from '@/api/rest'
import { useAnswer } from '@/composables/useAnswer'
import { usePage } from '@/host/hooks'
import { scrollPage } from '@/host/navigation'

type Source<Row> = () => Promise<RestReply<Row[]>>

/** A list that shows what was asked for last, from whichever call: a category, a search. */
export function useChosenList<Row>() {
  const page = usePage()
  let source: Source<Row>
  const [rows, load, status] = useAnswer(() => source(), { empty: [] })

  function show(chosen: Source<Row>) {
    source = chosen
    scrollPage(page, 0, 0)
    return load({ clear: true })
  }
  return [rows, show, status] as const
}
