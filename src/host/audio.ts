export type SoundEvent =
  'canPlay' | 'play' | 'pause' | 'stop' | 'ended' | 'timeUpdate' | 'error' | 'waiting'

type Handler = () => void

/** Who listens: a player that outlives the pages, or the page that shows the sound. */
type Listener = 'player' | 'page'

const browserEvents = {
  canplay: 'canPlay',
  play: 'play',
  pause: 'pause',
  ended: 'ended',
  timeupdate: 'timeUpdate',
  error: 'error',
  waiting: 'waiting',
} as const

/** Plays one sound at a time. */
class Sound {
  private element?: HTMLAudioElement
  private stopped = false
  private readonly handlers = {
    player: {} as Partial<Record<SoundEvent, Handler>>,
    page: {} as Partial<Record<SoundEvent, Handler>>,
  }

  get src() {
    return this.audio.src
  }

  set src(address: string) {
    this.audio.src = address
  }

  get loop() {
    return this.audio.loop
  }

  set loop(loop: boolean) {
    this.audio.loop = loop
  }

  get paused() {
    return this.audio.paused
  }

  get ended() {
    return this.audio.ended
  }

  /** In seconds, like the duration. */
  get currentTime() {
    return this.audio.currentTime
  }

  /** 0 until it is known. */
  get duration() {
    return Number.isFinite(this.audio.duration) ? this.audio.duration : 0
  }

  play() {
    // A browser that wants a tap first is no error of the sound: it stays paused until the next try.
    this.audio.play().catch(({ name }) => {
      if (name === 'NotAllowedError') this.tell('pause')
    })
  }

  pause() {
    this.audio.pause()
  }

  /** Ends the sound; the next play begins at its start. */
  stop() {
    this.stopped = true
    this.audio.pause()
    this.audio.currentTime = 0
    this.tell('stop')
  }

  seek(seconds: number) {
    this.audio.currentTime = seconds
  }

  /** Each listener has one handler per event: a new one replaces its own earlier one only. */
  on(event: SoundEvent, handler: Handler, listener: Listener = 'page') {
    this.handlers[listener][event] = handler
  }

  private tell(event: SoundEvent) {
    this.handlers.player[event]?.()
    this.handlers.page[event]?.()
  }

  private get audio() {
    return (this.element ??= this.createElement())
  }

  private createElement() {
    const element = new Audio()
    for (const [name, event] of Object.entries(browserEvents)) {
      element.addEventListener(name, () => {
        // The browser tells late: the sound may have been paused or played since.
        if (event === 'play' && element.paused) return
        if (event === 'pause' && !element.paused) return
        // It also pauses a sound that stops or ends; these have events of their own.
        if (event === 'pause' && (this.stopped || element.ended)) return
        if (event === 'play') this.stopped = false
        this.tell(event)
      })
    }
    return element
  }
}

/** Goes on playing while the user walks through the app, under the phone's own media controls. */
class BackgroundAudio extends Sound {
  title = ''
  coverImgUrl = ''

  override get src() {
    return super.src
  }

  /** Starts playing at once. */
  override set src(address: string) {
    super.src = address
    this.play()
  }

  override play() {
    super.play()
    // The title and the cover are often set right after the source.
    queueMicrotask(() => this.showOnPhone())
  }

  private showOnPhone() {
    if (!('mediaSession' in navigator)) return
    const artwork = this.coverImgUrl ? [{ src: this.coverImgUrl }] : []
    navigator.mediaSession.metadata = new MediaMetadata({ title: this.title, artwork })
  }
}

export const backgroundAudio = new BackgroundAudio()

export function createSound(src = '') {
  const sound = new Sound()
  if (src) sound.src = src
  return sound
}
