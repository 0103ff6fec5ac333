import { computed, nextTick, reactive, ref, type Ref } from 'vue'
import { readAsLoad, tellsNothing, type Reply } from '@/api/reply'
import { loadAfterTaps, watchTaps } from '@/api/taps'
import { tellNoAnswer } from '@/host/feedback'
import { onPullDownRefresh, onReachBottom, usePage } from '@/host/hooks'
import { scrollPage } from '@/host/navigation'
import { isScrolledToEnd } from '@/host/reachBottom'
import { records } from '@/utils/values'
import { judge, type AnswerStatus } from './useAnswer'

export interface PagedListOptions<Row, Data> {
  /** Asks a service of either half for one page. */
  load: (page: number) => Promise<Reply<Data>>
  /** The shop counts its pages from 0, the REST service from 1. */
  firstPage?: 0 | 1
  /** Where the rows are, if they aren't the answer's `data` itself. */
  rowsOf?: (data: Data) => Row[] | undefined
  /** This operation says "there is none" by refusing. */
  refusalMeansNone?: boolean
  /**
   * Hears each answer that counts, refusals too, after the list has taken it. `isRenewed`: the page had
   * come before, and nobody has just arrived at it.
   */
  onAnswer?: (reply: Reply<Data>, page: number, isRenewed: boolean) => void
  /** Without it, fewer than 10 rows are the last page. */
  isLast?: (rows: Row[]) => boolean
  /** Whether the page's end and its pull-down are meant for this list at the moment. */
  isActive?: () => boolean
}

/**
 * A list that comes page by page. The screen starts it with `reload`; from then on it follows the
 * page's end and its pull-down by itself. `ListFoot` shows how it stands.
 */
export function usePagedList<Row, Data = Row[]>({
  load,
  firstPage = 0,
  rowsOf = (data) => data as Row[],
  refusalMeansNone,
  onAnswer,
  isLast = (rows) => rows.length < 10,
  isActive = () => true,
}: PagedListOptions<Row, Data>) {
  const screen = usePage()
  const rows = ref([]) as Ref<Row[]>
  /** How the page last asked for stands. */
  const status = reactive<AnswerStatus>({ outcome: 'pending', text: '', retry: ask })
  const isAtEnd = ref(false)
  let nextPage: number = firstPage
  let lastAsked = 0

  /** Starts again at the first page. Whatever is still on its way no longer counts. */
  async function reload({ clear = false, toTop = false } = {}) {
    if (toTop) scrollPage(screen, 0, 0)
    if (clear) rows.value = []
    isAtEnd.value = false
    nextPage = firstPage
    await ask()
    await goOn()
  }

  /**
   * For a page that shows again: its rows stay, and all that had come is brought up to date. Nobody has
   * asked for that, so a loss is told only where a tap led here.
   */
  async function renew({ tellsLoss = false } = {}) {
    // "There is none" stands until the answer, too.
    const saysNone = !rows.value.length && status.outcome === 'answered'
    const count = Math.max(nextPage - firstPage, Number(saysNone))
    if (!count) return reload()
    const known = Array.from({ length: count }, (_, at) => firstPage + at)
    const [turn, hadEnded] = [++lastAsked, isAtEnd.value]
    if (!saysNone) status.outcome = 'pending'
    const hasTapped = watchTaps()
    const replies = await Promise.all(known.map(async (page) => readAsLoad(await load(page))))
    if (turn !== lastAsked) return
    const isKept = rows.value.length && !tellsLoss && replies.some(tellsNothing)
    if (isKept || replies.some(({ lost }) => lost)) {
      status.outcome = saysNone ? 'lost' : 'answered'
      // The first one may have been added meanwhile.
      if (saysNone) nextPage = firstPage
      if (tellsLoss) tellNoAnswer()
    } else if (hasTapped()) {
      // They may lack what that has changed.
      status.outcome = 'answered'
      loadAfterTaps(() => turn === lastAsked && renew())
      return
    } else {
      isAtEnd.value = false
      for (const [at, reply] of replies.entries()) if (!isAtEnd.value) take(reply, known[at]!, true)
      // A full page doesn't tell that it is the last one: the refusal after it did.
      if (hadEnded && !isAtEnd.value) await ask()
    }
    await goOn()
  }

  /** Who is at the end already can't arrive there again: the next page comes by itself. */
  async function goOn() {
    await nextTick()
    if (isActive() && status.outcome === 'answered' && isScrolledToEnd(screen)) next()
  }

  /** For a tap or a pull that leaves the rows standing: under them the retry is out of sight. */
  async function refresh({ toTop = false } = {}) {
    await reload({ toTop })
    if (status.outcome === 'lost' && rows.value.length) tellNoAnswer()
  }

  /** For another tab or search: the former rows stand until its answer, not in place of a lost one. */
  async function switchOver({ toTop = false } = {}) {
    await reload({ toTop })
    if (status.outcome === 'lost' && nextPage === firstPage) rows.value = []
  }

  async function next() {
    if (status.outcome !== 'pending' && !isAtEnd.value) await ask()
  }

  async function ask() {
    const [turn, page] = [++lastAsked, nextPage]
    status.outcome = 'pending'
    const reply = readAsLoad(await load(page))
    if (turn === lastAsked) take(reply, page)
  }

  function take(reply: Reply<Data>, page: number, isRenewed = false) {
    const isFirst = page === firstPage
    // Past their last page most operations refuse.
    Object.assign(status, judge(reply, refusalMeansNone || !isFirst))
    if (reply.lost) return
    const listed = (reply.ok && reply.data && rowsOf(reply.data)) || []
    rows.value = [...(isFirst ? [] : rows.value), ...records(listed)]
    nextPage = reply.ok ? page + 1 : page
    // A gap among the rows doesn't make a full page the last one.
    isAtEnd.value = !reply.ok || !Array.isArray(listed) || isLast(listed)
    onAnswer?.(reply, page, isRenewed)
  }

  /**
   * Asks how a row stands now, in the page that has it. The list itself stays as it is. A row that was
   * added at the end may lie up to `further` pages beyond those that have come.
   */
  async function askFor(isSought: (row: Row) => boolean, further = 0): Promise<Reply<Row>> {
    for (let page: number = firstPage; ; page++) {
      const reply = readAsLoad(await load(page))
      const listed = (reply.ok && reply.data && rowsOf(reply.data)) || []
      const row = records(listed).find(isSought)
      const isLeft = page + 1 < nextPage + further && !isLast(listed)
      if (row || !reply.ok || !isLeft) return { ...reply, data: row }
    }
  }

  onReachBottom(() => isActive() && next())
  onPullDownRefresh(() => isActive() && refresh())

  const isEmpty = computed(() => !rows.value.length)
  return reactive({
    rows,
    isEmpty,
    isAtEnd,
    status,
    reload,
    renew,
    refresh,
    switchOver,
    next,
    askFor,
  })
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<Row>>
