/*
 * Checks the page where a member types a code to redeem it: what is sent, what is told, and
 * whether the box keeps its text. Success empties the box, while a refusal or a lost answer leaves
 * the code there to be corrected or sent again.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { read, tap, type } from '../../../tests/user'

const route = '/subpages/fillInviteCode/fillInviteCode'

test('a code works once, and one that is refused stays for correction', async () => {
  const replies = { applet_knowpay_recharge_cfg: refused('暂无规则') }
  const { sent } = openApp(route, { stored: mother, replies })
  await read('暂无规则')
  expect(currentPage.value?.window.navigationBarTitleText).toBe('兑换码')
  await type('您的兑换码', ' story')
  await tap('提 交')
  await read('兑换成功，已订阅《情绪小怪兽故事》')
  // The box is empty by now, so this tap must stop at the page; the single call expected below
  // proves it.
  await tap('提 交')
  await read('请输入邀请码')
  expect(sent('applet_knowpay_recharge_code')).toMatchObject([{ code: ' story' }])

  // The shop knows this as the code redeemed above, in spite of the case and the leading space.
  await type('您的兑换码', 'STORY')
  await tap('提 交')
  await read('这个兑换码已经用过了')
  await expect.element(page.getByRole('textbox')).toHaveValue('STORY')
})

test('the rules are text with its entities read', async () => {
  // `&amp;` and `&#33;` become & and !, the unknown `&zzz;` stays as it is, and the tags show as
  // plain characters.
  const rule = '<b>课程</b>&amp;积分&#33; &zzz;'
  openApp(route, { replies: { applet_knowpay_recharge_cfg: granted({ rule }) } })
  await read('<b>课程</b>&积分! &zzz;')
})

test('a code that gets no answer says so, and stays', async () => {
  openApp(route, { replies: { applet_knowpay_recharge_code: null } })
  await type('您的兑换码', 'STORY')
  await tap('提 交')
  await read('网络不太顺畅')
  await expect.element(page.getByRole('textbox')).toHaveValue('STORY')
})
