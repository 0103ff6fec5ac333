/*
 * Asks the shop for a poster's data, loads its pictures, computes the layout and keeps the result
 * ready for painting. `prepare` turns each outcome into either parts or a tip, and `draw`
 * publishes it in the refs. `wanted` names the latest request and ties the two together across the
 * wait.
 */
import { computed, ref, shallowRef } from 'vue'
import { systemInfo } from '@/host/device'
import { withLoading } from '@/host/feedback'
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
  // Shallow is enough, as the parts are only ever replaced as a whole.
  const parts = shallowRef<PosterParts>()
  const isDrawfinish = computed(() => !!parts.value)
  /** Why there is no poster. */
  const tips = ref('')

  let wanted = ''

  /** A poster that is drawn stays until another one is asked for. */
  async function draw(request: ShopFields, type: string) {
    const asked = JSON.stringify(request)
    // After a failure there are no parts, so the same request is sent again.
    if (asked === wanted && parts.value) return
    wanted = asked
    parts.value = undefined
    tips.value = ''
    const poster = await withLoading(prepare(request, type), '海报绘制中')
    // If B is asked for while A is loading, A's late result is dropped here instead of covering B.
    if (asked !== wanted) return
    shareInfo.value = poster.data
    parts.value = poster.parts
    tips.value = poster.tips ?? ''
  }

  function save(canvas: HTMLCanvasElement) {
    return withLoading(savePicture(exportCanvas(canvas), 1500), '正在保存', { mask: true })
  }

  return { shareInfo, parts, isDrawfinish, tips, draw, save }
}

async function prepare(request: ShopFields, type: string) {
  const { ok, lost, em, data } = await askShop<PosterData>(request)
  if (lost) return { tips: '暂时没有加载出来' }
  if (!ok || !data) {
    if (!ok) errorTip(em, 1500)
    return { tips: '暂无相关海报' }
  }
  try {
    const parts: PosterParts = {
      ...(await fetchPictures(data)),
      layout: posterLayout(type, systemInfo().windowWidth, data),
      price: `￥${data.price ?? ''} 扫码购买`,
    }
    return { data, parts }
  } catch (error) {
    // The data is returned even without a poster, so `shareInfo` is filled although a picture
    // failed.
    return { data, tips: (error as Error).message }
  }
}
