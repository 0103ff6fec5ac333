import { computed, nextTick, reactive, ref, type Ref } from 'vue'
import { tellNoAnswer } from '@/host/feedback'
import { onPullDownRefresh, onReachBottom, usePage } from '@/host/hooks'
import { scrollPage } from '@/host/navigation'
import { isScrolledToEnd } from '@/host/reachBottom'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { records } from '@/utils/values'

/** What a refused first page leaves, beside an empty list. */
const afterRefusal = {
  idle: { showLoading: false, noMoretip: false },
  ended: { showLoading: false, noMoretip: true },
  loading: { showLoading: true, noMoretip: false },
}

interface PagedListOptions<Row, Data> {
  /** Asks for one page; they count from 0. */
  load: (page: number) => Promise<ShopReply<Data>>
  /** Where the rows are, if they aren't the answer's `data` itself. */
  rowsOf?: (data: Data) => Row[] | undefined
  /** Hears each answer that counts, refusals too, after the list has taken it. */
  onAnswer?: (reply: ShopReply<Data>, page: number) => void
  /** Without it, fewer than 10 rows are the last page. */
  isLast?: (rows: Row[]) => boolean
  refusedFirst?: keyof typeof afterRefusal
  /** Whether the page's end and its pull-down are meant for this list at the moment. */
  isActive?: () => boolean
}

/**
 * A list that comes page by page. The screen starts it with `reload`; from then on it follows the
 * page's end and its pull-down by itself. `ListFoot` shows how it stands.
 */
export function usePagedList<Row, Data = Row[]>({
  load,
  rowsOf = (data) => data as Row[],
  onAnswer,
  isLast = (rows) => rows.length < 10,
  refusedFirst = 'idle',
  isActive = () => true,
}: PagedListOptions<Row, Data>) {
  const screen = usePage()
  const rows = ref([]) as Ref<Row[]>
  /** More may come. */
  const showLoading = ref(true)
  /** The end is reached. */
  const noMoretip = ref(false)
  /** A page is on its way. */
  const busy = ref(false)
  /** The page last asked for got no answer: `next` asks for it again. */
  const lost = ref(false)
  let nextPage = 0
  let lastAsked = 0
  let isWanted = false

  /** Starts again at page 0. Whatever is still on its way no longer counts. */
  async function reload({ clear = false, toTop = false, tellsLoss = false } = {}) {
    if (toTop) scrollPage(screen, 0, 0)
    if (clear) rows.value = []
    showLoading.value = true
    noMoretip.value = false
    nextPage = 0
    isWanted = false
    await ask()
    // Under the rows that stay, the foot's retry is out of sight.
    if (tellsLoss && lost.value) tellNoAnswer()
    await nextTick()
    // Who scrolled to the end meanwhile is still waiting there.
    if (isWanted && !lost.value && isScrolledToEnd(screen)) next()
  }

  async function next() {
    isWanted = busy.value
    if (lastAsked && !busy.value && !noMoretip.value) await ask()
  }

  async function ask() {
    const [turn, page] = [++lastAsked, nextPage]
    busy.value = true
    lost.value = false
    const reply = await load(page)
    if (turn !== lastAsked) return
    busy.value = false
    lost.value = !reply.ec
    if (lost.value) return
    if (reply.ok) take(reply.data, page)
    else refuse(page)
    onAnswer?.(reply, page)
  }

  function take(data: Data, page: number) {
    const found = records(data ? rowsOf(data) : [])
    rows.value = page ? [...rows.value, ...found] : found
    nextPage = page + 1
    noMoretip.value = isLast(found)
    showLoading.value = !noMoretip.value
  }

  function refuse(page: number) {
    if (!page) rows.value = []
    const state = afterRefusal[page ? 'ended' : refusedFirst]
    showLoading.value = state.showLoading
    noMoretip.value = state.noMoretip
  }

  onReachBottom(() => isActive() && next())
  onPullDownRefresh(() => isActive() && reload())

  const isEmpty = computed(() => !rows.value.length)
  return reactive({ rows, isEmpty, showLoading, noMoretip, busy, lost, reload, next })
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<Row>>
