import { updateLiveStatus } from '@/api/reuseRequest'
import { miniProgram } from '@/host/miniProgram'
import { amount, type Value } from '@/utils/values'

export interface LiveRoom {
  room_id: Value
  room_name: string
  anchor_name: string
  anchor_img: string
  start_time?: string
  end_time?: string
  live_status: Value
  /** When the shop last stored the status, in seconds. */
  update_time?: Value
}

export const onAir = 101
const announced = 102
const secondsFresh = 300

const labels: Record<number, string> = {
  [onAir]: '正在直播',
  [announced]: '预告',
  103: '已结束',
  104: '禁播',
  105: '暂停中',
  106: '异常',
  107: '已过期',
}

/** How a room stands, and since or from when. */
export function statusLine(room: LiveRoom) {
  const status = amount(room.live_status)
  const time = status === announced ? room.start_time : room.end_time
  return [labels[status], status !== onAir && time].filter(Boolean).join(' ')
}

/** Where the phone has a live player, it knows better than the shop how a room stands by now. */
export function refreshLiveStatus(rooms: LiveRoom[]) {
  rooms.filter(mayHaveChanged).forEach(async (room) => {
    const answer = await miniProgram.getLiveStatus?.(String(room.room_id)).catch(console.error)
    if (!answer) return
    room.live_status = answer.liveStatus
    updateLiveStatus(room.room_id, answer.liveStatus)
  })
}

function mayHaveChanged({ live_status: status, update_time: stored }: LiveRoom) {
  const age = Math.floor(Date.now() / 1000) - amount(stored)
  return [onAir, announced].includes(amount(status)) && age > secondsFresh
}
