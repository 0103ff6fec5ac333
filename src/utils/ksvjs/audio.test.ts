/*
 * Drives the shared player with a silent sound through several page records and checks what each
 * page shows, what globalData holds and which reports reach the shop. The player, globalData and
 * the bound page are module-wide and outlast a test, so the setup resets the player and opens a
 * fresh app each time. Most tests start a lesson, act on it directly or through a second record,
 * and then compare both records. Expectations that depend on the sound moving or on a report are
 * polled; those on flags set within the call are read at once.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { reactive } from 'vue'
import { globalData } from '@/app-global'
import { backgroundAudio } from '@/host/audio'
import { home, openApp } from '../../../tests/app'
import { silence } from '../../../tests/files'
import {
  formatPlayTime,
  newAudioPage,
  playAudio,
  playMusic,
  prepareAudio,
  seekAuidoTime,
  stopAudio,
  toggleInfoPlay,
  togglePlay,
  type AudioPage,
} from './audio'

/**
 * The length shows up again below as "0:25" and as the rounded total of 25. Tracks that load share
 * this address, so only id and type tell them apart.
 */
const sound = URL.createObjectURL(silence(25))

let app: ReturnType<typeof openApp>

beforeEach(async () => {
  stopAudio()
  // stopAudio returns early when nothing plays, so a track left paused would keep its id. Without
  // this line the next playAudio would find that track held and not load it.
  globalData.curInfoMusicid = ''
  app = openApp(home, { stored: { uid: '1001' } })
  // A browser plays nothing before the user has touched the page.
  await userEvent.click(document.body)
})

/** Opens a lesson as its page does, and waits until the page shows that it plays. */
async function openLesson(id: string, prevNext?: AudioPage['prevNext']) {
  const lesson = reactive<AudioPage>({ ...newAudioPage(), prevNext })
  playAudio(lesson, { id, url: sound, title: `第${id}课` })
  // Steps are rounded up, so a fraction of a second already counts as 1. For a track the player
  // already holds, prepareAudio fills the step in at once.
  await expect.poll(() => lesson.curTimeStep).toBeGreaterThan(0)
  return lesson
}

/**
 * A report carries either a time or an end. The other key is undefined here, which toEqual
 * ignores.
 */
const reports = () =>
  app.sent('applet_knowpay_record_time').map(({ kid, time, end }) => ({ kid, time, end }))

// Both ids are 1, but holds also compares the type. Preparing the article therefore returns before
// binding it, and only the tap loads it, which turns the lesson's isPlay off.
test('an article that has the id of the playing lesson has a track of its own', async () => {
  const lesson = await openLesson('1')
  const article = reactive(newAudioPage())
  prepareAudio(article, { id: 1, url: sound, title: '睡袋', type: 'information' })
  expect([lesson.isPlay, article.isPlay]).toEqual([true, false])
  toggleInfoPlay(article)
  expect([lesson.isPlay, globalData.musicName]).toEqual([false, '睡袋'])
})

test('a lesson plays, pauses with one report at a time, and plays on', async () => {
  const lesson = await openLesson('1')
  expect(lesson).toMatchObject({ isPlay: true, durationTime: '0:25', sumPlayTime: 25 })
  // Pause, play, pause without an await between them: the first report is still on its way at the
  // second pause, so that pause sends none.
  toggleInfoPlay(lesson)
  toggleInfoPlay(lesson)
  toggleInfoPlay(lesson)
  expect([lesson.isPlay, globalData.isPlay, backgroundAudio.paused]).toEqual([false, false, true])
  await expect.poll(() => globalData.isRecordingTime).toBe(false)
  expect(reports()).toHaveLength(1)
  toggleInfoPlay(lesson)
  await expect.poll(() => backgroundAudio.paused).toBe(false)
})

test('the page of the lesson that plays joins it, and another lesson takes its place', async () => {
  const first = await openLesson('1')
  // Moves the player itself instead of going through seekAuidoTime, so no report is due. The
  // second record takes over the binding right away and copies the position, while the first never
  // hears of it.
  backgroundAudio.seek(9)
  const again = await openLesson('1')
  expect(again.curTimeStep).toBeGreaterThanOrEqual(9)

  const second = await openLesson('2')
  expect([again.isPlay, second.isPlay]).toEqual([false, true])
  expect(second.curTimeStep).toBeLessThan(9)
  expect(first.curTimeStep).toBeLessThan(9)
  // Changing tracks sends no report of the old one's position.
  expect(reports()).toEqual([])
})

test('a track that ends is reported, rests at its start and leads to the next', async () => {
  const prevNext = vi.fn()
  const lesson = await openLesson('1', prevNext)
  // Leaves a tenth of a second, so the real end event arrives soon.
  backgroundAudio.seek(backgroundAudio.duration - 0.1)
  // The handler calls prevNext last, so once it has been called the record is already at rest.
  await expect.poll(() => prevNext).toHaveBeenCalledWith('next')
  expect(lesson).toMatchObject({
    isPlay: false,
    curTimeStep: 0,
    curPlaytime: '0:00',
    sumPlayTime: 100,
    durationTime: '0:25',
    playProgressDis: true,
  })
  expect(reports()).toEqual([{ kid: '1', end: '1' }])
  // The ended track is still held, so this plays it again without loading it.
  toggleInfoPlay(lesson)
  await expect.poll(() => lesson.curTimeStep).toBeGreaterThan(0)
})

test('a track that waits for a tap leaves the sound of another page alone', async () => {
  const lesson = await openLesson('1')
  const article = reactive(newAudioPage())
  prepareAudio(article, { id: '9', url: sound, title: '' })
  // The article is not the held track, so the seek must do nothing: the sound stays below 20
  // seconds.
  seekAuidoTime(article, 20)
  toggleInfoPlay(lesson)
  toggleInfoPlay(lesson)
  expect([lesson.isPlay, globalData.curInfoMusicid]).toEqual([true, '1'])
  expect(backgroundAudio.currentTime).toBeLessThan(20)
  toggleInfoPlay(article)
  expect([lesson.isPlay, article.isPlay]).toEqual([false, true])
})

test('a track that does not load is loaded anew at the next try', async () => {
  const lesson = reactive<AudioPage>(newAudioPage())
  playAudio(lesson, { id: '1', url: '/static/media/missing.mp3', title: '' })
  await expect.poll(() => lesson.isPlay).toBe(false)
  // The error handler clears the held id. That is what makes the next try load the track instead
  // of resuming a broken one.
  expect([globalData.isPlay, globalData.curInfoMusicid]).toEqual([false, ''])
  expect((await openLesson('1')).isPlay).toBe(true)
})

test('the older controls play, pause and go over to another track only while one plays', () => {
  const [lesson, next] = ['1', '2'].map((id) =>
    reactive<AudioPage>({ ...newAudioPage(), track: { id, url: sound, title: `第${id}课` } }),
  )
  for (const isPlaying of [true, false]) {
    togglePlay(lesson!)
    expect([lesson!.isPlay, globalData.isPlay, backgroundAudio.paused]).toEqual([
      isPlaying,
      isPlaying,
      !isPlaying,
    ])
  }
  // After the pause globalData.isPlay is false, not undefined, so this is neither the app's first
  // sound nor a change during play, and nothing happens.
  playMusic(next!)
  expect(globalData.curInfoMusicid).toBe('1')
  togglePlay(lesson!)
  playMusic(next!)
  expect([globalData.curInfoMusicid, backgroundAudio.paused]).toEqual(['2', false])
})

test('a seek is reported a moment later, and a video silences the lesson', async () => {
  const lesson = await openLesson('1')
  seekAuidoTime(lesson, 12)
  // The report leaves half a second after the jump, when the sound stands near 12.5; rounding down
  // gives 12.
  await expect.poll(reports).toEqual([{ kid: '1', time: '12' }])
  stopAudio()
  expect([lesson.isPlay, backgroundAudio.paused]).toEqual([false, true])
  // stopAudio has cleared the held id, so the lesson loads anew and starts from the beginning, not
  // from 12.
  expect((await openLesson('1')).curTimeStep).toBeLessThan(12)
})

// Seconds are cut, not rounded, and minutes never turn into hours: 3725 is 62 times 60 plus 5.
test.for([
  [0, '0:00'],
  [59.9, '0:59'],
  [65, '1:05'],
  [3725, '62:05'],
] as const)('%d seconds show as %s', ([seconds, text]) => {
  expect(formatPlayTime(seconds)).toBe(text)
})
