/*
 * Checks the mall through its public operations: who may see or delete what, how payment, refund
 * and timeout change an order, and how notes and addresses behave. Each test opens services of its
 * own, so that changes to the world don't reach the next one. Moves that the app itself can't
 * make, such as agreeing to a refund, go through `makeMove` on the seller's sections.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../../tests/services.ts'
import { makeMove } from '../../shop/seller/section.ts'
import { mallOrdersSection } from './orderBook.ts'
import { noteReviewSection } from './review.ts'

const unpaid = '170820460913507'

test.for([
  ['/v2/Orders/shopOrdersDetail', { total_no: unpaid }],
  ['/personal/delOrder', { id: '460851161' }],
  ['/personal/listAddress', { id: '1' }],
  ['/personal/delAddress', { id: '1' }],
  ['/index/mediaDetail', { media_id: '213' }],
] as const)('%s serves the owner alone', async ([path, fields]) => {
  const { post, signIn } = openServices()
  const [owner, other] = [await signIn('13800138000'), await signIn('13900139000')]
  expect(await post(path, { ...other, ...fields })).toHaveProperty('msg')
  // The owner's uid comes after the spread and replaces the stranger's, while the rest of the
  // sign-in stays the stranger's. Knowing a uid must not be enough.
  expect(await post(path, { ...other, uid: owner.uid, ...fields })).toHaveProperty('msg')
  // The owner has to come last: two of these paths delete the record, and afterwards a stranger
  // would be refused for the wrong reason.
  expect(await post(path, { ...owner, ...fields })).not.toHaveProperty('msg')
})

test('an order is paid once, and takes its stock once', async () => {
  const { post, signIn, world } = openServices()
  const receiver = { name: '林', phone: '13800138000', receiving_address: '桂花巷' }
  const fields = { ...(await signIn('13800138000')), total_no: unpaid, ...receiver }
  const { spec } = world.mall.orders[0]!
  // Copies the number now, because `spec` is the live object and its stock falls when the payment
  // arrives.
  const { stock } = spec
  await post('/v2/orders/paymentOrders', fields)
  await post('/v2/orders/paymentOrders', fields)
  // Completes whatever payments the two requests left open. However many there are, the stock may
  // fall by just one.
  world.payments.forEach(({ onPaid }) => onPaid())
  expect(spec.stock).toBe(stock - 1)
  expect((await post('/v2/orders/paymentOrders', fields)).msg).toBe('订单已支付，请勿重复支付')
})

test('a refunded order is over: nobody receives it, and it can be deleted', async () => {
  const { post, signIn, world } = openServices()
  const mother = await signIn('13800138000')
  const { number } = world.mall.orders.find(({ refund }) => refund)!
  const order = { ...mother, order_id: number }
  expect((await post('/personal/confirmOrder', order)).msg).toContain('退款处理中')
  // The same request is refused before and after this move, but with different messages: first the
  // refund is pending, then the order is over.
  makeMove(mallOrdersSection, number, '同意退款', world)
  expect((await post('/personal/confirmOrder', order)).msg).toBe('订单状态已变化')
  const claim = { ...mother, order_id: `NO${number}` }
  expect((await post('/label/orderRefund', claim)).msg).toBe('该订单已退款')
  // Deletion takes only the last nine digits of the number: '170820460913507' would be sent as
  // '460913507'.
  const deletion = { ...mother, id: number.slice(-9) }
  expect((await post('/personal/delOrder', deletion)).code).toBe(200)
})

test('nothing can be paid for an order that has run out of time', async () => {
  const { post, signIn, world } = openServices()
  const receiver = { name: '林', phone: '13800138000', receiving_address: '桂花巷' }
  const mother = await signIn('13800138000')
  await post('/v2/orders/paymentOrders', { ...mother, total_no: unpaid, ...receiver })
  makeMove(mallOrdersSection, unpaid, '让它超时', world)
  // The payment begun above must go with the order, or it could still be completed.
  expect(world.payments.size).toBe(0)
})

test("a member's note names the goods that it sells", async () => {
  const { post } = openServices()
  const { data } = await post('/v2/Recommend/shopDetatil', { id: '1001' })
  // The member's second note is the third draft, number 203, as the one between them has another
  // author.
  expect(data.goodList[1].goodname).toBe('八个月，会往前爬了（可折叠爬行垫）')
  // Asked for by the note's number, 203, the details answer with the id of the goods, 119.
  const { goodDetail } = (await post('/v2/good/goodsDetails', { goods_id: '203' })).data
  expect(goodDetail).toMatchObject({
    id: 119,
    goodname: expect.stringMatching(/同款：可折叠爬行垫$/),
  })
})

test('a new default address takes the mark from the former one', async () => {
  const { post, signIn } = openServices()
  const identity = await signIn('13800138000')
  const address = { name: '林', mobile: '13800138000', address: '桂花巷', is_default: '1' }
  await post('/v2/User/addUserAddress', { ...identity, ...address })
  const { data } = await post('/v2/User/userAddressList', identity)
  // The new address comes first because it is put at the front. The two sample addresses follow,
  // and the first of them has lost its mark.
  expect(data).toMatchObject([{ is_default: 1 }, { is_default: 0 }, { is_default: 0 }])
})

test('a note that passes the review is there for everybody', async () => {
  const { post, world } = openServices()
  makeMove(noteReviewSection, '213', '通过', world)
  // Sent without any sign-in, so the note must be open to strangers too.
  expect((await post('/index/mediaDetail', { media_id: '213' })).code).toBe(200)
})
