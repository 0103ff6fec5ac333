/*
 * Plays the lessons of a course in a browser and checks the player page together with the
 * background sound, which outlives it. Most tests move the sound near its end, or leave the page,
 * and then compare the lesson that plays with the reports sent to the shop. A report pairs a
 * lesson's id with the seconds reached or with `end`, and it must not name the wrong lesson or
 * overwrite a saved place without need.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { backgroundAudio } from '@/host/audio'
import { feedback } from '@/host/feedback'
import { currentPage, navigate } from '@/host/navigation'
import { expecting, granted, lateReply } from '../../../tests/app'
import { openLessons } from '../../../tests/lessons'
import { chooseTab, goBack, isOn, miss, open, read, tap } from '../../../tests/user'

const route = '/subpages/audioPlayDetail/audioPlayDetail'
const course = '/pagesA/audioDetail/audioDetail'

/**
 * The chain gives the lesson's id only while a sound plays and its length is known; until then it
 * gives a falsy value and the poll goes on.
 */
const plays = (id: number) =>
  expect
    .poll(() => !backgroundAudio.paused && backgroundAudio.duration && globalData.curInfoMusicid)
    .toBe(id)
const slideTo = (seconds: number) => page.getByRole('slider').fill(String(seconds))

test('a course plays on with its page closed, and the floating button leads back into it', async () => {
  const { reports } = await openLessons('/pagesA/alreadyBuy/alreadyBuy')
  await isOn('/pagesA/alreadyBuy/alreadyBuy')
  navigate(route, { id: 210103 })
  await read('第3节：会打哈欠的小船')
  await plays(210103)
  backgroundAudio.seek(40)
  goBack()
  await open('正在播放 会打哈欠的小船')
  await expect.element(page.getByRole('button', { name: '暂停' })).toBeVisible()
  expect(backgroundAudio.currentTime).toBeGreaterThanOrEqual(40)
  goBack()
  await isOn('/pagesA/alreadyBuy/alreadyBuy')
  // Kept for comparison: the next lesson starts while this other page is shown, and must not put
  // its own title there.
  const title = currentPage.value!.window.navigationBarTitleText

  // The lessons last 100 seconds, so this one ends a tenth of a second later.
  backgroundAudio.seek(99.9)
  await plays(210104)
  expect(reports()).toContainEqual(['210103', 'end'])
  expect(currentPage.value!.window.navigationBarTitleText).toBe(title)
  // The fourth lesson is the last, so its end brings a tip instead of another lesson.
  backgroundAudio.seek(99.9)
  await read('没有下一个啦~')

  navigate('/subpages/myStudy/myStudy')
  await read('星星掉进茶杯里')
})

test('a paused lesson is reopened where it stands, and follows its slider', async () => {
  const { reports } = await openLessons(`${course}?id=2101`)
  await open('第1节')
  await plays(210101)
  await tap('暂停')
  goBack()
  await isOn(course)
  await open('第1节')
  await read('1:40')
  await slideTo(65)
  await read('1:05')
  // Moving the slider saves the place even while the sound is paused.
  await expect.poll(reports).toContainEqual(['210101', '65'])
  expect(backgroundAudio.paused).toBe(true)
  // A move to 0 is not followed, and the sound stays at 65 seconds.
  await slideTo(0)
  expect(backgroundAudio.currentTime).toBe(65)
})

test('the tip resumes at the last position, and the drawer and the arrows change the lesson', async () => {
  const { sent } = await openLessons(`${route}?id=210102`)
  await plays(210102)
  await open('上次播放到0分25秒，继续播放')
  expect(backgroundAudio.currentTime).toBeGreaterThanOrEqual(25)
  await miss('继续播放')

  await tap('上一节')
  await plays(210101)
  // The request names the lesson being left, with `oper` for the direction, and the shop finds the
  // neighbour.
  expect(sent('applet_knowpay_knowledge_detail')[1]).toMatchObject({ id: '210102', oper: 'prev' })
  await tap('上一节')
  await read('没有上一个啦~')
  await tap('列表')
  await open('第4节')
  await plays(210104)
  // The comments start again at page 0 with each change of lesson.
  expect(sent('applet_knowpay_comment_list').at(-1)).toMatchObject({ kid: '210104', page: '0' })
})

test('what is being written when a lesson ends goes to that lesson, and to its person', async () => {
  const { sent } = await openLessons(`${route}?id=210101`)
  const field = page.getByRole('textbox', { name: '评论内容' })
  await plays(210101)
  await chooseTab('评论(3)')
  await field.fill('真温柔')
  // The lesson ends with the text still unsent, and the next one begins above the same field.
  backgroundAudio.seek(99.9)
  await plays(210102)
  await tap('发送')
  await read('《小月亮找枕头》评论成功')
  // The comment went to the first lesson, so the second one, now shown, has none and does not list
  // it.
  await read('评论(0)')
  await miss('真温柔')

  await tap('上一节')
  await open('陈慢慢回复糯米妈妈')
  backgroundAudio.seek(99.9)
  await plays(210102)
  // The person being answered is kept across the change of lesson, just as the text is.
  await expect.element(field).toHaveAttribute('placeholder', '回复 陈慢慢')
  await field.fill('谢谢老师')
  await tap('发送')
  await read('《小月亮找枕头》回复成功')
  await field.fill('小熊也好听')
  await tap('发送')
  await read('评论(1)')
  // The reply carries the id of the comment it answers in `cmid`. The last comment is back at 0
  // and at the lesson shown, so neither the person nor the old lesson sticks after sending.
  expect(sent('applet_knowpay_comment')).toMatchObject([
    { kid: '210101', content: '真温柔', pid: '0' },
    { kid: '210101', content: '谢谢老师', cmid: '82004' },
    { kid: '210102', content: '小熊也好听', pid: '0', cmid: '0' },
  ])
})

test('a look into a half-heard lesson keeps its saved place', async () => {
  // This lesson has a saved place at 25 seconds but begins at the start.
  const { reports } = await openLessons(`${route}?id=210102`)
  await plays(210102)
  await tap('暂停')
  await tap('播放')
  await plays(210102)
  await open('上次播放到0分25秒，继续播放')
  await tap('暂停')
  // The first report is that of the second pause. Had the first pause been reported, a place near
  // the start would have replaced the 25 seconds.
  await expect.poll(() => reports()[0]).toEqual(['210102', '25'])
})

test('a trial lesson leads to no locked one', async () => {
  // This buyer has not bought the course, so only the trial lesson may play, and it plays on after
  // the refused step.
  await openLessons(`${route}?id=210101`, { stored: expecting })
  await read('第1节：小月亮找枕头')
  await tap('下一节')
  await read('订阅后才能收听哦~')
  await tap('列表')
  await read('试听')
  await plays(210101)
})

test('a lesson without a sound reports nothing of the one that plays', async () => {
  // Filled in later, so that the first lesson has its sound and the next one opened has none.
  const lesson: { url?: string } = {}
  const { reports } = await openLessons(`${route}?id=210101`, { lesson })
  await plays(210101)
  lesson.url = ''
  navigate(route, { id: 210301 })
  await read('第1节：奶够不够吃')
  await tap('播放')
  await read('暂无可播放的音频链接')
  goBack()
  await expect.element(page.getByRole('button', { name: '暂停' })).toBeVisible()
  // Going back from the silent lesson must not save the position of the other one under either id.
  expect(reports()).toEqual([])
})

test('a lesson that was left before it came stays silent', async () => {
  const late = lateReply()
  const replies = { applet_knowpay_knowledge_detail: late.reply }
  const { sent } = await openLessons(`${course}?id=2101`, { replies })
  await open('第1节')
  await expect.poll(() => sent('applet_knowpay_knowledge_detail')).toHaveLength(1)
  goBack()
  await isOn(course)
  late.arrive(granted({ id: 210101, gid: 2101, url: '/static/media/story.mp3' }))
  // The comments are asked for once the late answer has been taken in; without this wait the check
  // for silence could pass too early.
  await expect.poll(() => sent('applet_knowpay_comment_list').at(-1)?.kid).toBe('210101')
  await expect.poll(() => feedback.loading).toBeUndefined()
  expect(globalData.curInfoMusicid).toBeFalsy()
})

test('leaving before the sound has begun keeps the saved position', async () => {
  // A media source that nobody fills gives the sound an address but no data, so it never begins.
  const never = URL.createObjectURL(new MediaSource())
  const { reports, sent } = await openLessons(`${course}?id=2101`, { lesson: { url: never } })
  await open('第2节')
  await read('上次播放到0分25秒')
  goBack()
  // The second request comes from the course page being shown again, which proves that the player
  // page is gone before the reports are checked.
  await expect.poll(() => sent('applet_knowpay_goods_detail')).toHaveLength(2)
  await miss('列表')
  expect(reports()).toEqual([])
})

test('the drawer asks again for a list that was lost', async () => {
  // The first list is lost; later ones come from the test shop.
  const answers = [null]
  const replies = { applet_knowpay_goods_knowledge: () => answers.shift() }
  await openLessons(`${route}?id=210101`, { replies })
  await tap('列表')
  await tap('重新加载')
  await open('第4节')
  await plays(210104)
})

test('a locked lesson opened by its address says so', async () => {
  // The lesson is refused to this buyer although the address names it directly, with a tip and an
  // empty page.
  await openLessons(`${route}?id=210102`, { stored: expecting })
  await read('订阅后才能查看哦~')
  await read('暂无相关内容哦~')
})

test('who pays while the trial plays goes on to the next lesson', async () => {
  // The second lesson has no id here, as it is still locked. The next request for the list gets
  // the full one, as after a payment, so the end of the trial has to ask again to find where to
  // go.
  const trial = [{ id: 210101, title: '一' }, { title: '二' }]
  const answers = [granted(trial)]
  const replies = { applet_knowpay_goods_knowledge: () => answers.shift() }
  await openLessons(`${route}?id=210101`, { replies })
  await read('第1节')
  await plays(210101)
  backgroundAudio.seek(99.9)
  await plays(210102)
  await miss('订阅后才能收听哦~')
})

test('the floating button follows the course to its next lesson', async () => {
  await openLessons('/pagesA/alreadyBuy/alreadyBuy')
  await isOn('/pagesA/alreadyBuy/alreadyBuy')
  navigate(route, { id: 210103 })
  await read('第3节：会打哈欠的小船')
  await plays(210103)
  goBack()
  await isOn('/pagesA/alreadyBuy/alreadyBuy')
  backgroundAudio.seek(99.9)
  await plays(210104)
  await open('正在播放')
  // The button opens the lesson that plays now, not 210103, with which the page was first opened.
  await expect.poll(() => currentPage.value?.query).toEqual({ id: '210104' })
})

test('an ended lesson that is opened and closed again reports no place to go on from', async () => {
  const { reports, sent } = await openLessons(`${course}?id=2101`)
  await open('第4节')
  await plays(210104)
  backgroundAudio.seek(99.9)
  await read('没有下一个啦~')
  goBack()
  await isOn(course)
  await open('第4节')
  // The lesson is loaded with its full length but stands at its beginning.
  await read('1:40')
  await read('0:00')
  goBack()
  // One request for the first visit to the course page and one for each of the two returns, so the
  // second return is complete.
  await expect.poll(() => sent('applet_knowpay_goods_detail')).toHaveLength(3)
  await miss('列表')
  // The second closing adds nothing, or a finished lesson would get a place near its start.
  expect(reports()).toEqual([['210104', 'end']])
})
