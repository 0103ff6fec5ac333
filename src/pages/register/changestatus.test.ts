import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { toDateText } from '@/utils/dates'
import { openApp } from '../../../tests/app'
import { pick, read, tap } from '../../../tests/user'

const route = '/pages/register/changestatus'
const home = '/pages/index/page/inoculations'
const stored = { uid: '1002', token: 'token-1002', phone: '13900139000' }
const signedIn = { uid: '1002', token: 'token-1002' }
const today = toDateText(new Date())

/** A save gives its success a second before it leads home. */
const isOn = (target: string) =>
  vi.waitFor(() => expect(currentPage.value?.route).toBe(target), { timeout: 3000 })

async function chooseToday(field: string) {
  await page.getByRole('button', { name: field }).click()
  await pick()
}

/** The phone stands in Hangzhou, or keeps its place to itself. */
function locate(isAllowed: boolean) {
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((answer, refuse) =>
    isAllowed
      ? answer({ coords: { latitude: 30.2, longitude: 120.3 } } as GeolocationPosition)
      : refuse?.({ code: 1 } as GeolocationPositionError),
  )
}

type Requests = ReturnType<typeof openApp>['requests']

const sent = (requests: Requests, path: string) =>
  requests.filter((request) => request.path === path).map(({ fields }) => fields)

test('the role choice leads on to the status', async () => {
  const { requests } = openApp('/pages/register/bao', { stored })
  await expect.element(page.getByRole('radio', { name: '宝妈' })).toBeChecked()
  await page.getByRole('radio', { name: '宝爸' }).click()
  await tap('确认')
  await isOn(route)
  expect(sent(requests, '/v2/vip/addUserRole')).toEqual([{ ...stored, status: '2' }])
})

test('a chosen due date is saved, and the service learns where the phone is', async () => {
  locate(true)
  const { requests, world } = openApp(route, { stored })
  await chooseToday('您的预产期')
  await tap('保存')
  await read('保存成功')
  await isOn(home)
  expect(sent(requests, '/v2/Inoculation/expectedDate')).toEqual([
    { ...signedIn, last_menstrual_day: '2020-06-08', menstrual_day: '', expected_time: today },
  ])
  expect(sent(requests, '/index.php/Personal/upUserMsg')).toEqual([
    {
      ...{ uid: '1002', country: '中国', province: '浙江省', city: '杭州市' },
      ...{ lat: '30.2', lng: '120.3', phone_type: storage.get('systemInfo') },
    },
  ])
  expect(world.users.find(({ uid }) => uid === '1002')?.city).toBe('杭州市')
})

test('a born baby is saved; who keeps their place secret comes home as well', async () => {
  locate(false)
  const { requests } = openApp(route, { stored })
  await page.getByRole('radio', { name: '已出生' }).click()
  await expect.element(page.getByRole('radio', { name: '小王子' })).toBeChecked()
  await page.getByRole('radio', { name: '小公主' }).click()
  await page.getByRole('textbox').fill('安安')
  await chooseToday('宝宝生日：')
  await tap('保存')
  await read('保存成功')
  await read('已拒绝请求')
  await isOn(home)
  expect(sent(requests, '/v2/Inoculation/addBabyPostnatal')).toEqual([
    { ...signedIn, name: '安安', birth_date: today, sex: '2' },
  ])
  expect(sent(requests, '/index.php/Personal/upUserMsg')).toEqual([])
})

test.for(['怀孕了', '已出生'])('a refused save of "%s" says so and stays', async (status) => {
  const locating = vi.spyOn(navigator.geolocation, 'getCurrentPosition')
  const refusal = { code: 203, msg: '资料有误' }
  openApp(route, {
    stored,
    replies: {
      '/v2/Inoculation/expectedDate': refusal,
      '/v2/Inoculation/addBabyPostnatal': refusal,
    },
  })
  await page.getByRole('radio', { name: status }).click()
  await tap('保存')
  await read('资料有误')
  expect(locating).not.toHaveBeenCalled()
  expect(currentPage.value?.route).toBe(route)
})

test('the due date is computed from a last period that the user chose', async () => {
  const { requests } = openApp(route, { stored })
  await tap('计算预产期')
  await tap('计算')
  await read('请选择末次月经')
  expect(sent(requests, '/v2/Inoculation/expectedDate')).toEqual([])

  await chooseToday('末次月经:')
  await page.getByRole('textbox').fill('30')
  await tap('计算')
  await read('保存成功')
  expect(sent(requests, '/v2/Inoculation/expectedDate')).toEqual([
    { ...signedIn, last_menstrual_day: today, menstrual_day: '30', expected_time: '' },
  ])
  const dueDate = new Date()
  dueDate.setDate(dueDate.getDate() + 282)
  await read(toDateText(dueDate))

  await page.getByRole('radio', { name: '已出生' }).click()
  await page.getByRole('radio', { name: '怀孕了' }).click()
  await read(toDateText(dueDate))
  await tap('取消计算')
  await isOn(home)
})

test('a late position changes nothing for who has gone back', async () => {
  let answer = () => {}
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((_, refuse) => {
    answer = () => refuse?.({ code: 3 } as GeolocationPositionError)
  })
  openApp('/pages/mines/babyInvite', { stored })
  navigate(route)
  await chooseToday('您的预产期')
  await tap('保存')
  await read('保存成功')
  await new Promise((resolve) => setTimeout(resolve, 1000))
  await tap('返回')
  answer()
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(currentPage.value?.route).toBe('/pages/mines/babyInvite')
})
