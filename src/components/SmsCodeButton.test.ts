/*
 * Checks the button that asks for a code by text message: what it sends, what it says, and how it
 * counts down before it can be tapped again. Tests of the countdown halt the clock and move it by
 * hand, so a minute passes at once.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import { tapAtOnce } from '../../tests/user'
import SmsCodeButton from './SmsCodeButton.vue'

/**
 * The label changes during the countdown, so the pattern covers both states, such as '获取验证码' and
 * '59S'.
 */
const button = page.getByRole('button', { name: /获取|^\d+S/ })
const phone = '13800138000'
const operation = '/login/getCode'

/**
 * Only the date and intervals stand still; `setTimeout` runs on for whatever else needs it.
 */
function haltTime() {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] })
  onTestFinished(() => void vi.useRealTimers())
}

test.for([
  [{}, '我们已发送验证码短信到 13800138000', 'S'],
  [{ wording: 'general' }, '已发送，请注意查收信息', 'S后获取'],
] as const)('counts a minute down: %s', async ([wording, message, unit]) => {
  haltTime()
  openComponent(SmsCodeButton, { phone, ...wording })
  await button.click()
  await expect.element(page.getByText(message)).toBeVisible()
  await expect.element(button).toHaveTextContent(`59${unit}`)
  await expect.element(button).toBeDisabled()
  vi.advanceTimersByTime(59_000)
  // The anchor matters: '50S' contains '0S' too. Zero is still shown for a second, which makes 60
  // in all.
  await expect.element(button).toHaveTextContent(new RegExp(`^0${unit}$`))
  vi.advanceTimersByTime(1000)
  await expect.element(button).toHaveTextContent(/^获取验证码$/)
  await expect.element(button).toBeEnabled()
})

test('two quick taps ask once and run one countdown', async () => {
  haltTime()
  const { sent } = openComponent(SmsCodeButton, { phone })
  await tapAtOnce('获取验证码', 2)
  await expect.element(button).toHaveTextContent('59S')
  await expect.poll(() => sent(operation)).toHaveLength(1)
  vi.advanceTimersByTime(10_000)
  // Two countdowns that each took off a second would have reached 39 by now.
  await expect.element(button).toHaveTextContent('49S')
})

test('a refusal shows its text and leaves the button at work', async () => {
  const refusal = { code: 203, msg: '发送过于频繁' }
  const { sent } = openComponent(SmsCodeButton, { phone }, { replies: { [operation]: refusal } })
  await button.click()
  await expect.element(page.getByText('发送过于频繁')).toBeVisible()
  // This tap works only because a refusal starts no countdown.
  await button.click()
  await expect.poll(() => sent(operation)).toHaveLength(2)
})

test('a wrong number asks for nothing, unless the service is to judge it', async () => {
  const { sent } = openComponent(SmsCodeButton, { phone: '15400000000' })
  await button.click()
  await expect.element(page.getByText('请输入正确的手机号')).toBeVisible()
  // Read after the message, when the tap has surely been handled.
  expect(sent(operation)).toEqual([])
})

test('a page may leave the number to the service and name the user', async () => {
  const fields = { uid: '1001', token: 't' }
  const { sent } = openComponent(SmsCodeButton, { phone: '154', unchecked: true, fields })
  await button.click()
  // The short number goes out as it is, and `fields` join it in the same request.
  await expect.poll(() => sent(operation)).toEqual([{ ...fields, telephone: '154' }])
})
