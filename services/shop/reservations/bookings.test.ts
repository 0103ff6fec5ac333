/*
 * Checks when a visit may be booked and what becomes of an unpaid booking once its visit has
 * begun. The requests go through the same operations that the app calls, on services opened for
 * each case. The clock is held at noon for the table of visits, so that the cases for today don't
 * depend on when the tests run.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { openServices } from '../../../tests/services.ts'
import { inDays, today } from '../../dates.ts'
import { bookingQuestions } from '../data/projects.ts'

const uid = '1001'
const shoes = JSON.stringify([{ gid: 7109, num: 1 }])

/**
 * Goes through both steps of a booking: the first gives the `tid` that the second confirms. Only
 * the time question gets an answer, the others stay blank.
 */
async function book(visit: string) {
  const { ask } = openServices()
  const { tid } = (await ask('applet_appointment_create_trade', { uid, buys: shoes })).data.trade
  const answers = bookingQuestions.map(({ name, type }) => ({
    name,
    value: type === 'time' ? visit : '',
  }))
  const remarkExtra = JSON.stringify(answers)
  return ask('applet_appointment_create_order', { uid, tid, remarkExtra })
}

// Pairs of a visit and the expected refusal, where an empty text means success. Both ends of the
// opening hours are allowed, one minute before the first is not.
test.for([
  [`${inDays(1)} 09:30`, ''],
  [`${inDays(1)} 19:30`, ''],
  [`${inDays(1)} 09:29`, '到店时间请选在09:30到19:30之间'],
  [`${inDays(1)} 21:00`, '到店时间请选在09:30到19:30之间'],
  [`${inDays(-1)} 10:00`, '到店时间已经过了，请重新选择'],
  [`${today()} 11:59`, '到店时间已经过了，请重新选择'],
  ['明天', '请选择到店时间'],
  ['', '请选择到店时间'],
])('at noon a visit at "%s" is answered "%s"', async ([visit, em]) => {
  // Fakes only `Date`, so real timers and promises keep working. At noon, 11:59 of the same day is
  // already past.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${today()}T12:00`) })
  // Registered before the expectation, so the real clock returns even if the case fails.
  onTestFinished(() => void vi.useRealTimers())
  expect(await book(visit!)).toMatchObject({ em })
})

test('a booking that is unpaid when its visit begins is closed', async () => {
  const { ask, world } = openServices()
  const order = world.shop.orders.find(({ tid }) => tid === '100000000007001')!
  // Moves the visit of a sample order to yesterday by changing the stored order directly. The
  // payment must then be refused.
  order.answers.find(({ type }) => type === 'time')!.value = `${inDays(-1)} 10:30`
  expect(await ask('applet_order_pay', { uid, tid: order.tid })).toMatchObject({
    em: '订单已关闭，请重新下单',
  })
})
