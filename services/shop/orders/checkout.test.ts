/*
 * Drives the checkout through the same requests the app sends: create a draft, confirm it into an
 * order, then report the payment. The tests check what an order holds on to (stock, coupon,
 * balance) and when it lets go. Each test opens a shop of its own, so changes don't leak between
 * them, but the expected sums depend on the prices, coupons and members in the shop's starting
 * data.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { openServices } from '../../../tests/services.ts'
import type { Fields } from '../../call.ts'
import { findGoods } from '../goods/catalogue.ts'
import { advance } from './orderBook.ts'

/**
 * Two trays come to 78.00 with the postage of 6.00, so one costs 36.00. Many sums below rest on
 * this.
 */
const tray = { gid: 1136607, num: 2 }
const course = { gid: 2203, num: 1 }
/**
 * The postage is what the app claims to have shown; the shop refuses the order if its own figure
 * differs. This pay type leaves the order unpaid until a cashier reports.
 */
const byPost = { postType: '3', postFee: '6.00', addrid: '1', payType: '8' }

function openShop() {
  const { ask, world, fetch } = openServices()
  // The given fields come last, so a test can act as another member by passing its own `uid`.
  const asMother = (map: string, fields?: Fields) => ask(map, { uid: '1001', ...fields })
  const create = (...items: object[]) =>
    asMother('applet_order_create', { buys: encodeURI(JSON.stringify(items)) })
  // The draft is made as 1001 even when `fields` names another uid. That is how the table below
  // confirms a draft that belongs to someone else.
  async function buy(item: object, fields: Fields = {}) {
    const { tid } = (await create(item)).data
    return { tid, ...(await asMother('applet_order_confirm', { tid, ...byPost, ...fields })) }
  }
  // Plays the cashier by calling the notify address with its sign. The code is 200 for an accepted
  // payment and 404 when the order can no longer be paid.
  async function pay({ notify_url, sign }: Fields) {
    return (await (await fetch(new Request(`${notify_url}?sign=${sign}`))).json()).code
  }
  // A function, because the stock has to be read afresh after each step.
  const stock = () => findGoods(tray.gid, world)!.stock
  return {
    ask: asMother,
    create,
    buy,
    pay,
    stock,
    world,
    mother: () => world.shop.members.get('1001')!,
  }
}

test('a confirmed order holds stock and coupon until it is cancelled, and cannot be paid then', async () => {
  const { ask, create, buy, pay, stock, world } = openShop()
  const before = stock()
  const { tid, data } = await buy(tray, { yhqid: '501', cartids: '2' })
  // 2 × 36 for the trays, plus 6 postage, minus 5 for the coupon gives 73.00. The two pieces leave
  // the stock at confirmation, before any payment.
  expect([data.status, data.param.total_amount, stock()]).toEqual(['dzf', '73.00', before - 2])
  expect(world.shop.cartEntries.map(({ id }) => id)).not.toContain(2)
  expect((await ask('applet_order_confirm', { tid, ...byPost })).em).toBe(
    '订单已提交，请勿重复提交',
  )
  // The first order still holds the coupon, although nothing has been paid.
  expect((await buy(tray, { yhqid: '501' })).em).toBe('优惠券已使用或已失效')
  expect((await ask('applet_community_orderFinish_detail', { tid })).em).toBe('订单尚未支付')

  expect(advance(world.shop.orders[0]!, 'ship', world)).toBe(false)
  advance(world.shop.orders[0]!, 'cancel', world)
  // The elements are evaluated in order: the stock is read first, then a late payment is tried and
  // turned away.
  expect([stock(), await pay(data.param)]).toEqual([before, 404])
  // The coupon is on offer again, so cancelling has given it back.
  expect((await create(tray)).data.coupon).toMatchObject([{ id: 0 }, { id: 501 }])
})

test('an order is paid once, whichever cashier reports it', async () => {
  const { ask, buy, pay, mother } = openShop()
  const { tid, data } = await buy(tray)
  // The sent amount of 0.01 must not count.
  const later = (await ask('applet_order_pay', { tid, money: '0.01' })).data
  expect(later.total_amount).toBe('78.00')
  const entries = mother().points.length
  // Both cashiers get 200, so neither sees an error; the points below show that the second report
  // changed nothing.
  expect([await pay(later), await pay(data.param)]).toEqual([200, 200])
  // New entries stand at the front, so cutting off the earlier number leaves the new ones. The
  // match also requires that there is just one. The member must start with an entry, as `slice(0,
  // -0)` would be empty.
  expect(mother().points.slice(0, -entries)).toMatchObject([{ point: 78 }])
  expect((await ask('applet_order_pay', { tid })).em).toBe('该订单无需支付')
  expect((await ask('applet_order_pay', { tid, uid: '1002' })).em).toBe('订单不存在')
})

// Each row gives the item, the fields that differ from `byPost`, and the expected text. Eight
// trays cost 288 plus 6 postage, 294 in all, which is more than the balance of 268.50.
test.for<[object, Fields, string]>([
  [tray, { payType: '' }, '请选择支付方式'],
  [course, { payType: '2' }, '请选择支付方式'],
  [{ ...tray, num: 8 }, { payType: '3' }, '余额不足，请先充值'],
  [tray, { postFee: '0' }, '运费有变化，请重新选择收货地址'],
  [tray, { addrid: '9' }, '请选择收货地址'],
  [tray, { postType: '1', addrid: '2' }, '商家配送仅限杭州市，请改用快递'],
  [{ ...tray, num: 1 }, { postType: '1' }, '商家配送59元起送'],
  [tray, { postType: '2' }, '请选择自取门店'],
  [tray, { yhqid: '505' }, '优惠券已使用或已失效'],
  [tray, { cxid: '602' }, '促销活动已结束'],
  [tray, { uid: '1002' }, '订单已失效，请重新下单'],
])('%j with %j is refused, and changes nothing', async ([item, fields, em]) => {
  const { buy, stock, mother } = openShop()
  const before = stock()
  expect((await buy(item, fields)).em).toBe(em)
  // A refusal has to come before the first write, so neither stock nor balance may move.
  expect([stock(), mother().money]).toEqual([before, 268.5])
})

test('the last pieces go to whoever confirms first', async () => {
  const { ask, create, buy, stock } = openShop()
  // A draft reserves nothing, which lets the later purchase take the pieces.
  const { tid } = (await create(tray)).data
  expect((await create(tray, tray)).ec).toBe(400)
  // Leaves a single piece, one too few for the draft of two.
  await buy({ ...tray, num: stock() - 1 })
  expect((await ask('applet_order_confirm', { tid, ...byPost })).em).toBe('商品库存不足')
})

test('a course that was left unpaid can be bought anew with the same coupon, and only once', async () => {
  const { create, buy, mother } = openShop()
  await buy(course, { yhqid: '501' })
  // The second purchase is paid from the balance, so it is settled on confirmation and needs no
  // cashier.
  expect((await buy(course, { yhqid: '501', payType: '3' })).data.status).not.toBe('dzf')
  // 268.50 minus 229.40 means the course cost 39.10 after the coupon.
  expect([mother().money, mother().courses.has(course.gid)]).toEqual([229.4, true])
  expect((await create(course)).em).toBe('您已经订阅过该课程了')
})

test('an abandoned course order frees its coupon for the next order, or after a while', async () => {
  const { ask, create, buy, pay } = openShop()
  const { data } = await buy(course, { yhqid: '501' })
  expect((await create(tray)).data.coupon).toMatchObject([{ id: 0 }, { id: 501 }])
  // Its coupon went back when the next draft was made, so the abandoned order must not be payable
  // any more.
  expect(await pay(data.param)).toBe(404)

  const held = async () => (await ask('applet_member_center_cfg')).data.couponCount
  await buy(course, { yhqid: '501' })
  expect(await held()).toBe(1)
  // Moves the clock 16 minutes on. Just `Date` is faked, so real timers keep working while
  // requests are awaited.
  vi.useFakeTimers({ now: Date.now() + 16 * 60_000, toFake: ['Date'] })
  // Registered as a hook so that the real clock returns even if an expectation fails.
  onTestFinished(() => void vi.useRealTimers())
  expect(await held()).toBe(2)
})

test('a course that costs points has no price in yuan, no trial and no order', async () => {
  const { ask, create } = openShop()
  const { video } = (await ask('applet_knowpay_search', { name: '陪大宝' })).data
  expect(video).toMatchObject([{ id: 2207 }])
  expect(video[0]).not.toHaveProperty('price')
  expect((await ask('applet_knowpay_knowledge_detail', { id: '220701' })).ec).toBe(400)
  expect((await create({ gid: 2207, num: 1 })).em).toBe('该课程只能用积分兑换')
})

test('of two checkouts for one course, only the later can be paid', async () => {
  const { ask, create, buy, pay } = openShop()
  // This draft is older than the one inside `buy` but is confirmed after it; the order of
  // confirming decides.
  const { tid } = (await create(course)).data
  const first = await buy(course)
  const second = await ask('applet_order_confirm', { tid, payType: '8' })
  // The payments run one after the other, the later order first.
  expect([await pay(second.data.param), await pay(first.data.param)]).toEqual([200, 404])
})

test('a course that was redeemed meanwhile is not paid as well', async () => {
  const { ask, buy, pay } = openShop()
  const { data } = await buy({ gid: 2108, num: 1 })
  // The code grants the course while its order is still unpaid.
  await ask('applet_knowpay_recharge_code', { code: 'STORY' })
  expect(await pay(data.param)).toBe(404)
})

test('a goods and a course that share an id are told apart by the variant', async () => {
  const { create, world } = openShop()
  const shared = world.shop.goods.filter(({ id }) => world.shop.courses.some((c) => c.id === id))
  // Guards the starting data: goods that share an id with a course need variants, or a request
  // without `gfid` would be ambiguous.
  expect(shared.filter(({ options }) => !options)).toEqual([])
  // Without a variant the id means the course, which needs no address; with one it means the
  // goods.
  expect((await create({ gid: 1136614, num: 1 })).data.needAddress).toBe(0)
  expect((await create({ gid: 1136614, gfid: 113661401, num: 1 })).data.needAddress).toBe(1)
})

test('a coupon is claimed once, and offered where it fits', async () => {
  const { ask, create } = openShop()
  const offers = async (item: object) => (await create(item)).data.coupon
  expect((await ask('applet_coupon_receive', { cid: '504' })).data.canReceive).toBe(2)
  expect((await ask('applet_coupon_receive', { cid: '504' })).ec).toBe(400)
  // Coupon 504 fits the course but not the tray, although the member has claimed it.
  expect(await offers(course)).toMatchObject([{ id: 0 }, { id: 501 }, { id: 504 }])
  expect(await offers(tray)).toMatchObject([{ id: 0 }, { id: 501 }])
})
