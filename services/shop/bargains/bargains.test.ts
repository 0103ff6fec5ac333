/*
 * Checks bargains both on the book's own functions and through the shop's calls: the cuts reach
 * the floor, nobody cuts twice, unsuitable orders are refused, and an order uses up its bargain
 * until it is cancelled.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../../tests/services.ts'
import { cut, isAtFloor, priceNow, type Bargain } from './bargainBook.ts'

const mother = { uid: '1001' }
/**
 * An order that passes as it stands; the refusal cases below change it one field or two at a time.
 */
const pram = { ...mother, baId: '913', buys: '[{"gid":1136620,"gfid":113662001,"num":1}]' }

// Compares with toBe because the price must meet the floor exactly, whatever the rounding of the
// cuts before.
test('the cuts of every activity end at its floor', () => {
  for (const activity of openServices().world.shop.bargainActivities) {
    const bargain: Bargain = { id: '1', uid: '1001', activity, cuts: [] }
    while (!isAtFloor(bargain)) expect(cut(bargain, {})).toBeGreaterThan(0)
    expect(priceNow(bargain)).toBe(activity.floor)
  }
})

test('everybody cuts once', async () => {
  const { ask } = openServices()
  // The same call is made twice: the first must succeed, so its code is read, and the second must
  // fail, so its message is read.
  const help = () => ask('applet_bargain_activity_help', { uid: '1002', aid: '913', mid: '80001' })
  expect([(await help()).ec, (await help()).em]).toEqual([200, '你已经砍过一刀啦'])
})

test.for([
  [{ uid: '1002' }, '请先参加砍价，并砍下第一刀'],
  [{ buys: '[{"gid":1136620,"gfid":113662001,"num":2}]' }, '砍价商品每人限购一件'],
  [{ buys: '[{"gid":1136622,"num":1}]' }, '砍价活动不存在啦'],
  [{ baId: '925', buys: '[{"gid":1136626,"num":1}]' }, '砍价活动已结束'],
] as const)('an order with %o is refused', async ([change, em]) => {
  expect(await openServices().ask('applet_order_create', { ...pram, ...change })).toMatchObject({
    em,
  })
})

test('a bargain buys once, at its checkout’s price, and again after a cancellation', async () => {
  const { ask, world } = openServices()
  const create = async () => (await ask('applet_order_create', pram)).data
  // Both checkouts are opened before the friend's cut, so they carry the higher price.
  const [first, second] = [await create(), await create()]
  const terms = { ...mother, payType: '8', addrid: String(first.address.id), postFee: '6' }
  const confirm = ({ tid }: { tid: string }) => ask('applet_order_confirm', { ...terms, tid })

  // Lowers the price between checkout and confirmation, so the total below shows which of the two
  // prices the order takes.
  await ask('applet_bargain_activity_help', { uid: '1002', aid: '913', mid: '80001' })
  await confirm(first)
  expect(world.shop.orders[0]!.total).toBe(Number(first.total))
  expect((await confirm(second)).em).toContain('已经下过单')
  await ask('applet_cancel_order', { ...mother, tid: first.tid })
  expect((await confirm(second)).ec).toBe(200)
})
