import { updateLiveStatus } from '@/api/reuseRequest'
import { miniProgram } from '@/host/miniProgram'
import { amount, same, type Value } from '@/utils/values'

export interface LiveRoom {
  room_id: Value
  room_name: string
  anchor_name: string
  anchor_img: string
  room_cover?: string
  /** As "2024/06/01 20:00", in local time. */
  start_time?: string
  end_time?: string
  live_status: Value
  /** When the shop last stored the status, in seconds. */
  update_time?: Value
  /** `url` is a route without its leading slash. */
  goods?: { url?: string; name?: string; price?: Value; cover_img?: string }[]
}

export const [onAir, announced, ended, abnormal] = [101, 102, 103, 106]
const secondsFresh = 300

export const statusLabels: Record<number, string> = {
  [onAir]: '正在直播',
  [announced]: '预告',
  [ended]: '已结束',
  104: '禁播',
  105: '暂停中',
  [abnormal]: '异常',
  107: '已过期',
}

/** How a room stands, and since or from when. */
export function statusLine(room: LiveRoom) {
  const status = amount(room.live_status)
  const time = status === announced ? room.start_time : room.end_time
  return [statusLabels[status], status !== onAir && time].filter(Boolean).join(' ')
}

/** Where the phone has a live player, it knows better than the shop how a room stands by now. */
async function askPlayer(roomId: Value) {
  const answer = await miniProgram.getLiveStatus?.(String(roomId)).catch(console.error)
  return answer?.liveStatus
}

interface Recheck {
  /** The statuses that may have moved on. */
  codes?: number[]
  /** Whether the shop is to hear of this answer. */
  reports?: (status: number) => boolean
}

/** Asks the player about the rooms whose stored status is old, and writes its answers into them. */
export function refreshLiveStatus(
  rooms: LiveRoom[],
  { codes = [onAir, announced], reports = () => true }: Recheck = {},
) {
  const mayHaveChanged = (room: LiveRoom) => codes.includes(amount(room.live_status)) && isOld(room)
  rooms.filter(mayHaveChanged).forEach(async (room) => {
    const status = await askPlayer(room.room_id)
    if (!status) return
    room.live_status = status
    if (reports(status)) updateLiveStatus(room.room_id, status)
  })
}

/** Answers the player's word on a room, and tells the shop when that is news. */
export async function confirmStatus(roomId: Value, stored: Value) {
  const status = await askPlayer(roomId)
  if (status && !same(status, stored)) updateLiveStatus(roomId, status)
  return status
}

const isOld = ({ update_time: stored }: LiveRoom) =>
  Math.floor(Date.now() / 1000) - amount(stored) > secondsFresh
