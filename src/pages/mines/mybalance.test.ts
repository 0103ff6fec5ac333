/*
 * Exercises the balance page: changing or adding a bank card, withdrawing an amount, and the list
 * of earlier requests. The tests read what the page shows and compare it with the requests that
 * `sent` recorded. `replies` overrides single paths, and one test changes that object while it
 * runs to lose an answer and later bring it back.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { expecting, lateReply, mother, openApp, takenButLost } from '../../../tests/app'
import { miss, open, read, tap, tapAtOnce, type, typeAt } from '../../../tests/user'

const route = '/pages/mines/mybalance'
const summary = '/v2/User/myBalance'
const withdraw = '/v2/User/withdrawBalance'

test('a new card, and a withdrawal to it that waits for its review', async () => {
  const { reply, arrive } = lateReply()
  const { sent } = openApp(route, { stored: mother, replies: { [withdraw]: reply } })
  await open('****6688')
  await typeAt('请输入姓名', '林小柚')
  await typeAt('银行卡号', '0200000000001234')
  await tap('确认更换')
  await read('****1234')
  expect(sent(summary)).toHaveLength(3)

  await type('提现金额', ' 68.5 ')
  await tap('提现')
  await read('尾号1234')
  await tap('确定')
  // The reply is still held back here, so this tap meets a withdrawal under way. It must neither
  // open the confirmation again nor send a second request.
  await tapAtOnce('提现')
  arrive()
  await read('申请提现成功')
  await read('可用余额：￥200.00')
  await expect.element(page.getByRole('listitem').first()).toHaveTextContent(/￥68\.50.*审核中/)
  await expect.element(page.getByRole('textbox')).toHaveValue('')
  await miss('尾号1234')
  expect(sent(withdraw)).toEqual([{ ...mother, money: '68.5' }])
})

test('a withdrawal whose answer is lost leaves neither its amount nor the old balance', async () => {
  const replies: Record<string, unknown> = { [withdraw]: takenButLost }
  openApp(route, { stored: mother, replies })
  await read('可用余额：￥268.50')
  // The summary is lost from here on too, so the page can't know the new balance and must not go
  // on showing 268.50. Once the override is deleted, the service tells 268.50 - 68.50 = 200.00:
  // the withdrawal had been taken.
  replies[summary] = null
  await type('提现金额', '68.5')
  await tap('提现')
  await tap('确定')
  await read('提现结果暂未确认')
  await read('可用余额：￥--')
  await expect.element(page.getByRole('textbox')).toHaveValue('')
  await read('暂时没有加载出来')
  delete replies[summary]
  await tap('重新加载')
  await read('可用余额：￥200.00')
})

test('the service judges the amount, unless there is none', async () => {
  const { sent } = openApp(route, { stored: mother })
  await read('****6688')
  await tap('提现')
  await tap('确定')
  await read('请输入正确的金额')
  // This is one cent more than the balance of 268.50. It goes out and is refused by the service,
  // as was the untouched field, sent as '0'; only the blank text below is stopped on the page.
  await type('提现金额', '268.51')
  await tap('提现')
  await tap('确定')
  await read('可用余额不足')
  await type('提现金额', ' ')
  await tap('提现')
  await read('请输入钱数')
  expect(sent(withdraw).map(({ money }) => money)).toEqual(['0', '268.51'])
})

test('a first card comes before any withdrawal', async () => {
  const { sent } = openApp(route, { stored: expecting })
  await read('还没有提现记录')
  await tap('提现')
  await read('请先去绑定银行卡')
  await open('银行卡')
  // 15 digits are refused as a card number; with 16 the form gets as far as its next complaint,
  // and still sends nothing.
  await typeAt('银行卡号', '620000000000123')
  await tap('添加')
  await read('请输入正确卡号')
  await typeAt('银行卡号', '6200000000001234')
  await tap('添加')
  await read('请输入正确的内容')
  expect(sent('/v2/User/bindBankCard')).toEqual([])
})

test('each request shows the times of its state', async () => {
  const times = { amount: 5, create_time: '3月1日', end_time: '3月2日' }
  // State 2 is a string on purpose, since both forms must work. State 4 has no wording, so its row
  // shows the amount alone, without times.
  const withdrawRecord = [1, '2', 3, 4].map((status) => ({ ...times, status }))
  openApp(route, {
    stored: mother,
    replies: { [summary]: { code: 200, data: { withdrawRecord } } },
  })
  const rows = () => page.getByRole('listitem').elements()
  await expect
    .poll(() => rows().map(({ textContent }) => textContent))
    .toEqual([
      '提现￥53月1日审核中',
      '提现￥53月1日--3月2日审核成功',
      '提现￥53月1日--3月2日审核被拒绝',
      '提现￥5',
    ])
})
