/*
 * Turns the shop's record for the course centre into the entries that the page draws: counters, a
 * grid and groups of rows. A table of routes fixes where each key leads, while the record supplies
 * names, pictures and the switches. `courseEntries` filters the keys by their switch and builds
 * each entry in one place, so that label, icon and page title stay in step.
 */
import type { Value } from '@/utils/values'
import { isShown, settings, type CentreRecord, type Entry } from './entries'

export interface CourseCentre extends CentreRecord {
  hadAttendance?: Value
  coin?: Value
  buyCount?: Value
  couponCount?: Value
  points?: Value
}

const routes = {
  myvault: '/subpages/myBank/myBank',
  myyhq: '/subpages/myCoupon/myCoupon',
  mycard: '/subpages/buyMenberCard/buyMenberCard',
  myyqm: '/subpages/fillInviteCode/fillInviteCode',
  shopapply: '/subpages0/lecturerApply/lecturerApply',
  jfshop: '/subpages/signin/signin',
  myfx: '/pagesA/distributionCenter/distributionCenter',
  mydy: '/pagesA/alreadyBuy/alreadyBuy',
  myft: '/subpages/myPostList/myPostList',
  mypl: '/subpages/myComment/myComment',
  mystudy: '/subpages/myStudy/myStudy',
  mytest: '/subpages/myExam/myExam',
  mypt: '/subpages/myGroup/myGroup',
  myKj: '/subpages/myBargain/myBargain',
  myMs: '/subpages/mySeckill/mySeckill',
  lottery: '/subpages/getReward/getReward',
}
type Key = keyof typeof routes

/**
 * These show whatever the switches say, under fixed names. Without a record they still lead on,
 * with an undefined `count`.
 */
const counters = [
  { key: 'myvault', field: 'coin', name: '我的账户' },
  { key: 'mydy', field: 'buyCount', name: '我的订阅' },
  { key: 'myyhq', field: 'couponCount', name: '优惠券' },
  { key: 'jfshop', field: 'points', name: '我的积分' },
] as const
const grid: Key[] = ['mycard', 'myyqm', 'shopapply', 'jfshop', 'myfx', 'mydy', 'myft', 'mypl']
const rowGroups: Key[][] = [
  ['mystudy', 'mytest'],
  ['mypt', 'myKj', 'myMs', 'lottery'],
]
/**
 * Keys listed here use a built-in mark, which wins over a picture from the record.
 */
const rowIcons: Partial<Record<Key, string>> = {
  mystudy: 'bar-chart-o',
  mytest: 'todo-list-o',
  mypt: 'friends-o',
  myKj: 'discount-o',
  myMs: 'clock-o',
  lottery: 'gift-o',
}

export const signIn: Entry = { route: routes.jfshop, query: { title: '签到' } }

/** What the course centre offers, by the shop's record. Each page gets its name as its title. */
export function courseEntries(info: CourseCentre = {}) {
  function entryOf(key: Key): Entry {
    const name = info[`${key}Name`]
    const icon = rowIcons[key] ?? info[`${key}Icon`]
    // A null name becomes undefined, so that the page gets no title instead of an empty one.
    return { name, icon, route: routes[key], query: { title: name ?? undefined } }
  }
  const shown = (keys: Key[]) => keys.filter((key) => isShown(key, info)).map(entryOf)

  // The fixed `name` replaces only the label of a counter; its query keeps the shop's name as the
  // title. The settings row comes last without any switch, and a group with nothing switched on
  // stays in the list as an empty array.
  return {
    counters: counters.map(({ key, field, name }) => ({
      ...entryOf(key),
      name,
      count: info[field],
    })),
    grid: shown(grid),
    rowGroups: [...rowGroups.map(shown), [settings]],
  }
}
