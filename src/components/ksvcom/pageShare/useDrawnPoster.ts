import { computed, ref, shallowRef } from 'vue'
import { systemInfo } from '@/host/device'
import { hideLoading, showLoading, withLoading } from '@/host/feedback'
import { exportCanvas } from '@/host/pictures'
import { askShop, type ShopFields } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { savePicture } from '@/utils/ksvjs/images'
import type { PosterParts } from './drawPoster'
import { posterLayout } from './posterLayout'
import { fetchPictures, type PosterData } from './posterPictures'

/** The poster that the app draws itself from the shop's data. */
export function useDrawnPoster() {
  const shareInfo = ref<PosterData>()
  const parts = shallowRef<PosterParts>()
  const isDrawfinish = computed(() => !!parts.value)
  /** Why there is no poster. */
  const tips = ref('')

  async function draw(request: ShopFields, type: string) {
    showLoading('海报绘制中')
    const reply = await askShop<PosterData>(request)
    if (reply.ok) await prepare(reply.data, type)
    else refuse(reply.em)
    hideLoading()
  }

  function refuse(reason: string) {
    errorTip(reason, 1500)
    tips.value = '暂无相关海报'
  }

  async function prepare(data: PosterData, type: string) {
    shareInfo.value = data
    tips.value = ''
    try {
      parts.value = {
        ...(await fetchPictures(data)),
        layout: posterLayout(type, systemInfo().windowWidth, data),
        price: `￥${data.price ?? ''} 扫码购买`,
      }
    } catch (error) {
      parts.value = undefined
      tips.value = (error as Error).message
    }
  }

  function save(canvas: HTMLCanvasElement) {
    return withLoading(savePicture(exportCanvas(canvas), 1500), '正在保存', { mask: true })
  }

  return { shareInfo, parts, isDrawfinish, tips, draw, save }
}
