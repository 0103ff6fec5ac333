import { expect } from 'vitest'
import { page } from 'vitest/browser'

export const type = (field: string, text: string) =>
  page.getByRole('textbox', { name: field }).fill(text)

export const tap = (button: string) =>
  page.getByRole('button', { name: button, exact: true }).click()

export const read = (text: string) => expect.element(page.getByText(text)).toBeVisible()

/** Turns the wheels of the open sheet to these options, and confirms. */
export async function pick(...options: string[]) {
  for (const option of options) {
    const wheel = page.getByRole('dialog').getByRole('button', { name: option, exact: true })
    await expect.element(wheel).toBeInTheDocument()
    // Most options lie outside the wheel's window.
    ;(wheel.element() as HTMLElement).click()
  }
  await page.getByRole('button', { name: '确定' }).click()
}

/** Types a number and the code that arrives for it. */
export async function proveNumber(phone: string) {
  await type('请输入手机号', phone)
  await tap('获取验证码')
  const code = await readCode()
  await type('请输入验证码', code)
  return code
}

/** Reads the text message that arrives, and puts it away. */
export async function readCode() {
  const message = page.getByRole('button', { name: '您的验证码是' })
  await expect.element(message).toBeVisible()
  const code = message.element().textContent!.match(/\d{6}/)![0]
  await message.click()
  return code
}
