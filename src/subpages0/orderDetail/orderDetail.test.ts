/*
 * Checks a single order from payment through receipt, refund and pickup to deletion. Most tests
 * open the order directly with `detail`, while some come through the list because the way there or
 * back matters. `barOffers` tells which actions the order's state allows, and `sent` shows whether
 * an action made a request or reloaded the order. Replies that are refused, late or absent stand
 * in for the test shop's own where a failure is wanted.
 */
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { redirect } from '@/host/navigation'
import { granted, lateReply, refused } from '../../../tests/app'
import { cashierAsks, openWithOrder } from '../../../tests/checkout'
import { answer, barOffers, openAsMother, rowOf, tapInRow, tids } from '../../../tests/orders'
import {
  arrivesAt,
  goBack,
  isOn,
  miss,
  open,
  read,
  tap,
  tapAtOnce,
  typeAt,
} from '../../../tests/user'

const detail = (tid: string) => `/subpages0/orderDetail/orderDetail?orderid=${tid}`
const list = '/subpages0/myorder/myorder'
/**
 * Compares the text of the whole main area, so one string can span neighbouring elements and
 * thereby fix their order as well.
 */
const readsAll = async (...texts: string[]) => {
  for (const text of texts) await expect.element(page.getByRole('main')).toHaveTextContent(text)
}

// Two taps at once must lead to one payment request. Neither giving up nor a failed payment
// reloads the order, hence the single detail request before the last attempt.
test('a payment that was given up can be made later, and two taps start one', async () => {
  const { sent } = openAsMother(detail(tids.unpaid))
  await barOffers(['去支付'])
  await miss('未核销')
  await tapAtOnce('去支付', 2)
  await cashierAsks('65.00')
  expect(sent('applet_order_pay')).toMatchObject([{ tid: tids.unpaid, money: '65.00' }])
  goBack()
  await read('支付已取消')
  await tap('去支付')
  await tap('模拟失败')
  await read('支付失败')
  await answer('确定')
  expect(sent('applet_order_detail')).toHaveLength(1)
  await tap('去支付')
  await tap('完成付款')
  await expect.element(page.getByText('待发货')).toBeVisible()
  await barOffers(['提醒发货', '申请退款'])
})

// The total is 36.00 for the goods plus 6.00 freight minus a coupon of 5.00, so 37.00. It has to
// be the same at the cashier, in the list and on the order.
test('a checkout that was left unpaid waits in the list with the same total', async () => {
  const { tid } = await openWithOrder('/subpages0/waitBuyerPay/waitBuyerPay', {
    buys: [{ gid: 1136607, num: 1 }],
  })
  await expect.element(page.getByRole('radio', { name: '微信支付' })).toBeChecked()
  await tap('提交订单')
  await cashierAsks('37.00')
  await tap('暂不付款')
  redirect(list, { type: 'nopay' })
  await expect.element(rowOf(tid)).toHaveTextContent('合计:￥37.00')
  await tapInRow(tid, '付款')
  await readsAll('商品金额￥36.00运费+￥6.00优惠券-￥5.00合计：￥37.00')
  await tap('去支付')
  await cashierAsks('37.00')
})

// The answer to the payment arrives once the goods page is open. Waiting for that page's comment
// request gives a cashier time to appear before its absence is checked.
test('no cashier opens for a buyer who has left the order', async () => {
  const late = lateReply()
  const { sent } = openAsMother(detail(tids.unpaid), { applet_order_pay: late.reply })
  await tap('去支付')
  await open('辅食碗勺套装')
  await arrivesAt('/subpages0/goodDetail/goodDetail', { id: '1136606' })
  late.arrive()
  await expect.poll(() => sent('applet_goods_comment_list')).toHaveLength(1)
  await miss('完成付款')
})

// A freight of "0.00" is still shown, as ￥0, while a discount of "0.00" is left out: the promotion
// follows the freight directly. An empty text answer reads 无, and the radio answer doesn't appear
// between the picture and the call button.
test('a group order shows its own track, its answers and the amounts that it has', async () => {
  const goods = [{ gid: 1, actid: 9, img: '', title: '抚触油', price: 49, weight: '2kg', num: 1 }]
  const extraRemark = [
    { type: 'text', name: '刻字', value: '' },
    { type: 'image', name: '照片', value: '', img: 'static/none.png' },
    { type: 'radio', name: '包装', value: '礼盒' },
  ]
  const amounts = { freight: '0.00', totalWeight: '2kg', discount: '0.00', promotion: '5.00' }
  const order = { tid: '7', status: '2', orderType: '2', postType: 3, payType: 8, payTime: '今天' }
  openAsMother(detail('7'), {
    applet_order_detail: granted({ ...order, ...amounts, goods, extraRemark, phone: '139' }),
  })
  await readsAll(
    '已成团',
    '2kg × 1',
    '刻字:无照片:拨打电话',
    '运费（ 总重: 2kg）+￥0促销优惠-￥5.00',
  )
  expect(page.getByRole('img', { name: '已到达' }).elements()).toHaveLength(1)
  await miss('付款时间')
  await barOffers([])
  await open('拨打电话')
  await read('拨打电话 139')
})

// Each row corrects the field that the row before complained about, and earlier entries stay in
// place. 152.01 is just above the total of 152.00. The last complaint comes from the shop, so only
// that attempt is sent. Opening the form again puts the full amount back and clears the reason.
test('the refund form names what is missing, and starts afresh after a refusal', async () => {
  const { sent } = openAsMother(detail(tids.paid), { applet_order_refund: refused('稍后再试') })
  await tap('申请退款')
  for (const [field, text, complaint] of [
    ['请输入退款金额', '', '请输入退款金额'],
    ['请输入退款金额', '152.01', '退款金额不能大于商品总金额'],
    ['请输入退款金额', '152', '请输入退款原因'],
    ['请输入您的退款原因哦~', '买错了', '请输入您的联系方式'],
    ['请输入您的联系方式~', '138', '稍后再试'],
  ] as const) {
    await typeAt(field, text)
    await tap('提交申请')
    await read(complaint)
  }
  expect(sent('applet_order_refund')).toMatchObject([
    { tid: tids.paid, money: '152', reason: '买错了', contact: '138' },
  ])
  await tap('申请退款')
  await expect.element(page.getByPlaceholder('请输入退款金额')).toHaveValue('152.00')
  await expect.element(page.getByPlaceholder('请输入您的退款原因哦~')).toHaveValue('')
})

test('a refund form that got no answer stays, and can be sent again', async () => {
  // The first `pop` yields `null`, which is no answer; the next yields `undefined`, which leaves
  // the reply to the test shop. The second attempt therefore succeeds with the entries still in
  // the form.
  const answers = [null]
  const { sent } = openAsMother(detail(tids.paid), { applet_order_refund: () => answers.pop() })
  await tap('申请退款')
  await typeAt('请输入您的退款原因哦~', '买错了')
  await typeAt('请输入您的联系方式~', '138')
  await tap('提交申请')
  await tap('提交申请')
  await read('退款申请已提交')
  expect(sent('applet_order_refund')).toMatchObject([{ reason: '买错了' }, { reason: '买错了' }])
})

test('all five buttons of a claimed parcel are in sight', async () => {
  openAsMother(detail(tids.claimOpen))
  await barOffers(['延长收货', '撤销维权', '查看物流', '维权记录', '确认收货'])
  // These are the first and the last of the five, the ones that would be cut off if the bar were
  // too wide.
  for (const name of ['延长收货', '确认收货'])
    await expect.element(page.getByRole('button', { name })).toBeInViewport({ ratio: 0.9 })
})

// "0.00" is a non-empty string and so counts as true in a condition; the weight has to be judged
// as a number. A granted payment without data must end in the failure notice.
test('a weight of "0.00" is none, and a payment without parameters fails', async () => {
  const goods = [{ title: '抚触油', weight: '0.00', num: 1 }]
  const order = { tid: '7', status: 1, postType: 3, payType: 7, totalWeight: '0.00', goods }
  openAsMother(detail('7'), {
    applet_order_detail: granted(order),
    applet_order_pay: granted(null),
  })
  await tap('去支付')
  await expect.element(page.getByText('支付失败')).toBeVisible()
  await miss('0.00')
})

// The order is asked for once until 确定 closes the dialog; 删除订单 is offered only after the reload.
// Coming from the list gives the deletion a page to go back to.
test('a receipt reloads the order once its dialog is confirmed, and a deletion goes back', async () => {
  const { sent } = openAsMother(`${list}?type=ship`)
  await open(tids.shipped)
  await barOffers(['延长收货', '申请退款', '查看物流', '确认收货'])
  await tap('确认收货')
  await answer('确认收货')
  await read('已确认收货')
  expect(sent('applet_order_detail')).toHaveLength(1)
  await answer('确定')
  await tap('删除订单')
  await answer('确认')
  await isOn(list)
  await read('订单已删除')
})

// Tapping 核销 with nothing entered sends no request, so the one recorded is from the Enter key.
// After the refusal the entry is kept for correction.
test("a wrong password keeps the code's sheet open", async () => {
  const { sent } = openAsMother(detail(tids.toFetch))
  await readsAll('自提门店柚子路店')
  await miss('买家已付款')
  await tap('未核销')
  await tap('核销')
  await read('请输入核销密码')
  await typeAt('请输入核销密码', '1234')
  await userEvent.keyboard('{Enter}')
  await answer('确定')
  await read('核销密码不正确')
  await expect.element(page.getByPlaceholder('请输入核销密码')).toHaveValue('1234')
  expect(sent('applet_order_passwd_verify')).toMatchObject([{ code: tids.toFetch, passwd: '1234' }])
})

// An empty array is an answer but holds no record, so it is treated like no answer. Deleting the
// reply lets the retry reach the test shop's order.
test.for([null, granted([])])('no record leaves only another try (%#)', async (reply) => {
  const replies: Record<string, unknown> = { applet_order_detail: reply }
  openAsMother(detail(tids.paid), replies)
  await read('暂时没有加载出来')
  await barOffers([])
  expect(document.body.textContent).not.toMatch(/undefined|NaN/)
  delete replies.applet_order_detail
  await tap('重新加载')
  await read('待发货')
})
