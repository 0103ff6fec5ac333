import { showToast } from '@/host/feedback'

export const wrongPhone = '请输入正确的手机号'

const mobileNumber = /^(13\d|14[579]|15[0-35-9]|166|17[0135-8]|18\d|19[89])\d{8}$/

/** Whether a text is a mainland mobile number. The user is told when it is none. */
export function checkPhone(phone: string) {
  const passes = mobileNumber.test(phone)
  if (!passes) showToast(wrongPhone)
  return passes
}

/**
 * Whether a text could be the number of any phone, a landline's or a foreign one too. What has no digit
 * can't, nor a mobile number with a digit too many; the shop judges the rest.
 */
export const couldBePhone = (text: string) => /\p{N}/u.test(text) && !/\b(86)?1\d{11}/.test(text)

/** A number as it was pasted, without its separators and the country's code. */
export const plainPhone = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/[^\p{L}\p{N}]/gu, '')
    .replace(/^(00)?86(?=1\d{10}$)/, '')
