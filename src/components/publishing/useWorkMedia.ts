import { reactive } from 'vue'
import { uploadFile } from '@/api/upload'
import { config } from '@/config'
import { showToast, withLoading } from '@/host/feedback'
import { chooseAudio } from '@/host/files'
import { sendForText } from '@/host/network'
import { chooseImages, chooseVideo } from '@/host/pictures'
import { storeFilm, tellFailedUpload } from './storeFilm'

/** A picked file: it shows at once, and has its address and its kind once it is stored. */
interface Picked {
  local: string
  url?: string
  type?: string
}

const mostPictures = 8
const waitFor = <Result>(work: Promise<Result>, text = '正在加载中') => withLoading(work, text)

/** The files of a work or a course. Each is uploaded when it is picked; a failure undoes the pick. */
export function useWorkMedia() {
  const media = reactive({
    /** The kind of content that shows. */
    shown: undefined as 'images' | 'video' | 'audio' | undefined,
    images: [] as Picked[],
    video: undefined as Picked | undefined,
    audio: undefined as Picked | undefined,
    cover: undefined as Picked | undefined,
  })

  async function changeCamara() {
    const picked = await chooseImages({ sources: ['album'] })
    if (!picked) return
    const room = mostPictures - media.images.length
    if (picked.length > room) showToast('最多添加8张图片了')
    media.shown = 'images'
    await waitFor(Promise.all(picked.slice(0, room).map(addImage)))
  }

  async function addImage(local: string) {
    const image = reactive<Picked>({ local })
    media.images.push(image)
    const stored = await uploadFile(local)
    if (stored) return void Object.assign(image, stored)
    media.images = media.images.filter((other) => other !== image)
    tellFailedUpload()
  }

  async function replace(
    slot: 'video' | 'audio' | 'cover',
    local: string | undefined,
    store: typeof storeVideo,
  ) {
    if (!local) return
    const [former, shown] = [media[slot], media.shown]
    const picked = (media[slot] = reactive<Picked>({ local }))
    if (slot !== 'cover') media.shown = slot
    const stored = await waitFor(store(local), slot === 'audio' ? '上传中' : undefined)
    if (stored) return void Object.assign(picked, stored)
    tellFailedUpload()
    if (media[slot] !== picked) return
    media[slot] = former?.url ? former : undefined
    if (media.shown === slot) media.shown = shown
  }

  const changeVideo = async () =>
    replace('video', await chooseVideo({ sources: ['album'] }), storeVideo)
  const changeAudio = async () => replace('audio', await chooseAudio(), storeAtService)
  const changeFaceImg = async () =>
    replace('cover', (await chooseImages({ count: 1, sources: ['album'] }))?.[0], storeAtService)

  /** For the other mode. An uploaded film stays: both modes can publish it. */
  function clear() {
    Object.assign(media, { shown: undefined, images: [], audio: undefined, cover: undefined })
  }

  /** What is published: the kind of the content, and its addresses joined by commas. */
  function content() {
    if (media.shown !== 'images') return media.shown === 'audio' ? media.audio : media.video
    const stored = media.images.filter(({ url }) => url)
    return { url: stored.map(({ url }) => url).join(), type: stored[0]?.type }
  }

  return { media, changeCamara, changeVideo, changeAudio, changeFaceImg, clear, content }
}

const storeAtService = (local: string) => uploadFile(local, { name: 'file[]' })

async function storeVideo(local: string) {
  const path = `${config.apiUrl}/v2/System/getUploadTokenForQiNiu`
  const answer = await sendForText(path, { method: 'POST' }).catch(() => '')
  if (!answer) return undefined
  const key = Math.random().toString(36).slice(2, 17)
  // The token is the whole answer, with or without the quotes of a JSON text.
  const stored = await storeFilm(local, key, answer.trim().replace(/^"|"$/g, ''))
  return stored && { url: stored.src, type: stored.mimeType.split('/')[0]! }
}
