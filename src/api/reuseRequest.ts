import { askShop } from '@/utils/ksvjs/askShop'
import { leadingToSignIn } from '@/utils/ksvjs/callShop'
import { request } from '@/utils/ksvjs/request'
import type { Value } from '@/utils/values'
import { tellingLoss } from './reply'

/** Tells the shop how a live room stands. */
export function updateLiveStatus(roomId: Value, status: Value) {
  return askShop({ map: 'applet_appletlive_update_status', room_id: roomId, status })
}

/** Signs the member in for the day: the points gained, and a text about them. */
export function requestSign() {
  const data = { map: 'applet_knowpay_attendance' }
  return leadingToSignIn(tellingLoss(request<{ point: Value; msg: string }>({ data })))
}
