/*
 * Sends login codes by SMS and later exchanges a code for the phone number it proves, keeping them
 * in `world.smsCodes` between the two calls.
 */
import { newSmsCode } from '../ids.ts'
import type { World } from '../world.ts'
import { Refusal } from './operations.ts'

const lifetime = 5 * 60_000

export function sendCode(phone: string | undefined, world: World) {
  if (!phone || !/^1\d{10}$/.test(phone)) throw new Refusal('请输入正确的手机号')
  const code = newSmsCode()
  // Keyed by phone, so a new code replaces the earlier one.
  world.smsCodes.set(phone, { code, expires: Date.now() + lifetime })
  world.sendSms(phone, `您的验证码是 ${code}，5分钟内有效，请勿告诉他人。`)
  return code
}

/** A code proves the number that it was sent to, once. */
export function useCode(phone: string | undefined, code: string | undefined, world: World): string {
  const sent = phone && world.smsCodes.get(phone)
  if (!sent || sent.code !== code?.trim()) throw new Refusal('验证码错误')
  // Deleted before the expiry check, so an expired code is used up too.
  world.smsCodes.delete(phone)
  if (sent.expires < Date.now()) throw new Refusal('验证码已过期，请重新获取')
  return phone
}
