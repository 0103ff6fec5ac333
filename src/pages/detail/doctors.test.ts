/*
 * Follows the doctor pages from departments, profiles and plans to hospitals and registrations.
 * The tests open a route with a stored user or as a visitor, act on the page and compare the
 * requests that the simulated service recorded. Two ways of asking for a sign-in appear: the
 * profile moves to the register page, while the presale opens a drawer and stays where it is.
 * `stack` tells them apart, as it holds the open pages.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { stack } from '@/host/navigation'
import { storage } from '@/host/storage'
import { expecting, mother, openApp } from '../../../tests/app'
import {
  choose,
  chooseTab,
  goBack,
  isOn,
  open,
  read,
  readCode,
  tap,
  typeAt,
} from '../../../tests/user'

const profile = '/pages/detail/doctorDetailpages'
const profilePath = '/v2/Inoculation/doctorDetail'
const signInDrawer = page.getByRole('dialog', { name: '手机号登录' })

test('a department leads to its doctors, and a doctor to their own profile', async () => {
  const { sent } = openApp('/pages/detail/mingyizaixian', { stored: mother })
  await tap('儿童内科 1')
  await read('￥45')
  await open('程砚舟')
  await read('发热、咳嗽、反复呼吸道感染')
  // The doctor list takes the id along, but the profile is asked for with the user alone, so it
  // shows the user's own doctor and not the one that was tapped.
  expect(sent('/healthy/doctor')).toEqual([{ ...mother, id: '21' }])
  expect(sent(profilePath)).toEqual([mother])
})

test('refused departments ask for another try', async () => {
  openApp('/pages/detail/mingyizaixian', { replies: { '/healthy/department/': { code: 203 } } })
  await read('请刷新后重试')
})

// Each row holds a route, the path whose first answer is lost, and a text that appears once the
// second answer has come.
test.for([
  ['/pages/detail/mingyizaixian', '/healthy/department/', '儿童内科'],
  ['/pages/detail/doctorList?doctorId=21', '/healthy/doctor', '程砚舟'],
  ['/pages/detail/sirenyisheng', '/index.php/doctorList', '程砚舟'],
  ['/pages/detail/AdvanceDoctor', '/healthy/buyDay', '99/30/天'],
  ['/pages/mines/inquiry', '/healthy/myDoctor', '程砚舟'],
  ['/pages/mines/docList', '/v2/Doctor/doctorList', '程砚舟'],
  ['/pages/mines/myconsultation', '/v2/User/myAdvisory', '程砚舟'],
] as const)('%s asks again for a list that was lost', async ([route, path, text]) => {
  // The first request takes the null, which stands for a lost answer. After that `shift()` gives
  // undefined, and the service answers as usual.
  const answers = [null]
  openApp(route, { stored: mother, replies: { [path]: () => answers.shift() } })
  await tap('重新加载')
  await read(text)
})

test('the profile shows the own doctor, also after a loss', async () => {
  const answers = [null]
  const replies = { [profilePath]: () => answers.shift() }
  const { sent } = openApp(profile, { stored: mother, replies })
  await tap('重新加载')
  await read('苏禾')
  // Two equal requests: the lost one and the one from the reload button.
  expect(sent(profilePath)).toEqual([mother, mother])
})

test('the profile says so when there is no doctor', async () => {
  openApp(profile, { stored: expecting })
  await read('暂时没有医生信息')
})

test.for([profile, '/pages/index/dangan'])('%s asks a visitor once to sign in', async (route) => {
  const { requests } = openApp(route)
  await isOn('/pages/register/register')
  goBack()
  // One request came before the sign-in and one after the return. The second refusal must not open
  // the register page again, or the button below could not be reached.
  await expect.poll(() => requests.filter(({ path }) => /Detail$/.test(path))).toHaveLength(2)
  await tap('返回首页')
  // Going home leaves a single page on the stack, and it is a tab.
  expect(stack.map(({ isTab }) => isTab)).toEqual([true])
})

test('a visitor signs in on the presale page, chooses a plan and pays', async () => {
  const { sent } = openApp('/pages/detail/AdvanceDoctor')
  // This number has eleven digits and is still refused, so the length alone does not decide.
  await typeAt('请输入11位手机号', '14600000000')
  await tap('登录')
  await read('请输入正确的手机号')
  await typeAt('请输入11位手机号', '13900139000')
  await tap('登录')
  await read('请输入验证码')
  await tap('获取验证码')
  const code = await readCode()
  // The button now counts down the seconds until another code can be requested.
  await read('S后获取')
  await typeAt('动态验证码', 'wrong')
  await tap('登录')
  await read('验证码错误')
  await typeAt('动态验证码', code)
  await tap('登录')
  // The first plan is chosen without a tap, so the choice of 365 below has to replace it.
  await expect.element(page.getByRole('radio', { name: '99/30/天' })).toBeChecked()
  await choose('365/365/天')
  await tap('立即购买>')
  await tap('完成付款')
  await isOn('/pages/information/doctorMy')
  // The token comes into being during the sign-in, so it is read back from the storage instead of
  // being written here.
  expect(sent('/healthy/buyDoctor')).toEqual([
    { uid: '1002', token: storage.get('token'), day: '365' },
  ])
})

test('the presale asks for a sign-in again after its drawer was closed', async () => {
  const { sent } = openApp('/pages/detail/AdvanceDoctor')
  await expect.element(signInDrawer).toBeVisible()
  // Going back closes the drawer and leaves the page open, which is why the buy button can still
  // be tapped.
  goBack()
  await expect.element(page.getByPlaceholder('动态验证码')).not.toBeVisible()
  await tap('立即购买>')
  await expect.element(signInDrawer).toBeVisible()
  expect(sent('/healthy/buyDoctor')).toEqual([])
})

test('a presale that is refused with 403 opens the drawer', async () => {
  const replies = { '/healthy/buyDoctor': { code: 403 } }
  const { sent } = openApp('/pages/detail/AdvanceDoctor', { stored: mother, replies })
  await read('99/30/天')
  await tap('立即购买>')
  await expect.element(signInDrawer).toBeVisible()
  expect(sent('/healthy/buyDoctor')).toEqual([{ ...mother, day: '30' }])
  // The stack still has one page: the refusal with 403 opened a drawer and not the register page.
  expect(stack).toHaveLength(1)
})

test('the first hospital leads to its departments and its home page', async () => {
  openApp('/pages/detail/Appointment')
  await open('有号')
  const entries = page.getByRole('tabpanel')
  await expect.element(entries).toHaveTextContent('生长发育门诊')
  await page.getByRole('tab').nth(8).click()
  await expect.element(entries).toHaveTextContent('伤口护理')
  await page.getByRole('tab').nth(9).click()
  // The text is compared exactly, since a search for a part of it could not prove that the panel
  // is empty.
  await expect.poll(() => entries.element().textContent).toBe('')
  await tap('查看医院主页')
  await read('预约规则')
  // The pages are the appointment page, the hospital's departments and its home page.
  expect(stack).toHaveLength(3)
})

test('the registrations mark the chosen tab', async () => {
  openApp('/pages/mines/registered')
  await chooseTab('进行中')
  await expect.element(page.getByRole('tab', { selected: true })).toHaveTextContent('进行中')
})
