/*
 * Exercises the records of babies and pregnancies: the list with its cards, the two forms, and the
 * steps between them. Tests open a route as a signed-in parent, act on the page and compare the
 * stored world or the JSON record in the request. Many expect an exact array of requests, which
 * also proves that nothing was sent twice or too early. A reply of null stands for a call that
 * brings no answer, and giving the path back to the test service lets the next try succeed.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { back, currentPage, navigate } from '@/host/navigation'
import { toDateText } from '@/utils/dates'
import { expecting, mother, openApp, recordIn } from '../../../tests/app'
import { pickFiles } from '../../../tests/files'
import { isOn, miss, pick, read, tap, tapAtOnce } from '../../../tests/user'

const list = '/pages/babyinfo/myBaby'
const pregnancyForm = '/pages/babyinfo/babyinfo'
const babyForm = '/pages/babyinfo/setbabyinfo'
const records = '/index.php/v2/Baby'

/**
 * The match is exact because some names contain others: 计算 is also part of 计算预产期.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true })
const remove = () => page.getByRole('button', { name: '删除' }).click()
const cards = page.getByRole('article')
const nickname = page.getByRole('textbox').first()

test('a parent adds a pregnancy, whose due date the service computes', async () => {
  const { sent } = openApp(list, { stored: mother })
  await tap('添加')
  await tap('确认添加')
  await tap('保存')
  await read('请填写预产期')
  await tap('计算预产期')
  // No date is chosen yet, so this tap must send nothing. The single request expected further down
  // confirms it.
  await tap('计算')
  await read('请填写末次月经')
  await page.getByRole('button', { name: '末次月经' }).click()
  // The picker is confirmed as it stands, on today, which is the date the request must carry.
  await pick()
  await tap('计算')

  const due = new Date()
  // The due date is 280 days after the first day of the last period. setDate carries the overflow
  // into the following months and the next year.
  due.setDate(due.getDate() + 280)
  await expect
    .element(page.getByRole('button', { name: '您的预产期' }))
    .toHaveTextContent(toDateText(due))
  // The calculator has to close by itself once the date has arrived; the form's save button is
  // needed next.
  await expect.element(button('计算')).not.toBeInTheDocument()
  expect(sent('/v2/Inoculation/expected')).toEqual([
    {
      ...mother,
      last_menstrual_day: toDateText(new Date()),
      menstrual_day: '',
      expected_time: '',
    },
  ])

  await tap('保存')
  await read('保存完成')
  expect(sent(`${records}/addBabyPregnancyInfo`).map(recordIn)).toEqual([
    `{"uid":"1001","type":2,"id":"","menstrual":"","continuous":"","expextdate":"${toDateText(due)}"}`,
  ])
  await expect.element(cards.last()).toHaveTextContent(`预产期:${toDateText(due)}`)
})

test('a new baby without a chosen birthday gets the usual one, and is saved once', async () => {
  const { sent } = openApp('/pages/babyinfo/addbaby', { stored: mother })
  await page.getByRole('radio', { name: '宝宝' }).click()
  await tap('确认添加')
  await nickname.fill('小橙子')
  await page.getByRole('textbox').nth(1).fill('7.5')
  await page.getByRole('radio', { name: '小王子' }).click({ force: true })
  // The element is held from before the save, so it can be pressed again directly, without looking
  // for it on a page that may be changing.
  const save = button('保存').element() as HTMLElement
  await tap('保存')
  await read('保存成功')
  // A press after the success but before the step to the list. The expected array has one record,
  // so this one must send nothing.
  save.click()
  // No birthday was chosen, and the form fills in 2020-12-25. The card's text runs together
  // because its parts have no space between them.
  await expect.element(cards.last()).toHaveTextContent('宝宝姓名:小橙子宝宝生日:2020-12-25')
  expect(sent(`${records}/addBabyInfo`).map(recordIn)).toEqual([
    '{"uid":"1001","id":"","headimg":"","baby_name":"小橙子","babybirth":"2020-12-25",' +
      '"sex":1,"weight":"7.5","height":"","onlychild":0}',
  ])
})

test('a parent who leaves before the answer is not led to the list', async () => {
  openApp('/pages/mines/aboutUs', { stored: mother })
  navigate(babyForm)
  // The tap and the step back follow each other closely, so that the answer finds the form already
  // left.
  await tapAtOnce('保存')
  back()
  await read('保存成功')
  // The toast outlasts the wait before the step.
  await miss('保存成功')
  // The form would go on to the list after its toast. Having been left, it must not move the
  // parent from this page.
  expect(currentPage.value?.route).toBe('/pages/mines/aboutUs')
})

test('an edited baby keeps what was loaded, and gets a new picture', async () => {
  const { sent, world } = openApp(`${babyForm}?id=1`, { stored: mother })
  await expect.element(nickname).toHaveValue('小柚子')
  await tap('保存')
  // Saving untouched values is turned down with a word, so the record expected later comes from
  // the save after the new picture.
  await read('你还未编辑哦')
  pickFiles(
    new File(['<svg xmlns="http://www.w3.org/2000/svg"/>'], 'baby.svg', { type: 'image/svg+xml' }),
  )
  await tap('宝宝头像')
  const picture = button('宝宝头像').element().querySelector('img')!
  // The upload has to finish first: the address changes to the stored one, and saving earlier
  // would miss it.
  await expect.poll(() => picture.src).toMatch(/local.files/)
  await tap('保存')
  await read('保存成功')
  expect(world.babies[0]!.avatar).toBe(picture.src)
  const record = recordIn(sent(`${records}/addBabyInfo`).at(-1))
  // Only the picture was changed, so the loaded fields must go back as they came. A sex of 0 is a
  // real value here and must not be dropped as empty.
  expect(JSON.parse(record)).toMatchObject({
    id: '1',
    sex: 0,
    onlychild: 1,
    weight: '8.6',
  })
})

test('a record that has not come cannot be emptied by saving it', async () => {
  openApp(`${babyForm}?id=1`, { stored: mother, replies: { [`${records}/babyDetatil`]: null } })
  // An empty form saved under id 1 would overwrite the baby's record, so saving is barred until
  // the record is there.
  await expect.element(button('保存')).toBeDisabled()
})

// Each row gives the form, the path, the code and message of the refusal, and the text shown. Code
// 205 passes the service's message on, while 203 shows the general failure text although a message
// came with it.
test.for([
  [`${babyForm}`, 'addBabyInfo', 205, '宝宝生日不能晚于今天', '宝宝生日不能晚于今天'],
  [`${pregnancyForm}?id=2&type=2`, 'addBabyPregnancyInfo', 203, '预产期有误', '保存失败'],
  [`${pregnancyForm}?id=9&type=流产`, 'addBabyPregnancyInfo', 500, '', '保存失败'],
] as const)('%s: %s answers %i', async ([form, path, code, msg, text]) => {
  const { sent } = openApp(form, {
    stored: mother,
    replies: { [`${records}/${path}`]: { code, msg } },
  })
  await tap('保存')
  await read(text)
  expect(currentPage.value?.route).toBe(form.split('?')[0])
  const record = recordIn(sent(`${records}/${path}`)[0])
  // The record carries the id from the address, 2 or 9 here, and an empty one when the form was
  // opened for a new baby.
  expect(JSON.parse(record).id).toBe(currentPage.value?.query.id ?? '')
})

test('a pregnancy that has become a baby opens an empty baby form', async () => {
  openApp(`${pregnancyForm}?id=2&type=2`, { stored: mother })
  await page.getByRole('radio', { name: '已出生' }).click({ force: true })
  await expect.element(nickname).toHaveValue('')
  // The pregnancy's id must not travel along: with an empty query the baby form starts a record of
  // its own.
  expect(currentPage.value).toMatchObject({ route: babyForm, query: {} })
})

// The status comes as text or as a number, and both must work. Status 1 leads to the baby form by
// id alone; the others lead to the pregnancy form with a type, which is 2 for a pregnancy and the
// status name for 备孕.
test.for([
  [
    { mum_status: '1', mumStatusName: '已出生', birth_date: '2024-03-05' },
    '宝宝姓名:未填写宝宝生日:2024-03-05',
    babyForm,
    { id: '7' },
  ],
  [
    { mum_status: 2, mumStatusName: '孕育中', expected_time: '2024-03-05' },
    '怀孕中预产期:2024-03-05',
    pregnancyForm,
    { id: '7', type: '2' },
  ],
  [{ mum_status: 3, mumStatusName: '备孕' }, '当前宝贝', pregnancyForm, { id: '7', type: '备孕' }],
] as const)('the record %o', async ([record, text, route, query]) => {
  openApp(list, { stored: mother, replies: { [`${records}/babyList`]: [{ id: 7, ...record }] } })
  // The pattern is tied to the start only, since the card goes on with further text after these
  // parts.
  await expect.element(cards).toHaveTextContent(new RegExp(`^${text}`))
  await page.getByRole('button', { name: '编辑' }).click()
  expect(currentPage.value).toMatchObject({ route, query })
})

test('another baby becomes the current one', async () => {
  const { world } = openApp(list, { stored: mother })
  const pregnancy = cards.filter({ hasText: '怀孕中' }).getByRole('radio')
  await expect.element(pregnancy).not.toBeChecked()
  await pregnancy.click()
  await expect.element(pregnancy).toBeChecked()
  // The radio alone could be ticked on the page only, so the service's record is checked too.
  expect(world.babies.find(({ isCurrent }) => isCurrent)?.id).toBe('2')
})

test('a baby is deleted once the parent confirms, down to the last', async () => {
  openApp(list, { stored: expecting })
  await remove()
  await read('确定要删除宝宝信息吗？')
  await tap('取消')
  await read('已取消删除')
  await remove()
  await tap('确定')
  await read('已成功删除')
  // This parent has a single baby, so the deletion also brings up the empty list.
  await read('暂无信息')
})

test('a baby that could not be deleted comes back, to try again', async () => {
  openApp(list, {
    stored: expecting,
    replies: { [`${records}/delBaby`]: null },
  })
  await remove()
  await tap('确定')
  await read('正在删除中')
  // The card goes as soon as the parent confirms, before the outcome is known, and has to return
  // when the deletion fails.
  await expect.element(cards).not.toBeInTheDocument()
  await read('删除失败请重试')
  await expect.element(cards).toBeVisible()
})

test('a deletion of which nothing is heard is not called failed', async () => {
  const replies: Record<string, unknown> = {}
  openApp(list, { stored: expecting, replies })
  await remove()
  // Set only now, because the list had to load first. With the deletion and the reload both
  // unanswered, nobody can tell whether the baby is gone, so the text speaks of the network and
  // not of a failure.
  for (const path of ['delBaby', 'babyList']) replies[`${records}/${path}`] = null
  await tap('确定')
  await read('网络不太顺畅')
  await expect.element(cards).toBeVisible()
})

test('a form waits for its record and can ask again; the back key leads to the list', async () => {
  const replies: Record<string, unknown> = { [`${records}/babyDetatil`]: null }
  const { history } = openApp(list, { stored: mother, replies })
  await page.getByRole('button', { name: '编辑' }).first().click()
  await read('暂时没有加载出来')
  // The form's choices must stay away while there is no record, or a parent could fill in blanks
  // over stored data.
  await miss('小公主')
  replies[`${records}/babyDetatil`] = undefined
  await tap('重新加载')
  await expect.element(nickname).toHaveValue('小柚子')
  // The failed load and the retry must leave no extra history entries: one step is enough to reach
  // the list.
  history.go(-1)
  await isOn(list)
})

test('a deleted baby stays away although another was chosen meanwhile', async () => {
  openApp(list, { stored: mother })
  await page.getByRole('button', { name: '删除' }).first().click()
  await tap('确定')
  // Choosing another baby while the deletion is under way can refresh the list. The deleted card
  // must not come back through it.
  await page.getByRole('radio').last().click()
  await read('已成功删除')
  await miss('小柚子')
})
