import { refusal, success, type ShopTable } from './protocol.ts'

export const live: ShopTable = {
  applet_appletlive_update_status({ room_id: room, status }, { shop }) {
    if (!room || !status) return refusal('直播间不存在')
    shop.liveStatuses.set(room, status)
    return success()
  },
}
