import { expect, test } from 'vitest'
import { feedback, hideToast } from '@/host/feedback'
import { checkPhone } from './phoneRule'

const numbers = (prefixes: string) => prefixes.split(' ').map((prefix) => prefix.padEnd(11, '0'))

test.for([
  [true, numbers('130 139 145 147 149 150 153 155 159 166 170 171 173 175 178 180 189 198 199')],
  [false, numbers('120 140 146 154 160 167 172 174 179 190 197 200')],
  [false, ['', '1380013800', '138001380000', '1380013800a', ' 13800138000']],
] as const)('answers %s to %s', ([passes, phones]) => {
  for (const phone of phones) {
    hideToast()
    expect([phone, checkPhone(phone)]).toEqual([phone, passes])
    expect(feedback.toast?.text).toBe(passes ? undefined : '请输入正确的手机号')
  }
})
