import { showToast } from '@/host/feedback'

const mobileNumber = /^(13\d|14[579]|15[0-35-9]|166|17[0135-8]|18\d|19[89])\d{8}$/

/** Whether a text is a mainland mobile number. The user is told when it is none. */
export function checkPhone(phone: string) {
  const passes = mobileNumber.test(phone)
  if (!passes) showToast('请输入正确的手机号')
  return passes
}
