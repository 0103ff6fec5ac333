/*
 * Checks the order list together with the bargain and pickup lists that resemble it: paging, tabs,
 * and the actions offered on a row. Rows are found by the order numbers in `tids`, and questions
 * raised by an action are settled with `answer`. What an action did is then read from the list, or
 * from the requests kept by `sent`. Several tests hold back, lose or refuse an answer to see that
 * the list still shows how things stand.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { granted, lateReply, refused, takenButLost } from '../../../tests/app'
import { answer, openAsMother, rowOf, tapInRow, tids } from '../../../tests/orders'
import { answersArrive, arrivesAt, chooseTab, goBack, miss, open } from '../../../tests/user'
import { reachEnd, read } from '../../../tests/user'

const list = '/subpages0/myorder/myorder'
const noEntries = granted({ company: '青柚速递', result: { number: 'QY1', list: [] } })
/**
 * Polls because rows appear only when an answer has come in; the count has to match exactly.
 */
const hasRows = (count: number) =>
  expect.poll(() => page.getByRole('article').elements()).toHaveLength(count)

// The first two requests come from scrolling, the last two from the return, when both pages are
// asked for again. With page 0 alone, only ten of the 13 rows would be left. An empty `type` is
// sent as `all`.
test('orders come ten at a time, and keep their place through a look at one', async () => {
  const { sent } = openAsMother(`${list}?type=`)
  await hasRows(10)
  await expect.element(rowOf(tids.paid)).toHaveTextContent('查看全部3件商品合计:￥152.00')
  await reachEnd()
  await read('没有更多数据了')
  await hasRows(13)
  await tapInRow(tids.unpaid, '付款')
  await arrivesAt('/subpages0/orderDetail/orderDetail', { orderid: tids.unpaid })
  await read('去支付')
  goBack()
  await hasRows(13)
  await expect
    .poll(() => sent('applet_order_list'))
    .toMatchObject(['0', '1', '0', '1'].map((page) => ({ status: 'all', independent: '1', page })))
})

test.for([
  [list, 'applet_order_list'],
  ['/subpages/bargainOrder/bargainOrder', 'applet_order_list'],
  ['/subpages/myHexiao/myHexiao', 'applet_my_verify_order'],
])('at %s, a first order stands right under the tabs', async ([target, map]) => {
  openAsMother(target!, { [map!]: granted([{ tid: '7', status: 3 }]) })
  await read('没有更多数据了')
  const { bottom } = page.getByRole('tab').first().element().getBoundingClientRect()
  expect(rowOf('7').element().getBoundingClientRect().top - bottom).toBeLessThan(20)
})

// Only the refund tab's answer is held back; `undefined` leaves the other tabs to the test shop.
// It arrives when 待付款 is already showing, where its row must not be added.
test("a tab's late answer doesn't reach the next tab", async () => {
  const late = lateReply()
  openAsMother(`${list}?type=refund&title=售后`, {
    applet_order_list: ({ status }: { status: string }) =>
      status === 'refund' ? late.reply() : undefined,
  })
  await read('售后')
  await chooseTab('待付款')
  await hasRows(1)
  late.arrive(granted([{ tid: 'late', status: 8 }]))
  await reachEnd()
  await miss('订单编号：late')
})

// 再考虑下 must send nothing. After the real cancellation the tab is empty, and the empty notice takes
// the place of the end notice instead of joining it.
test('an unpaid order is cancelled only after the question', async () => {
  const { sent } = openAsMother(`${list}?type=nopay`)
  await tapInRow(tids.unpaid, '取消订单')
  await answer('再考虑下')
  expect(sent('applet_cancel_order')).toEqual([])
  await tapInRow(tids.unpaid, '取消订单')
  await answer('取消订单')
  await read('订单已取消成功~')
  await read('暂无相关订单')
  await miss('没有更多数据了')
})

test('a parcel is tracked, given more time once, received and deleted', async () => {
  openAsMother(`${list}?type=ship`)
  // Replaces the real clipboard, which a browser may refuse to a test, and records the text that
  // was copied.
  const copy = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  await tapInRow(tids.shipped, '查看物流')
  await read('快递员正在派送')
  await open('青柚速递')
  await read('复制成功')
  expect(copy).toHaveBeenCalledWith('QY0000000005')
  await answer('关闭')
  // The same order is extended twice: the first attempt succeeds, and the second is turned down
  // because the extension is granted once.
  for (const outcome of ['收货时间已延长3天', '该订单已经延长过收货时间了']) {
    await tapInRow(tids.shipped, '延长收货')
    await answer('确认')
    await read(outcome)
  }
  await tapInRow(tids.shipped, '确认收货')
  await answer('确认收货')
  await hasRows(2)
  await chooseTab('已完成')
  await tapInRow(tids.shipped, '删除订单')
  await answer('确认')
  await read('订单已删除')
  await miss(tids.shipped)
})

// The single list request at the end shows that a refused receipt does not reload the list.
test('a refused receipt is told in a dialog, and an empty tracking says so', async () => {
  const { sent } = openAsMother(`${list}?type=ship`, {
    applet_order_confirm_accept: refused('包裹还在路上'),
    applet_order_fetch_track: noEntries,
  })
  await tapInRow(tids.shipped, '确认收货')
  await answer('确认收货')
  await expect.element(page.getByRole('dialog')).toHaveTextContent('提示包裹还在路上')
  await answer('确定')
  await tapInRow(tids.shipped, '查看物流')
  await read('暂无物流信息~')
  expect(sent('applet_order_list')).toHaveLength(1)
})

// With `takenButLost` the receipt goes through but its answer doesn't arrive. The order must then
// leave the shipping tab, as it would no longer be found there. A lost tracking must not pass for
// an empty one.
test('a lost tracking is told, and a receipt without an answer shows how it stands', async () => {
  openAsMother(`${list}?type=ship`, {
    applet_order_fetch_track: null,
    applet_order_confirm_accept: takenButLost,
  })
  await tapInRow(tids.shipped, '查看物流')
  await read('网络不太顺畅')
  await miss('暂无物流信息~')
  await tapInRow(tids.shipped, '确认收货')
  await answer('确认收货')
  await miss(tids.shipped)
})

// The tracking reply has a number but no entries; here the number is shown without the empty
// notice. Index 1 is the request made by the 未核销 tab, which lacks the `independent` field that the
// order list sends.
test('the pickup list has a source of its own, and tracks whatever is on its way', async () => {
  const { sent } = openAsMother('/subpages/myHexiao/myHexiao', {
    applet_my_verify_order: ({ status }: { status: string }) =>
      status === 'all' ? granted([{ tid: '7', status: 4, postType: 1 }]) : undefined,
    applet_order_fetch_track: noEntries,
  })
  await read('我的核销')
  await tapInRow('7', '查看物流')
  await read('QY1')
  await miss('暂无物流信息~')
  await answer('关闭')
  await chooseTab('未核销')
  await miss('订单编号：7')
  await tapInRow(tids.toFetch, '提醒卖家发货')
  await read('已提醒卖家尽快发货')
  expect(sent('applet_order_remind')).toMatchObject([{ tid: tids.toFetch }])
  expect(sent('applet_my_verify_order')[1]).not.toHaveProperty('independent')
})

// A full first page can't tell that it is the last, so page 1 is asked for and its refusal counts
// as the end. After going back, the answers are awaited first; otherwise the old end notice could
// satisfy the check before the reload is over.
test('ten orders and no more still end there after a look at one', async () => {
  const ten = Array(10).fill({ tid: tids.paid, status: 3 })
  openAsMother(list, {
    applet_order_list: ({ page }: { page: string }) =>
      page === '0' ? granted(ten) : refused('没有更多订单了'),
  })
  await hasRows(10)
  await reachEnd()
  await read('没有更多数据了')
  await open(`订单编号：${tids.paid}`)
  await read('创建时间')
  goBack()
  await answersArrive()
  await read('没有更多数据了')
  await miss('努力加载中...')
})
