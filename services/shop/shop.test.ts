/*
 * Sends requests to the shop's operations through `ask` and checks the answers: `ec` is 200 for
 * success, 400 for a refusal with its reason in `em`, and 450 for a session that has ended or was
 * never opened. Each test opens services of its own and changes state by asking, or by writing to
 * `world` directly. Tests that need a later day fake the clock and restore it afterwards.
 */
import { expect, test, vi } from 'vitest'
import { openServices } from '../../tests/services.ts'
import type { Fields } from '../call.ts'
import { operations } from './index.ts'

/**
 * 1001 comes with a history: a balance of 268.50 and a bought course with one lesson heard. 1002
 * has neither, so the pair shows whether an answer mixes up two members.
 */
const seeded = { uid: '1001' }
const newcomer = { uid: '1002' }

/**
 * Sends the file as a multipart form. The operation looks for a field named `image`, so another
 * `name` stands for a form without a picture.
 */
function upload({ ask }: ReturnType<typeof openServices>, file: Blob, name = 'image') {
  const body = new FormData()
  body.append(name, file, 'picture')
  return ask('applet_img_upload', {}, { method: 'POST', body })
}

test('knows a member by the uid, a guest by nothing, and neither by a foreign uid', async () => {
  const { ask } = openServices()
  const member = await ask('applet_member_info', seeded)
  expect(member).toMatchObject({
    ec: 200,
    data: { mobile: '13800138000', nickname: '小柚妈妈', slient: 0, vesk_session_applet: '' },
  })
  // Looking at the member page is no error for a guest: the answer is 200 with an empty `mid`.
  // Only an operation that needs a member, such as signing in for points, refuses.
  for (const fields of [{}, { uid: '404' }] as Fields[])
    expect(await ask('applet_member_info', fields)).toMatchObject({ ec: 200, data: { mid: '' } })
  expect(await ask('applet_knowpay_attendance')).toEqual({ ec: 400, em: '请先登录' })
})

test('a login code opens a session, which ends after a while', async () => {
  const { ask } = openServices()
  // The login code used here is simply the uid, so 1002 signs in as 晚晚.
  const { data } = await ask('applet_member_info', { code: '1002', slient: '1' })
  const session = { vesk_session_applet: data.vesk_session_applet }
  expect(await ask('applet_member_info', session)).toMatchObject({ data: { nickname: '晚晚' } })

  // Only `Date` is faked, so real timers that a request may wait for keep running. A day later the
  // session is past its end.
  vi.useFakeTimers({ now: Date.now() + 24 * 3_600_000, toFake: ['Date'] })
  expect(await ask('applet_water_mark', session)).toMatchObject({ ec: 450 })
  vi.useRealTimers()
  expect(await ask('applet_water_mark', { vesk_session_applet: 'x' })).toMatchObject({ ec: 450 })
})

test('a member is who the uid says, whatever session or phone number is left of another', async () => {
  const { ask, world } = openServices()
  // The second user now has the number that 1001 shows in the first test, so finding members by
  // phone would mix the two up.
  world.users[0]!.phone = '13700137000'
  world.users[1]!.phone = '13800138000'
  const { data: mother } = await ask('applet_member_info', { code: '1001' })
  const { vesk_session_applet } = mother
  // Sends the uid of 1002 along with the session of 1001. The uid must win, which shows in the
  // balance of 0.00 instead of 268.50.
  const { data: other } = await ask('applet_member_info', { ...newcomer, vesk_session_applet })
  expect([mother.money, other.money]).toEqual(['268.50', '0.00'])
})

test('finds an operation in any letter case and refuses what it does not know', async () => {
  const { ask } = openServices()
  expect(await ask('applet_Water_Mark')).toMatchObject({ ec: 200 })
  // `constructor` and `__proto__` are found on any plain object, so a lookup that reads inherited
  // properties would take them for operations.
  for (const name of ['', 'applet_nothing', 'constructor', '__proto__'])
    expect(await ask(name)).toEqual({ ec: 400, em: '接口不存在' })
})

test('serves an uploaded picture under the path that it answered', async () => {
  const services = openServices()
  const { data } = await upload(services, new Blob(['pixels'], { type: 'image/png' }))
  // The answered path is relative to the shop's address. The member's avatar is saved by that path
  // and comes back as the full address.
  const address = `http://service.test/local/shop${data.path}`
  const picture = await services.fetch(new Request(address))
  expect(picture.headers.get('content-type')).toBe('image/png')
  expect(await picture.text()).toBe('pixels')

  // An empty nickname leaves the old one in place.
  await services.ask('applet_update_member_info', { ...seeded, avatar: data.path, nickname: '' })
  const { data: member } = await services.ask('applet_member_info', seeded)
  expect(member).toMatchObject({ avatar: address, nickname: '小柚妈妈' })
})

test.each([
  ['a page', new Blob(['<script>'], { type: 'text/html' }), 'image'],
  ['a drawing, which can hold scripts', new Blob(['<svg>'], { type: 'image/svg+xml' }), 'image'],
  ['a picture under another name', new Blob(['pixels'], { type: 'image/png' }), 'file'],
])('refuses to keep %s', async (_, file, name) => {
  expect(await upload(openServices(), file, name)).toEqual({ ec: 400, em: '请选择一张图片' })
})

test('hands out courses page by page, filtered', async () => {
  const { ask } = openServices()
  const list = async (fields: Fields) =>
    (await ask('applet_knowpay_goods_list', fields)).data as { id: number; price: number }[]

  // Pages hold ten and count from 0, and a missing page means the first. Eleven videos therefore
  // give 10, 1 and 0 rows, and eleven different ids show that no row comes twice.
  const videos = [
    await list({ knowType: '3' }),
    await list({ knowType: '3', page: '1' }),
    await list({ knowType: '3', page: '2' }),
  ]
  expect(videos.map((page) => page.length)).toEqual([10, 1, 0])
  expect(new Set(videos.flat().map(({ id }) => id)).size).toBe(11)

  const paid = await list({ knowType: '3', type: '2' })
  expect(paid.length).toBeGreaterThanOrEqual(4)
  expect(paid.every(({ price }) => price > 0)).toBe(true)
  expect(await list({ knowType: '1', keyword: '幼儿园' })).toHaveLength(1)
})

test('a lesson heard to its end counts for the member who owns the course', async () => {
  const { ask } = openServices()
  const progress = async (who: Fields) => {
    const { data } = await ask('applet_knowpay_goods_list', { ...who, keyword: '小月亮晚安故事' })
    return [data[0].hadBuy, data[0].hadReadNum]
  }
  expect(await progress(seeded)).toEqual([1, 1])
  // Lesson ids are the course id times 100 plus the place, so 210102 is the second lesson of
  // course 2101. Hearing it to the end raises the count from 1 to 2, and reporting second 3
  // afterwards must not take that back.
  await ask('applet_knowpay_record_time', { ...seeded, kid: '210102', end: '1' })
  await ask('applet_knowpay_record_time', { ...seeded, kid: '210102', time: '3' })
  expect(await progress(seeded)).toEqual([1, 2])
  expect(await progress(newcomer)).toEqual([0, 0])
})

test('recommends articles that are in the mall and among the courses, then the next ones', async () => {
  const { ask, world } = openServices()
  const first = (await ask('applet_knowpay_recommend_goods')).data
  const next = (await ask('applet_knowpay_recommend_goods')).data
  // A recommended id has to exist twice, as goods and as a course, and the type given must be that
  // of the course.
  for (const { id, type } of [...first, ...next]) {
    expect(world.shop.goods.some((goods) => goods.id === id)).toBe(true)
    expect(world.shop.courses.find((course) => course.id === id)?.type).toBe(type)
  }
  expect(next[0].id).not.toBe(first[0].id)
})

test('gives points for signing in once a day', async () => {
  const { ask } = openServices()
  expect(await ask('applet_knowpay_attendance', newcomer)).toMatchObject({
    ec: 200,
    data: { point: 5, msg: '签到成功，获得5积分' },
  })
  expect(await ask('applet_knowpay_attendance', newcomer)).toMatchObject({ ec: 400 })

  vi.useFakeTimers({ now: Date.now() + 24 * 3_600_000, toFake: ['Date'] })
  expect(await ask('applet_knowpay_attendance', newcomer)).toMatchObject({ ec: 200 })
  vi.useRealTimers()
})

test('binds a newcomer to the inviter once', async () => {
  const { ask } = openServices()
  const { data: inviter } = await ask('applet_member_info', seeded)
  const bind = (who: Fields, mid: string) => ask('applet_three_set_level_new', { ...who, mid })
  // An unknown `mid` and the member's own are refused before the valid one is tried, so the later
  // success also shows that the refusals bound nothing.
  expect(await bind(newcomer, 'nobody')).toMatchObject({ ec: 400 })
  expect(await bind(seeded, inviter.mid)).toMatchObject({ ec: 400 })
  expect(await bind(newcomer, inviter.mid)).toMatchObject({ ec: 200 })
  // The same link may be opened again; another's changes nothing.
  expect(await bind(newcomer, inviter.mid)).toMatchObject({ ec: 200 })
  expect(await bind(newcomer, '81001')).toMatchObject({ ec: 400, em: '您已经有邀请人了' })
})

test('draws a poster whose code opens the course for a friend', async () => {
  const { ask, fetch } = openServices()
  const { data } = await ask('applet_knowpay_course_shareposter', { ...seeded, id: '2101' })
  const poster = await fetch(new Request(data.shareImg))
  expect(poster.headers.get('content-type')).toBe('image/svg+xml')
  expect(await poster.text()).toContain('小月亮晚安故事')
  // The link carries the sharer's `mid`, 80001, and not the uid 1001, which would sign the friend
  // in as the sharer.
  expect(decodeURIComponent(data.qrcode)).toContain(
    'http://service.test/#/pagesA/audioDetail/audioDetail?id=2101&mid=80001',
  )
})

test('answers odd input instead of failing', async () => {
  const { ask, world } = openServices()
  const odd = ['', '-1', '1e99', 'null', '[', '{"__proto__":1}', '<svg>', '%', '__proto__']
  const names = [
    'id',
    'gid',
    'kid',
    'mid',
    'page',
    'goodsNum',
    'knowType',
    'time',
    'tplIds',
    'type',
  ]
  // Puts each odd value into all ten fields at once, for one operation after another in the same
  // world, so what one of them stores is there for the next. A thrown error or any other code
  // fails the test.
  for (const map of operations.keys())
    for (const value of odd) {
      const fields = Object.fromEntries(names.map((name) => [name, value]))
      expect([200, 400]).toContain((await ask(map, { ...seeded, ...fields })).ec)
    }
  // No odd value may have created a user.
  expect(world.users).toHaveLength(2)
})
