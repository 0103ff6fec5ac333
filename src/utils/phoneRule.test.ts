/*
 * Tries the strict mobile check, the loose check for any phone and the cleaning of pasted numbers
 * on lists of samples.
 */
import { expect, test } from 'vitest'
import { feedback, hideToast } from '@/host/feedback'
import { checkPhone, couldBePhone, plainPhone } from './phoneRule'

/**
 * Fills each prefix with zeros to 11 digits, so '130' becomes '13000000000' and the prefix alone
 * decides.
 */
const numbers = (prefixes: string) => prefixes.split(' ').map((prefix) => prefix.padEnd(11, '0'))

test.for([
  [true, numbers('130 139 145 147 149 150 153 155 159 166 170 171 173 175 178 180 189 198 199')],
  [false, numbers('120 140 146 154 160 167 172 174 179 190 197 200')],
  [false, ['', '1380013800', '138001380000', '1380013800a', ' 13800138000']],
] as const)('answers %s to %s', ([passes, phones]) => {
  for (const phone of phones) {
    // Without this, the message for one number would still be there when the next is checked.
    hideToast()
    expect([phone, checkPhone(phone)]).toEqual([phone, passes])
    expect(feedback.toast?.text).toBe(passes ? undefined : '请输入正确的手机号')
  }
})

test.for([
  [
    true,
    [
      '1',
      '95588',
      '0571-88886666 转 801',
      '+86 138-0013-8000',
      '+1 (415) 555-0123',
      '０５７１－８８８８６６６６',
    ],
  ],
  [false, ['', '林小柚', '138001380001', '+86138001380001']],
] as const)('a phone of any kind: %s for %s', ([passes, phones]) => {
  expect(phones.filter(couldBePhone)).toEqual(passes ? phones : [])
})

test('a pasted mobile number keeps its digits alone, and any other what it says', () => {
  // An address book puts marks around it that nobody sees.
  const pasted = [
    '\u202d138 0013 8000\u202c',
    '+86 138-0013-8000',
    '008613800138000',
    '１３８００１３８０００',
  ]
  expect(new Set(pasted.map(plainPhone))).toEqual(new Set(['13800138000']))
  // The country code goes only before a full mobile number, so '8613800' keeps its 86. Letters
  // survive the cleaning, which leaves the typing slip 'o' for `checkPhone` to refuse.
  expect(['8613800', '1380013800o'].map(plainPhone)).toEqual(['8613800', '1380013800o'])
})
