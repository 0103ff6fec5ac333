/*
 * Follows the member cards from the card page through the form to the payment, and then back to
 * see the new level. The tests change one reply at a time, by refusing it, losing it or holding it
 * back, and check both the screen and the requests. Many of them open the form by a link whose
 * name and price are untrue, so that the shop's own data has to prevail wherever it is known.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import CardCarousel from '@/components/ksvcom/memberCards/CardCarousel.vue'
import {
  expecting,
  granted,
  journey,
  lateReply,
  mother,
  openApp,
  openComponent,
  refused,
  takenButLost,
} from './app'
import { cashierAsks } from './checkout'
import { choose, chooseTab, goBack, isOn, miss, open, reachEnd, read, tap, typeAt } from './user'

const cardPage = '/subpages/buyMenberCard/buyMenberCard'
const form = '/subpages/memberCardPay/memberCardPay'
/** Anybody can write such a link. */
const monthCard = `${form}?id=11&cardName=年卡&price=0.01&type=1`

test('a newcomer takes the free card, and the centre knows her level', journey, async () => {
  const { sent } = openApp('/pagesA/wode/wode', { stored: expecting })
  await open('会员卡')
  await read('您还不是会员，无法享受权益')
  await tap('新人体验卡的会员权益')
  await read('到期后不会自动扣费')
  goBack()
  await tap('￥0/开通')
  await expect.element(page.getByPlaceholder('请输入电话')).toHaveValue('13900139000')
  // A free card leaves nothing to pay, so the form must not offer ways of payment.
  await miss('支付信息')
  await tap('立即领取')
  await tap('确定')
  await read('当前会员等级：体验会员')
  // Matching against an array also checks its length, so this proves a single request as well as
  // its fields.
  expect(sent('applet_buy_member_card')).toMatchObject([
    { cardid: '10', gender: '0', payType: '1' },
  ])
  await tap('开通记录')
  await read('开通新人体验卡')
  goBack()
  await isOn(cardPage)
  goBack()
  await isOn('/pagesA/wode/wode')
  await expect.element(page.getByText('体验会员', { exact: true })).toBeVisible()
})

test(
  'an expired card is renewed at the cashier, after a first try was cancelled',
  journey,
  async () => {
    const { sent } = openApp(cardPage, { stored: mother })
    await tap('升级会员')
    await read('您的会员业务已到期')
    await tap('立即续费')
    await read('(268.50元)')
    await tap('立即支付')
    await tap('确定')
    await cashierAsks('15.00')
    // Going back from the cashier cancels the payment but leaves the form usable, so the same card
    // can be tried again.
    goBack()
    await read('支付已取消')
    await tap('立即支付')
    await tap('确定')
    await tap('完成付款')
    await isOn(cardPage)
    await tap('升级会员')
    await read('NO.1100080001')
    await miss('立即续费')
    // One request belongs to the cancelled try and one to the paid one.
    expect(sent('applet_pay_member_card')).toHaveLength(2)
  },
)

test('a card paid from the balance counts although its answer is lost', async () => {
  const replies = { applet_buy_member_card: takenButLost }
  const { world } = openApp(monthCard, { stored: mother, replies })
  await read('(268.50元)')
  // The link calls card 11 a 年卡 for 0.01. The shop knows it as a month card for 15, and that is
  // what must be shown and charged.
  await read('青柚月卡')
  await read('金额：￥15')
  await choose('余额支付')
  await tap('立即支付')
  await tap('确定')
  await expect.element(page.getByText('完善信息')).not.toBeInTheDocument()
  // 268.50 less 15 leaves 253.50, so the card was charged exactly once.
  expect(world.shop.members.get('1001')!.money).toBe(253.5)
})

test('a card that the shop lacks can’t be paid for', async () => {
  // The shop did answer, with an empty list. That rules the card out, unlike the refusal in the
  // next test, which leaves its existence open.
  const replies = { applet_knowpay_vip_rights: granted({ cardList: [] }) }
  openApp(monthCard, { stored: mother, replies })
  await read('暂时不能办理这张会员卡')
  await miss('立即')
})

test('while only a link tells the price, the cashier shows the real one', async () => {
  const replies = { applet_knowpay_vip_rights: refused('暂未开放') }
  openApp(monthCard, { stored: mother, replies })
  await expect.element(page.getByPlaceholder('请输入电话')).toHaveValue('13800138000')
  await read('金额：￥0.01')
  // With the rights refused, the price is known from the link alone, and the balance is not
  // offered. The cashier then asks for the real 15.00.
  await miss('余额支付')
  await tap('立即支付')
  await tap('确定')
  await cashierAsks('15.00')
})

test('what is typed before the record comes stays, and a phone is needed', async () => {
  // The member's record is held back until arrive is called, which gives the test time to type a
  // name first.
  const { reply, arrive } = lateReply()
  const { sent } = openApp(monthCard, {
    stored: mother,
    replies: { applet_store_member_info: reply },
  })
  await typeAt('请输入姓名', '小柚')
  // The record brings another name, which must not replace the typed one. It has no phone, so the
  // form must ask for it, and a balance of 0.00 can't pay for the card.
  arrive(granted({ name: '林', coin: '0.00' }))
  await read('请选择生日')
  await expect.element(page.getByPlaceholder('请输入姓名')).toHaveValue('小柚')
  await expect.element(page.getByRole('radio', { name: '男' })).toBeChecked()
  await expect.element(page.getByRole('radio', { name: '余额支付' })).toBeDisabled()
  await tap('立即支付')
  await read('请输入手机号码')
  expect(sent('applet_buy_member_card')).toEqual([])
})

test('the courses page on, and start again with a category', async () => {
  const { sent } = openApp(cardPage, { stored: mother })
  await read('孕期四十周手账')
  await reachEnd()
  await chooseTab('睡眠')
  await read('没有更多数据啦~')
  // Each string is the category followed by the page: category 0 with pages 0 and 1, then category
  // 4 from page 0 again.
  expect(sent('applet_knowpay_vip_goods').map(({ cate, page }) => cate + page!)).toEqual([
    '00',
    '01',
    '40',
  ])
})

// Null stands for no answer and the other for a refusal. Neither says anything about her
// membership, so the page must not claim that she has none.
test.for([null, refused('暂未开放')])(
  'rights that never came (%j) deny no membership',
  async (reply) => {
    openApp(cardPage, { stored: mother, replies: { applet_knowpay_vip_rights: reply } })
    await read(reply ? '暂未开放' : '暂时没有加载出来')
    await miss('您还不是会员')
  },
)

test('the card in sight takes taps when a purchase has left fewer cards', async () => {
  // Two cards have the indexes 0 and 1, so a modelValue of 2 points one past the end.
  const cards = [1, 2].map((id) => ({ id, name: `卡${id}`, type: 1, price: id }))
  openComponent(CardCarousel, { cards, modelValue: 2 })
  await tap('￥2/开通')
  await isOn(form)
})
