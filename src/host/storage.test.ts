/*
 * Checks what remains of a value when the browser refuses to store it. The mocks act on the
 * browser's own storage, one by failing writes and one by failing the very access to localStorage,
 * so the app's code above them runs unchanged.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { home, openApp } from '../../tests/app'
import { isOn, read, tap, type } from '../../tests/user'
import { storage } from './storage'

const phones = {
  full() {
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('', 'QuotaExceededError')
    })
  },
  blocked() {
    vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
      throw new DOMException('', 'SecurityError')
    })
  },
}

test.for(['full', 'blocked'] as const)(
  'with %s storage a parent signs in for this visit, and is told so',
  async (state) => {
    phones[state]()
    openApp('/pages/register/register')
    await type('请输入手机号', '13800138000')
    await page.getByLabelText('请输入密码').fill('abc123')
    await tap('登录')
    await read('下次打开时需要重新登录')
    await isOn(home)
    await tap('知道了')
    await tap('编辑')
    await isOn('/pages/babyinfo/myBaby')
    await read('宝宝姓名:小柚子')
  },
)

test('what has no room leaves nothing older for the next visit', () => {
  // An older value has to be stored for real first; without it the null below would prove nothing.
  storage.set('submitOrder', 'the last one')
  phones.full()
  expect(storage.set('submitOrder', 'this one')).toBe(false)
  expect([storage.get('submitOrder'), localStorage.getItem('submitOrder')]).toEqual([
    'this one',
    null,
  ])
  // The real setItem is back, and the same value now lands as JSON, hence the inner quotes.
  vi.restoreAllMocks()
  expect(storage.set('submitOrder', 'this one')).toBe(true)
  expect(localStorage.getItem('submitOrder')).toBe('"this one"')
})
