import { globalData } from '@/app-global'
import { showDialog } from '@/host/feedback'
import { makePhoneCall } from '@/host/device'
import { openPlace } from '@/host/location'
import type { Value } from '@/utils/values'
import { askShop } from './askShop'
import { errorTip } from './errorTip'

/** Offers to call a number, or else the shop. */
export async function makeCallphone(given?: string) {
  const number = given || globalData.telphone
  if (!number) return errorTip('暂未获取到电话')
  if (await showDialog({ text: `拨打电话 ${number}`, confirmText: '拨打' })) makePhoneCall(number)
}

/** The name under which most pages' call buttons know it. */
export const makeCall = makeCallphone

interface Place {
  name: string
  address: string
  lat: Value
  lng: Value
}

export function openMap({ name, address, lat, lng }: Partial<Place>) {
  if (!Number(lat) && !Number(lng)) return errorTip('暂未获取到位置')
  openPlace({ latitude: Number(lat), longitude: Number(lng), name, address, scale: 18 })
}

/** Tells the shop that the member has turned to its customer service. */
export function contactRecord() {
  return askShop({ map: 'applet_contact_record' })
}
