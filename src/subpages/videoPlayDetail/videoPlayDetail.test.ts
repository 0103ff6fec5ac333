/*
 * Plays a real video element on the lesson page and checks trial limits, offers, progress reports
 * and the move between lessons. The tests seek by setting currentTime on the element, then read
 * both the page and the reports that reached the shop. Playback must have begun before a seek,
 * which jumpTo sees to; timing is polled, because the film runs in real time.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { expecting, granted, refused } from '../../../tests/app'
import { openLessons } from '../../../tests/lessons'
import { arrivesAt, goBack, isOn, miss, open, read, tap } from '../../../tests/user'

const route = '/subpages/videoPlayDetail/videoPlayDetail'
const offer = '您尚未订阅该视频，请订阅观看全部'

const film = () => document.querySelector('video')!
/**
 * The element may not be there yet; undefined > 0.05 is false, so the poll goes on and paused is
 * not read from null.
 */
const plays = () => expect.poll(() => film()?.currentTime > 0.05 && !film().paused).toBe(true)

/**
 * Waits for running playback first, so that the seek falls into a film that has loaded and
 * started.
 */
async function jumpTo(seconds: number) {
  await plays()
  film().currentTime = seconds
}

test('a trial stops at its limit; subscribed, the film plays whole', async () => {
  // A limit of 60 seconds: the seek to 60.5 must end the trial.
  const lesson = { freeTime: 60 }
  const { reports } = await openLessons(`${route}?id=220201`, { stored: expecting, lesson })
  await jumpTo(60.5)
  await read('试看已结束')
  await read('开通会员')
  // The film is set back from 60.5 to the limit, and 60 is also what gets reported.
  expect([film().paused, film().currentTime]).toEqual([true, 60])
  await expect.poll(reports).toEqual([['220201', '60']])

  await tap('重新试看')
  await miss(offer)
  // The second trial ends at the same limit and brings back the offer to subscribe from.
  await jumpTo(61)
  await tap('免费订阅')
  await tap('确定')
  await tap('关闭')
  await miss(offer)
  await jumpTo(70)
  // 70 lies beyond the old limit; a report of it and a running film show that the limit is lifted.
  await expect.poll(reports).toContainEqual(['220201', '70'])
  expect(film().paused).toBe(false)
})

test('the holder of a card pays less, in the checkout', async () => {
  await openLessons(`${route}?id=220301`)
  await jumpTo(10)
  await read(offer)
  await miss('开通会员')
  await tap('下一节')
  await read('订阅后才能收看哦~')
  await tap('VIP￥44.1订阅')
  await isOn('/pagesA/submitOrder/submitOrder')
})

test('a course whose price is missing is not taken for a free one', async () => {
  // An undefined price must lead to the checkout, not to a subscription confirmed on the spot.
  const { sent } = await openLessons(`${route}?id=220301`, { lesson: { price: undefined } })
  await jumpTo(10)
  await open('订阅')
  await isOn('/pagesA/submitOrder/submitOrder')
  expect(sent('applet_order_confirm')).toEqual([])
})

// A refusal and an empty list in place of a record end in the same message.
test.for([refused('已下架'), granted([])])('%o leaves no blank page', async (reply) => {
  await openLessons(`${route}?id=220301`, { replies: { applet_knowpay_knowledge_detail: reply } })
  await read('暂无相关内容哦~')
})

test('each lesson reports its own progress', async () => {
  const { reports } = await openLessons(`${route}?id=220101`, { lesson: { passTime: 12 } })
  await plays()
  // The saved 12 seconds are offered as a tip, and the film moves there on a tap.
  await open('上次播放到0分12秒')
  expect(film().currentTime).toBeGreaterThanOrEqual(12)
  await jumpTo(80)
  await expect.poll(reports).toEqual([['220101', '80']])

  await tap('下一节')
  await read('第2节：托稳头和脖子')
  await jumpTo(35)
  // The first report belongs to the lesson before; from here on the second lesson's id must be
  // used.
  await expect.poll(() => reports().slice(1)).toEqual([['220102', '35']])
  await tap('暂停')
  // Pausing reports as well. Its time depends on how far the film ran, so the id alone is checked.
  await expect.poll(() => reports()[2]?.[0]).toBe('220102')
  await tap('播放')
  // Just short of the end, so that the film runs out by itself and reports 'end' in place of a
  // number.
  await jumpTo(99.9)
  await expect.poll(() => reports().at(-1)).toEqual(['220102', 'end'])
})

test('a look into a half-seen lesson keeps its saved place', async () => {
  const { reports } = await openLessons(`${route}?id=220101`, { lesson: { passTime: 50 } })
  await plays()
  await tap('暂停')
  // Paused near the start, with 50 seconds saved: the moment at which a report could overwrite the
  // saved place.
  await expect.poll(() => film().paused).toBe(true)
  await open('上次播放到0分50秒')
  await expect.poll(() => film().currentTime).toBeGreaterThan(50)
  await tap('暂停')
  await expect.poll(reports).toContainEqual(['220101', '50'])
  // A '0' here would have thrown away the place saved at 50.
  expect(reports().map(([, time]) => time)).not.toContain('0')
})

test('the chosen rate holds for the next lesson, and the film rests under another page', async () => {
  await openLessons(`${route}?id=220101`)
  await plays()
  await tap('x 1 倍速')
  // Each tap moves one step and renames the button: 1 to 1.25, then 1.25 to 1.5.
  await tap('x 1.25 倍速')
  await tap('下一节')
  await read('第2节：托稳头和脖子')
  await plays()
  await expect.poll(() => film().playbackRate).toBe(1.5)
  // Opens the course's page on top; the film's element stays in the document and must be paused.
  await open('宝宝居家护理入门')
  await expect.poll(() => film().paused).toBe(true)
})

test('back from another page, the tip sets the resting film going', async () => {
  await openLessons(`${route}?id=220101`)
  await jumpTo(20)
  await open('宝宝居家护理入门')
  // Makes sure the other page is drawn before going back.
  await read('人在学')
  goBack()
  await isOn(route)
  // Returning does not start the film; that takes the tap on the tip.
  expect(film().paused).toBe(true)
  await open('继续播放')
  await plays()
})

test('a lesson without a text shows its comments at once', async () => {
  await openLessons(`${route}?id=220101`, { lesson: { content: '' } })
  await read('全部评论(3条)')
  // With one part left to show, there is nothing to switch between.
  await expect.element(page.getByRole('tab')).not.toBeInTheDocument()
})

test('the trial of a points course offers it for points, on its own page', async () => {
  // Not bought, with 5 seconds free, and priced both in money and in points; the points must win
  // in the offer.
  const lesson = { hadBuy: 0, freeTime: 5, price: 30, isPoint: 1, points: 80 }
  await openLessons(`${route}?id=220101`, { lesson })
  await plays()
  film().currentTime = 20
  await tap('80积分兑换')
  // The id is that of the course, 2201, not of the lesson 220101.
  await arrivesAt('/pagesA/videoDetail/videoDetail', { id: '2201' })
})
