/*
 * Tests group orders from creation through payment to the end of the group. Each test calls
 * openShop for its own services, sends requests as one member, and reads or changes the world
 * directly where a request would not do, such as ending a group or paying later. The assertions
 * compare money, seats and order status on the live objects, so the order of steps within a test
 * matters.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../../tests/services.ts'
import type { Fields } from '../../call.ts'
import { findGoods } from '../goods/catalogue.ts'
import { advance, refundOrder } from '../orders/orderBook.ts'
import { makeMove } from '../seller/section.ts'
import { groupsSection } from './groupBook.ts'

const carrier = { gid: 1136622, actid: 814 }
const firstAid = { gid: 2203, actid: 801 }
/**
 * The usual payment, settled at once from the member's balance. Tests override payType with 8 to
 * leave an order unpaid.
 */
const fromBalance = { postType: '3', postFee: '6.00', addrid: '1', payType: '3' }

function openShop() {
  const { ask, world } = openServices()
  const asMother = (map: string, fields?: Fields) => ask(map, { uid: '1001', ...fields })
  // gid goes into the bought lines and the rest into the group terms. With a gbid the order asks
  // to join that group; without one it opens a new group.
  const create = ({ gid, ...seat }: { gid: number; actid: number; gbid?: number }) =>
    asMother('applet_order_create', {
      buys: JSON.stringify([{ gid, num: 1 }]),
      extra: JSON.stringify({ type: 'group', ...seat }),
    })
  // Returns the order object held by the world, not a copy, so a test can read its later status
  // from the same variable.
  async function buy(wish: Parameters<typeof create>[0], fields?: Fields) {
    const { tid } = (await create(wish)).data
    const { em } = await asMother('applet_order_confirm', { tid, ...fromBalance, ...fields })
    return { em, order: world.shop.orders.find((order) => order.tid === tid)! }
  }
  const openGroup = (id: number) => world.shop.groups.find(({ activity }) => activity === id)!
  const mother = () => world.shop.members.get('1001')!
  return { ask: asMother, create, buy, openGroup, mother, world }
}

test('a group that runs out gives back the money, the coupon and the stock', async () => {
  const { ask, buy, mother, world } = openShop()
  // A number taken before the purchase, so it stays fixed while the goods' stock moves.
  const { stock } = findGoods(carrier.gid, world)!
  const { order } = await buy(carrier, { yhqid: '505' })
  expect([order.status, order.total, mother().money]).toEqual([2, 190, 78.5])

  // The end time is only set here. The request that follows closes the group, because lapsed
  // groups are closed before an operation answers.
  world.shop.groups.at(-1)!.endsAt = Date.now()
  expect((await ask('applet_mall_group_join', { tid: order.tid })).data.group_desc.status).toBe(3)
  // The 190 paid is back on the balance: 78.5 + 190 = 268.5.
  expect([order.status, mother().money]).toEqual([8, 268.5])
  expect(findGoods(carrier.gid, world)!.stock).toBe(stock)
  expect(world.shop.heldCoupons.some(({ tid }) => tid === order.tid)).toBe(false)
})

// Every refusal comes at creation, before any payment. Group 1 belongs to activity 815, so naming
// it with activity 814 counts as no such group, while with 815 the member already sits in it.
test.each([
  [{ gid: 1136631, actid: 824 }, '拼团活动已结束'],
  [{ gid: 1136603, actid: 823 }, '拼团活动还未开始'],
  [{ gid: 1136620, actid: 820 }, '拼团活动不存在'],
  [{ ...carrier, gbid: 1 }, '该团不存在'],
  [{ gid: 1136608, actid: 815, gbid: 1 }, '您已经在这个团里了，快邀请好友来参团吧'],
  [{ gid: 2008, actid: 803, gbid: 3 }, '该团已结束'],
  [{ gid: 2103, actid: 804 }, '您已经购买过该课程了！'],
])('%o is refused: %s', async (wish, em) => {
  expect((await openShop().create(wish)).em).toBe(em)
})

test('no seat is taken without money', async () => {
  const { buy, openGroup } = openShop()
  const wish = { ...carrier, gbid: openGroup(814).id }
  expect((await buy(wish, { payType: '2' })).em).toBe('拼团订单不支持货到付款')
  await buy(wish, { payType: '8' })
  expect(openGroup(814).seats).toHaveLength(1)
})

test('who pays after the group has filled leads a new one', async () => {
  const { buy, openGroup, world } = openShop()
  const group = openGroup(814)
  // The order has to exist, unpaid, before the group is filled; paying afterwards is what sends it
  // to a new group.
  const { order } = await buy({ ...carrier, gbid: group.id }, { payType: '8' })
  makeMove(groupsSection, String(group.id), '凑满成团', world)
  advance(order, 'pay', world)
  expect(group.seats).toHaveLength(2)
  expect(world.shop.groups.at(-1)).toMatchObject({ id: order.group, seats: [{ uid: '1001' }] })
})

test('two orders of one member take one seat of a group', async () => {
  const { buy, openGroup, world } = openShop()
  const group = openGroup(816)
  // With room for three, the first payment cannot fill the group, so the second order still meets
  // a forming one and the test turns on the member, not on the size.
  world.shop.groupOffers.find(({ gid }) => gid === 1136606)!.sizes[0]!.size = 3
  const unpaid = () => buy({ gid: 1136606, actid: 816, gbid: group.id }, { payType: '8' })
  // Both orders are created before the loop starts, so neither is paid when the other is made.
  for (const { order } of [await unpaid(), await unpaid()]) advance(order, 'pay', world)
  expect(group.seats).toHaveLength(2)
})

test('a refunded order leaves its seat, and its link still shows the group', async () => {
  const { ask, openGroup, world } = openShop()
  const order = world.shop.orders.find(({ group }) => group === 1)!
  refundOrder(order, order.total, world)
  expect(openGroup(815).seats.map(({ tid }) => tid)).not.toContain(order.tid)
  // The order still leads to its group after its seat is gone, and the list holds the one seat
  // that remains.
  expect((await ask('applet_mall_group_join', { tid: order.tid })).data.join_list).toHaveLength(1)
})

test('a course is not paid for twice', async () => {
  const { buy, create, mother, world } = openShop()
  const { order } = await buy(firstAid)
  expect((await create(firstAid)).em).toBe('您已经参加了这门课的拼团，请等待成团')
  // The member comes to own the course some other way while the group is forming. Filling the
  // group then refunds the order, and the balance returns to 268.5.
  mother().courses.add(firstAid.gid)
  makeMove(groupsSection, String(order.group), '凑满成团', world)
  expect([order.status, mother().money]).toEqual([8, 268.5])
})
