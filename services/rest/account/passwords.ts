/*
 * Checks new passwords and keeps them as "salt:hash". To test an attempt, isPassword takes the
 * salt from the stored text, hashes again and compares the whole strings.
 */
import { newToken, toHex } from '../../ids.ts'
import { Refusal } from '../operations.ts'

/** Digits, letters and symbols, at least two kinds of them. */
const rule = /^(?!\d+$)(?![a-z]+$)(?![!#$%^&*]+$)[\da-z!#$%^&*]{6,20}$/i

export function checkNewPassword(password = '', repeated = '') {
  // "abc123" passes, while "123456" and "abcdef" have one kind of character each and are refused.
  if (!rule.test(password)) throw new Refusal('密码需6-14位，含数字、字母、字符至少2种')
  if (password !== repeated) throw new Refusal('两次输入密码不一致')
}

export async function hashPassword(password: string, salt = newToken()) {
  const bytes = new TextEncoder()
  const key = await crypto.subtle.importKey('raw', bytes.encode(password), 'PBKDF2', false, [
    'deriveBits',
  ])
  const hash = await crypto.subtle.deriveBits(
    { name: 'PBKDF2', hash: 'SHA-256', salt: bytes.encode(salt), iterations: 100_000 },
    key,
    256,
  )
  return `${salt}:${toHex(new Uint8Array(hash))}`
}

export async function isPassword(password: string, stored: string) {
  const [salt] = stored.split(':')
  // An empty string means that no password is set; it is refused before the slow hashing.
  return stored !== '' && (await hashPassword(password, salt)) === stored
}
