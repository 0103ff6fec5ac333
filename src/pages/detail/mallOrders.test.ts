/*
 * Takes an order from its confirmation through the choice of address to the payment and the order
 * list. Most steps share `startPaying`, which stops at the open cashier so that a test can pay or
 * give up there. The `addId` in the storage carries a picked address to the confirmation, and the
 * simulated service keeps addresses and orders between the pages of a test. Other tests hold back,
 * lose or replace single answers to check which state the pages then show.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { storage } from '@/host/storage'
import { lateReply, mother, openApp, takenButLost } from '../../../tests/app'
import { cashierAsks } from '../../../tests/checkout'
import { choose, goBack, isOn, miss, open, pick, read, tap, typeAt } from '../../../tests/user'

const unpaid = '170820460913507'
const confirmation = `/pages/detail/orderTable?orderId=${unpaid}`
const orders = '/pages/mines/allItem'
const book = '/pages/mines/deliveryAddress?type=1'
const form = '/pages/mines/add_Adderss'

/**
 * Ends with the cashier asking for 39.90. The caller decides whether to finish the payment or to
 * drop it.
 */
async function startPaying(way = '微信支付') {
  await tap('提交订单')
  await choose(way)
  await tap('确认支付')
  await cashierAsks('39.90')
}

test('a picked address wins over a default that comes later', async () => {
  const late = lateReply()
  const replies = { '/v2/User/getDefaultAddress': late.reply }
  const { sent } = openApp(confirmation, { stored: { ...mother, addId: 2 }, replies })
  await read('柚子外婆')
  // The default address arrives after the picked one is on the page. If it were applied, the
  // payment below would carry the wrong receiver.
  late.arrive()
  await startPaying('支付宝支付')
  await tap('暂不付款')
  await read('取消支付')
  // The picked id is used up by the confirmation, so a later order does not inherit it.
  expect(storage.get('addId')).toBe('')
  expect(sent('/v2/orders/paymentOrders')).toEqual([
    {
      ...{ ...mother, pay_type: 'AliPay', total_no: unpaid, user_coupon_id: '0' },
      receiving_address: '浙江省杭州市滨江区江畔路66号5幢1202室',
      ...{ name: '柚子外婆', phone: '13700137000' },
    },
  ])
})

test('a payment whose answer is lost is found in the order list', async () => {
  // The service books the payment but its answer gets lost, so the success has to be learned in
  // another way than from this request.
  openApp(confirmation, { stored: mother, replies: { '/notify': takenButLost } })
  await startPaying()
  await tap('完成付款')
  await expect.element(page.getByText('支付成功')).toBeVisible()
  await isOn(orders)
})

test('the list that led to a payment shows the order as paid', async () => {
  openApp(`${orders}?itemId=1`, { stored: mother })
  await tap('去付款')
  await startPaying()
  await tap('完成付款')
  await isOn(orders)
  // Back on the first list, the order has left the unpaid ones, which shows that the list was
  // loaded again.
  goBack()
  await read('空空如也')
})

test('the wheels of a new region open at the first city, and its second district', async () => {
  openApp(form, { stored: mother })
  await open('所在地区')
  // No name is given, so the wheels are accepted where they rest, and the text below shows their
  // starting position.
  await pick()
  await read('北京市-北京市-西城区')
})

test('the order follows when its address is corrected, and when it is deleted', async () => {
  // The address is deleted although the answer is lost, and the list still has to drop it.
  const replies = { '/personal/delAddress': takenButLost }
  openApp(confirmation, { stored: mother, replies })
  await open('林小柚')
  await open('编辑')
  await typeAt('详细地址', '丁香路1号')
  await tap('完成编辑')
  await isOn('/pages/mines/deliveryAddress')
  goBack()
  await isOn('/pages/detail/orderTable')
  // This button belongs to the address list, so its absence shows that the list has really gone
  // before the order is read.
  await miss('新增收货地址')
  await open('西湖区丁香路1号')
  await open('删除')
  await miss('林小柚')
  goBack()
  await read('去添加地址')
})

test('a first address takes the order, also when it was added and not picked', async () => {
  const replies: Record<string, unknown> = { '/v2/User/getDefaultAddress': { code: 400 } }
  openApp(confirmation, { stored: mother, replies })
  await tap('去添加地址')
  // The replies are looked up at the time of a request. Removing this entry brings back the usual
  // answer while the app stays open.
  delete replies['/v2/User/getDefaultAddress']
  goBack()
  await read('林小柚')
})

test('without an address nothing is paid', async () => {
  // A success with an empty string as its data also means that there is no address.
  const replies = { '/v2/User/getDefaultAddress': { code: 200, data: '' } }
  const { sent } = openApp(confirmation, { stored: mother, replies })
  await read('去添加地址')
  await tap('提交订单')
  await tap('确认支付')
  await read('请先添加地址')
  expect(sent('/v2/orders/paymentOrders')).toEqual([])
})

test('the older confirmation orders anew, and pays that order', async () => {
  const { world } = openApp(`/pages/detail/OrderBy?order_no=${unpaid}`, { stored: mother })
  await startPaying('支付宝支付')
  await tap('完成付款')
  await isOn(orders)
  // The new order stands first and has state 2, paid. The one named in the route keeps state 1, so
  // the payment went to the new one.
  expect(world.mall.orders.slice(0, 2).map(({ status }) => status)).toEqual([2, 1])
})

// The first number is the order's state and the second its refund. The texts are the footer's
// words and buttons run together.
test.for([
  [1, 0, '去付款'],
  [2, 0, '等待发货'],
  [2, 1, '等待退款'],
  [2, 3, '等待发货退款失败'],
  [3, 0, '确认收货查看物流退款'],
  [3, 2, '确认收货查看物流退款成功'],
  [4, 0, '删除订单'],
  [5, 0, '删除订单交易完成'],
  [6, 0, '删除订单已取消'],
] as const)('an order in state %i with refund %i offers %s', async ([status, is_refund, texts]) => {
  // The list starts with a gap that must be skipped: one order remains, and the page counts 共1件.
  const data = { orderData: [null, { id: 1, status, is_refund }] }
  openApp(orders, { replies: { '/v2/Orders/userOrderList': { code: 200, data } } })
  await read('共1件')
  expect(document.querySelector('article footer')?.textContent?.replace(/\s/g, '')).toBe(texts)
})

// The last column is what the page shows when it is empty or ready. It must stay away when the
// answer is lost, or a failure would look like a real result.
test.for([
  [orders, '/v2/Orders/userOrderList', '空空如也'],
  [book, '/v2/User/userAddressList', '还没有收货地址'],
  [confirmation, '/v2/User/getDefaultAddress', '去添加地址'],
  [`${form}?type=1&addressId=1`, '/v2/User/editUserAddress', '完成编辑'],
  ['/pages/detail/aliStep?orderNo=1', '/personal/Express_inquiry', '暂无物流信息'],
] as const)('%s does not pose as empty when %s is lost', async ([target, path, text]) => {
  openApp(target, { stored: mother, replies: { [path]: null } })
  await read('暂时没有加载出来')
  await miss(text)
})

test('editing and deleting pick nothing, and the default address stays the default', async () => {
  openApp(book, { stored: mother })
  await open('编辑')
  // The stored address must have filled the form before the typing starts, or it could overwrite
  // the new name when it arrives.
  await expect.element(page.getByRole('button', { name: '浙江省杭州市西湖区' })).toBeVisible()
  await typeAt('收货人', '林柚')
  await tap('完成编辑')
  await read('林柚')
  await page.getByRole('button', { name: '删除' }).last().click()
  await miss('柚子外婆')
  await read('默认')
  // Opening the editor and deleting must not count as picking, which would leave an id here for
  // the next order.
  expect(storage.get('addId')).toBe('')
})

test('the address form checks the number first, and keeps its words when no answer comes', async () => {
  const { sent } = openApp(form, { stored: mother, replies: { '/v2/User/addUserAddress': null } })
  // The name is empty too, yet the number is what the form complains about first.
  await tap('提交')
  await read('请输入正确的手机号')
  await typeAt('手机号码', '16600000000')
  await tap('提交')
  await read('请输入正确的内容选项')
  await typeAt('收货人', '林')
  await typeAt('详细地址', '桂花巷')
  await tap('提交')
  await read('网络不太顺畅')
  await expect.element(page.getByPlaceholder('详细地址')).toHaveValue('桂花巷')
  // A region that was not chosen goes out as an empty string. The single request shows that the
  // two refused submits sent nothing.
  expect(sent('/v2/User/addUserAddress')).toMatchObject([{ province: '', is_default: '0' }])
})
