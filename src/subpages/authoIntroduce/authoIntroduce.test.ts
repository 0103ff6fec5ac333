/*
 * Checks that an author page without an author shows a tip and takes its loading sign away.
 */
import { expect, test } from 'vitest'
import { feedback } from '@/host/feedback'
import { openApp } from '../../../tests/app'
import { read } from '../../../tests/user'

// Undefined leaves the answer to the test shop, which knows no such author; null loses it.
test.for([
  [undefined, '作者不存在'],
  [null, '网络错误'],
] as const)('an author who does not come (%s) leaves the page free', async ([reply, text]) => {
  const { sent } = openApp('/subpages/authoIntroduce/authoIntroduce', {
    replies: { applet_knowpay_teacher_detail: reply },
  })
  await read(text)
  expect(sent('applet_knowpay_teacher_detail')).toMatchObject([{ id: '' }])
  await expect.poll(() => feedback.loading).toBeUndefined()
})
