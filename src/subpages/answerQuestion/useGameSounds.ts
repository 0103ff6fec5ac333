import { onUnload } from '@/host/hooks'

/** Notes that follow one another: their pitch in hertz and their length in seconds. */
const sounds = {
  tick: [[1200, 0.04]],
  lastSecond: [
    [1320, 0.12],
    [1320, 0.12],
    [1760, 0.4],
  ],
  right: [
    [784, 0.12],
    [1047, 0.35],
  ],
  wrong: [
    [311, 0.18],
    [233, 0.4],
  ],
} as const

/** A baby may be asleep next to the phone. */
const loudness = 0.12

/** The game's four sounds. They end with the page, and none plays behind another app. */
export function useGameSounds() {
  const context = new AudioContext()
  onUnload(() => context.close())

  return function play(name: keyof typeof sounds) {
    if (document.hidden || context.state === 'closed') return
    // A browser keeps it suspended until the first tap: notes queued till then would sound all at once.
    if (context.state !== 'running') return void context.resume().catch(() => {})
    let time = context.currentTime
    for (const [frequency, seconds] of sounds[name]) {
      const note = new OscillatorNode(context, { frequency, type: 'triangle' })
      const fade = new GainNode(context)
      fade.gain.setValueAtTime(loudness, time).exponentialRampToValueAtTime(0.001, time + seconds)
      note.connect(fade).connect(context.destination)
      note.start(time)
      note.stop((time += seconds))
    }
  }
}
