/*
 * Checks the calls around babies and families from the outside, by sending requests to freshly
 * opened services and reading what other calls then show. Most tests either use the two sample
 * members or sign in with a number that neither of them has, which gives a user without a baby. A
 * few reach into the world directly, to set up records or dates that would be tedious to enter
 * through forms. Dates are counted from today, so results don't depend on the day of the run.
 */
import { expect, test } from 'vitest'
import { asJson, openServices } from '../../../tests/services.ts'
import type { Fields } from '../../call.ts'
import { addDays, addMonths, daysAgo, today } from '../../dates.ts'
import type { Baby } from '../../world.ts'
import { newBaby } from '../content/members.ts'
import { doses, type Dose } from '../content/vaccines.ts'

/**
 * Some calls take the user as id and others as uid, so both are sent.
 */
const member = { id: '1001', uid: '1001' }
/**
 * Neither sample member has this number, so signing in with it starts without any record.
 */
const phone = '13700137000'

// A pregnancy is counted as 280 days for a cycle of 28, and each further day of the cycle moves
// the due date by one: 33 gives 285. An empty or unreadable cycle counts as 28.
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
  // The last period was 100 days ago, so the baby is due in days - 100, and 280 less that has
  // passed. For 280 days this is 100, shown as 14 weeks and 2 days; for 285 it is 95, or 13 weeks
  // and 4 days.
  const daysPregnant = 380 - days
  expect(card.data.week).toBe(`${Math.floor(daysPregnant / 7)}周${daysPregnant % 7}天`)
})

test('the status editor keeps a chosen due date, unless a last period was chosen as well', async () => {
  const { post, signIn } = openServices()
  const identity = await signIn(phone)
  // The form sends a last period even if nobody chose one. The default here is that untouched
  // value, and the saves below show that it doesn't count as a choice.
  const save = (expected_time: string, last_menstrual_day = '2020-06-08') =>
    post('/v2/Inoculation/expectedDate', {
      ...{ ...identity, last_menstrual_day, menstrual_day: '', expected_time },
    })
  // With neither a due date nor a chosen period there is nothing to go by.
  expect(await save('')).toMatchObject({ code: 203 })
  const dueDate = addDays(today(), 90)
  expect(await save(dueDate)).toMatchObject({ data: dueDate })
  // Another date counts as chosen and goes before the due date. It lies years back, so the save is
  // refused although the due date alone was accepted.
  expect(await save(dueDate, '2021-06-08')).toMatchObject({ code: 203 })
})

test('the record marked as current is the one on the home tab', async () => {
  const { get } = openServices()
  const born = await get('/v2/baby/babayTx', member)
  expect(born.data).toMatchObject({ mum_status: 1, monday: '小柚子' })
  // The days left over depend on the length of the last month.
  expect(born.data.year).toMatch(/^8个月1\d天$/)

  // The list keeps the order of the sample data, where the pregnancy comes second.
  const [, pregnancy] = await get('/v2/Baby/babyList', member)
  await get('/v2/Baby/setDefaultBaby', { id: pregnancy.id })
  expect(await get('/v2/baby/babayTx', member)).toMatchObject({ data: { mum_status: 2 } })
  // Vaccine reminders belong to a born baby, so a current pregnancy has none.
  expect(await get('/v2/baby/babayDay', member)).toMatchObject({ data: [] })

  // Deleting the current record hands its mark to the one that remains, which the last check
  // relies on.
  await get('/v2/Baby/delBaby', { id: pregnancy.id })
  expect(await get('/v2/baby/babayTx', member)).toMatchObject({ data: { monday: '小柚子' } })
})

test('a born baby is saved, changed, and refused where nothing changed', async () => {
  const { get, signIn } = openServices()
  const { uid } = await signIn(phone)
  const save = async (record: object) =>
    (await get('/v2/Baby/addBabyInfo', asJson({ uid, id: '', onlychild: 0, ...record }))).code
  expect(await get('/v2/Baby/babyList', { uid })).toMatchObject({ code: 205 })
  // A birthday can't lie in the future.
  expect(await save({ babybirth: addDays(today(), 1) })).toBe(205)
  expect(await save({ babybirth: '2024-02-29', baby_name: '豆豆', sex: 1 })).toBe(200)

  // The picture address is taken from the list, as the app does when it fills its form. The only
  // record of a user is the default without being chosen.
  const [{ id, baby_logo: headimg, isShowName }] = await get('/v2/Baby/babyList', { uid })
  expect(isShowName).toBe('默认')
  const record = { id, headimg, babybirth: '2024-02-29', baby_name: '豆豆', sex: 1 }
  // The same values again, including that address, count as no change.
  expect(await save(record)).toBe(500)
  expect(await save({ ...record, weight: '12' })).toBe(200)
  // Another user can't save to this record, even with its right id.
  expect(await save({ ...record, uid: '1002' })).toBe(205)
})

test('a dose that was given is done in the schedule and gone from the reminders', async () => {
  const { get } = openServices()
  // Any dose that is due will do; the first reminder saves naming one.
  const [dose] = (await get('/v2/baby/babayDay', member)).data
  // Type '2' changes a dose and type '3' reads it. In both, y_tips carries the id of the dose.
  const change = (fields: object) =>
    get('/v2/baby/babayDay', { ...member, type: '2', y_tips: dose.id, ...fields })
  const detail = async () =>
    (await get('/v2/baby/babayDay', { ...member, type: '3', y_tips: dose.id })).data

  const date = addDays(today(), 5)
  // Status '1' plans the dose for a day, and the day is kept.
  await change({ status: '1', time: date })
  expect(await detail()).toMatchObject({ status: 1, time: date })
  // Status '2' records it as given. The time sent along still lies five days ahead, so today is
  // expected in its place.
  await change({ status: '2', time: date })
  expect(await detail()).toMatchObject({ status: 2, time: today() })

  const reminders = (await get('/v2/baby/babayDay', member)).data
  expect(reminders).not.toContainEqual(dose)
  const schedule = (await get('/v2/baby/babayDay', { ...member, type: '1' })).data
  // In the schedule y_tips is a mark for done and no longer an id.
  expect(schedule).toContainEqual(expect.objectContaining({ id: dose.id, y_tips: 1 }))
})

test('a vaccination that was given stands in the downloaded health file', async () => {
  const { get, post, fetch, signIn } = openServices()
  const identity = await signIn('13800138000')
  // The export answers with an address, and the file itself has to be fetched from there.
  const download = async () => {
    const { data } = await post('/v2/Baby/exportHealthFile', identity)
    return (await fetch(new Request(data.pictureUrl))).text()
  }
  // The sample baby has had the doses up to month 6, and this vaccine starts at month 8, so it is
  // missing at first.
  expect(await download()).not.toContain('麻腮风疫苗')
  // Looked up by name, because the ids shift whenever the schedule changes.
  const { id } = doses.find(({ name }) => name === '麻腮风疫苗（第1剂）')!
  await get('/v2/baby/babayDay', { ...member, type: '2', y_tips: id, status: '2' })
  expect(await download()).toContain('麻腮风疫苗')
})

test('a collected recipe stays collected until it is given back', async () => {
  const { get } = openServices()
  // The sample member has collected '4', '5' and '7', so this recipe starts out uncollected.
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
  // Here prenatale is the number of readers, while in the answer of prenatale_all the same name
  // holds the tip itself.
  const { prenatale } = (await get('/v2/baby/prenatale', expecting)).data
  expect((await get('/v2/baby/prenatale_all', expecting)).data).toHaveProperty('prenatale')
  await get('/v2/baby/prenatale', { ...expecting, type: '1' })
  expect((await get('/v2/baby/prenatale', expecting)).data.prenatale).toBe(prenatale + 1)
  // The tip is left out altogether once it is known, not sent empty.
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

  // At this point the invited father has no baby, and this is the refusal that he gets for
  // inviting somebody himself.
  expect(await invite(father, '13900139000')).toBe(206)
  // The mother's own number is refused with a code of its own.
  expect(await invite(mother, '13800138000')).toBe(201)
  // Nobody has invited him yet, so there is nothing to accept.
  expect(await answer('2')).toBe(203)

  expect(await invite(mother, phone)).toBe(200)
  expect(messages.at(-1)).toMatchObject({ phone, text: expect.stringContaining('小柚妈妈') })
  // Status '3' declines and uses the invitation up, so accepting right after it fails. The two
  // calls run one after the other, as each is awaited in turn.
  expect([await answer('3'), await answer('2')]).toEqual([200, 203])

  // A new invitation is needed after the one that was declined.
  expect(await invite(mother, phone)).toBe(200)
  expect(await answer('2')).toBe(200)
  expect(await get('/v2/Baby/babyList', father)).toEqual(await get('/v2/Baby/babyList', mother))
  // Once the two are joined, the mother can't invite a third person, and on the next line nobody
  // else can invite him. Each case has its own code.
  expect(await invite(mother, '13900139000')).toBe(205)
  expect(await invite(await signIn('13900139000'), phone)).toBe(202)
})

test('who joins another family brings the albums and the kindergarten child along', async () => {
  const { post, signIn } = openServices()
  // The roles are turned round here: the sample mother with albums and a child in kindergarten is
  // the one who gets invited.
  const [mother, inviter] = [await signIn('13800138000'), await signIn('13900139000')]
  const paths = ['/v2/Photo/photoTypeList', '/v2/Homes/childrenList']
  const thingsOf = (identity: Fields) => Promise.all(paths.map((path) => post(path, identity)))
  // Taken before the families are joined, as the measure for both of them afterwards.
  const before = await thingsOf(mother)
  await post('/login/sendUrl', { ...inviter, telephone: '13800138000' })
  await post('/v2/Vip/sureBindSuccess', { ...mother, status: '2' })
  // Equal lists for both show that nothing was lost or doubled on the way.
  expect([await thingsOf(mother), await thingsOf(inviter)]).toEqual([before, before])
})

test('the same child of two parents is there once, with what either knows', async () => {
  const { world, post, get, signIn } = openServices()
  const [mother, father] = [await signIn('13800138000'), await signIn(phone)]
  const [own, pregnancy] = world.babies as [Baby, Baby]
  // Writes straight into the world under the father's uid, which is also the family of a new user.
  // Ids go on from the number of records, so the first one here is '4'.
  const enter = (known: Partial<Baby>) =>
    world.babies.push(newBaby(`${world.babies.length + 1}`, father.uid, known))
  // Finds the first dose, which the sample baby hasn't had yet, so it has to come from the
  // father's record.
  const dose = doses.find(({ name }) => name.startsWith('麻腮风'))!
  const givenBefore = own.vaccinations.size
  const vaccinations = new Map([[dose.id, { date: today(), isDone: true }]])
  const born = { isBorn: true, birthday: own.birthday }
  // Name and birthday agree with the mother's record, so the two are merged.
  enter({ ...born, name: '小柚子', weight: '9', avatar: 'photo.jpg', vaccinations })
  // Nine days apart is still the same pregnancy, and the mother's date stays.
  enter({ dueDate: addDays(pregnancy.dueDate, 9) })
  // The same birthday under another name is a twin and remains a record of its own. So does the
  // nameless one after it, which can't be told apart from a twin.
  enter({ ...born, name: '小橙子' })
  enter({ ...born })
  // The mother's pregnancy has already been matched with the one above, so this one stays although
  // its date is equal.
  enter({ dueDate: pregnancy.dueDate })

  await post('/login/sendUrl', { ...mother, telephone: phone })
  await post('/v2/Vip/sureBindSuccess', { ...father, status: '2' })
  const list: Record<string, string>[] = await get('/v2/Baby/babyList', father)
  expect(list.map((row) => row.baby_name || row.expected_time)).toEqual([
    ...['小柚子', pregnancy.dueDate, '小橙子', '', pregnancy.dueDate],
  ])
  // What the mother's record knows wins, so 8.6 stays and 9 is dropped. Her picture was empty and
  // is filled from the father's.
  expect(own).toMatchObject({ isCurrent: true, weight: '8.6', avatar: 'photo.jpg' })
  expect(own.vaccinations.size).toBe(givenBefore + 1)
})

test('who comes with an older child is reminded of what is due now, and of what she plans', async () => {
  const { get, signIn } = openServices()
  const { uid } = await signIn(phone)
  const reminders = async (): Promise<string[]> =>
    (await get('/v2/baby/babayDay', { id: uid })).data.map(({ name }: Dose) => name)
  // Just past 18 months, when three free doses are due.
  const babybirth = addDays(addMonths(today(), -18), -5)
  await get('/v2/Baby/addBabyInfo', asJson({ uid, babybirth }))
  // Free doses from earlier months aren't brought up, nor are those that have to be paid for.
  const due = ['百白破疫苗（第4剂）', '麻腮风疫苗（第2剂）', '甲肝减毒活疫苗']
  expect(await reminders()).toEqual(due)
  const { id } = doses.find(({ name }) => name === '水痘疫苗（第1剂）')!
  // A planned day that has passed still counts as a plan, as the dose hasn't been given.
  const time = daysAgo(90)
  await get('/v2/baby/babayDay', { id: uid, type: '2', y_tips: id, status: '1', time })
  // The chickenpox dose is due at 12 months and has to be paid for, so only the plan brings it
  // into the list.
  expect(await reminders()).toEqual(['水痘疫苗（第1剂）', ...due])
})

// A weight of 8600 is taken as grams and becomes 8.6 kg. In the third row the weight would pass
// and the height of 705 is what is refused; in the fourth it is the weight of 200.
test.for([
  ['8.6', '70.5', 200, '8.6kg'],
  ['8600', '', 200, '8.6kg'],
  ['3', '705', 205, undefined],
  ['200', '70', 205, undefined],
] as const)('a baby of %s and %s: %i', async ([weight, height, code, shown]) => {
  const { get, post, signIn } = openServices()
  const identity = await signIn(phone)
  const record = { uid: identity.uid, babybirth: today(), weight, height }
  expect(await get('/v2/Baby/addBabyInfo', asJson(record))).toMatchObject({ code })
  // After a refusal no weight is shown, so nothing of the form may have been kept.
  expect((await get('/v2/baby/babayTx', { id: identity.uid })).data?.weight).toBe(shown)
  if (!shown) return
  const { babyInfo } = (await post('/v2/Baby/getBabyFileInformation', identity)).data
  expect(babyInfo.weight).toBe('8.6')
})

test("a mother's own measures aren't those of her newborn", async () => {
  const { get, post, signIn } = openServices()
  const identity = await signIn('13900139000')
  const measures = { weight: '62', height: '165', body_temperature: '36.8℃' }
  // Record '3' is her pregnancy, so these are the measures of the mother.
  const saved = await post('/v2/Baby/saveBabyBasicInfo', { ...identity, id: '3', ...measures })
  expect(saved.msg).toBe('保存成功')
  const birth = { ...identity, name: '小月亮', birth_date: today(), sex: '2' }
  await post('/v2/Inoculation/addBabyPostnatal', birth)
  const card = await get('/v2/baby/babayTx', { id: identity.uid })
  // The birth turns the same record into that of a child, and 62 kg must not be carried over to
  // her.
  expect(card.data).toMatchObject({ monday: '小月亮', weight: '', height: '' })
  const { babyInfo } = (await post('/v2/Baby/getBabyFileInformation', identity)).data
  expect(babyInfo).toMatchObject({ weight: '', height: '', body_temperature: '' })
})

// Four forms can enter a child, and they differ in the name of the date field.
test.for([
  ['/v2/Inoculation/addBabyPostnatal', 'birth_date'],
  ['/v2/Inoculation/addBabyPostnatals', 'birth_date'],
  ['/personal/addBaby', 'birth_date'],
  ['/v2/Baby/addBabyInfo', 'babybirth'],
])('%s takes an older child for one more, beside the pregnancy', async ([path, date]) => {
  const { get, post, signIn } = openServices()
  const identity = await signIn('13900139000')
  // A child born in 2020 can't come from a pregnancy that is due in 109 days, so the pregnancy has
  // to stay and a second record is added.
  await post(path!, { ...identity, mum_status: '1', [date!]: '2020-05-01' })
  // The new record comes last but takes over the mark of the current one.
  expect(await get('/v2/Baby/babyList', identity)).toMatchObject([
    { mum_status: 2, isShowName: '' },
    { mum_status: 1, isShowName: '默认' },
  ])
})

test('a pregnancy that is entered over a child has no name of hers', async () => {
  const { world, post, signIn } = openServices()
  const identity = await signIn('13800138000')
  // The form still holds the name of the child who was shown before, and it is sent along.
  const pregnancy = { mum_status: '2', birth_date: addDays(today(), 100), baby_name: '小柚子' }
  expect(await post('/personal/addBaby', { ...identity, ...pregnancy })).toEqual({ code: 200 })
  // There are still three records, and the name is found on the child alone.
  expect(world.babies.map(({ name }) => name)).toEqual(['小柚子', '', ''])
})

test('from the 41st week on, every text sends her to the doctor', async () => {
  const { world, get } = openServices()
  const id = '1002'
  // Seven days over the due date makes 287 days, which is exactly 41 weeks. Twenty days over
  // reaches 42 weeks and 6 days.
  for (const daysOver of [7, 8, 9, 20]) {
    // Set directly, since this only needs the date to change between rounds.
    world.babies.find(({ family }) => family === id)!.dueDate = daysAgo(daysOver)
    const { action } = (await get('/v2/baby/babayTx', { id })).data
    const { yday, yweek, prenatale } = (await get('/v2/baby/prenatale_all', { id })).data
    for (const text of [action, yday.disc, yweek.disc, prenatale.disc])
      expect(text).toMatch(/医生|医院/)
  }
})

test('an expecting woman gets recipes for herself', async () => {
  const { get } = openServices()
  const menu = await get('/v2/Healthy/articlesCouseAgeList', { uid: '1002', type: '1' })
  const titles = menu.data.map(({ title }: { title: string }) => title)
  // Exactly three titles are expected, each of them with the words for a mother's dish.
  expect(titles).toEqual(Array(3).fill(expect.stringContaining('妈妈的')))
})
