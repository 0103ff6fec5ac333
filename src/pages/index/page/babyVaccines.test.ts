/*
 * Follows vaccinations from the list to the details and back, in a browser and with a signed-in
 * mother. Reading and changing go over one path, told apart by `type`, so the tests pick requests
 * by that field or compare their sequence. What counts in the end is that the page agrees with the
 * service after a change, a refusal or a lost answer.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { back, stack } from '@/host/navigation'
import { toDateText } from '@/utils/dates'
import { doses } from '../../../../services/rest/content/vaccines.ts'
import { mother, openApp } from '../../../../tests/app'
import { miss, open, pick, read } from '../../../../tests/user'

const detail = '/pages/index/page/vaccinesDetails'
const path = '/v2/baby/babayDay'

test('a parent marks a vaccination as done, and the list shows it', async () => {
  const { sent } = openApp('/pages/index/page/babyVaccines', { stored: mother })
  // A locator looks its element up anew at each use, so the same one serves again after the way
  // back from the details.
  const row = page.getByRole('button', { name: '麻腮风疫苗（第1剂）' })
  await expect.element(row).toHaveTextContent(/8月龄.*\d{4}-\d\d-\d\d 周..*是否收费: 免费/)
  await expect.element(row.getByRole('img', { name: '未接种' })).toBeVisible()
  await row.click()

  await expect.element(page.getByRole('heading', { name: '麻腮风疫苗（第1剂）' })).toBeVisible()
  await open('已接种')
  await expect.element(page.getByRole('button', { name: '已完成' })).toBeDisabled()
  const change = sent(path).find(({ type }) => type === '2')!
  // Comparing the entries as a list checks the order of the fields as well, and that none is
  // added. The id comes from the service's own list of doses.
  expect(Object.entries(change)).toEqual([
    ['id', '1001'],
    ['type', '2'],
    ['y_tips', doses.find(({ name }) => name === '麻腮风疫苗（第1剂）')!.id],
    ['status', '2'],
    ['time', expect.stringMatching(/^\d{4}-\d\d-\d\d$/)],
  ])

  back()
  await expect.element(row.getByRole('img', { name: '已接种', exact: true })).toBeVisible()
})

test('a new date of a given vaccine keeps its state', async () => {
  const { sent, world } = openApp(`${detail}?id=1`, { stored: mother })
  // The picked parts and the expected text come from one moment, so they agree even if midnight
  // passes during the test.
  const today = new Date()
  const [year, month, day] = [today.getFullYear(), today.getMonth() + 1, today.getDate()]
  await open('接种时间')
  await pick(`${year}年`, `${month}月`, `${day}日`)
  const date = toDateText(today)
  // A reading, the change and another reading. Only the date was picked, yet the change sends
  // status '2' along, without which the dose might lose its mark.
  await expect
    .poll(() => sent(path))
    .toMatchObject([{ type: '3' }, { type: '2', status: '2', time: date }, { type: '3' }])
  expect(world.babies[0]!.vaccinations.get('1')).toEqual({ date, isDone: true })
})

test('a date that the service refuses goes back to the stored one', async () => {
  const record = { name: '卡介苗', time: '2024-03-05', status: 1 }
  // One answer serves both kinds of request: as a reading it fills the page with the record, and
  // as a reply to the change its code 203 refuses the new date.
  const replies = { [path]: { code: 203, data: record } }
  const { sent } = openApp(`${detail}?id=2`, { stored: mother, replies })
  const field = page.getByRole('button', { name: '接种时间' })
  await expect.element(field).toHaveTextContent('2024-03-05')
  await field.click()
  // Only the year is turned; month and day stay, so 2024-03-05 becomes 2023-03-05.
  await pick('2023年')
  await expect.poll(() => sent(path).at(-1)!.time).toBe('2023-03-05')
  await expect.element(field).toHaveTextContent('2024-03-05')
  await expect.element(page.getByRole('button', { name: '已接种' })).toBeEnabled()
})

test('the list opens on top of a vaccine', async () => {
  openApp(`${detail}?id=1`, { stored: mother })
  await open('疫苗列表')
  // The details stay below the list, so a step back returns to the vaccine.
  expect(stack.map(({ route }) => route)).toEqual([detail, '/pages/index/page/babyVaccines'])
})

test('the summary names what comes next, and against what', async () => {
  openApp('/pages/detail/yimiao', { stored: mother })
  await expect.element(page.getByRole('heading', { name: '流行性乙型脑炎' })).toBeVisible()
  await expect.element(page.getByText('乙脑减毒活疫苗（第1剂）')).toBeVisible()
})

// Without an answer the state of a dose is unknown, so the page may not call it done.
test.for([`${detail}?id=1`, '/pages/index/page/babyVaccines'])(
  '%s states nothing without an answer',
  async (route) => {
    openApp(route, { stored: mother, replies: { [path]: null } })
    await read('暂时没有加载出来')
    await miss('已完成')
  },
)
