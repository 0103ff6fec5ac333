/*
 * Follows a group purchase from the choice of options and head count to the order the shop is
 * sent. Each test opens the page afresh through `openOffer`, acts by visible texts, and then
 * checks the checkout page or the fields that `sent` holds for `applet_order_create`. Ids such as
 * 811 rely on the test shop's own goods, while the tests with id 1 supply the detail reply
 * themselves.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { arrivesAt, choose, miss, read, tap } from '../../../tests/user'

const checkout = '/subpages0/waitBuyerPay/waitBuyerPay'
const openOffer = (id: number, replies = {}) =>
  openApp(`/subpages0/groupGoodDetail/groupGoodDetail?goodid=${id}`, { stored: mother, replies })
/**
 * Fields in `detail` win over the defaults because they are spread last. `rest` lands beside
 * `detail` in the reply, not inside it, which is where `show_list` goes.
 */
const offering = (detail: object, rest = {}) => ({
  applet_mall_group_detail: granted({
    detail: { id: 1136622, gprice: 9, total: 2, ...detail },
    ...rest,
  }),
})

// Choosing 3人团 moves from activity 811 to 812, so the options picked before it no longer count:
// the first 确定 only brings the complaint. One tap on 增加数量 makes the number 2.
test('another head count asks for the options again', async () => {
  const { sent } = openOffer(811)
  await tap('选择团购人数')
  await choose('米白')
  await choose('59码')
  await choose('3人团')
  await tap('确定')
  await read('请选择商品规格！')
  await choose('浅灰')
  await choose('59码')
  await tap('增加数量')
  await tap('确定')
  await arrivesAt(checkout, { type: 'group' })
  // The defaults let a missing order fail in the expectations below instead of throwing here.
  const [{ extra, buys = '' } = {}] = sent('applet_order_create')
  expect(extra).toBe('{"type":"group","actid":812}')
  expect(decodeURI(buys)).toBe('[{"gid":1136629,"gfid":113662904,"num":2}]')
})

test('an untapped head count costs what the sheet says, by whichever link the ladder is opened', async () => {
  const { world } = openOffer(813)
  await tap('选择团购人数')
  await choose('米白')
  await choose('59码')
  await expect.element(page.getByRole('dialog')).toHaveTextContent('￥56')
  await tap('确定')
  await arrivesAt(checkout)
  expect([...world.shop.drafts.values()]).toMatchObject([{ lines: [{ price: 56 }] }])
})

test('after its end the goods can still be bought alone', async () => {
  const { sent } = openOffer(824)
  await expect.element(page.getByRole('button', { name: '拼团已结束' })).toBeDisabled()
  await page.getByRole('button', { name: '单独购买' }).click()
  await choose('13厘米')
  await tap('确定')
  await arrivesAt(checkout)
  expect(sent('applet_order_create')).toMatchObject([{ extra: '{}' }])
})

// The button of the second row is built from the defaults in `offering`: `gprice` 9 and `total` 2.
test.each([
  [{ gbtype: 4, stock: 5 }, '选择团购人数', '请选择团购人数'],
  [{ hasFormat: 1, stock: 0 }, '￥9 2人团', '商品库存不足'],
])('%o sends no order', async (detail, button, told) => {
  const { sent } = openOffer(1, offering(detail))
  await tap(button)
  await tap('确定')
  await read(told)
  expect(sent('applet_order_create')).toEqual([])
})

test('a refused order is told in a dialog', async () => {
  openOffer(814, { applet_order_create: refused('每人限拼一次') })
  await tap('￥199 2人团')
  await tap('确定')
  await expect
    .element(page.getByRole('dialog').filter({ hasText: '提示' }))
    .toHaveTextContent('每人限拼一次')
})

// The group with 60 seconds left is read first; without that, the other name could be missing
// simply because nothing was drawn yet.
test('a group whose time was up in the answer is not offered', async () => {
  const show_list = [
    { tid: 1, nickname: '迟到的', left_time: 0 },
    { tid: 2, nickname: '赶上的', left_time: 60 },
  ]
  openOffer(1, offering({}, { show_list }))
  await read('赶上的')
  await miss('迟到的')
})

test('an unknown activity says so', async () => {
  openOffer(1, { applet_mall_group_detail: refused('') })
  await read('拼团活动不存在啦~')
})
