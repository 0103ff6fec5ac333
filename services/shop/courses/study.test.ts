/*
 * Checks through the service calls that access rules hold for lessons and that study is recorded
 * once a day. Each test opens its own services.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../../tests/services.ts'

const newcomer = { uid: '1002' }

test('a locked lesson can be neither opened nor reported', async () => {
  const { ask } = openServices()
  // The second request starts at a lesson the newcomer may open and steps to the locked one, so it
  // shows that the check follows the step.
  const asked = await Promise.all([
    ask('applet_knowpay_knowledge_detail', { ...newcomer, id: '210102' }),
    ask('applet_knowpay_knowledge_detail', { ...newcomer, id: '210101', oper: 'next' }),
    ask('applet_knowpay_record_time', { ...newcomer, kid: '210102', end: '1' }),
  ])
  expect(asked.map(({ ec }) => ec)).toEqual([400, 400, 400])
})

test('a lesson counts once a day, and is resumed where it was left', async () => {
  const { ask } = openServices()
  const lesson = () => ask('applet_knowpay_knowledge_detail', { ...newcomer, id: '210101' })
  await lesson()
  await ask('applet_knowpay_record_time', { ...newcomer, kid: '210101', time: '17' })
  expect((await lesson()).data.passTime).toBe(17)

  // The lesson was opened twice and reported once by now, yet it counts as one.
  const { data } = await ask('applet_knowpay_study_history', newcomer)
  expect(data).toMatchObject({ recentlyAudioCount: 1, audioTotal: 1, videoTotal: 0, daysTotal: 1 })
  // The week runs from oldest to newest, so the last entry is today.
  expect(data.history.at(-1)).toMatchObject({ audioCount: 1 })
  const { data: rows } = await ask('applet_knowpay_record_list', { ...newcomer, page: '0' })
  expect(rows).toMatchObject([{ type: 2, kid: 210101, gid: 2101, kname: '小月亮找枕头' }])
})
