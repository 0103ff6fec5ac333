import { reactive, ref } from 'vue'
import { pickAndUpload } from '@/api/upload'

/** A form's picture: it shows as soon as it is chosen, and has a `url` once it is uploaded. */
export function useUploadedPicture({ showsLoading = false } = {}) {
  const local = ref('')
  const url = ref('')

  async function choose() {
    let picture = ''
    const stored = await pickAndUpload({
      loading: showsLoading ? '加载中' : undefined,
      onChosen: (chosen) => (local.value = picture = chosen),
    })
    // A slow upload may end after its picture was replaced, or its form was sent.
    if (stored?.url && local.value === picture) url.value = stored.url
  }

  function clear() {
    local.value = url.value = ''
  }
  return reactive({ local, url, choose, clear })
}
