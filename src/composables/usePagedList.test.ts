/*
 * Drives a paged list in an opened page whose service calls stay pending until a test answers
 * them, so that the order of the answers is the test's choice. `openList` mounts the list with its
 * foot and starts the first load; `pages` records what was asked for, and `answer` settles one
 * call. The tests then compare requests, rows and the words on the screen.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import ListFoot from '@/components/ListFoot.vue'
import { feedback } from '@/host/feedback'
import { currentPage } from '@/host/navigation'
import { toReply } from '@/utils/ksvjs/askShop'
import { granted, openComponent, refused } from '../../tests/app'
import { isReady, miss, pullDown, reachEnd, read, tap, tapAtOnce } from '../../tests/user'
import { usePagedList, type PagedList } from './usePagedList'

type Row = { id: number }
const rows = (from: number, count: number) =>
  granted(Array.from({ length: count }, (_, position) => ({ id: from + position })))

/** A list whose service answers when the test says so. */
async function openList(options: { firstPage?: 1; refusalMeansNone?: boolean } = {}) {
  const pages: number[] = []
  const answers: ((body: unknown) => void)[] = []
  let list!: PagedList<Row>
  const setup = () => {
    list = usePagedList<Row>({
      ...options,
      load(page) {
        pages.push(page)
        return new Promise((resolve) => answers.push((body) => resolve(toReply<Row[]>(body))))
      },
    })
    list.reload()
    // Ten rows take 2000px, which leaves room to scroll: a list that stands at its end asks for
    // the next page by itself.
    const row = ({ id }: Row) => h('p', { style: 'height: 200px' }, id)
    return () => h('main', [list.rows.map(row), h(ListFoot, { list, empty: '暂无内容' })])
  }
  openComponent({ setup })
  await isReady()

  // Calls count from 0 in the order of `load`, not by page. The default is worked out at each
  // answer, so an older call needs its number.
  async function answer(body: unknown, call = answers.length - 1) {
    answers[call]!(body)
    // The timer fires after the waiting promise steps, so the list has taken the reply before the
    // test goes on.
    await new Promise((resolve) => setTimeout(resolve))
  }
  return { list, pages, answer }
}

test('pages come one at a time until a short one ends the list', async () => {
  const { list, pages, answer } = await openList()
  await answer(rows(0, 10))
  await read('努力加载中...')
  reachEnd()
  // The second reach finds the load still pending and asks for nothing.
  reachEnd()
  await answer(rows(10, 3))
  await read('没有更多数据了')
  await reachEnd()
  expect([pages, list.rows.length]).toEqual([[0, 1], 13])
})

test('a page without an answer is asked for again, by the next reach or a tap', async () => {
  const { list, pages, answer } = await openList()
  await answer(undefined)
  await miss('暂无内容')
  await tap('重新加载')
  await answer(rows(0, 10))
  reachEnd()
  await answer(undefined)
  // Scrolling to the button would itself reach the end.
  await tapAtOnce('等太久了？点击重试')
  await answer(undefined)
  reachEnd()
  await answer(rows(10, 10))
  expect([pages, list.rows.length]).toEqual([[0, 0, 1, 1, 1], 20])
})

test('an answer that a reload has overtaken is dropped', async () => {
  const { list, answer } = await openList()
  await answer(rows(0, 10))
  reachEnd()
  const refreshed = pullDown()
  await answer(rows(50, 1))
  await refreshed
  // Call 1 is page 1 from before the pull. The reload, call 2, has raised `lastAsked` since, so
  // these ten rows are ignored.
  await answer(rows(10, 10), 1)
  expect(list.rows).toEqual([{ id: 50 }])
})

test.for([
  [{}, 300],
  [{ toTop: true }, 0],
] as const)('a reload with %j leaves the page at %i, its rows still there', async ([how, top]) => {
  const { list, answer } = await openList()
  await answer(rows(0, 10))
  const scroller = currentPage.value!.scroller!
  scroller.scrollTop = 300
  list.reload(how)
  // This is checked before the answer: the scroll happens as the reload starts, and without
  // `clear` the rows wait for their replacement.
  expect([scroller.scrollTop, list.rows.length]).toEqual([top, 10])
  await answer(rows(50, 10))
  expect(scroller.scrollTop).toBe(top)
})

test('a lost reload keeps the rows, and says so only where it is asked to', async () => {
  const { list, answer } = await openList()
  await answer(rows(0, 10))
  list.reload()
  await answer(undefined)
  expect(feedback.toast).toBeUndefined()
  list.refresh()
  await answer(undefined)
  await read('网络不太顺畅')
  expect(list.rows).toHaveLength(10)
})

// The sign-in refusal keeps its words even with `refusalMeansNone`, as `judge` looks for it first.
test.for([
  ['活动已结束', false, '活动已结束'],
  ['没有数据', true, '暂无内容'],
  ['请先登录', true, '请先登录'],
] as const)(
  'a first page refused with %s empties the list',
  async ([em, refusalMeansNone, text]) => {
    const { list, answer } = await openList({ refusalMeansNone })
    await answer(rows(0, 10))
    list.reload()
    await answer(refused(em))
    await read(text)
    expect(list.rows).toEqual([])
  },
)

test('a list that counts from 1 goes on after a full page with a gap', async () => {
  const { list, pages, answer } = await openList({ firstPage: 1 })
  // Ten entries make a full page although the gap leaves nine rows, so page 2 is still asked for.
  await answer(granted([null, ...(rows(0, 9).data as Row[])]))
  reachEnd()
  await answer(rows(9, 1))
  expect([pages, list.rows.length]).toEqual([[1, 2], 10])
})

test('a refused later page ends the list and keeps its rows', async () => {
  const { list, answer } = await openList()
  await answer(rows(0, 10))
  reachEnd()
  await answer(refused('没有数据'))
  await read('没有更多数据了')
  expect(list.rows).toHaveLength(10)
})

test.for([[null], [''], [{}], [[null, 'x']]])('data like %j holds no rows', async ([data]) => {
  const { answer } = await openList()
  await answer(granted(data))
  await read('暂无内容')
})

test('who scrolls to the end during a reload gets the next page after it', async () => {
  const { list, pages, answer } = await openList()
  await answer(rows(0, 10))
  list.reload()
  const { scroller } = currentPage.value!
  scroller!.scrollTop = scroller!.scrollHeight
  // The scroll event comes later than the assignment. Waiting for it puts the reach inside the
  // reload, where it is ignored, so page 1 has to come from `goOn`.
  await new Promise((resolve) => scroller!.addEventListener('scroll', resolve))
  await answer(rows(0, 10))
  expect(pages).toEqual([0, 0, 1])
})

test('who stands at the end while the list loads anew gets the next page after it', async () => {
  const { list, pages, answer } = await openList()
  await answer(rows(0, 10))
  currentPage.value!.scroller!.scrollTop = 10_000
  await expect.poll(() => pages).toEqual([0, 1])
  await answer(refused('没有数据'))
  list.reload()
  await answer(rows(0, 10))
  expect(pages).toEqual([0, 1, 0, 1])
})

test('a list that is renewed keeps its length and its rows until all of it has come', async () => {
  const { list, pages, answer } = await openList()
  await answer(rows(0, 10))
  reachEnd()
  await answer(rows(10, 10))
  for (const [call, trouble] of [undefined, refused('系统繁忙')].entries()) {
    list.renew()
    // A renewal asks for both known pages at once: the first round answers calls 2 and 3, the
    // second 4 and 5.
    await answer(rows(1, 10), 2 + 2 * call)
    await answer(trouble, 3 + 2 * call)
    expect(list.rows.map(({ id }) => id)).toEqual([...Array(20).keys()])
  }

  list.renew()
  await answer(rows(1, 10), 6)
  await answer(rows(11, 8), 7)
  expect([list.rows.length, list.rows[0]?.id, list.isAtEnd]).toEqual([18, 1, true])
  expect(pages).toEqual([0, 1, 0, 1, 0, 1, 0, 1])
})

test('a renewed list still brings the page that its user was waiting for', async () => {
  const { list, pages, answer } = await openList()
  await answer(rows(0, 10))
  currentPage.value!.scroller!.scrollTop = 10_000
  await expect.poll(() => pages).toEqual([0, 1])
  // Page 1 is still pending, so the renewal asks for page 0 alone. Its newer turn voids the older
  // call, and `goOn` asks for page 1 again.
  list.renew()
  await answer(rows(0, 10))
  expect(pages).toEqual([0, 1, 0, 1])
})

test.for([
  ['refused', refused('没有数据')],
  ['empty', granted([])],
])('a renewed list that had ended at a %s page still ends there', async ([, end]) => {
  const { list, pages, answer } = await openList()
  await answer(rows(0, 10))
  reachEnd()
  await answer(end)
  await read('没有更多数据了')
  // A refusal leaves `nextPage` at 1: page 0 is renewed alone, and its full answer leads to one
  // more request for page 1. An empty page had moved it to 2, so both are asked for at once.
  // Either way they are calls 2 and 3.
  list.renew()
  await answer(rows(0, 10), 2)
  await answer(end, 3)
  await read('没有更多数据了')
  expect(pages).toEqual([0, 1, 0, 1])
})
