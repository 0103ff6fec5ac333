/*
 * Checks a new password against one of two named rules, each with a length range, the kinds of
 * characters it counts and how many of them must occur.
 */
import { showToast } from '@/host/feedback'

/**
 * The star lets an empty password through here; the length check refuses it.
 */
const characters = /^[\da-z!#$%^&*]*$/i
const symbol = /[!#$%^&*]/

export const passwordRules = {
  usual: {
    length: [6, 14],
    kinds: [/\d/, /[a-z]/i, symbol],
    mixed: 2,
    message: '6-14位，含数字/字母/字符至少2种组合',
  },
  first: {
    length: [8, 11],
    kinds: [/\d/, /[a-z]/, /[A-Z]/, symbol],
    mixed: 3,
    message: '密码8-11位,大小写字母、数字、符号任意三种组合',
  },
} as const

/** Whether a new password follows a rule. The user is told when it doesn't. */
export function checkPassword(password: string, rule: keyof typeof passwordRules = 'usual') {
  const { length, kinds, mixed, message } = passwordRules[rule]
  const [least, most] = length
  // With `first`, "abcdef1!" passes: 8 characters and three kinds, namely digit, small letter and
  // symbol. "abcdefg1" has only two kinds and fails. With `usual`, "abc-123" has enough kinds but
  // fails on the hyphen.
  const passes =
    password.length >= least &&
    password.length <= most &&
    characters.test(password) &&
    kinds.filter((kind) => kind.test(password)).length >= mixed
  if (!passes) showToast(message)
  return passes
}
