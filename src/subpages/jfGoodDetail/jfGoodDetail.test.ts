/*
 * Tests the exchange of points for goods, from choosing an address to the order page. Two things
 * can arrive late or not at all, the delivery fee and the answer to the exchange, and most tests
 * are about them: points must be spent once, with the right fee, and only while the member is
 * still on the page. `sent(trade)` is the proof, since each such call would spend points.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { pointsHeld } from '../../../services/shop/members/points.ts'
import { lateReply, mother, openApp, takenButLost } from '../../../tests/app'
import { cashierAsks } from '../../../tests/checkout'
import {
  answersArrive,
  choose,
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  read,
  tap,
  tapAtOnce,
  typeAt,
} from '../../../tests/user'

const detail = '/subpages/jfGoodDetail/jfGoodDetail'
const mall = '/subpages/signin/signin'
const book = '/subpages/addressManage/addressManage'
const trade = 'applet_community_points_trade'
/**
 * Stored in advance, so that the page opens with an address and asks for its fee at once.
 */
const jfGoodaddress = {
  id: 1,
  name: '林小柚',
  mobile: '1',
  province: '青海省',
  city: '西宁市',
  detail: '丁香路',
}

test('points and money buy a goods, also after the cashier was closed once', async () => {
  const { sent, world } = openApp(`${detail}?id=3003`, { stored: mother })
  await tap('马上兑换')
  await read('请选择收货地址')
  await open('选择配送地址')
  await choose('桂花巷')
  await read('运费：6')
  await tap('马上兑换')
  await cashierAsks('15.90')
  await tap('暂不付款')
  await read('支付已取消')
  // The unpaid order from the first try is paid now. A new exchange would show as a second entry
  // in the trades below.
  await tap('马上兑换')
  await tap('完成付款')
  await read('订单状态：待发货')
  expect(sent(trade)).toMatchObject([{ buys: '[{"gid":"3003","num":1}]', postFee: '6' }])
  // The money earns a point for each yuan.
  expect(pointsHeld(world.shop.members.get(mother.uid)!)).toBe(328 - 150 + 15)
})

test('a voucher needs no address and no payment, and is exchanged once', async () => {
  const { sent } = openApp(`${detail}?scene=id%3D3002`, { stored: { ...mother, jfGoodaddress } })
  await tapAtOnce('马上兑换', 2)
  await read('订单状态：已完成')
  await miss('收货人')
  expect(sent(trade)).toHaveLength(1)
  expect(sent(trade)[0]).not.toHaveProperty('addrid')
  // The trade's own answer already says that it is paid, so no payment is asked for.
  expect(sent('applet_order_pay')).toEqual([])
})

test('an early tap waits for the fee', async () => {
  // The reply is held back until `arrive()` is called, which lets the test tap while the fee is
  // still unknown.
  const fee = lateReply()
  const replies = { applet_get_post_fee: fee.reply, [trade]: { ec: 400, em: '积分不足' } }
  const { sent } = openApp(`${detail}?id=3001`, { stored: { ...mother, jfGoodaddress }, replies })
  await tap('马上兑换')
  await miss('免运费')
  fee.arrive()
  await read('积分不足')
  // The trade carries the fee of 18 that came after the tap.
  expect(sent(trade)).toMatchObject([{ addrid: '1', postFee: '18' }])
})

test('the goods follow their address through the address book', async () => {
  // Only the first save loses its answer, though the shop has taken it. The page must then find
  // the new street by itself.
  const answers = [takenButLost]
  const replies = { applet_address_add: () => answers.pop() }
  openApp(`${detail}?id=3001`, { stored: { ...mother, jfGoodaddress }, replies })
  await read('丁香路')
  navigate(book)
  await tap('编辑林小柚的地址')
  await typeAt('街道门牌信息', '新街8号')
  await tap('保存')
  await read('网络不太顺畅')
  goBack()
  await isOn(book)
  goBack()
  await read('新街8号')
  // The same stored address cost 18 in the test before, so a fee of 6 shows that it was asked for
  // again after the edit.
  await read('运费：6')

  navigate(book)
  await tap('编辑林小柚的地址')
  await tap('删除收货地址')
  await tap('确定')
  await read('删除成功')
  await tap('确定')
  await isOn(book)
  goBack()
  // With its address deleted, the page asks for another one.
  await read('选择配送地址')
})

test('who goes back while the fee is on its way spends no points', async () => {
  const fee = lateReply()
  const replies = { applet_get_post_fee: fee.reply }
  const { sent } = openApp(mall, { stored: { ...mother, jfGoodaddress }, replies })
  await chooseTab('商品')
  await open('手口湿巾便携装')
  await tap('马上兑换')
  goBack()
  await isOn(mall)
  fee.arrive()
  // Gives a wrongly sent trade the time to show up; checking right after the fee would prove
  // nothing.
  await answersArrive()
  expect(sent(trade)).toEqual([])
})

test('an exchange without an answer isn’t repeated unasked', async () => {
  const { sent } = openApp(`${detail}?id=3002`, {
    stored: mother,
    replies: { [trade]: takenButLost },
  })
  await tap('马上兑换')
  await read('暂未查到支付结果')
  await tap('确定')
  // The first exchange may have gone through, so the second tap asks before it sends anything, and
  // the member chooses to wait.
  await tap('马上兑换')
  await tap('再等等')
  await isOn(detail)
  expect(sent(trade)).toHaveLength(1)
})

test('goods that never came can’t be exchanged', async () => {
  openApp(`${detail}?id=3002`, { stored: mother, replies: { applet_community_goods_detail: null } })
  await read('暂时没有加载出来')
  await expect.element(page.getByRole('button', { name: '马上兑换' })).toHaveLength(0)
})
