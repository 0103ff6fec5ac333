import { ref } from 'vue'
import { showLoading, showToast } from '@/host/feedback'
import { fetchFile } from '@/host/files'
import { miniProgram } from '@/host/miniProgram'
import { saveToAlbum } from '@/host/pictures'
import { request, type ShopRequest } from '@/utils/ksvjs/request'

/** The poster that the shop draws and sends as one picture. */
export function useShopPoster() {
  const postImg = ref('')
  const showPoster = ref(false)

  /** Answers whether there is a poster. */
  async function fetchPoster(options: ShopRequest, imgField: string) {
    showLoading('正在生成海报')
    const { data } = await request<Record<string, string>>({ ...options, noLoading: true })
    postImg.value = data?.[imgField] ?? ''
    return !!postImg.value
  }

  async function savePoster() {
    const poster = await fetchFile(postImg.value)
    if (!poster) return showToast('图片下载失败')
    try {
      await saveToAlbum(poster)
      showToast('保存成功', { icon: 'success' })
      closeLivePoster()
    } catch {
      openSettings()
    }
  }

  function closeLivePoster() {
    showPoster.value = false
  }

  return { postImg, showPoster, fetchPoster, savePoster, closeLivePoster }
}

/** Where the user can allow the album; without such settings they learn that it failed. */
function openSettings() {
  if (miniProgram.openSetting) miniProgram.openSetting()
  else showToast('图片保存失败')
}
