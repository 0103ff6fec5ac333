import { ref } from 'vue'
import { tellingLoss } from '@/api/reply'
import { showToast, withLoading } from '@/host/feedback'
import { fetchFile } from '@/host/files'
import { miniProgram } from '@/host/miniProgram'
import { saveToAlbum } from '@/host/pictures'
import type { ShopFields } from '@/utils/ksvjs/askShop'
import { request } from '@/utils/ksvjs/request'

/** The poster that the shop draws and sends as one picture. */
export function useShopPoster() {
  const postImg = ref('')

  /** Answers whether there is a poster. */
  async function fetchPoster(fields: ShopFields, imgField: string) {
    const call = request<Record<string, string>>({ data: fields, noLoading: true })
    const { data } = await withLoading(tellingLoss(call), '正在生成海报')
    postImg.value = data?.[imgField] ?? ''
    return !!postImg.value
  }

  /** Answers whether it is in the album. */
  async function savePoster() {
    const poster = await fetchFile(postImg.value)
    if (!poster) return showToast('图片下载失败')
    try {
      await saveToAlbum(poster)
      showToast('保存成功', { icon: 'success' })
      return true
    } catch {
      openSettings()
    }
  }

  return { postImg, fetchPoster, savePoster }
}

/** Where the user can allow the album; without such settings they learn that it failed. */
function openSettings() {
  if (miniProgram.openSetting) miniProgram.openSetting()
  else showToast('图片保存失败')
}
