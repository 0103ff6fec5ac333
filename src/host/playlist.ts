import { reactive } from 'vue'
import { backgroundAudio, createSound } from './audio'

export interface Track {
  id: number | string
  title: string
  cover: string
  url: string
}

const sound = createSound()
let loaded: Track | undefined

/** The app's one playlist. It is reactive: a page shows its fields as they are. */
export const audioPlayer = reactive({
  tracks: [] as Track[],
  position: 0,
  paused: true,
  currentTime: 0,
  duration: 0,

  get track(): Track | undefined {
    return this.tracks[this.position]
  },

  /** Takes a playlist and waits: nothing plays by itself. */
  load(tracks: Track[], position = 0) {
    this.stop()
    this.tracks = tracks
    this.position = position
  },

  /** Plays a track from its start, or goes on with the current one. */
  play(position?: number) {
    this.position = position ?? this.position
    if (!this.track) return
    if (loaded !== this.track) sound.src = this.track.url
    loaded = this.track
    backgroundAudio.pause()
    sound.play()
  },

  pause() {
    sound.pause()
  },

  seek(seconds: number) {
    sound.seek(seconds)
  },

  stop() {
    loaded = undefined
    sound.stop()
  },
})

sound.on('play', () => (audioPlayer.paused = false))
sound.on('pause', () => (audioPlayer.paused = true))
sound.on('stop', () => (audioPlayer.paused = true))
sound.on('error', () => (audioPlayer.paused = true))
sound.on('timeUpdate', () => {
  audioPlayer.currentTime = sound.currentTime
  audioPlayer.duration = sound.duration
})
sound.on('ended', () => {
  audioPlayer.paused = true
  const next = audioPlayer.position + 1
  if (audioPlayer.tracks[next]) audioPlayer.play(next)
})
