/*
 * Fills in the first profile as a parent or as an expectant mother and checks the record that
 * reaches the service. A table of incomplete entries settles which message comes first, and the
 * last tests make sure that neither a refusal nor a way back loses the entries unasked.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { toDateText } from '@/utils/dates'
import { expecting, home, journey, openApp } from '../../../tests/app'
import { choose, isOn, miss, open, pick, read, tap, type } from '../../../tests/user'

const route = '/pages/register/registerAccount'
const stored = { uid: '1002' }
const today = toDateText(new Date())

/**
 * A field that is absent or empty is left untouched on the page.
 */
interface Entries {
  nickname?: string
  identity?: string
  status: string
  sex?: string
  babyname?: string
}

/**
 * Has no baby's name on purpose: the first test adds one, and the table below uses the gap as a
 * case of its own.
 */
const baby: Entries = { nickname: '安安爸', identity: '爸爸', status: '有宝宝', sex: '男宝' }
const pregnancy: Entries = { nickname: '晚晚', identity: '妈妈', status: '已孕' }

/**
 * The status comes before sex and baby's name, because those two belong to a baby already born.
 */
async function fillIn({ nickname, identity, status, sex, babyname }: Entries) {
  if (nickname) await type('请输入您的名称', nickname)
  if (identity) await choose(identity)
  await choose(status)
  if (sex) await choose(sex)
  if (babyname) await type('宝宝姓名', babyname)
}

async function chooseToday() {
  // Matches a label that begins with 选择 or 请选择, so one helper serves the date button of either
  // status.
  await page.getByRole('button', { name: /^请?选择/ }).click()
  await pick()
}

type Requests = ReturnType<typeof openApp>['requests']

/** What was stored, with its keys in order. */
const profiles = (requests: Requests) =>
  requests
    .filter(({ path }) => /addBabyPostnatals|expectedDates/.test(path))
    .map(({ path, fields }) => [path, JSON.stringify(fields)])

test('a parent introduces the baby and lands at home', async () => {
  const { requests, world } = openApp(route, { stored })
  await fillIn({ ...baby, babyname: 'Ben' })
  const button = page.getByRole('button', { name: '完成注册' })
  // Everything but the date is filled in, so the date alone holds the button back.
  await expect.element(button).toBeDisabled()
  await chooseToday()
  // The single profile expected below shows that the second click of the pair sends nothing.
  await button.dblClick()
  await read('注册完成')
  await isOn(home)
  // Father is sent as 2 and a born baby as status 1; the mother below is 1 with status 2. Both the
  // numbers and the order of the keys are pinned.
  const profile = {
    ...{ nickname: '安安爸', is_man: 2, status: 1, sex: 1, name: 'Ben' },
    ...{ birth_date: today, uid: '1002' },
  }
  expect(profiles(requests)).toEqual([
    ['/v2/Inoculation/addBabyPostnatals', JSON.stringify(profile)],
  ])
  expect(world.babies.find(({ name }) => name === 'Ben')).toMatchObject({ sex: 'boy' })
})

test('an expectant mother needs no more than the due date', async () => {
  const { requests } = openApp(route, { stored })
  await fillIn(pregnancy)
  await chooseToday()
  await tap('完成注册')
  await isOn(home)
  // The due date travels in `birth_date` too. Sex and name stay in the record as empty texts and
  // aren't left out.
  const profile = {
    ...{ nickname: '晚晚', is_man: 1, status: 2, sex: '', name: '' },
    ...{ birth_date: today, uid: '1002' },
  }
  expect(profiles(requests)).toEqual([['/v2/Inoculation/expectedDates', JSON.stringify(profile)]])
})

test('her name stands in her first checkout', journey, async () => {
  openApp(route, { stored: expecting })
  await fillIn({ ...pregnancy, nickname: '小雨' })
  await chooseToday()
  await tap('完成注册')
  await open('十分钟产后伸展')
  await tap('立即订阅')
  await read('购买账号：小雨')
})

/**
 * The same words serve the user's name and the baby's, so in the table the other entries tell
 * which one is meant.
 */
const wrongName = '姓名请输入中文或英文字母'

// Rows with two gaps fix the order of the checks: user's name, role, sex, baby's name. "No sex"
// also lacks the baby's name, yet the sex is named. The limit lies at 14 letters: 15 are refused,
// while 14 get as far as the missing role.
test.for<[string, Entries, string]>([
  ['no name', { ...baby, nickname: '' }, wrongName],
  ['a name with a digit', { ...pregnancy, nickname: '晚晚2' }, wrongName],
  ['a name with a blank', { ...pregnancy, nickname: 'Anna B' }, wrongName],
  ['a name of 15 letters', { ...pregnancy, nickname: '晚'.repeat(15) }, wrongName],
  ['no role', { ...pregnancy, nickname: '晚'.repeat(14), identity: '' }, '请选择身份'],
  ['neither role nor sex', { ...baby, identity: '', sex: '' }, '请选择身份'],
  ['no sex', { ...baby, sex: '' }, '请选择宝宝性别'],
  ["no baby's name", baby, wrongName],
])('%s is named before anything is sent', async ([, entries, text]) => {
  const { requests } = openApp(route, { stored })
  await fillIn(entries)
  // Without a date the button would be disabled and no message could come.
  await chooseToday()
  await tap('完成注册')
  await read(text)
  expect(profiles(requests)).toEqual([])
})

test('a refusal keeps the entries', async () => {
  const path = '/v2/Inoculation/expectedDates'
  const { requests } = openApp(route, { stored, replies: { [path]: { code: 203, msg: '已登记' } } })
  await fillIn(pregnancy)
  await chooseToday()
  await tap('完成注册')
  await read('已登记')
  await miss('已登记')
  await expect.element(page.getByRole('textbox')).toHaveValue('晚晚')
  // A second request shows that the form is free again after a refusal.
  await tap('完成注册')
  await expect.poll(() => profiles(requests)).toHaveLength(2)
})

test('either way back asks before the entries are lost', async () => {
  const { history } = openApp('/pages/register/quickLogin', { stored })
  navigate(route)
  await type('请输入您的名称', '晚晚')
  const question = page.getByText('离开此页面，已填写信息均会丢失')

  // The browser's own way back comes first, the page's arrow second. Both must stop at the
  // question, and cancelling has to leave the page and its text in place.
  history.go(-1)
  await expect.element(question).toBeVisible()
  await tap('取消')
  await expect.element(question).not.toBeInTheDocument()
  await expect.element(page.getByRole('textbox')).toHaveValue('晚晚')

  await tap('返回')
  await expect.element(question).toBeVisible()
  await tap('确定')
  await isOn(home)
})
