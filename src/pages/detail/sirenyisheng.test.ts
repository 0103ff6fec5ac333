/*
 * Covers buying a period with a private doctor, on the purchase page and on the membership page,
 * and consulting a doctor already held. `checkOut` picks doctor and plan and opens the payment
 * drawer; from there a test confirms, pays or gives up in the cashier, which is an overlay above
 * the page. Several tests hold back or lose answers to prove that one decision leads to one order.
 * The doctor list has a second role: it tells whether a payment went through when its own answer
 * did not come.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { feedback } from '@/host/feedback'
import { navigate, stack } from '@/host/navigation'
import { overlays } from '@/host/overlays'
import { expecting, home, lateReply, mother, openApp, takenButLost } from '../../../tests/app'
import { answersArrive, choose, goBack, isOn, miss, open, read } from '../../../tests/user'
import { tap, tapAtOnce } from '../../../tests/user'

const purchasePage = '/pages/detail/sirenyisheng'
const vipPage = '/pages/mines/myvip'
const wechatPath = '/v2/Doctor/buyVipUserDoctor'
/**
 * `threeUserId` is sent as `threeuid` by the purchase page. The membership page leaves it out, so
 * its rows below expect no chat ids.
 */
const stored = { ...expecting, threeUserId: 'chat-1002' }
const chatIds = { threeuid: 'chat-1002', doctor_threeuid: 'doctor-2' }
const drawer = page.getByRole('dialog', { name: '确认付款' })

async function checkOut() {
  await open('程砚舟')
  await choose('365天会员')
  await tap('结算')
}

// A row gives the page, the way to pay, the path that takes the order, the extra ids, the
// `pay_type` and the icon of the final toast.
test.for([
  [purchasePage, '微信支付', wechatPath, chatIds, 'WeChat', 'none'],
  [purchasePage, '支付宝支付', '/v2/Doctor/buyPrivateUserDoctor', chatIds, 'AliPay', 'success'],
  [vipPage, '微信支付', '/v2/Doctor/buyVipUser', {}, 'WeChat', 'none'],
  [vipPage, '支付宝支付', '/v2/Doctor/buyPrivateDoctor', {}, 'AliPay', 'success'],
] as const)('%s sells a period by %s', async ([route, way, path, ids, pay_type, icon]) => {
  const { sent } = openApp(route, { stored })
  await checkOut()
  await expect.element(drawer).toHaveTextContent('￥365')
  await choose(way)
  await tap('确认支付')
  await tap('完成付款')
  await isOn('/pages/information/doctorMy')
  expect(feedback.toast).toMatchObject({ text: '支付成功', icon })
  // The purchase page is gone from the stack, so going back cannot return to a finished payment.
  expect(stack).toHaveLength(1)
  // Comparing entries instead of objects makes the order of the fields count as well.
  expect(sent(path).map(Object.entries)).toEqual([
    Object.entries({ ...expecting, ...ids, day: '365', doctor_id: '2', pay_type }),
  ])
})

// Giving up is announced just for WeChat on the purchase page. In the other rows `undefined` means
// that no toast appears.
test.for([
  [purchasePage, '微信支付', '取消支付'],
  [purchasePage, '支付宝支付', undefined],
  [vipPage, '微信支付', undefined],
] as const)('%s keeps its drawer when %s is given up', async ([route, way, toast]) => {
  openApp(route, { stored })
  await checkOut()
  await choose(way)
  await tap('确认支付')
  await tap('暂不付款')
  // The cashier has to be gone first, otherwise the check of the drawer and the second attempt
  // would run too early.
  await expect.poll(() => overlays.length).toBe(0)
  await expect.element(drawer).toBeVisible()
  expect(feedback.toast?.text).toBe(toast)
  await tap('确认支付')
  await read('完成付款')
})

test('a visitor is led to the sign-in, and finds the chosen plan afterwards', async () => {
  openApp(purchasePage)
  await checkOut()
  await tap('确认支付')
  await isOn('/pages/register/register')
  goBack()
  await answersArrive()
  // The drawer comes back with the 365 days still chosen, so the visitor need not start over.
  await expect.element(drawer).toHaveTextContent('￥365')
})

test('two taps order once, and no cashier opens for a page that was left', async () => {
  const order = lateReply()
  const { sent } = openApp(purchasePage, { stored, replies: { [wechatPath]: order.reply } })
  await checkOut()
  // Both taps fall before the order is answered, so the page itself must ignore the second one.
  await tapAtOnce('确认支付', 2)
  await read('加载中...')
  goBack()
  await expect.element(page.getByText('确认支付')).not.toBeVisible()
  // The first step back closed the drawer. This one leaves the page while its order is still
  // waiting.
  goBack()
  await isOn(home)
  order.arrive()
  await miss('加载中...')
  expect(sent(wechatPath)).toHaveLength(1)
  expect(overlays).toEqual([])
})

test('a held doctor is consulted at the address that the service gives', async () => {
  // The query mixes plain characters, an encoded one and a plus sign. `new URL` turns 柚子 into
  // %E6%9F%9A%E5%AD%90 and leaves %E4%B8%AD and the plus as they are, so nothing is encoded twice.
  const address = 'https://clinic.example/room?name=柚子&topic=%E4%B8%AD+1'
  const answers = [
    { code: 203, msg: '医生已下线' },
    { code: 200, data: address },
  ]
  const path = '/v2/Doctor/advisoryDoctor'
  const { sent } = openApp(purchasePage, {
    stored: mother,
    replies: { [path]: () => answers.shift() },
  })
  await open('苏禾')
  await read('医生已下线')
  await open('苏禾')
  await expect
    .element(page.getByTitle('我的私人医生'))
    .toHaveAttribute('src', new URL(address).href)
  expect(sent(path)[1]).toEqual({ ...mother, doctor_id: '1' })
})

test('a list that is lost later leaves the doctors in place', async () => {
  const replies: Record<string, unknown> = {}
  const { sent } = openApp(purchasePage, { stored, replies })
  await read('程砚舟')
  // Both lists have loaded by now. From here on their requests are lost, and the return from the
  // other page triggers a new one.
  replies['/index.php/doctorList'] = replies['/v2/Doctor/doctorList'] = null
  navigate('/pages/detail/AdvanceSale')
  goBack()
  await expect.poll(() => sent('/index.php/doctorList')).toHaveLength(2)
  await checkOut()
})

test('nothing can be ordered until the plans have come', async () => {
  const answers = [null]
  const replies = { '/v2/Doctor/doctorList': () => answers.shift() }
  const { sent } = openApp(purchasePage, { stored, replies })
  await open('程砚舟')
  await read('暂时没有加载出来')
  // The doctor is known but the plans are not, so there is nothing to put into an order yet.
  await expect.element(page.getByRole('button', { name: '结算' })).toBeDisabled()
  await tap('重新加载')
  await read('30天会员')
  await tap('结算')
  await tap('确认支付')
  // No plan was tapped: the 30 days are the first choice once the plans have come.
  await expect.poll(() => sent(wechatPath)).toMatchObject([{ day: '30' }])
})

test('no cashier opens for a drawer that was closed meanwhile', async () => {
  const order = lateReply()
  openApp(purchasePage, { stored, replies: { [wechatPath]: order.reply } })
  await checkOut()
  await tap('确认支付')
  await read('加载中...')
  goBack()
  await expect.element(page.getByText('确认支付')).not.toBeVisible()
  order.arrive()
  await miss('加载中...')
  await open('程砚舟')
  await read('365天会员')
  // The late order belongs to the drawer that was closed. Opening a new one must not bring up its
  // cashier.
  await miss('完成付款')
})

test.for([purchasePage, vipPage])('%s finds a payment whose answer was lost', async (route) => {
  openApp(route, { stored, replies: { '/notify': takenButLost } })
  await checkOut()
  await tap('确认支付')
  await tap('完成付款')
  await read('支付成功')
  await isOn('/pages/information/doctorMy')
})

test('while the result stays unknown, a second tap asks again and buys nothing', async () => {
  const replies: Record<string, unknown> = { '/notify': takenButLost }
  const { sent } = openApp(purchasePage, { stored, replies })
  await checkOut()
  // With the payment's answer lost, the page looks for the result in the doctor list. Losing that
  // too leaves the result unknown.
  replies['/index.php/doctorList'] = null
  await tap('确认支付')
  await tap('完成付款')
  await read('不要重复支付')
  await tap('确定')
  // The list answers again, so the next tap finds the payment that was made instead of ordering
  // once more.
  delete replies['/index.php/doctorList']
  await tap('确认支付')
  await isOn('/pages/information/doctorMy')
  expect(sent(wechatPath)).toHaveLength(1)
})
