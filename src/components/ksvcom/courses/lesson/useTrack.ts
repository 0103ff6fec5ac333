import { reactive } from 'vue'
import { onShow, usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'
import {
  holds,
  newAudioPage,
  playAudio,
  prepareAudio,
  type AudioPage,
  type Track,
} from '@/utils/ksvjs/audio'
import type { ArticleInfo } from './articleInfo'

type TrackOptions = Pick<AudioPage, 'prevNext' | 'musicOpera'> & Pick<Track, 'type'>

/** A lesson page's side of the shared player. */
export function useTrack({ type, ...handlers }: TrackOptions) {
  const page = usePage()
  const audio = reactive<AudioPage>({ ...newAudioPage(), ...handlers })

  // A page above this one may have joined the same track.
  onShow(() => audio.track && prepareAudio(audio, audio.track))

  /** A page that the user has left starts a lesson only to go on with its own course. */
  function handOver({ id, url = '', title = '', cover, passTime }: ArticleInfo) {
    const track = { id, url, title, cover, passTime, type }
    if (page === currentPage.value || holds(audio.track)) playAudio(audio, track)
    else audio.track = track
  }

  return { audio, handOver }
}
