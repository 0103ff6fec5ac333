/*
 * Works out what the mall's personal centre offers from the shop's record: the four slots, the
 * order bar and the services. Fixed tables hold routes, marks and order, and the record adds
 * names, counts and switches. `serviceGroups` also needs the member's standing, because the
 * merchant entry and the support badge depend on it. The functions only compute, so the page can
 * call them again whenever the record or the standing changes.
 */
import { amount, same, type Value } from '@/utils/values'
import { isShown, type CentreRecord, type Entry } from './entries'

export interface MallCentre extends CentreRecord {
  /** 1 rows in cards, 2 an order bar and a grid. */
  styleType?: Value
  background?: string
  /**
   * Read by place, so the order of this list matters and a closed slot must keep its position.
   */
  navList?: { open?: Value; name?: string; icon?: string }[]
  myserviceTitle?: string
  dfkNum?: Value
  dfhNum?: Value
  dshNum?: Value
  tkwqNum?: Value
  shopStatus?: Value
  myphoneNum?: string
  pushLive?: Value
  playLive?: Value
  feedBack?: Value
}

const orderList = '/subpages0/myorder/myorder'

/** In the order of the grid. The app has no page for those without a route. */
const services = {
  myft: { icon: 'comment-o', route: '/subpages/myPostList/myPostList' },
  myshop: { icon: 'shop-o', route: '/pagesA/shopSettled/shopSettled' },
  mydd: { icon: 'orders-o', route: orderList, query: { type: '' } },
  subscribe: { icon: 'bullhorn-o', route: '/subpages/subscribeNews/subscribeNews' },
  myfree: { icon: 'calendar-o' },
  mypt: { icon: 'friends-o', route: '/subpages/myGroup/myGroup' },
  lottery: { icon: 'gift-o', route: '/subpages/getReward/getReward' },
  myhx: { icon: 'scan', route: '/subpages/myHexiao/myHexiao' },
  myfx: { icon: 'cluster-o', route: '/pagesA/distributionCenter/distributionCenter' },
  withdrawstat: { icon: 'gold-coin-o' },
  shareProfit: { icon: 'chart-trending-o' },
  goodsDeduct: { icon: 'share-o', route: '/subpages0/goodDistribution/goodDistribution' },
  myyhq: { icon: 'coupon-o', route: '/subpages/myCoupon/myCoupon' },
  mysc: { icon: 'star-o', route: '/subpages0/myCollect/myCollect' },
  myaddr: { icon: 'location-o', route: '/subpages/addressManage/addressManage' },
  pushLive: { icon: 'video-o', name: '主播入口' },
  playLive: { icon: 'tv-o', name: '直播列表' },
  cashierpay: { icon: 'cash-o' },
  aboutus: { icon: 'info-o' },
  kefu: { icon: 'service-o' },
  myphone: { icon: 'phone-o' },
  appletad: { icon: 'apps-o', route: '/subpages/technicalPage/technicalPage' },
  feedBack: { icon: 'edit', name: '反馈问题' },
} satisfies Record<string, Entry>
type Key = keyof typeof services

/**
 * Groups and order for the card style. The grid goes by the order of `services` instead, so a key
 * added there but not here would show in the grid alone.
 */
const cards: Key[][] = [
  // prettier-ignore
  [
    'myft', 'mydd', 'subscribe', 'myhx', 'mypt', 'lottery', 'myfree',
    'myfx', 'withdrawstat', 'shareProfit', 'goodsDeduct',
  ],
  ['myphone', 'myshop', 'myyhq', 'mysc', 'cashierpay'],
  ['kefu', 'aboutus', 'myaddr', 'pushLive', 'playLive', 'feedBack'],
  ['appletad'],
]

/** Their pages take the entry's name as a title. */
const titled: Key[] = ['myshop', 'lottery', 'goodsDeduct']

/** The shop names and draws the slots; their place says where they lead. */
const slots: Entry[] = [
  { route: '/subpages/myBank/myBank' },
  { route: '/subpages/buyMenberCard/buyMenberCard' },
  { route: '/subpages/signin/signin', query: { title: '积分商城' } },
  {},
]

/**
 * `type` chooses the tab of the order list, `field` the count in the record.
 */
const orderTabs = [
  { type: 'nopay', field: 'dfkNum', name: '待付款', icon: 'pending-payment' },
  { type: 'hadpay', field: 'dfhNum', name: '待发货', icon: 'send-gift-o' },
  { type: 'ship', field: 'dshNum', name: '待收货', icon: 'logistics' },
  { type: 'refund', field: 'tkwqNum', name: '退换货', icon: 'after-sale' },
] as const

export const allOrders: Entry = { route: orderList, query: { type: 'all' } }

/**
 * Goes through the fixed slots, not the shop's list, so anything after the fourth is ignored. With
 * only the third one open, the result is a single entry that leads to the sign-in page under the
 * title 积分商城.
 */
export const slotEntries = ({ navList }: MallCentre): Entry[] =>
  slots.flatMap((slot, place) => {
    const { open, name, icon } = navList?.[place] ?? {}
    return same(open, 1) ? { ...slot, name, icon } : []
  })

/**
 * A count of zero, or a missing one, gives no badge. Otherwise the badge shows the value as the
 * shop sent it, such as "12".
 */
export const orderEntries = (info: MallCentre): Entry[] =>
  orderTabs.map(({ type, field, name, icon }) => ({
    name,
    icon,
    badge: amount(info[field]) > 0 ? info[field] : undefined,
    route: orderList,
    query: { type },
  }))

interface Standing {
  shopStatus?: Value
  /** The member has been to the support page. */
  appletad: boolean
}

/** The services that the shop has switched on: one grid in style 2, else cards of rows. */
export function serviceGroups(info: MallCentre, { shopStatus, appletad }: Standing) {
  const isGrid = same(info.styleType, 2)
  const isApplicant = [1, 2, 3].some((status) => same(shopStatus, status))
  // An empty status means that the member has not applied, while undefined means neither applicant
  // nor free to apply. The strict comparison keeps the two apart.
  const mayApply = shopStatus === '' || same(shopStatus, 0)
  // Laid over the other sources last. An applicant (status 1 to 3) keeps `myshopName`; someone who
  // may apply sees `shopapplyName` instead. With status 4 neither holds, and the entry is not
  // offered at all.
  const details: Partial<Record<Key, Entry>> = {
    myshop: isApplicant ? {} : { name: info.shopapplyName },
    myphone: { note: info.myphoneNum || (isGrid ? '未绑定' : '立即绑定') },
    playLive: isGrid ? { name: '直播间入口' } : {},
    appletad: appletad ? {} : { badge: 'HOT' },
  }

  function isOffered(key: Key) {
    // These three are switched by a field of their own name, not by one that ends in `Show`.
    if (key === 'pushLive' || key === 'playLive' || key === 'feedBack') return same(info[key], 1)
    return isShown(key, info) && (key !== 'myshop' || isApplicant || mayApply)
  }

  function entryOf(key: Key): Entry {
    // Later spreads win: the shop's name, then the fixed name from `services`, then the one from
    // `details`. So `playLive` is 直播列表 in cards and 直播间入口 in the grid.
    const entry = { key, name: info[`${key}Name`], ...services[key], ...details[key] }
    // The title is taken from the finished entry, so it matches the label even where `details`
    // changed the name.
    return titled.includes(key) ? { ...entry, query: { title: entry.name ?? undefined } } : entry
  }

  const offered = (keys: Key[]) => keys.filter(isOffered).map(entryOf)
  if (isGrid) return [offered(Object.keys(services) as Key[])]
  // Cards with nothing on offer are left out, whereas the grid is returned as one group even when
  // it is empty.
  return cards.map(offered).filter((rows) => rows.length)
}
