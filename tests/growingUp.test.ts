/*
 * Checks that a child's record moves on with time and reaches the pages that depend on it. One
 * test turns a pregnancy into a newborn, the other marks a vaccination as given; both then return
 * to the home tab and look at its reminders.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { navigate, switchTab } from '@/host/navigation'
import { dayLength } from '../services/dates.ts'
import { createServices } from '../services/index.ts'
import { expecting, home, mother, openApp } from './app'
import { choose, goBack, isOn, open, pick, read, tap } from './user'

// Runs after a failed test too, so a shifted clock can't reach the next one.
afterEach(() => void vi.useRealTimers())

const reminders = page.getByRole('region', { name: '今日提醒' })

test.for([
  ['the woman who was expecting it', expecting],
  ['a mother with another baby', mother],
] as const)('%s finds the newborn on the home tab', async ([, stored]) => {
  openApp(home, { stored })
  await tap('编辑')
  // The filter finds the pregnancy among the children, as another child's card may have the same
  // button.
  await page.getByRole('article').filter({ hasText: '怀孕中' }).getByText('编辑').click()
  await choose('已出生')
  await page.getByPlaceholder('未填写').first().fill('小月亮')
  await open('宝宝生日')
  await pick()
  await tap('保存')
  await read('宝宝姓名:小月亮')
  await goBack()
  await isOn(home)
  await read('小月亮 已经: 今天出生')
  await expect.element(reminders).toHaveTextContent(/卡介苗/)
})

test('a vaccination stays a reminder until it is given, and then stands in the health file', async () => {
  const services = createServices()
  // Faking Date alone keeps timers and polling alive. The clock moves before openApp, so the app
  // starts 100 days on.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 100 * dayLength })
  openApp(home, { stored: mother, services })
  await reminders.getByRole('button', { name: '麻腮风疫苗（第1剂）' }).click()
  await open('麻腮风疫苗（第1剂）')
  await tap('已接种')
  await read('已完成')
  switchTab(home)
  // Waits for the vaccination still due first, since the negative check after it would also pass
  // on an empty list.
  await expect.element(reminders).toHaveTextContent(/乙脑/)
  await expect.element(reminders).not.toHaveTextContent(/麻腮风疫苗（第1剂）/)

  navigate('/pages/mines/healthDangan')
  await tap('疫苗接种')
  await expect.element(page.getByRole('checkbox', { name: '麻腮风疫苗' })).toBeChecked()
  await expect.element(page.getByRole('checkbox', { name: '乙脑' })).not.toBeChecked()
})
