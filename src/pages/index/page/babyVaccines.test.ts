import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { back, stack } from '@/host/navigation'
import { toDateText } from '@/utils/dates'
import { openApp } from '../../../../tests/app'
import { pick } from '../../../../tests/user'

const stored = { uid: '1001', token: 'token-1001' }
const detail = '/pages/index/page/vaccinesDetails'
const path = '/v2/baby/babayDay'

const tap = (name: string) => page.getByRole('button', { name }).click()

test('a parent marks a vaccination as done, and the list shows it', async () => {
  const { requests } = openApp('/pages/index/page/babyVaccines', { stored })
  const row = page.getByRole('button', { name: '麻腮风疫苗（第1剂）' })
  await expect.element(row).toHaveTextContent(/8月龄.*\d{4}-\d\d-\d\d 周..*是否收费: 免费/)
  await expect.element(row.getByRole('img', { name: '未接种' })).toBeVisible()
  await row.click()

  await expect.element(page.getByRole('heading', { name: '麻腮风疫苗（第1剂）' })).toBeVisible()
  await tap('已接种')
  await expect.element(page.getByRole('button', { name: '已完成' })).toBeDisabled()
  const change = requests.find(({ fields }) => fields.type === '2')!
  expect(Object.entries(change.fields)).toEqual([
    ['id', '1001'],
    ['type', '2'],
    ['y_tips', '20'],
    ['status', '2'],
    ['time', expect.stringMatching(/^\d{4}-\d\d-\d\d$/)],
  ])

  back()
  await expect.element(row.getByRole('img', { name: '已接种', exact: true })).toBeVisible()
})

test('a new date of a given vaccine keeps its state', async () => {
  const { requests, world } = openApp(`${detail}?id=1`, { stored })
  const today = new Date()
  const [year, month, day] = [today.getFullYear(), today.getMonth() + 1, today.getDate()]
  await tap('接种时间')
  await pick(`${year}年`, `${month}月`, `${day}日`)
  await vi.waitFor(() => expect(requests.at(-1)!.fields.type).toBe('3'))
  const change = requests.find(({ fields }) => fields.type === '2')!
  const date = toDateText(today)
  expect(change.fields).toMatchObject({ status: '2', time: date })
  expect(world.babies[0]!.vaccinations.get('1')).toEqual({ date, isDone: true })
})

test('a date that the service refuses goes back to the stored one', async () => {
  const record = { name: '卡介苗', time: '2024-03-05', status: 1 }
  const replies = { [path]: { code: 203, data: record } }
  const { requests } = openApp(`${detail}?id=2`, { stored, replies })
  const field = page.getByRole('button', { name: '接种时间' })
  await expect.element(field).toHaveTextContent('2024-03-05')
  await field.click()
  await pick('2023年')
  await vi.waitFor(() => expect(requests.at(-1)!.fields.time).toBe('2023-03-05'))
  await expect.element(field).toHaveTextContent('2024-03-05')
  await expect.element(page.getByRole('button', { name: '已接种' })).toBeEnabled()
})

test('the list opens on top of a vaccine', async () => {
  openApp(`${detail}?id=1`, { stored })
  await tap('疫苗列表')
  expect(stack.map(({ route }) => route)).toEqual([detail, '/pages/index/page/babyVaccines'])
})

test('the summary names what comes next, and against what', async () => {
  openApp('/pages/detail/yimiao', { stored })
  await expect.element(page.getByRole('heading', { name: '流行性乙型脑炎' })).toBeVisible()
  await expect.element(page.getByText('乙脑减毒活疫苗（第1剂）')).toBeVisible()
})
