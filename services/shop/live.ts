/*
 * Serves live rooms from a fixed schedule whose days are relative to today, so the dates move
 * along with the clock. roomRecord turns a row into the app's record, adding the anchor, the times
 * and the goods from the catalogue. The only state is the shop's map of statuses, which the update
 * operation writes and statusOf reads over the schedule's own. The order of the rows matters, as
 * the configured block shows the first two.
 */
import type { LiveRoom } from '../../src/components/ksvcom/live/liveRooms.ts'
import { picture, type Call } from '../call.ts'
import { inDays } from '../dates.ts'
import type { World } from '../world.ts'
import { experts } from './data/courses.ts'
import { merchants } from './data/goods.ts'
import { coverOf, findGoods, priceOf } from './goods/catalogue.ts'
import { places } from './pages/places.ts'
import { pageOf, refusal, success, type ShopTable } from './protocol.ts'

/** The anchor is a lecturer or a merchant. `day` counts from today. */
const rooms = [
  { id: 33, name: '积木的十种玩法', anchor: 301, day: 0, status: 101, goods: [1136610, 1136626] },
  { id: 31, name: '辅食答疑时间', anchor: 3, day: 1, status: 102, goods: [1136606, 1136607] },
  { id: 34, name: '换季宝宝怎么穿', anchor: 302, day: 2, status: 102, goods: [1136629, 1136630] },
  { id: 35, name: '待产包开箱', anchor: 2, day: 3, status: 102, goods: [1136602] },
  { id: 36, name: '周六绘本故事会', anchor: 301, day: 5, status: 102, goods: [] },
  { id: 32, name: '一起读绘本', anchor: 4, day: -2, status: 103, goods: [1136628] },
  { id: 37, name: '新生儿抚触示范', anchor: 1, day: -4, status: 103, goods: [1136608] },
  { id: 38, name: '聊聊夜醒和哄睡', anchor: 1, day: -7, status: 103, goods: [] },
  { id: 39, name: '孕期呼吸练习', anchor: 2, day: -9, status: 103, goods: [1136621] },
  { id: 40, name: '在家玩音乐', anchor: 301, day: -13, status: 103, goods: [1136616] },
  { id: 41, name: '一周辅食计划', anchor: 3, day: -20, status: 103, goods: [] },
  { id: 42, name: '春天的户外游戏', anchor: 4, day: -40, status: 107, goods: [] },
]

const noRoom = '直播间不存在'

export const live: ShopTable = {
  applet_appletlive_carousel: (_, __, call) =>
    success(
      ['直播课堂|和老师面对面聊育儿', '好物开箱|看清楚了再下单'].map((words) => ({
        wlc_cover: picture(call, 'advert', words),
      })),
    ),

  applet_appletlive_room_list({ anchor_id: anchor, page }, world, call) {
    // Without an anchor id every room passes. Filtering precedes paging, so pages are cut from
    // that anchor's rooms alone.
    const found = rooms.filter((room) => !anchor || String(room.anchor) === anchor)
    return success(pageOf(found, page).map((room) => roomRecord(room, world, call)))
  },

  applet_appletlive_room_info({ room_id: id }, world, call) {
    const room = findRoom(id)
    return room ? success(roomRecord(room, world, call)) : refusal(noRoom)
  },

  // Goods that appear in no room give a success with an empty list, not a refusal.
  applet_appletlive_goods_has_live: ({ gid }, world) =>
    success(
      rooms
        .filter(({ goods }) => goods.some((id) => String(id) === gid))
        .map((room) => ({ room_id: room.id, status: statusOf(room, world) })),
    ),

  applet_appletlive_update_status({ room_id: room, status }, { shop }) {
    if (!room || !status) return refusal(noRoom)
    // The status is kept under the id as the app sends it, a string, which is why statusOf
    // converts the room's number before looking it up.
    shop.liveStatuses.set(room, status)
    return success()
  },

  /** The source of the configured pages' block. */
  applet_custom_live_list: (_, world, call) =>
    success(rooms.slice(0, 2).map((room) => roomRecord(room, world, call))),
}

type Room = (typeof rooms)[number]

const findRoom = (id?: string) => rooms.find((room) => String(room.id) === id)

const statusOf = ({ id, status }: Room, { shop }: World) =>
  shop.liveStatuses.get(String(id)) ?? status

/**
 * The anchor is searched among the experts first and then the merchants, so an id found in both
 * would give the expert's name. An id found in neither would throw.
 */
function roomRecord(room: Room, world: World, call: Call): LiveRoom {
  // Any hyphens in the date become slashes. Day 0 is falsy, so today's room runs from 00:00 to
  // 23:59 and is on air at whatever hour the app is opened, while the others run from 20:00 to
  // 21:00.
  const date = inDays(room.day).replaceAll('-', '/')
  return {
    room_id: room.id,
    room_name: room.name,
    anchor_name: [...experts, ...merchants].find(({ id }) => id === room.anchor)!.name,
    anchor_img: picture(call, 'course', room.name),
    room_cover: picture(call, 'banner', room.name),
    start_time: `${date} ${room.day ? '20:00' : '00:00'}`,
    end_time: `${date} ${room.day ? '21:00' : '23:59'}`,
    live_status: statusOf(room, world),
    update_time: Math.floor(Date.now() / 1000),
    goods: room.goods.map((id) => {
      // Each id in the schedule must exist in the catalogue, or building the record fails for the
      // whole list. No member is passed to priceOf, so the price shown does not depend on who
      // asks.
      const goods = findGoods(id, world)!
      return {
        url: places.goods(id).slice(1),
        name: goods.name,
        price: priceOf({ goods }).toFixed(2),
        cover_img: coverOf(goods, call),
      }
    }),
  }
}
