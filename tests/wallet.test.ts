/*
 * Follows a member's money through the wallet: income moved to the balance, recharges, and
 * withdrawals that are refused, delayed or left unanswered. Each test opens the app on a stored
 * member, works the pages by their visible texts, then compares the amounts shown with the
 * requests recorded by `sent`. Some tests also change or read `world`, the shop's side of the same
 * run. The steps within a test build on each other, since every amount depends on the moves before
 * it.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { makeMove } from '../services/shop/seller/section.ts'
import { withdrawalsSection } from '../services/shop/wallet/withdrawals.ts'
import {
  expecting,
  granted,
  journey,
  lateReply,
  mother,
  openApp,
  refused,
  takenButLost,
} from './app'
import { cashierAsks, openWithOrder } from './checkout'
import {
  choose,
  goBack,
  isOn,
  open,
  pick,
  pullDown,
  read,
  tap,
  tapAtOnce,
  type,
  typeAt,
} from './user'

const wallet = '/subpages/myBank/myBank'
const recharge = '/subpages/walletRecharge/walletRecharge'
const withdrawal = '/pagesA/incomeWithdraw/incomeWithdraw'

// The income of 86.00 brings the balance to 354.50, so it stood at 268.50 before. The 200 card
// then lifts it to 564.50, which is 210 more: 200 paid and 10 given on top, listed as 充值赠送.
test('income goes to the balance, a recharge on top, and the centre agrees', journey, async () => {
  const { sent } = openApp('/pagesA/wode/wode', { stored: mother })
  await open('我的账户')
  await read('收益86.00')
  await tap('转到余额')
  await tap('确认转入')
  await read('请输入提现金额')
  // 100 is more than the 86.00 of income, so this must be stopped before a request goes out.
  await type('输入金额', '100')
  await tap('确认转入')
  await read('超出最大金额限制')
  await tap('全部转入')
  await tapAtOnce('确认转入', 2)
  await read('354.50')
  // An array in toMatchObject must match in length too, so this also proves that the empty amount,
  // the excess amount and the double tap added no request.
  expect(sent('applet_city_tx_2_balance')).toMatchObject([{ money: '86.00' }])

  await tap('余额充值')
  await page.getByRole('region', { name: '200元储值卡' }).getByRole('button').click()
  await cashierAsks('200.00')
  await tap('完成付款')
  await read('564.50')
  // The shared member record must follow the page, and it keeps money as a string with two
  // decimals.
  expect(globalData.userInfo.money).toBe('564.50')
  await read('+86.00')
  await read('充值赠送')
  goBack()
  await isOn('/pagesA/wode/wode')
  await read('564.50')
})

// 86 less the 30 withdrawn leaves 56; the refusal by the seller must bring it back to 86, on the
// page and in the shop's own record.
test('a withdrawal that the seller refuses comes back', journey, async () => {
  const { sent, world } = openApp(withdrawal, { stored: mother })
  await tap('银行卡提现')
  await typeAt('请输入提现金额', '30')
  await open('银行名称')
  await pick('湖畔银行')
  // Typed with spaces, but expected in the request as 6200000000005566.
  await typeAt('请输入银行卡号', '6200 0000 0000 5566')
  await tapAtOnce('确定提交', 2)
  await read('￥56.00')
  await expect.element(page.getByPlaceholder('请输入银行卡号')).toHaveValue('')
  expect(sent('applet_three_apply_tx_new')).toMatchObject([
    { type: 'bank', money: '30', account: '6200000000005566', bankCode: '1002' },
  ])
  // toMatchObject ignores extra keys, so the absence of phone needs a check of its own.
  expect(sent('applet_three_apply_tx_new')[0]).not.toHaveProperty('phone')

  await tap('提现申请记录')
  await read('￥30.00')
  // Plays the seller directly on the shop's data. The open list learns of it through the pull-down
  // that follows.
  makeMove(withdrawalsSection, world.shop.withdrawals[0]!.id, '拒绝', world)
  await pullDown()
  await expect.element(page.getByRole('listitem').first()).toHaveTextContent('未通过(')
  goBack()
  await read('￥86.00')
  expect(world.shop.members.get('1001')!.income).toBe(86)
})

// Nothing is typed, so the form's own amount is sent: 86 falls to 66, which makes it 20. The field
// must end up empty, or one more tap could withdraw the same sum twice.
test('a withdrawal without an answer leaves no amount to send again', async () => {
  openApp(withdrawal, { stored: mother, replies: { applet_three_apply_tx_new: takenButLost } })
  await tap('确定提交')
  await read('提现结果暂未确认')
  await read('￥66.00')
  await expect.element(page.getByPlaceholder('请输入提现金额')).toHaveValue('')
})

test('a withdrawal on its way is sent once, and shows in the wallet after the back key', async () => {
  const { reply, arrive } = lateReply()
  const { sent } = openApp(wallet, {
    stored: mother,
    replies: { applet_three_apply_tx_new: reply },
  })
  await open('去提现')
  // The reply is held back until arrive(), so the second 确定提交 below falls while this request is
  // still open and must not send another.
  await tap('确定提交')
  await open('微信提现')
  await open('微信提现')
  await tap('确定提交')
  goBack()
  // Holds the answer back until the third member request has gone out, so that it reaches an app
  // that has already been sent back to the wallet.
  await expect.poll(() => sent('applet_member_info').length).toBe(3)
  arrive()
  await read('收益66.00')
  expect(sent('applet_three_apply_tx_new')).toHaveLength(1)
})

test('a course is paid from the balance that was recharged at its checkout', journey, async () => {
  await openWithOrder('/pagesA/submitOrder/submitOrder', {
    buys: [{ gid: 2203, num: 1 }],
    buyer: expecting,
  })
  await tap('充值')
  await page.getByRole('region', { name: '50元储值卡' }).getByRole('button').click()
  await tap('完成付款')
  // The balance is picked by its amount, so the option is found only once the 50 has reached this
  // checkout.
  await choose('(50.00元)')
  await expect.element(page.getByRole('radio', { name: '余额支付' })).toBeChecked()
})

// The package of 200 is on offer while the own amount is 0. The shop must see neither: the single
// request expected at the end has an empty pid and the price 50, and still carries the remark
// typed before the first attempt.
test('an own amount of 0 never pays for the package chosen before', async () => {
  const list = [
    { id: 2, money: 200, coin: 200, isIdentity: 1, levelName: '金卡', levelDesc: '全年九折' },
  ]
  const replies = { applet_member_recharge_cfg: granted({ list, custom: 1, remark: 1 }) }
  const { sent } = openApp(recharge, { stored: mother, replies })
  await tap('等级描述')
  await read('全年九折')
  await tap('充值')
  await typeAt('请填写备注', '给宝宝')
  await tap('关闭')
  await typeAt('请输入充值面额', '0')
  await tap('立即充值')
  await tap('去支付')
  await read('充值金额不合法')
  await tap('关闭')
  await typeAt('请输入充值面额', '50')
  await tap('立即充值')
  await tap('去支付')
  await cashierAsks('50.00')
  expect(sent('applet_member_recharge_pay')).toMatchObject([
    { pid: '', price: '50', remark: '给宝宝' },
  ])
})

test.for([
  ['the cashier’s answer is lost', { '/notify': takenButLost }],
  ['the member record is refused', { applet_member_info: refused('服务繁忙') }],
] as const)('a recharge reads as paid when %s', journey, async ([, replies]) => {
  openApp(`${recharge}?scene=from%3Dslide`, { stored: mother, replies })
  await typeAt('请输入充值面额', '8')
  await tap('立即充值')
  await tap('完成付款')
  await expect.element(page.getByText('充值成功')).toBeVisible()
  // Only the refused member record leaves a message to dismiss before the wallet opens.
  if ('applet_member_info' in replies) await tap('确定')
  await isOn(wallet)
})

// Unlike the lost answer above, the notice has no effect here, so the page must stay where it is
// and claim nothing.
test('a recharge whose payment never reached the shop is not called paid', async () => {
  openApp(recharge, { stored: mother, replies: { '/notify': null } })
  await typeAt('请输入充值面额', '8')
  await tap('立即充值')
  await tap('完成付款')
  await read('暂未查到支付结果')
  await isOn(recharge)
})
