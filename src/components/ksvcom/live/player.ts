import { miniProgram } from '@/host/miniProgram'
import { navigate } from '@/host/navigation'
import { withQuery, type QueryValues } from '@/host/page'
import { errorTip } from '@/utils/ksvjs/errorTip'
import type { Value } from '@/utils/values'
import type { LiveRoom } from './liveRooms'

// Rooms are played by a plugin of the mini-program host. Without one, the app can only present them.

const pluginId = import.meta.env.VITE_LIVE_PLUGIN_ID ?? 'live-player'

const playerPage = (roomId: Value, query?: QueryValues) =>
  withQuery(`plugin-private://${pluginId}/pagesA/live-player-plugin`, { room_id: roomId, ...query })

export const previewPage = (roomId: Value) =>
  withQuery('/subpages0/liverPrediction/liverPrediction', { roomId })

/** Where a shared room leads. */
export const sharedPage = (roomId: Value) =>
  miniProgram.openPlugin ? playerPage(roomId) : previewPage(roomId)

export function openPlayer(roomId: Value, query?: QueryValues) {
  if (miniProgram.openPlugin) miniProgram.openPlugin(playerPage(roomId, query))
  else errorTip('请在微信小程序中观看直播')
}

/** For a tap on a room's card. */
export function enterRoom({ room_id: id }: LiveRoom, query?: QueryValues) {
  if (miniProgram.openPlugin) openPlayer(id, query)
  else navigate(previewPage(id))
}

export function subscribe(roomId: Value) {
  if (miniProgram.subscribeLive) miniProgram.subscribeLive(String(roomId))
  else errorTip('请在微信小程序中订阅开播提醒')
}
