/*
 * Checks which complaint a withdrawal form gets first, and how an earlier application fills it
 * again.
 */
import { expect, test } from 'vitest'
import type { WithdrawConfig } from '@/components/ksvcom/wallet/wallet'
import { complaintAbout, filledForm, type Way, type WithdrawForm } from './withdrawForm'

const bank = { code: 1, bank: '青禾银行' }
const config: WithdrawConfig = { min: '10', mobileOpen: 1, accountOpen: '1', supportBank: [bank] }
const sound: WithdrawForm = { money: '10.5', name: '林', phone: '1', account: '6', bank }

// Each row spoils the sound form, and rows with two faults fix the order of the checks: 101
// exceeds the income of 100.00 before the empty name is noticed. 十 becomes NaN, which fails the
// minimum like 9.99 does.
test.for<[Way, Partial<WithdrawForm>, string?]>([
  ['wx', {}],
  ['wx', { money: '9.99' }, '提现金额提为大于等于10的整数'],
  ['bank', { money: '十' }, '提现金额为大于等于10的整数'],
  ['wx', { money: '101', name: '' }, '提现金额大于可提现金额'],
  ['wx', { phone: '', account: '' }, '手机号不能为空'],
  ['wx', { account: '' }, '请输入账号信息'],
  ['bank', { phone: '' }],
  ['bank', { name: '', bank: undefined }, '姓名不能为空'],
  ['bank', { bank: undefined, account: '' }, '请选择提现银行名称'],
  ['bank', { account: '' }, '银行卡号不能为空'],
])('%s with %j: %s', ([way, changes, complaint]) => {
  expect(complaintAbout({ ...sound, ...changes }, way, config, '100.00')).toBe(complaint)
})

// Without an income the limit parses to NaN, and no amount is greater than NaN.
test('an unknown income lets every amount through', () => {
  expect(complaintAbout({ ...sound, money: '9999' }, 'wx', config)).toBeUndefined()
})

// The stored code is text and the bank's is a number, so '1' must still find code 1.
test.for([
  ['1', bank],
  ['7', undefined],
] as const)('the last application with bank %s fills the form', ([code, chosen]) => {
  const bankHistory = { money: 20, realname: '林', bank: code }
  expect(filledForm('bank', { ...config, bankHistory })).toMatchObject({
    money: '20',
    bank: chosen,
  })
})
