/*
 * Drives the doctor service through the calls a phone makes and the pages it opens: paying for a
 * doctor, changing doctor, asking questions. openClinic starts the services and signs a user in,
 * whose fields the tests then pass along with their calls. Some tests reach into the world, to
 * read a consultation's number or to end a period. The last one talks to openChat directly,
 * without a socket.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../tests/services.ts'
import { addDays, today } from '../dates.ts'
import { openChat } from './chat.ts'

/**
 * The default number belongs to the member whose period with doctor 1 is created with the world.
 * Tests that need somebody without a doctor pass another.
 */
async function openClinic(phone = '13800138000') {
  const services = openServices()
  const user = await services.signIn(phone)
  const consult = (doctor_id: string) =>
    services.post('/v2/Doctor/advisoryDoctor', { ...user, doctor_id })
  const visit = async (address: string) => (await services.fetch(new Request(address))).text()
  const write = (address: string, fields: Record<string, string>) =>
    services.fetch(new Request(address, { method: 'POST', body: new URLSearchParams(fields) }))
  return { ...services, user, consult, visit, write }
}

test('a doctor is held from the payment on, and the consultation can be rated', async () => {
  const { world, post, get, user, consult, visit, write } = await openClinic('13900139000')
  const { data } = await post('/v2/Doctor/buyVipUser', { ...user, day: '30', doctor_id: '3' })
  expect(await consult('3')).toMatchObject({ code: 203 })

  // The purchase gives an order as query text. Posting its fields to its own notify_url plays the
  // payment's notice, and the doctor is held only after that.
  const order = Object.fromEntries(new URLSearchParams(data))
  await write(order.notify_url!, order)
  expect(await consult('3')).toMatchObject({ code: 200 })
  expect((await post('/v2/vip/vipDetail', user)).data).toMatchObject({
    vipDetail: { limit_time: addDays(today(), 30) },
    doctorDeatail: { name: '叶知微' },
  })

  const [row] = (await get('/v2/User/myAdvisory', user)).data
  expect(row).toMatchObject({ name: '叶知微', is_buy: 1 })
  const { number: order_no } = world.care.consultations.at(-1)!
  const rating = { order_no, quality: '5', attitude: '4', text: '很耐心' }
  await post('/healthy/doctorComment', { ...user, ...rating })
  const [{ url }] = (await post('/healthy/myDoctor', user)).data
  expect(await visit(url)).toContain('质量 5 星，态度 4 星。很耐心')
})

test('a change of doctor moves the service, and is for members only', async () => {
  const { post, user, consult, signIn } = await openClinic()
  await post('/v2/Vip/setVipDoctor', { ...user, doctor_id: '2' })
  expect([(await consult('1')).code, (await consult('2')).code]).toEqual([203, 200])
  const other = await signIn('13900139000')
  expect((await post('/v2/Vip/setVipDoctor', { ...other, doctor_id: '2' })).code).toBe(203)
})

test('the consultation page shows a question as text, and takes none after the period', async () => {
  const { world, consult, visit, write } = await openClinic()
  const { data: address } = await consult('1')
  await write(address, { text: '<b>发烧</b>' })
  // The angle brackets come back as their character codes, 60 and 62. The pattern's dot crosses no
  // line break, so question and answer must also stand on one line of the page.
  expect(await visit(address)).toMatch(/&#60;b&#62;发烧.*现在体温多少/)

  // Last days are compared with today as texts, so setting yesterday ends the period without
  // touching the clock.
  world.care.periods[0]!.until = addDays(today(), -1)
  await write(address, { text: '还在吗' })
  expect(await visit(address)).toContain('服务已到期')
  expect(await visit(address)).not.toContain('还在吗')
})

test('the consultation page runs its own script and no other', async () => {
  const { consult, fetch } = await openClinic()
  const { data: address } = await consult('1')
  const [first, second] = [await fetch(new Request(address)), await fetch(new Request(address))]
  const [, nonce] = (await first.text()).match(/<script nonce="(\w+)">/)!
  expect(first.headers.get('content-security-policy')).toBe(`script-src 'nonce-${nonce}'`)
  expect(await second.text()).not.toContain(nonce)

  const picture = await fetch(new Request(new URL('/local/pictures/logo/a.svg', address)))
  expect(picture.headers.get('content-security-policy')).toBe("script-src 'none'")
})

test('the chat bears unreadable frames, and shows a stranger nothing', () => {
  const heard: unknown[] = []
  const send = (text: string) => heard.push(JSON.parse(text).content)
  const receive = openChat({ base: '', send }, openServices().world)
  const join = { type: 1, userCode: 'nobody', toPeopleId: 'doctor-1' }
  // Encoding turns the leading brace into %7B, which sends these frames down the decoding path of
  // readJson.
  const frames = [join, { type: 'text', content: '你好' }].map((frame) => JSON.stringify(frame))
  for (const frame of ['%', 'null', ...frames.map(encodeURI)]) receive(frame)
  // The greeting and an empty history are all that comes. The unknown user code leaves the chat
  // without partners, so the text that follows is dropped unanswered.
  expect(heard).toEqual(['连接成功', {}])
})
