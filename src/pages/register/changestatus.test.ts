/*
 * Drives the status page in a running app, from the role choice that leads to it to the save that
 * leads home. The tests open the app with a stored user, act through the visible controls and
 * compare the recorded requests field by field. The later ones look at what surrounds a save: a
 * refusal, a position that never arrives, and a user who goes back before the answer.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { rest } from '@/api/rest'
import { back, currentPage, navigate } from '@/host/navigation'
import { feedback } from '@/host/feedback'
import { storage } from '@/host/storage'
import { toDateText } from '@/utils/dates'
import { expecting, home, openApp } from '../../../tests/app'
import { choose, isOn, miss, pick, read, standAt, tap, tapAtOnce } from '../../../tests/user'

const route = '/pages/register/changestatus'
/**
 * The role request repeats this whole record, phone included, while the saves further down are
 * expected to carry the fields of `expecting` alone.
 */
const stored = { ...expecting, phone: '13900139000' }
const today = toDateText(new Date())

/**
 * Takes the picker's offered day as it stands; the tests rely on that day being `today`.
 */
async function chooseToday(field: string) {
  await page.getByRole('button', { name: field }).click()
  await pick()
}

test('the role choice leads on to the status', async () => {
  const { sent } = openApp('/pages/register/bao', { stored })
  await expect.element(page.getByRole('radio', { name: '宝妈' })).toBeChecked()
  await choose('宝爸')
  await tap('确认')
  await isOn(route)
  expect(sent('/v2/vip/addUserRole')).toEqual([{ ...stored, status: '2' }])
})

test('a chosen due date is saved, and the service learns where the phone is', async () => {
  standAt([30.2, 120.3])
  const { sent, world } = openApp(route, { stored })
  await chooseToday('您的预产期')
  await tap('保存')
  await read('保存成功')
  await isOn(home)
  // Of the three dates only `expected_time` holds the user's choice. The other two go out with
  // values that nobody entered here, and the comparison pins them too.
  expect(sent('/v2/Inoculation/expectedDate')).toEqual([
    { ...expecting, last_menstrual_day: '2020-06-08', menstrual_day: '', expected_time: today },
  ])
  // Nobody waits for the position report on the way home, so the test polls until the service has
  // stored the city. Only then is the request below sure to be recorded. Latitude and longitude
  // leave the page as numbers and are recorded as text.
  await expect.poll(() => world.users[1]!.city).toBe('杭州市')
  expect(sent('/index.php/Personal/upUserMsg')).toEqual([
    {
      ...{ uid: '1002', country: '中国', province: '浙江省', city: '杭州市' },
      ...{ lat: '30.2', lng: '120.3', phone_type: storage.get('systemInfo') },
    },
  ])
})

test('a born baby is saved; who keeps their place secret comes home as well', async () => {
  standAt()
  const { sent } = openApp(route, { stored })
  await choose('已出生')
  await expect.element(page.getByRole('radio', { name: '小王子' })).toBeChecked()
  await choose('小公主')
  await page.getByRole('textbox').fill('安安')
  await chooseToday('宝宝生日：')
  await tap('保存')
  await read('保存成功')
  await isOn(home)
  // `getAddress` swallows a declined position. If it let the rejection through, this message would
  // stand where the user expects word of the save.
  expect(feedback.toast?.text).not.toBe('已拒绝请求')
  expect(sent('/v2/Inoculation/addBabyPostnatal')).toEqual([
    { ...expecting, name: '安安', birth_date: today, sex: '2' },
  ])
  expect(sent('/index.php/Personal/upUserMsg')).toEqual([])
})

test.for(['怀孕了', '已出生'])('a refused save of "%s" says so and stays', async (status) => {
  // The spy has no replacement, so it merely counts. No call after the refusal shows that the
  // position is asked for once a save has succeeded, not alongside it.
  const locating = vi.spyOn(navigator.geolocation, 'getCurrentPosition')
  const refusal = { code: 203, msg: '资料有误' }
  // Each status saves through its own path, so both refuse and one test body serves both rows.
  openApp(route, {
    stored,
    replies: {
      '/v2/Inoculation/expectedDate': refusal,
      '/v2/Inoculation/addBabyPostnatal': refusal,
    },
  })
  await choose(status)
  await tap('保存')
  await read('资料有误')
  expect(locating).not.toHaveBeenCalled()
  expect(currentPage.value?.route).toBe(route)
})

test('the due date is computed from a last period that the user chose', async () => {
  const { sent } = openApp(route, { stored })
  await tap('计算预产期')
  // With no last period chosen the tap must end in a message, which the empty request list
  // confirms.
  await tap('计算')
  await read('请选择末次月经')
  expect(sent('/v2/Inoculation/expectedDate')).toEqual([])

  await chooseToday('末次月经:')
  await page.getByRole('textbox').fill('30')
  await tap('计算')
  await read('保存成功')
  expect(sent('/v2/Inoculation/expectedDate')).toEqual([
    { ...expecting, last_menstrual_day: today, menstrual_day: '30', expected_time: '' },
  ])
  const dueDate = new Date()
  // `setDate` carries surplus days into later months: from 1 March, day 283 of March becomes 8
  // December.
  dueDate.setDate(dueDate.getDate() + 282)
  await read(toDateText(dueDate))

  // Switching to the other status and back must not lose the computed date.
  await choose('已出生')
  await choose('怀孕了')
  await read(toDateText(dueDate))
  await tap('取消计算')
  await isOn(home)
})

test('a save leads home without waiting for the phone to find its place', async () => {
  // Neither callback is ever called, so the position stays pending for good. A save that waited
  // for the report would never reach home.
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation(() => {})
  openApp(route, { stored })
  await chooseToday('您的预产期')
  await tap('保存')
  await isOn(home)
})

test('who leaves the roles before their answer is led nowhere', async () => {
  const { sent } = openApp('/pages/mines/babyInvite', { stored })
  // Opened on top of another page, so that `back` has somewhere to return to and a wrong step
  // onward would show in the route.
  navigate('/pages/register/bao')
  await tapAtOnce('确认')
  back()
  // Proves that the tap did send its request before the user left; otherwise the route check would
  // pass for nothing.
  await expect.poll(() => sent('/v2/vip/addUserRole')).toHaveLength(1)
  // A later call's round trip ends after that answer.
  await rest('/v2/Homes/getStoreList')
  expect(currentPage.value?.route).toBe('/pages/mines/babyInvite')
})

test('who leaves the status before its answer is led nowhere', async () => {
  const replies = { '/v2/Inoculation/expectedDate': { code: 200 } }
  openApp('/pages/mines/babyInvite', { stored, replies })
  navigate(route)
  await tapAtOnce('保存')
  back()
  // The result is still told after the user has gone back. Only the step home is dropped.
  await read('保存成功')
  // The toast outlasts the wait before the step.
  await miss('保存成功')
  expect(currentPage.value?.route).toBe('/pages/mines/babyInvite')
})
