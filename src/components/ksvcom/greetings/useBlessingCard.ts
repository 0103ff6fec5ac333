import { reactive, ref, watch } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import { createSound } from '@/host/audio'
import { onCovered, onLoad, onUnload, usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'
import { callShop } from '@/utils/ksvjs/callShop'
import { useNavtitle } from '@/utils/ksvjs/navigation'
import { whenSession } from '@/utils/ksvjs/session'
import type { BlessingCard } from './blessingCard'

/** The card of a greeting screen, with its title and its music, which a card loaded anew leaves alone. */
export function useBlessingCard(fields: { blessingId: string; mid?: string }) {
  const music = useCardMusic()
  const [blessCfg, requestBlesscfg, status] = useAnswer(() =>
    callShop<BlessingCard>({ map: 'applet_blessing_cfg', ...fields }),
  )
  watch(
    () => blessCfg.value?.music,
    (address) => address && music.getBgmusic(address),
  )

  useNavtitle(() => blessCfg.value?.title || undefined)
  onLoad(() => whenSession(requestBlesscfg))

  return { blessCfg, requestBlesscfg, status, music }
}

export type CardMusic = ReturnType<typeof useCardMusic>

function useCardMusic() {
  const page = usePage()
  const sound = createSound()
  const isPlaymusic = ref(false)

  function getBgmusic(address: string) {
    sound.src = address
    sound.loop = true
    // The card may arrive when its page is covered, or gone.
    if (page === currentPage.value) play()
  }

  function play() {
    isPlaymusic.value = true
    sound.play()
  }

  function pause() {
    isPlaymusic.value = false
    sound.pause()
  }

  // A browser may refuse to play before the first tap.
  sound.on('pause', () => (isPlaymusic.value = false))
  onCovered(pause)
  onUnload(() => sound.stop())

  const togglePlaymusic = () => (isPlaymusic.value ? pause() : play())
  return reactive({ isPlaymusic, getBgmusic, togglePlaymusic })
}
