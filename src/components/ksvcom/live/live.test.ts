/*
 * Drives the room list, a room's preview and the goods' badge through the rendered app, with and
 * without a live player on the phone. Each test that needs a player installs a fake one on the
 * shared `miniProgram` before it opens anything, then compares what the user reads with what the
 * player and the shop were asked. Without that fake, the same taps lead to previews and tips.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { granted, openApp, openComponent } from '../../../../tests/app'
import { arrivesAt, goBack, miss, open, reachEnd, read, tap } from '../../../../tests/user'
import GoodLive from '../goodLive/goodLive.vue'

const roomList = '/subpages0/liverPage/liverPage'
const preview = '/subpages0/liverPrediction/liverPrediction'

/** Gives the phone a live player, which knows the status of these rooms and fails for others. */
function withPlayer(statuses: Record<string, number>) {
  // `askPlayer` hands a rejected status to `console.error`, so the expected failures for unknown
  // rooms would otherwise fill the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const player = {
    getLiveStatus: vi.fn(async (id: string) => ({
      liveStatus: statuses[id] ?? (await Promise.reject(id)),
    })),
    openPlugin: vi.fn(),
  }
  // The app looks for these methods on `miniProgram` at the moment of use. Left behind, they would
  // give the next test a player too, and the case without one would no longer be tested.
  Object.assign(miniProgram, player)
  onTestFinished(() =>
    Object.keys(player).forEach((name) => Reflect.deleteProperty(miniProgram, name)),
  )
  return player
}

describe('the list of rooms', () => {
  test('without a player, leads to the pages that present them', async () => {
    openApp(roomList)
    await open('积木的十种玩法')
    await tap('直播中')
    await read('请在微信小程序中观看直播')
    goBack()
    await arrivesAt(roomList)
    // While the rooms are brought up to date, the list's end asks for nothing.
    await expect
      .poll(() => reachEnd().then(() => page.getByText('没有更多数据了').elements()))
      .toHaveLength(1)
    await open('辅食答疑时间')
    await arrivesAt(preview, { roomId: '31' })
    await read('开播倒计时')
    await open('硅胶辅食冷冻格')
    await arrivesAt('/subpages0/goodDetail/goodDetail', { id: '1136607' })
  })

  test('asks the player about old statuses, and reports only the usual ones', async () => {
    const room = (room_id: number, live_status: number | string, age: number) => ({
      room_id,
      room_name: `房间${room_id}`,
      live_status,
      update_time: Date.now() / 1000 - age,
    })
    // Stored statuses count as old after 300 seconds. Rooms 1 and 2, at 900, are therefore asked
    // about, room 4, at 200, is not, and room 3 is left out because it has ended. The string '106'
    // shows that codes are compared as numbers.
    const rooms = [room(1, 101, 900), room(2, '106', 900), room(3, 103, 900), room(4, 101, 200)]
    const player = withPlayer({ 1: 105, 2: 103 })
    const { sent } = openApp(roomList, { replies: { applet_appletlive_room_list: granted(rooms) } })
    await read('暂停中')
    expect(player.getLiveStatus.mock.calls).toEqual([['1'], ['2']])
    // Room 1 turns to 105, which is displayed but kept from the shop. The array must match in
    // length, so a second report would fail here.
    expect(sent('applet_appletlive_update_status')).toMatchObject([{ room_id: '2', status: '103' }])
    await page.getByRole('heading', { name: '房间4' }).click()
    expect(player.openPlugin).toHaveBeenCalledWith(
      expect.stringMatching(/room_id=4&custom_params=123$/),
    )
  })
})

test('a preview turns into the entry when the player says that it has begun', async () => {
  const player = withPlayer({ 36: 101 })
  // The query arrives the way a scanned code gives it: `scene` decodes to `roomId=36`.
  const { sent } = openApp(`${preview}?scene=roomId%3D36`)
  await read('暂无添加商品~')
  await tap('直播中')
  await miss('开播倒计时')
  expect(player.openPlugin).toHaveBeenCalledOnce()
  expect(sent('applet_appletlive_update_status')).toMatchObject([{ room_id: '36', status: '101' }])
})

describe("a goods' badge", () => {
  const openBadge = (reply: object) =>
    openComponent(
      GoodLive,
      { goodId: '7' },
      { replies: { applet_appletlive_goods_has_live: reply } },
    )

  test('asks about one room after another until one is live', async () => {
    const player = withPlayer({ A: 103, B: 101, C: 101 })
    // All three rooms are stored as announced (102). The player answers 103 for A, so the search
    // goes on, and 101 for B, which ends it. Both answers differ from 102 and are reported; C is
    // never asked about.
    const { sent } = openBadge(
      granted(['A', 'B', 'C'].map((room_id) => ({ room_id, status: 102 }))),
    )
    await tap('直播中')
    expect(sent('applet_appletlive_update_status')).toMatchObject([
      { room_id: 'A' },
      { room_id: 'B' },
    ])
    expect(player.openPlugin).toHaveBeenCalledWith(expect.stringMatching(/room_id=B$/))
  })

  test('remembers that the shop has no rooms', async () => {
    openBadge({ ec: 400, code: 5001 })
    await expect.poll(() => globalData).toMatchObject({ notOpenLive: true, noLiveGoods: ['7'] })
  })
})
