import { reactive, ref } from 'vue'
import { pickAndUpload } from '@/api/upload'

interface PictureOptions {
  showsLoading?: boolean
  /** What the upload carries beside the picture. */
  fields?: Record<string, string>
}

/** A form's picture: it shows as soon as it is chosen, and has a `url` once it is uploaded. */
export function useUploadedPicture({ showsLoading, fields }: PictureOptions = {}) {
  const local = ref('')
  const url = ref('')

  async function choose() {
    let picture: string | undefined
    const stored = await pickAndUpload({
      loading: showsLoading ? '加载中' : undefined,
      fields,
      onChosen: (chosen) => (local.value = picture = chosen),
    })
    // A slow upload may end after its picture was replaced.
    if (local.value !== picture) return
    if (stored?.url) url.value = stored.url
    // The box shows what the form would send.
    else local.value = url.value
  }

  const clear = () => (local.value = url.value = '')

  return reactive({ local, url, choose, clear })
}

export type UploadedPicture = ReturnType<typeof useUploadedPicture>

/** What every certification shows: both sides of the ID card, and a certificate. */
export function usePapers() {
  const paper = () => useUploadedPicture({ fields: { user: 'test' } })
  return { front: paper(), back: paper(), certificate: paper() }
}
