import { createSound } from '@/host/audio'
import { onCovered, onUnload, usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'

const player = (file: string) => createSound(`static/questionMusic/${file}`)

/** The game's four sounds. None plays behind another page or app, or after the game was left. */
export function useGameSounds() {
  const page = usePage()
  const sounds = {
    tick: player('59.226djs.mp3'),
    lastSecond: player('1djs_end.mp3'),
    right: player('right.mp3'),
    wrong: player('error.wav'),
  }
  sounds.tick.loop = true

  const silence = () => Object.values(sounds).forEach((sound) => sound.stop())
  onCovered(silence)
  onUnload(silence)

  /** The tick goes on until another sound follows it. */
  return function play(name: keyof typeof sounds) {
    if (name !== 'tick') sounds.tick.stop()
    if (page === currentPage.value && !document.hidden) sounds[name].play()
  }
}
