import { computed, ref } from 'vue'
import { uploadFile } from '@/api/upload'
import { showToast } from '@/host/feedback'
import { chooseImages } from '@/host/pictures'

const mostPhotos = 9
const mostAtOnce = 6

/** Pictures from the phone's album, all sent at once. None is lost without a word. */
export function usePhotoUploads() {
  /** The stored addresses, in the order in which the uploads finished. */
  const imgList = ref<string[]>([])
  /** The local addresses of those on their way, and of those that didn't arrive. */
  const running = ref<string[]>([])
  const failed = ref<string[]>([])
  const room = computed(() => mostPhotos - imgList.value.length - running.value.length)

  async function addphoto() {
    if (!hasRoom()) return
    const count = Math.min(mostAtOnce, room.value)
    const pictures = await chooseImages({ count, sources: ['album'] })
    // Large photos take a while to shrink: another choice may have come in between.
    pictures?.forEach((picture) => hasRoom() && send(picture))
  }

  function retry() {
    while (failed.value.length && hasRoom()) send(failed.value.shift()!)
  }

  function hasRoom() {
    if (room.value <= 0) showToast('最多只能上传9张哦')
    return room.value > 0
  }

  async function send(picture: string) {
    running.value.push(picture)
    const stored = await uploadFile(picture, { fields: { user: 'test' } })
    running.value.splice(running.value.indexOf(picture), 1)
    if (stored?.url) imgList.value.push(stored.url)
    else failed.value.push(picture)
  }

  const delimg = (position: number) => imgList.value.splice(position, 1)

  return { imgList, running, failed, addphoto, retry, delimg }
}
