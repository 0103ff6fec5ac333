import { expect } from 'vitest'
import { page } from 'vitest/browser'

/** For tests: turns the wheels of the open sheet to these options, and confirms. */
export async function pick(...options: string[]) {
  for (const option of options) {
    const wheel = page.getByRole('dialog').getByRole('button', { name: option, exact: true })
    await expect.element(wheel).toBeInTheDocument()
    // Most options lie outside the wheel's window.
    ;(wheel.element() as HTMLElement).click()
  }
  await page.getByRole('button', { name: '确定' }).click()
}
