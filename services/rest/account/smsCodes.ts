/*
 * Issues SMS codes and checks them, with one pending code per number in `world.smsCodes`. sendCode
 * stores a code, and useCode takes it back and returns the proven number.
 */
import type { Fields } from '../../call.ts'
import { newSmsCode } from '../../ids.ts'
import type { User, World } from '../../world.ts'
import { Refusal } from '../operations.ts'
import { isPhone, userByPhone } from '../users.ts'

/**
 * In milliseconds: 5 × 60,000 = 300,000.
 */
const lifetime = 5 * 60_000

export function sendCode(phone: string | undefined, world: World) {
  if (!phone || !isPhone(phone)) throw new Refusal('请输入正确的手机号')
  const code = newSmsCode()
  // A new request replaces the earlier code of that number and starts its time afresh.
  world.smsCodes.set(phone, { code, expires: Date.now() + lifetime })
  world.sendSms(phone, `您的验证码是 ${code}，5分钟内有效，请勿告诉他人。`)
  return code
}

/** A code proves the number that it was sent to, once. */
export function useCode(phone: string | undefined, code: string | undefined, world: World): string {
  const sent = phone && world.smsCodes.get(phone)
  if (!sent || sent.code !== code?.trim()) throw new Refusal('验证码错误')
  // Deleted before the expiry check, so a late code is gone too. A wrong code doesn't get here and
  // leaves the right one usable.
  world.smsCodes.delete(phone)
  if (sent.expires < Date.now()) throw new Refusal('验证码已过期，请重新获取')
  return phone
}

/** The user takes the number that the code proves. */
export function changePhone(user: User, { telephone, verification }: Fields, world: World) {
  // Checked before useCode, so a number taken by somebody else doesn't use up the code. Users may
  // confirm their own number again.
  const owner = userByPhone(telephone, world)
  if (owner && owner !== user) throw new Refusal('该手机号已被其他账号使用')
  user.phone = useCode(telephone, verification, world)
}
