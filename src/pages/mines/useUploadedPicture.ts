import { reactive, ref } from 'vue'
import { tellingLoss } from '@/api/rest'
import { uploadFile } from '@/api/upload'
import { withLoading } from '@/host/feedback'
import { chooseImages } from '@/host/pictures'

/** A form's picture: it shows as soon as it is chosen, and has a `url` once it is uploaded. */
export function useUploadedPicture({ showsLoading = false } = {}) {
  const local = ref('')
  const url = ref('')

  async function choose() {
    const [picture] = (await chooseImages({ count: 1, sources: ['album'] })) ?? []
    if (!picture) return
    local.value = picture
    const upload = tellingLoss(uploadFile(picture))
    const stored = await (showsLoading ? withLoading(upload) : upload)
    // A slow upload may end after its picture was replaced, or its form was sent.
    if (stored?.url && local.value === picture) url.value = stored.url
  }

  function clear() {
    local.value = url.value = ''
  }
  return reactive({ local, url, choose, clear })
}
