/*
 * Takes an order through the checkout against a simulated shop and compares the shown total, the
 * sent confirmation and what the cashier asks for. Each test prepares the order by number of
 * trays, changes to its record and replies to single requests. Late replies hold an answer back
 * until the test lets it arrive, which fixes the order of events where timing matters. Most totals
 * follow from 36 yuan a tray, less the coupon, plus the fee of the chosen way.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, stack } from '@/host/navigation'
import { overlays } from '@/host/overlays'
import { storage } from '@/host/storage'
import { expecting, granted, lateReply, mother, openApp, refused } from '../../../tests/app'
import { cashierAsks, openWithOrder } from '../../../tests/checkout'
import { pickFiles, pictureFile } from '../../../tests/files'
import { choose, goBack, isOn, miss, open, pick, read, standAt } from '../../../tests/user'
import { answersArrive, tap, tapAtOnce, type, typeAt } from '../../../tests/user'

const checkout = '/subpages0/waitBuyerPay/waitBuyerPay'
const success = '/subpages0/paySuccess/paySuccess'

/** 36 yuan each; the mother holds a coupon of 5, and one of 15 from 150. */
const trays = (num: number) => [{ gid: 1136607, num }]

const totalIs = (total: string) => read(`合计：￥${total}`)
/**
 * Payment by WeChat is checked once the ways to pay have come, so tests wait for this before they
 * submit.
 */
const canPay = () => expect.element(page.getByRole('radio', { name: '微信支付' })).toBeChecked()

test('the button, the cashier and the order name one amount, also after a cancelled payment', async () => {
  const { sent, world, tid } = await openWithOrder(`${checkout}?ordersource=cartorder`, {
    buys: trays(6),
    stored: { delCart: '2' },
  })
  await totalIs('187.00')
  await open('优惠 会员专享券')
  await choose('新人见面礼')
  await tap('确定')
  // The coupon of 5 takes the place of the one of 15, so the total rises by 10, from 187 to 197.
  await totalIs('197.00')
  await type('买家留言', '请放门口')
  // Two taps at once must make one order; the list of confirmations at the end has room for a
  // single entry.
  await tapAtOnce('提交订单', 2)
  await cashierAsks('197.00')
  await tap('暂不付款')
  await read('请放门口')
  await miss('支付宝支付')
  expect(world.shop.orders[0]).toMatchObject({ tid, status: 1, total: 197 })

  // Pays the order that already exists. A second confirmation here would break the check below.
  await tap('去支付')
  await tap('完成付款')
  await tap('确定')
  await read('支付金额：￥197.00')
  expect(stack.map(({ route }) => route)).toEqual([success])
  expect(world.shop.orders[0]).toMatchObject({ status: 3, answers: [{ value: '请放门口' }] })
  expect(sent('applet_order_confirm')).toMatchObject([
    {
      tid,
      payType: '8',
      note: '',
      cartids: '2',
      postType: '3',
      postFee: '6.00',
      addrid: '1',
      yhqid: '501',
      cxid: '602',
    },
  ])
})

// The stored cart row is the same as in the test before, but the address lacks
// ordersource=cartorder, so the row must not be sent.
test('the balance needs no cashier, and an order bought at once names no cart rows', async () => {
  const { sent } = await openWithOrder(checkout, { buys: trays(1), stored: { delCart: '2' } })
  await choose('余额支付')
  await tap('提交订单')
  await read('支付方式：余额支付')
  expect(sent('applet_order_confirm')[0]).not.toHaveProperty('cartids')
})

test('a member card that is not yet claimed leads to the cards', async () => {
  const ways = [
    { type: 8, typeNote: '微信支付' },
    { type: 4, typeNote: '会员卡', opened: 0 },
  ]
  await openWithOrder(checkout, { buys: trays(1), replies: { applet_pay_cfg: granted(ways) } })
  await tap('领取')
  await isOn('/subpages/buyMenberCard/buyMenberCard')
})

test('a balance below the total cannot be chosen', async () => {
  await openWithOrder(checkout, { buys: trays(9) })
  await read('(余额不足)')
  // Forced, because the click has to reach a control that can't be chosen; WeChat must stay
  // checked after it.
  await page.getByRole('radio', { name: '余额支付' }).click({ force: true })
  await canPay()
  await tap('充值')
  await isOn('/subpages/walletRecharge/walletRecharge')
})

// None of these answers carries anything to pay with, so the buyer goes straight to the order. A
// tradeType of 2 leads to the group page, which takes the id as tid.
test.for([
  ['余额支付', { status: 'dzf', param: {} }, 1, '/subpages0/orderDetail/orderDetail', 'orderid'],
  ['微信支付', { status: 'dzf' }, 1, '/subpages0/orderDetail/orderDetail', 'orderid'],
  ['货到付款', { status: 'hdfk' }, 2, '/subpages/groupResult/groupResult', 'tid'],
] as const)('%s answered with %j', async ([payType, answer, tradeType, route, key]) => {
  const { tid } = await openWithOrder(checkout, {
    buys: trays(1),
    changes: { tradeType },
    replies: { applet_order_confirm: granted(answer) },
  })
  await choose(payType)
  await tap('提交订单')
  await isOn(route)
  expect(currentPage.value!.query).toEqual({ [key]: tid })
})

test('a refused or lost confirmation leaves the order editable', async () => {
  const answers = [refused('商品库存不足'), null, null]
  const replies = { applet_order_confirm: () => answers.shift() }
  await openWithOrder(checkout, { buys: trays(1), replies })
  await canPay()
  await tap('提交订单')
  await read('商品库存不足')
  await tap('提交订单')
  await read('网络不太顺畅')
  await tap('提交订单')
  // One tray costs 36, less the coupon of 5, plus 6 for the post: 37.
  await cashierAsks('37.00')
})

test('no cashier opens for a buyer who has left', async () => {
  const { reply, arrive } = lateReply()
  const replies = { applet_order_confirm: reply }
  const { sent } = await openWithOrder(checkout, { buys: trays(1), replies })
  await canPay()
  await tap('提交订单')
  // The confirmation must be on its way before the buyer leaves, or the test would only show that
  // nothing was sent.
  await expect.poll(() => sent('applet_order_confirm')).toHaveLength(1)
  goBack()
  await miss('合计：')
  arrive(granted({ status: 'dzf', param: { sign: '1', notify_url: location.href } }))
  // The empty list of overlays proves something only after the late answer has been dealt with.
  await answersArrive()
  expect(overlays).toEqual([])
})

test('an open coupon sheet closes when the order goes out, and leaves its total', async () => {
  const { reply, arrive } = lateReply()
  await openWithOrder(checkout, { buys: trays(6), replies: { applet_order_confirm: reply } })
  await canPay()
  await open('优惠 会员专享券')
  // Chosen but not confirmed with 确定, so the total must stay at 187 and not become 197.
  await choose('新人见面礼')
  await tapAtOnce('提交订单')
  await expect.element(page.getByRole('dialog', { name: '选择优惠券' })).not.toBeInTheDocument()
  arrive()
  await cashierAsks('187.00')
  await tap('暂不付款')
  await totalIs('187.00')
})

test('pay types that never came can be asked for again', async () => {
  const answers = [null]
  await openWithOrder(checkout, {
    buys: trays(1),
    replies: { applet_pay_cfg: () => answers.pop() },
  })
  await open('重新加载')
  await canPay()
})

test('a first address brings its post fee, and what was typed stays', async () => {
  await openWithOrder(checkout, { buys: trays(1), buyer: expecting, changes: { global: 1 } })
  await type('买家留言', '周末送')
  await typeAt('请输入身份证号', '33010619900101002X')
  // The ID number is already filled in, so the missing address is what the page has to name.
  await tap('提交订单')
  await read('请选择收货地址')
  await open('还没有收货地址，去添加')
  await tap('新增收货地址')
  await typeAt('请输入姓名', '晚晚')
  await typeAt('手机或固定电话', '13900139000')
  await tap('收货地区 请选择地址')
  await pick('四川省', '绵阳市', '游仙区')
  await typeAt('街道门牌信息', '芙蓉路1号')
  await tap('保存')
  await tap('确定')
  // The post fee of the new address is stored after a reply. Going back sooner could show the
  // checkout the old record.
  await expect.poll(() => storage.get('submitOrder')).toMatchObject({ postTotal: '10.00' })
  goBack()
  await isOn(checkout)
  // 36 for the tray plus the new fee of 10; this buyer has no coupon taken off.
  await totalIs('46.00')
  await expect.element(page.getByRole('textbox', { name: '买家留言' })).toHaveValue('周末送')
  await tap('提交订单')
  await cashierAsks('46.00')
})

test('free delivery is worth what the chosen way costs', async () => {
  standAt()
  await openWithOrder(checkout, { buys: trays(3) })
  await read('-￥6')
  await choose('门店自取')
  await read('-￥0')
  await choose('商家配送')
  await read('+￥5.00')
  // Three trays cost 108, less the coupon of 5. The delivery adds 5 and the free delivery takes
  // the same 5 off again, which leaves 103.
  await totalIs('103.00')
  await open('查看配送范围及价格')
  await read('订单满59元起送')
  await tap('关闭')
  await tap('提交订单')
  await cashierAsks('103.00')
})

test('the shop delivers only from its minimum, and for no fee that the buyer has not seen', async () => {
  await openWithOrder(checkout, { buys: trays(1) })
  await choose('商家配送')
  await expect.element(page.getByRole('button', { name: '59元起送' })).toBeDisabled()

  // The first price is lost, so the page shows 72 less 5 without a fee. Submitting asks again,
  // finds that the fee went from 0 to 5 and stops; only the second tap, with 72 in view, orders.
  const answers = [null]
  const replies = { applet_shop_send_price: () => answers.pop() }
  await openWithOrder(checkout, { buys: trays(2), replies })
  await choose('商家配送')
  await totalIs('67.00')
  await tap('提交订单')
  await totalIs('72.00')
  await tap('提交订单')
  await cashierAsks('72.00')
})

// A lost price leaves the delivery unpriced, so ensureFeeShown returns false and nothing is sent.
// A refusal counts as an answer: the fee stays 0 and the order goes out.
test('a delivery whose price never came is not ordered, and one without a price is', async () => {
  const replies = { applet_shop_send_price: null as unknown }
  const { sent } = await openWithOrder(checkout, { buys: trays(2), replies })
  await choose('商家配送')
  await canPay()
  await tap('提交订单')
  await read('网络不太顺畅')
  expect(sent('applet_order_confirm')).toEqual([])
  replies.applet_shop_send_price = refused('暂不支持')
  await tap('提交订单')
  await read('完成付款')
})

test('the order cannot be changed while its confirmation is on the way', async () => {
  const { reply, arrive } = lateReply()
  const replies = { applet_order_confirm: reply }
  const { sent } = await openWithOrder(checkout, { buys: trays(1), replies })
  await canPay()
  // The node is held from before the submit, so that the same one can be followed as its inert
  // ancestor comes and goes.
  const pickup = page.getByRole('radio', { name: '门店自取' }).element()
  await tap('提交订单')
  await expect.poll(() => sent('applet_order_confirm')).toHaveLength(1)
  expect(pickup.closest('[inert]')).not.toBeNull()
  arrive(refused('商品库存不足'))
  await expect.poll(() => pickup.closest('[inert]')).toBeNull()
})

test('a pickup starts at the nearest store and sends the one that it names', async () => {
  standAt([31.2, 121.4])
  const { sent } = await openWithOrder(checkout, { buys: trays(1) })
  await choose('门店自取')
  await tap('自提门店 上海市-徐汇区-梧桐里店')
  // Only city and district are picked; the store 903 follows from them. Cancelling the second
  // sheet must keep it.
  await pick('杭州市', '滨江区')
  await tap('提交订单')
  await read('请输入取货人姓名')
  await typeAt('请输入取货人姓名', '小柚')
  await tap('提交订单')
  await read('请输入电话或手机号')
  await typeAt('请输入取货人电话', '13800138000')
  await tap('自提门店 杭州市-滨江区-江畔店')
  await tap('取消')
  await tap('提交订单')
  // A pickup has no post fee, so 36 less 5 leaves 31.
  await cashierAsks('31.00')
  const [fields] = sent('applet_order_confirm')
  expect(fields).toMatchObject({ postType: '2', receiveStore: '903', receiverName: '小柚' })
  expect(fields).not.toHaveProperty('addrid')
  expect(storage.get('receiverUser')).toEqual({ name: '小柚', tel: '13800138000' })
})

// Pickup is the only way here and so is chosen from the start. The id -1 gives the store a path,
// while 0 gives none and the store counts as missing. Neither is a tree, so no button opens the
// wheels.
test.for([
  [-1, '总店'],
  [0, '请选择自取门店'],
] as const)('a lone store with the id %i, asked for without a position', async ([id, text]) => {
  standAt()
  await openWithOrder(checkout, {
    buys: trays(1),
    changes: { expressWay: [{ id: 2, name: '门店自取' }] },
    stored: { receiverUser: { name: '小柚', tel: '138' } },
    replies: { applet_get_receive_store_new: granted({ data: [{ id, name: '总店' }] }) },
  })
  await canPay()
  await expect.element(page.getByRole('button', { name: '自提门店' })).not.toBeInTheDocument()
  await tap('提交订单')
  await read(text)
  await miss('查看门店详情')
})

// Each submit names the first gap only, so filling one in brings up the next: ID card, date, time,
// picture.
test('the ID card and the required fields are asked for in their order, and sent back whole', async () => {
  const remarkExtra = [
    { name: '上门', type: 'time', date: true, require: true },
    { name: '照片', type: 'image', require: true },
  ]
  const { sent } = await openWithOrder(checkout, {
    buys: trays(1),
    changes: { global: 1, remarkExtra },
  })
  const isAsked = (text: string) => tap('提交订单').then(() => read(text))
  await isAsked('身份证号不能为空')
  await typeAt('请输入身份证号', '33010619900101002X')
  await isAsked('请选择上门的日期')
  await tap('上门 请选择日期')
  await pick('2020年', '5月', '1日')
  await isAsked('请选择上门的时间')
  await tap('上门 请选择时间')
  await pick('08时', '30分')
  await isAsked('照片为必填项')
  // The file has to be ready before the taps that open the album.
  pickFiles(pictureFile())
  await tap('上传照片')
  await open('从相册中选择')
  await read('点击图片可更换图片')
  await tap('提交订单')
  await cashierAsks('37.00')
  const [fields] = sent('applet_order_confirm')
  expect(fields!.idcard).toBe('33010619900101002X')
  // The fields travel as one JSON text. A time joins date and clock in value and repeats the clock
  // in timeval; a picture carries its upload path and a full address.
  expect(JSON.parse(fields!.remarkExtra!)).toMatchObject([
    { ...remarkExtra[0], id: 0, value: '2020-05-01 08:30', timeval: '08:30' },
    { id: 1, value: expect.stringMatching(/^\/uploads/), img: expect.stringMatching(/^http/) },
  ])
})

test('an order that is not delivered still takes its coupon off, and has no cash on delivery', async () => {
  const changes = { needAddress: 0, expressWay: undefined }
  await openWithOrder(checkout, { buys: trays(1), changes })
  await canPay()
  // Without a way and an address fee is 0, so only the coupon of 5 comes off the 36.
  await totalIs('31.00')
  await miss('货到付款')
})

// Cash on delivery comes first in the reply but isn't offered without a delivery, so the default
// has to move on to type 8.
test('a way to pay that isn’t offered is not the default', async () => {
  const ways = [
    { type: 2, typeNote: '货到付款' },
    { type: 8, typeNote: '微信支付' },
  ]
  const { sent } = await openWithOrder(checkout, {
    buys: trays(1),
    changes: { needAddress: 0 },
    replies: { applet_pay_cfg: granted(ways) },
  })
  await canPay()
  await tap('提交订单')
  await expect.poll(() => sent('applet_order_confirm')).toMatchObject([{ payType: '8' }])
})

test('without an order there is nothing to confirm', async () => {
  openApp(checkout, { stored: mother })
  await read('没有待确认的订单')
  await miss('提交订单')
})

test('a delivery price that comes after a newer one changes nothing', async () => {
  const former = lateReply()
  // Taken from the end: the first request gets the late reply, the second the price of 9.
  const answers = [granted({ needSum: 1, price: 9 }), former.reply()]
  await openWithOrder(checkout, {
    buys: trays(2),
    replies: { applet_shop_send_price: () => answers.pop() },
  })
  await choose('商家配送')
  await choose('快递')
  await choose('商家配送')
  await totalIs('76.00')
  // This answer belongs to an earlier turn than the last one asked, so it is dropped. Had it
  // counted, needSum 0 would have taken the fee of 9 away and left 67 instead of 76.
  former.arrive(granted({ needSum: 0 }))
  await tap('提交订单')
  await read('完成付款')
  await totalIs('76.00')
})

test('an order that needs an address and names no way shows its post fee', async () => {
  await openWithOrder(checkout, { buys: trays(1), changes: { expressWay: [], postTotal: '6.00' } })
  // With no ways listed the order counts as posted: 36 less 5 plus 6.
  await totalIs('37.00')
})
