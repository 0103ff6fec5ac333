/*
 * Drives the form for a baby's record from the tools page, with the loaded record and the answer
 * to saving both set by the test. openForm walks to the form and hands back a function that saves
 * and returns the fields that were sent. A test changes what it wants in between and then compares
 * those fields.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, navigate } from '@/host/navigation'
import { mother, openApp } from '../../../tests/app'
import { open, pick, read, tapAtOnce } from '../../../tests/user'

const tools = '/pages/mines/InoculationTool'
const form = '/pages/mines/addBabyDetail'
/** The day's first moment in China, where elsewhere it is still the day before. */
const birthday = Date.parse('2024-03-05T00:00+08:00') / 1000

async function openForm(baby: object) {
  const { sent } = openApp('/pages/mines/aboutUs', {
    stored: mother,
    replies: { '/personal/babyInfo': baby, '/personal/addBaby': { code: 200 } },
  })
  navigate(tools)
  await open('编辑')
  // Saving is tapped twice at once and must still send one request and go back one page, to the
  // tools and not to the page beneath them.
  return async () => {
    await tapAtOnce('保存', 2)
    await expect.element(page.getByRole('heading', { name: '孕育工具' })).toBeVisible()
    expect(currentPage.value?.route).toBe(tools)
    expect(sent('/personal/addBaby')).toHaveLength(1)
    // The first two fields are dropped, so the tests compare what follows from mum_status on. As
    // entries they also show the order in which the fields were sent.
    return Object.entries(sent('/personal/addBaby')[0]!).slice(2)
  }
}

// The sex comes once as a number and once as a string; both must check the right radio and go out
// as a string.
test.for([
  [2, '女', '2'],
  ['1', '男', '1'],
] as const)('an untouched form keeps the sex %s that was loaded', async ([sex, text, sent]) => {
  const save = await openForm({
    code: 200,
    data: { mum_status: '1', birth_date: birthday, baby_name: '小柚子', sex, is_vaccine_remind: 1 },
  })
  await expect.element(page.getByRole('radio', { name: text })).toBeChecked()
  await expect.element(page.getByRole('switch')).toBeChecked()
  // The date must be the fifth in every time zone of the test machine: the loaded second is 16:00
  // on March 4 in UTC. An untouched date goes out with a padded month, a bare day and a space at
  // its end.
  expect(await save()).toEqual([
    ['mum_status', '1'],
    ['pregnancy', ''],
    ['birth_date', '2024-03-5 '],
    ['sex', sent],
    ['is_vaccine_remind', '1'],
    ['baby_name', '小柚子'],
  ])
})

test('a first record is filled in: a pregnancy, then a baby', async () => {
  const save = await openForm({ code: 400 })
  await read('温馨提示：预产日期只能在280天范围内，否则无效的哦')
  await open('孕周')
  await pick('40周')
  await page.getByRole('textbox').fill('小橙子')
  await open('当前状态')
  await pick('已出生')
  await open('宝宝生日')
  await pick('2024年', '1月', '31日')
  await open('宝宝生日')
  // Only the month changes here. February 2024 has no 31st, so the day must fall back to 29, the
  // last one of that leap year.
  await pick('2月')
  await expect
    .element(page.getByRole('button', { name: '宝宝生日' }))
    .toHaveTextContent('2024-2-29')
  await page.getByRole('radio', { name: '男' }).click({ force: true })
  expect(Object.fromEntries(await save())).toEqual({
    mum_status: '1',
    pregnancy: '40',
    birth_date: '2024-2-29',
    sex: '1',
    is_vaccine_remind: '2',
    baby_name: '小橙子',
  })
})

test('a refused date is named', async () => {
  openApp(form, { stored: mother, replies: { '/personal/babyInfo': { code: 400 } } })
  await expect.element(page.getByRole('textbox')).toHaveValue('XXX')
  await open('保存')
  await read('请输入正确的日期格式')
})
