import { expect, test } from 'vitest'
import { asJson, openServices } from '../../../tests/services.ts'
import type { Fields } from '../../call.ts'
import { addDays, today } from '../../dates.ts'

const member = { id: '1001', uid: '1001' }
const phone = '13700137000'

test.for([
  ['', 280],
  ['28', 280],
  ['33', 285],
  ['abc', 280],
] as const)('with a cycle of "%s" days the baby is due after %i days', async ([cycle, days]) => {
  const { post, get, signIn } = openServices()
  const identity = await signIn(phone)
  const lastPeriod = addDays(today(), -100)
  const { data } = await post('/v2/Inoculation/expectedDate', {
    ...{ ...identity, last_menstrual_day: lastPeriod, menstrual_day: cycle, expected_time: '' },
  })
  expect(data).toBe(addDays(lastPeriod, days))
  const card = await get('/v2/baby/babayTx', { id: identity.uid })
  const daysPregnant = 380 - days
  expect(card.data.week).toBe(`${Math.floor(daysPregnant / 7)}周${daysPregnant % 7}天`)
})

test('the status editor keeps a chosen due date, unless a last period was chosen as well', async () => {
  const { post, signIn } = openServices()
  const identity = await signIn(phone)
  const save = (expected_time: string, last_menstrual_day = '2020-06-08') =>
    post('/v2/Inoculation/expectedDate', {
      ...{ ...identity, last_menstrual_day, menstrual_day: '', expected_time },
    })
  expect(await save('')).toMatchObject({ code: 203 })
  const dueDate = addDays(today(), 90)
  expect(await save(dueDate)).toMatchObject({ data: dueDate })
  expect(await save(dueDate, '2021-06-08')).toMatchObject({ code: 203 })
})

test('the record marked as current is the one on the home tab', async () => {
  const { get } = openServices()
  const born = await get('/v2/baby/babayTx', member)
  expect(born.data).toMatchObject({ mum_status: 1, monday: '小柚子' })
  // The days left over depend on the length of the last month.
  expect(born.data.year).toMatch(/^8个月1\d天$/)

  const [, pregnancy] = await get('/v2/Baby/babyList', member)
  await get('/v2/Baby/setDefaultBaby', { id: pregnancy.id })
  expect(await get('/v2/baby/babayTx', member)).toMatchObject({ data: { mum_status: 2 } })
  expect(await get('/v2/baby/babayDay', member)).toMatchObject({ data: [] })

  await get('/v2/Baby/delBaby', { id: pregnancy.id })
  expect(await get('/v2/baby/babayTx', member)).toMatchObject({ data: { monday: '小柚子' } })
})

test('a born baby is saved, changed, and refused where nothing changed', async () => {
  const { get, signIn } = openServices()
  const { uid } = await signIn(phone)
  const save = async (record: object) =>
    (await get('/v2/Baby/addBabyInfo', asJson({ uid, id: '', onlychild: 0, ...record }))).code
  expect(await get('/v2/Baby/babyList', { uid })).toMatchObject({ code: 205 })
  expect(await save({ babybirth: addDays(today(), 1) })).toBe(205)
  expect(await save({ babybirth: '2024-02-29', baby_name: '豆豆', sex: 1 })).toBe(200)

  const [{ id, baby_logo: headimg, isShowName }] = await get('/v2/Baby/babyList', { uid })
  expect(isShowName).toBe('默认')
  const record = { id, headimg, babybirth: '2024-02-29', baby_name: '豆豆', sex: 1 }
  expect(await save(record)).toBe(500)
  expect(await save({ ...record, weight: '12' })).toBe(200)
  expect(await save({ ...record, uid: '1002' })).toBe(205)
})

test('a dose that was given is done in the schedule and gone from the reminders', async () => {
  const { get } = openServices()
  const [dose] = (await get('/v2/baby/babayDay', member)).data
  const change = (fields: object) =>
    get('/v2/baby/babayDay', { ...member, type: '2', y_tips: dose.id, ...fields })
  const detail = async () =>
    (await get('/v2/baby/babayDay', { ...member, type: '3', y_tips: dose.id })).data

  const date = addDays(today(), 5)
  await change({ status: '1', time: date })
  expect(await detail()).toMatchObject({ status: 1, time: date })
  await change({ status: '2', time: date })
  expect(await detail()).toMatchObject({ status: 2, time: today() })

  const reminders = (await get('/v2/baby/babayDay', member)).data
  expect(reminders).not.toContainEqual(dose)
  const schedule = (await get('/v2/baby/babayDay', { ...member, type: '1' })).data
  expect(schedule).toContainEqual(expect.objectContaining({ id: dose.id, y_tips: 1 }))
})

test('a collected recipe stays collected until it is given back', async () => {
  const { get } = openServices()
  const recipe = { uid: '1001', id: '1' }
  const isCollected = async () => (await get('/v2/finding/findDetail', recipe)).isCollect
  expect(await isCollected()).toBe(0)
  await get('/v2/Finding/collection', { ...recipe, type: '1' })
  expect(await isCollected()).toBe(1)
  await get('/v2/Finding/collection', { ...recipe, type: '2' })
  expect(await isCollected()).toBe(0)
})

test('a known prenatal tip leaves the home tab and counts its reader', async () => {
  const { get } = openServices()
  const expecting = { id: '1002' }
  const { prenatale } = (await get('/v2/baby/prenatale', expecting)).data
  expect((await get('/v2/baby/prenatale_all', expecting)).data).toHaveProperty('prenatale')
  await get('/v2/baby/prenatale', { ...expecting, type: '1' })
  expect((await get('/v2/baby/prenatale', expecting)).data.prenatale).toBe(prenatale + 1)
  expect((await get('/v2/baby/prenatale_all', expecting)).data).not.toHaveProperty('prenatale')
})

test('an invited person who accepts sees the same baby', async () => {
  const { post, get, signIn, messages } = openServices()
  const mother = await signIn('13800138000')
  const father = await signIn(phone)
  const invite = async (identity: object, telephone: string) =>
    (await post('/login/sendUrl', { ...identity, telephone })).code
  const answer = async (status: string) =>
    (await post('/v2/Vip/sureBindSuccess', { ...father, phone: '', status })).code

  expect(await invite(father, '13900139000')).toBe(206)
  expect(await invite(mother, '13800138000')).toBe(201)
  expect(await answer('2')).toBe(203)

  expect(await invite(mother, phone)).toBe(200)
  expect(messages.at(-1)).toMatchObject({ phone, text: expect.stringContaining('小柚妈妈') })
  expect([await answer('3'), await answer('2')]).toEqual([200, 203])

  expect(await invite(mother, phone)).toBe(200)
  expect(await answer('2')).toBe(200)
  expect(await get('/v2/Baby/babyList', father)).toEqual(await get('/v2/Baby/babyList', mother))
  expect(await invite(mother, '13900139000')).toBe(205)
  expect(await invite(await signIn('13900139000'), phone)).toBe(202)
})

test('who joins another family brings the albums and the kindergarten child along', async () => {
  const { post, signIn } = openServices()
  const [mother, inviter] = [await signIn('13800138000'), await signIn('13900139000')]
  const paths = ['/v2/Photo/photoTypeList', '/v2/Homes/childrenList']
  const thingsOf = (identity: Fields) => Promise.all(paths.map((path) => post(path, identity)))
  const before = await thingsOf(mother)
  await post('/login/sendUrl', { ...inviter, telephone: '13800138000' })
  await post('/v2/Vip/sureBindSuccess', { ...mother, status: '2' })
  expect([await thingsOf(mother), await thingsOf(inviter)]).toEqual([before, before])
})
