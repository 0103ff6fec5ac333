import { shallowRef } from 'vue'
import { askShop } from '@/utils/ksvjs/askShop'
import type { Value } from '@/utils/values'

interface SupportSettings {
  /** 1: the footer shows. */
  openWatermark: Value
  watermark: string
  watermarkImg?: string
  /** 1: the footer leads to the support page. */
  supportOpen?: Value
  supportMobile?: string
}

/** The settings of the support footer. The first footer of a run loads them for all. */
export const waterMark = shallowRef<SupportSettings>()

export async function requestSupport() {
  if (waterMark.value) return
  const reply = await askShop<SupportSettings>({ map: 'applet_water_mark' })
  if (reply.ok) waterMark.value = reply.data
}
