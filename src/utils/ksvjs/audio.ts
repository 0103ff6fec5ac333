import { globalData } from '@/app-global'
import { backgroundAudio, type SoundEvent } from '@/host/audio'
import { pad } from '@/utils/dates'
import { amount, same, type Value } from '@/utils/values'
import { askShop } from './askShop'

export interface Track {
  /** Of the lesson or article, under which the shop keeps the listening position. */
  id: Value
  url: string
  title: string
  cover?: string
  /** The position that the shop has kept from last time, in seconds. */
  passTime?: Value
  /** Where the floating button leads back to; a lesson without it. */
  type?: 'article' | 'information'
}

/**
 * What a page and the shared player tell each other. The page keeps one reactive record of it, which
 * the player goes on writing after the page has closed: a course plays on lesson by lesson.
 */
export interface AudioPage {
  track?: Track
  isPlay: boolean
  /** Played seconds, and the same as "minutes:seconds". */
  curTimeStep: number
  curPlaytime: string
  /** The duration, likewise. */
  sumPlayTime: number
  durationTime: string
  /** The track has ended: its slider rests. */
  playProgressDis: boolean
  /** Follows each play and pause. The page can bind its own handlers to the sound here. */
  musicOpera?: () => void
  /** Goes on with the next item when the track ends. */
  prevNext?: (direction: 'next') => unknown
}

/** The page that the player tells how the sound goes. */
let boundPage: AudioPage | undefined

/** The record of a page that has not played yet. */
export const newAudioPage = (): AudioPage => ({
  isPlay: false,
  curTimeStep: 0,
  curPlaytime: '0:00',
  sumPlayTime: 0,
  durationTime: '0:00',
  playProgressDis: false,
})

/** Gives a page its track and starts it. One that the player holds already goes on, or waits, as it is. */
export function playAudio(page: AudioPage, track: Track) {
  prepareAudio(page, track)
  if (!track.url || holds(track)) return
  page.isPlay = false
  toggleInfoPlay(page)
}

/** Gives a page its track and shows how the player stands with it. Another sound goes on. */
export function prepareAudio(page: AudioPage, track: Track) {
  page.track = track
  if (!holds(track) || page === boundPage) return
  musicProgress(page)
  if (backgroundAudio.ended) showEnd(page)
  else musicTimeshow(page)
  page.isPlay = Boolean(globalData.isPlay)
  page.musicOpera?.()
}

/** Whether the player has a track loaded, be it playing or not. Each type counts its own ids. */
export function holds(track?: Track) {
  return same(globalData.curInfoMusicid, track?.id) && globalData.playMusictype === track?.type
}

/** Plays or pauses, and from then on tells the page how the sound goes. */
export function toggleInfoPlay(page: AudioPage) {
  if (!page.track?.url) return
  if (page.isPlay) pause(page)
  else play(page, page.track)
  page.musicOpera?.()
}

function pause(page: AudioPage) {
  backgroundAudio.pause()
  recordAudioTime(page)
  showPlaying(page, false)
}

function play(page: AudioPage, track: Track) {
  if (holds(track)) backgroundAudio.play()
  else load(track)
  musicProgress(page)
  showPlaying(page, true)
}

/** The player starts by itself once it has a source. */
function load({ id, url, title, cover = '', type }: Track) {
  backgroundAudio.stop()
  backgroundAudio.src = url
  backgroundAudio.coverImgUrl = cover
  backgroundAudio.title = title
  globalData.curInfoMusicid = id
  globalData.playMusicid = id
  globalData.playMusictype = type
  globalData.musicName = title
  globalData.playMusicCover = cover
}

function showPlaying(page: AudioPage, isPlay: boolean) {
  page.isPlay = isPlay
  globalData.isPlay = isPlay
}

/** Binds the player to a page in place of the one before. */
export function musicProgress(page: AudioPage) {
  if (boundPage && boundPage !== page) boundPage.isPlay = false
  boundPage = page
  const follow = (event: SoundEvent, handler: () => void) =>
    backgroundAudio.on(event, handler, 'player')

  follow('play', () => showPlaying(page, true))
  follow('pause', () => showPlaying(page, false))
  follow('stop', () => showPlaying(page, false))
  follow('timeUpdate', () => musicTimeshow(page))
  follow('ended', () => finish(page))
  follow('error', () => {
    showPlaying(page, false)
    globalData.curInfoMusicid = ''
  })
}

function finish(page: AudioPage) {
  recordAudioTime(page, 'ended')
  showPlaying(page, false)
  showEnd(page)
  page.prevNext?.('next')
}

/** The next play begins at the start. */
function showEnd(page: AudioPage) {
  page.curTimeStep = 0
  page.curPlaytime = formatPlayTime(0)
  page.sumPlayTime = 100
  page.durationTime = formatPlayTime(Math.ceil(backgroundAudio.duration))
  page.playProgressDis = true
}

export function musicTimeshow(page: AudioPage) {
  page.curTimeStep = Math.ceil(backgroundAudio.currentTime)
  page.curPlaytime = formatPlayTime(page.curTimeStep)
  page.sumPlayTime = Math.ceil(backgroundAudio.duration)
  page.durationTime = formatPlayTime(page.sumPlayTime)
  page.playProgressDis = false
}

/** "minutes:seconds", however many the minutes. */
export function formatPlayTime(seconds: number) {
  return `${Math.floor(seconds / 60)}:${pad(Math.floor(seconds % 60))}`
}

/** Jumps within the page's track, and reports the new position unless told otherwise. */
export function seekAuidoTime(page: AudioPage, seconds: number, { reports = true } = {}) {
  if (!holds(page.track)) return
  backgroundAudio.seek(seconds)
  page.curTimeStep = seconds
  page.curPlaytime = formatPlayTime(seconds)
  if (reports) setTimeout(() => recordAudioTime(page, 'moved'), 500)
}

/** Whether a position takes the place of last time's: not while somebody only looks into a lesson. */
export const isPlayedOn = (seconds: number, passTime?: Value) =>
  seconds >= Math.min(amount(passTime), 30)

/** Reports the listening position. One report is on its way at a time; the end is always told. */
export async function recordAudioTime({ track }: AudioPage, event?: 'moved' | 'ended') {
  const hasEnded = event === 'ended'
  if (!holds(track) || (globalData.isRecordingTime && !hasEnded)) return
  const { ended, currentTime } = backgroundAudio
  // The end of a sound is no place to go on from.
  if (!hasEnded && (ended || !(event || isPlayedOn(currentTime, track?.passTime)))) return
  globalData.isRecordingTime = true
  const position = hasEnded ? { end: 1 } : { time: Math.floor(currentTime) }
  await askShop({ map: 'applet_knowpay_record_time', kid: track?.id, ...position })
  globalData.isRecordingTime = false
}

/** An older play and pause, which hears of nothing but an error. */
export function togglePlay(page: AudioPage) {
  const { track } = page
  if (!track?.url) return
  if (page.isPlay) backgroundAudio.pause()
  else if (holds(track)) backgroundAudio.play()
  else load(track)
  showPlaying(page, !page.isPlay)
  onError(() => {
    recordAudioTime(page)
    showPlaying(page, false)
  })
}

/** An older start: of the app's first sound, or of a new track while another plays. */
export function playMusic(page: AudioPage) {
  const { track } = page
  if (!track?.url) return
  if (globalData.isPlay === undefined) {
    load(track)
    showPlaying(page, true)
    onError(() => showPlaying(page, false))
  } else if (globalData.isPlay && !holds(track)) load(track)
}

const onError = (handler: () => void) => backgroundAudio.on('error', handler, 'player')

/** Silences the player for a video. The next play of an item loads its track anew. */
export function stopAudio() {
  if (!globalData.isPlay) return
  backgroundAudio.stop()
  globalData.isPlay = false
  globalData.curInfoMusicid = ''
}
