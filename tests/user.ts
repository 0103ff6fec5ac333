import { expect, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { currentPage, pressBack } from '@/host/navigation'
import { tell } from '@/host/page'

export const type = (field: string, text: string) =>
  page.getByRole('textbox', { name: field }).fill(text)

/** Types into the search box and presses the keyboard's search key. */
export async function searchFor(text: string) {
  await page.getByRole('searchbox').fill(text)
  await userEvent.keyboard('{Enter}')
}

/** For Vant's fields, whose labels all share one id under test. */
export const typeAt = (placeholder: string, text: string) =>
  page.getByPlaceholder(placeholder).fill(text)

export const tap = (button: string) =>
  page.getByRole('button', { name: button, exact: true }).click()

/** Taps without the moment that a finger takes: what follows comes before any answer. */
export async function tapAtOnce(name: string, times = 1) {
  const button = page.getByRole('button', { name, exact: true })
  await expect.element(button).toBeEnabled()
  const element = button.element() as HTMLElement
  for (let tap = 0; tap < times; tap++) element.click()
}

/** Taps the first row, card or field with these words. */
export const open = (words: string) => page.getByRole('button', { name: words }).first().click()

export const choose = (option: string) => page.getByRole('radio', { name: option }).click()

export const chooseTab = (name: string) => page.getByRole('tab', { name, exact: true }).click()

export const goBack = pressBack

/** Tells the page that its end is reached, or that it is pulled down, and waits for what follows. */
export const reachEnd = () => Promise.all(tell(currentPage.value, 'reachBottom'))
export const pullDown = () => Promise.all(tell(currentPage.value, 'pullDownRefresh'))

export const miss = (text: string) => expect.element(page.getByText(text)).not.toBeInTheDocument()

export const read = (text: string) => expect.element(page.getByText(text)).toBeVisible()

/** Waits until this page shows. */
export const isOn = (route: string) => expect.poll(() => currentPage.value?.route).toBe(route)

/** Waits until the page is there, for a test of what it doesn't show. */
export const isReady = () => expect.poll(() => currentPage.value?.ready).toBe(true)

/** Turns the wheels of the open sheet to these options, and confirms. */
export async function pick(...options: string[]) {
  for (const option of options) {
    const wheel = page.getByRole('dialog').getByRole('button', { name: option, exact: true })
    await expect.element(wheel).toBeInTheDocument()
    // Most options lie outside the wheel's window.
    ;(wheel.element() as HTMLElement).click()
  }
  await tap('确定')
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

/** From now on the phone tells this position, or keeps it to itself. */
export function standAt(position?: [latitude: number, longitude: number]) {
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((answer, refuse) => {
    if (!position) return refuse?.({ code: 1 } as GeolocationPositionError)
    const [latitude, longitude] = position
    answer({ coords: { latitude, longitude } } as GeolocationPosition)
  })
}

/** Waits until the page on top has this route, and this in its query. */
export const arrivesAt = (route: string, query: Record<string, string> = {}) =>
  expect.poll(() => currentPage.value).toMatchObject({ route, query })

/** Waits until the page has what it asked for, also what it asked for after that. */
export async function answersArrive() {
  const { results } = vi.mocked(fetch).mock
  for (let awaited = -1; awaited < results.length;) {
    awaited = results.length
    await Promise.allSettled(results.map(({ value }) => value))
    await new Promise((resolve) => setTimeout(resolve, 20))
  }
}
