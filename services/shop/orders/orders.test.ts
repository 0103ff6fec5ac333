/*
 * Plays a paid order through the buyer's operations and the seller's moves, and checks what
 * becomes of its status, money, points and stock. Each test begins with `buyTray`, which opens the
 * services, buys one tray and returns the means to act as either side. Claims for money back are
 * the main subject: in full, in part, refused, lapsed or still open.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../../tests/services.ts'
import type { Fields } from '../../call.ts'
import { findGoods } from '../goods/catalogue.ts'
import { countOrders } from './orders.ts'
import { playSeller } from './seller.ts'

const tray = 1136607
const sellerPage = 'http://service.test/local/seller'
const application = { money: '42', reason: '买多了', contact: '13800138000' }

/** The mother has just bought a tray for 42 yuan from her balance. */
async function buyTray() {
  const { ask, world, fetch } = openServices()
  const buys = JSON.stringify([{ gid: tray, num: 1 }])
  const { tid } = (await ask('applet_order_create', { uid: '1001', buys })).data
  // Fields given by the test come last and win, so a case can ask as another member by passing its
  // own `uid`.
  const onOrder = (map: string, fields?: Fields) => ask(map, { uid: '1001', tid, ...fields })
  await onOrder('applet_order_confirm', { postFee: '6', addrid: '1', payType: '3' })
  const post = (fields: Fields) =>
    fetch(new Request(sellerPage, { method: 'POST', body: new URLSearchParams(fields) }))
  const mother = world.shop.members.get('1001')!
  // `mother` is the live member, whose money changes under the test. `stock` is a function because
  // a number would stay as it was at the purchase.
  return { tid, onOrder, world, fetch, post, mother, stock: () => findGoods(tray, world)!.stock }
}

test('a granted claim pays back once, and puts goods that never left back on the shelf', async () => {
  const { tid, onOrder, world, mother, stock } = await buyTray()
  const before = { money: mother.money, stock: stock(), ...countOrders(mother, world.shop) }
  await onOrder('applet_order_refund', application)
  expect((await onOrder('applet_order_refund', application)).ec).toBe(400)
  // The first grant settles the claim. The second finds none that awaits an answer, so it is false
  // and pays nothing.
  expect([1, 2].map(() => playSeller('grant', tid, world))).toEqual([true, false])
  expect([mother.money, stock()]).toEqual([before.money + 42, before.stock + 1])
  // The newest entry comes first: the 42 paid back stands above the 42 spent. The points run the
  // other way, won by paying and then taken back.
  expect(mother.balanceChanges.slice(0, 2)).toMatchObject([{ money: 42 }, { money: -42 }])
  expect(mother.points.slice(0, 2)).toMatchObject([{ point: -42 }, { point: 42 }])
  expect(countOrders(mother, world.shop)).toMatchObject({
    hadpay: before.hadpay - 1,
    refund: before.refund + 1,
  })
  expect((await onOrder('applet_order_refund_cancel')).ec).toBe(400)
})

test('after a part was paid back, the order goes on, and the rest can be claimed', async () => {
  const { tid, onOrder, world, mother, stock } = await buyTray()
  const before = { money: mother.money, stock: stock() }
  // True when the application was accepted and then granted. If it was refused, `&&` stops before
  // the seller's move.
  const claimPart = async (money: string) => {
    const { ec } = await onOrder('applet_order_refund', { ...application, money })
    return ec === 200 && playSeller('grant', tid, world)
  }
  const shown = async () => (await onOrder('applet_order_detail')).data
  expect(await claimPart('9.90')).toBe(true)
  // 42 less 9.90 leaves 32.10. The order still awaits shipment, and `feedback` 0 says that a new
  // claim can be made.
  expect(await shown()).toMatchObject({
    statusNote: '待发货（已退￥9.90）',
    total: '32.10',
    feedback: 0,
  })
  expect(playSeller('ship', tid, world)).toBe(true)
  expect((await onOrder('applet_order_confirm_accept')).ec).toBe(200)
  // The awaits run in order, so the claim that is 0.01 above the rest is tried, and refused,
  // before the one for exactly the rest.
  expect([await claimPart('32.11'), await claimPart('32.10')]).toEqual([false, true])
  // Nothing is left to pay back now, so `total` falls back to the full sum.
  expect(await shown()).toMatchObject({ statusNote: '已退款', total: '42.00', feedback: 2 })
  // The goods had left the shop, so the stock stays as it was after the purchase, unlike in the
  // first test.
  expect([mother.money, stock()]).toEqual([before.money + 42, before.stock])
  // Points are taken back in whole numbers: 10 for 9.90 and 32 for 32.10, together the 42 that
  // were won.
  expect(mother.points.slice(0, 3)).toMatchObject([{ point: -32 }, { point: -10 }, { point: 42 }])
})

test('a refused claim lapses when the buyer lets the time run out', async () => {
  const { tid, onOrder, world } = await buyTray()
  await onOrder('applet_order_refund', application)
  playSeller('refuse', tid, world)
  // The refusal has made it the buyer's turn. Had the claim still awaited the seller, the same
  // move would have granted it.
  playSeller('expire', tid, world)
  expect((await onOrder('applet_order_detail')).data).toMatchObject({ status: 3, feedback: 2 })
  expect((await onOrder('applet_order_refund_record')).data.rfStatus).toBe(3)
  expect((await onOrder('applet_order_refund', application)).ec).toBe(400)
})

test('while a claim awaits its answer, the order goes nowhere', async () => {
  const { tid, onOrder, world } = await buyTray()
  await onOrder('applet_order_refund', application)
  expect(playSeller('ship', tid, world)).toBe(false)
  expect((await onOrder('applet_order_remind')).em).toContain('维权中')
  playSeller('refuse', tid, world)
  // A refusal unblocks the shipment even though the buyer could still pursue the claim.
  expect(playSeller('ship', tid, world)).toBe(true)
  await onOrder('applet_order_refund', application)
  expect((await onOrder('applet_order_confirm_accept')).em).toContain('维权中')
  playSeller('grant', tid, world)
  expect((await onOrder('applet_order_confirm_accept')).ec).toBe(400)
})

// The sums are just above what was paid, no number, and zero. Member 1002 didn't place the order,
// and the other operations need a different status.
test.each<[string, Fields]>([
  ['applet_order_refund', { ...application, money: '42.01' }],
  ['applet_order_refund', { ...application, money: 'abc' }],
  ['applet_order_refund', { ...application, money: '0' }],
  ['applet_order_refund', { ...application, uid: '1002' }],
  ['applet_order_detail', { uid: '1002' }],
  ['applet_cancel_order', {}],
  ['applet_order_delete', {}],
  ['applet_order_confirm_accept', {}],
  ['applet_order_fetch_track', {}],
  ['applet_order_comment', {}],
])('an order that awaits shipment refuses %s with %o', async (map, fields) => {
  const { onOrder } = await buyTray()
  expect((await onOrder(map, fields)).ec).toBe(400)
})

test("the seller's page ships and sells out, and shows a buyer's words as text", async () => {
  const { tid, onOrder, fetch, post, stock } = await buyTray()
  await onOrder('applet_order_refund', { ...application, reason: '<img src=x>' })
  expect(await (await fetch(new Request(sellerPage))).text()).toContain('&#60;img src=x&#62;')
  // The open claim has to be answered first, or the shipment below wouldn't fit.
  await post({ section: '订单', id: tid, move: '拒绝退款' })
  expect((await post({ section: '订单', id: tid, move: '发货' })).status).toBe(303)
  // The same move again no longer fits, as the order has already been shipped.
  expect((await post({ section: '订单', id: tid, move: '发货' })).status).toBe(409)
  // The parcel has just left, so later stations aren't listed yet.
  expect((await onOrder('applet_order_fetch_track')).data.result.list).toHaveLength(1)
  await post({ section: '库存', id: String(tray), move: '售罄' })
  expect(stock()).toBe(0)
})
