/*
 * Builds the blocks of a page as plain data: the looks are set here, while the words, links and
 * counts come from the page that asks. Pictures are given as addresses that `picture` makes for
 * the call. Blocks whose rows are looked up later hold no rows but a `requestDataCfg`, which names
 * the list to ask and the query to send. The constants for colours, margins and prices are shared,
 * so one change reaches many blocks.
 */
import { picture, type Call } from '../../call.ts'
import { aboutArticle } from '../data/articles.ts'
import { shopSettings } from '../data/settings.ts'
import { store } from './store.ts'

/** One block of a configured page. Its sizes are pixels of a design that is 375 wide. */
export type Block = { type: string } & Record<string, unknown>

/**
 * `type` goes with the kind of target: `to` gives '1' to a route of the app, while the mall page
 * sets '3' for the address of a web page.
 */
export interface Link {
  type: string
  url: string
}

const green = '#0a7d59'
export const red = '#c43a2f'
export const ink = '#2b3440'
export const grey = '#646e7a'

/**
 * Some blocks use this very object as their style and others spread it, so vary it by spreading
 * and never change it in place. The side margins leave 375 - 12 - 12 = 351, the width that `image`
 * gives its picture.
 */
export const inset = { marginTop: 12, marginLeft: 12, marginRight: 12 }
const sheet = { ...inset, backgroundColor: '#fff', borderRadius: 12 }
/**
 * Builds on `sheet`, which builds on `inset`, so a new margin there moves the blocks of all three.
 */
const padded = { ...sheet, paddingTop: 8, paddingBottom: 8, paddingLeft: 14, paddingRight: 14 }
/**
 * Goes into a block itself, beside its `style` and not inside it; `courses`, `goods` and
 * `promotion` spread it.
 */
const prices = {
  titleStyle: { color: ink, fontSize: 14 },
  priceStyle: { color: red, fontSize: 16 },
  priceBold: true,
}

export const to = (url: string): Link => ({ type: '1', url })
export const noLink: Link = { type: '101', url: '' }
export const signIn: Link = { type: '105', url: '' }

/**
 * Writes the query as text: { knowType: 3, goodsNum: 4 } becomes "knowType=3&goodsNum=4", and no
 * params give an empty text. Nothing is percent-encoded, so names and values must be free of "&",
 * "=" and the like. A key that is present but undefined would be sent as the word "undefined".
 */
const source = (api: string, dataType: string, params: Record<string, unknown> = {}) => ({
  api,
  params: Object.entries(params)
    .map((pair) => pair.join('='))
    .join('&'),
  dataType,
})

export const search = (placeHolder: string): Block => ({
  type: 'search',
  placeHolder,
  searchiconColor: 'black',
  searchArea: { paddingTop: 10 },
  style: { width: 93.6, backgroundColor: '#fff', color: grey },
})

/** Each slide by the words on its picture. */
export const slides = (call: Call, urls: Record<string, string>): Block => ({
  type: 'slide',
  slideimgs: Object.entries(urls).map(([words, link]) => ({
    img: picture(call, 'advert', words),
    type: '1',
    link,
  })),
  autoplay: true,
  interval: 5000,
  duration: 600,
  indicatorColor: '#fff',
  indicatorActiveColor: green,
  borderRadius: 12,
  style: { ...inset, height: 150 },
})

/** `shows` chooses the drawing where the name alone doesn't. */
export interface Entry {
  name: string
  shows?: string
  brief?: string
  link: Link
}

/**
 * `shows` is taken out of each entry and used up in choosing the icon; the name, brief and link go
 * on to the block as they are.
 */
export const icons = (call: Call, styleType: 1 | 2 | 3, entries: Entry[]): Block => ({
  type: 'fenlei',
  styleType,
  navNumber: 5,
  flitems: entries.map(({ shows, ...entry }) => ({
    ...entry,
    icon: picture(call, 'icon', shows ?? entry.name),
  })),
  iconRadius: 14,
  indicatorColor: '#dfe5e3',
  indicatorActiveColor: green,
  style: { ...sheet, width: 93.6, paddingTop: 6, paddingBottom: 6, briefColor: grey },
})

/**
 * The margins after the spread replace those of `inset`. The negative one takes 4 off the gap
 * below, so a block that starts with a margin of 12 sits 12 - 4 = 8 under its title.
 */
export const title = (titleTxt: string, titleStyle = 1): Block => ({
  type: 'title',
  titleTxt,
  titleStyle,
  isBold: true,
  lineColor: green,
  style: { ...inset, marginTop: 20, marginBottom: -4, fontSize: 18, color: ink },
})

export const image = (call: Call, words: string, link: Link): Block => ({
  type: 'image',
  imageUrl: picture(call, 'advert', words),
  imageLocation: 'center',
  imageStyle: { width: 351, height: 110, borderRadius: 12 },
  link,
  style: { marginTop: 12 },
})

export const button = (btntxt: string, link: Link): Block => ({
  type: 'button',
  btntxt,
  link,
  buttonStyle: {
    width: 240,
    height: 44,
    color: '#fff',
    backgroundColor: green,
    borderColor: green,
    borderRadius: 22,
    fontSize: 15,
  },
  style: { marginTop: 16, textAlign: 'center' },
})

/**
 * A constant, since it needs neither a call nor words. Pages that list it hold the same object, so
 * it must not be changed in place.
 */
export const rule: Block = {
  type: 'space',
  spaceStyle: {
    width: 120,
    borderTopWidth: 1,
    borderTopStyle: 'dashed',
    borderTopColor: '#c9d1d6',
  },
  style: { marginTop: 20, textAlign: 'center' },
}

/** A large picture and two small ones, each by its words. */
export function showWindow(call: Call, urls: Record<string, string>): Block {
  // The keys keep the order they are written in, as long as none looks like a whole number.
  // Position 0 is falsy and gets the 'tile' drawing, the next two get 'advert'. Pass exactly
  // three: a fourth would be dropped, and a missing one would leave its link undefined.
  const [link1, link2, link3] = Object.entries(urls).map(([words, url], position) => ({
    imageUrl: picture(call, position ? 'advert' : 'tile', words),
    ...to(url),
  }))
  const imageStyle = { padding: 4, borderRadius: 12 }
  const style = { height: 180, marginTop: 8, marginLeft: 8, marginRight: 8 }
  return { type: 'window', windowStyle: 2, link1, link2, link3, imageStyle, style }
}

/** The looks that "pictxt" and "recommendList" share. */
export const pictures = (call: Call, entries: Entry[]) => ({
  picData: entries.map(({ name, shows = name, brief, link }) => ({
    cover: picture(call, 'course', shows),
    title: name,
    brief,
    link,
  })),
  picStyle: 1,
  singleImgNum: 3,
  titleStyle: 2,
  titleCss: { color: ink, fontSize: 14, lineHeight: 22 },
  imageStyle: { height: 94, borderRadius: 12 },
  isShowbrief: true,
  briefFontcolor: grey,
  style: inset,
})

/**
 * Each text is linked by its position counted from 1, so four texts get 1 to 4, and a new one put
 * on top renumbers the rest.
 */
export const notices = (titleTxt: string, texts: string[]): Block => ({
  type: 'notice',
  titleTxt,
  titleColor: green,
  noticeTxt: texts.map((text, position) => ({ text, link: position + 1 })),
  style: { ...padded, fontSize: 13 },
})

export const address = (call: Call, addressStyle: 1 | 2 | 3): Block => ({
  type: 'address',
  addressStyle,
  address: {
    latitude: shopSettings.location.lat,
    longitude: shopSettings.location.lng,
    addr: store.address,
  },
  companyName: store.name,
  companyLogo: picture(call, 'logo', store.name),
  companyBrief: store.brief,
  companyLink: aboutArticle,
  mobile: shopSettings.mobile,
  businessTime: store.hours,
  style: padded,
})

/**
 * The kind travels as "kind=goods" or "kind=course", the two values that the list of this name in
 * `blockLists` recognises.
 */
export const coupons = (kind: 'goods' | 'course'): Block => ({
  type: 'coupon',
  requestDataCfg: source('applet_custom_coupon_list', 'couponData', { kind }),
  valueStyle: { color: red, fontSize: 20 },
  limitStyle: { color: grey, fontSize: 12 },
  receiveStyle: { color: red },
  style: inset,
})

interface CourseChoice {
  /** 0 is every kind. */
  knowType: number
  /**
   * Leave the key out when there is no category: `courses` copies the choice both onto the block
   * and into its query.
   */
  category?: number
  /**
   * Must be above zero, as `courses` divides by it. With 10 courses and 4 at a time, 10 / 4 = 2.5
   * is rounded up to 3 pages and the block can turn; with 4 courses there is 1 page and nothing to
   * turn to.
   */
  goodsNum: number
}

/** With `total`, the number of courses to choose from, the block can turn to further ones. */
export const courses = (
  title: string,
  goodStyle: number,
  choice: CourseChoice,
  total = 0,
): Block => ({
  type: 'courselist',
  title,
  goodStyle,
  ...choice,
  totalPage: Math.ceil(total / choice.goodsNum),
  requestDataCfg: source('applet_knowpay_index_goods_list', 'goodsData', { ...choice }),
  isShowchange: total > choice.goodsNum,
  isShowmore: true,
  isShowtype: true,
  isShowsection: true,
  isShowsold: true,
  ...prices,
  style: inset,
})

/**
 * Seven lecturers shown 3 at a time make 3 pages, as 7 / 3 is rounded up. Unlike in `courses`, the
 * control for turning doesn't depend on the total.
 */
export const lecturers = (title: string, num: number, total: number): Block => ({
  type: 'expertlist',
  title,
  totalPage: Math.ceil(total / num),
  requestDataCfg: source('applet_knowpay_expert_list', 'expertlist', { num }),
  isShowchange: true,
  isShowmore: true,
  isShowfollow: true,
  style: inset,
})

/**
 * The choice goes into the query alone, whereas `courses` also spreads it over the block.
 */
export const goods = (
  goodStyle: number,
  choice: Record<string, number>,
  goodsLink: string,
): Block => ({
  type: 'goodlist',
  goodStyle,
  goodsLink,
  requestDataCfg: source('applet_goods_list', 'goodsData', choice),
  isShowsold: true,
  isShowmore: true,
  ...prices,
  style: inset,
})

/**
 * The type names both the block and its list: 'seckill' asks `applet_custom_seckill_list`. A
 * further type therefore needs a list named in the same way.
 */
export const promotion = (type: 'group' | 'seckill' | 'bargain', goodStyle: number): Block => ({
  type,
  goodStyle,
  requestDataCfg: source(`applet_custom_${type}_list`, 'goodsData'),
  isShowmore: true,
  openBgcolor: green,
  ...prices,
  style: inset,
})

export const liveRooms: Block = {
  type: 'live',
  liveStyle: 1,
  requestDataCfg: source('applet_custom_live_list', 'liveList'),
  isShowmore: true,
  titleStyle: { color: ink, fontSize: 14 },
  style: inset,
}
