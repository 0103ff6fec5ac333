/*
 * Answers two requests: one for the entire content of the home page and one for a list of other
 * applets. The home is a single object put together from the layout, the content and the settings,
 * with a few values about the member added last. The member is looked up once and handed on;
 * without one, the page is still complete but has the plain layout and no member flags set.
 */
import { picture, type Call } from '../../call.ts'
import { courseRow, coursesOnSale } from '../courses/knowledge.ts'
import { shopSettings, supportTeam } from '../data/settings.ts'
import { findMember } from '../identity.ts'
import { hasSignedIn } from '../members/points.ts'
import { claimableCoupons } from '../orders/coupons.ts'
import { shopPoster } from '../posters.ts'
import { success, type ShopTable } from '../protocol.ts'
import type { Course, Member, Shop } from '../world.ts'
import { to } from './blocks.ts'
import { hostedIds, places } from './places.ts'
import { quotation, store } from './store.ts'

/**
 * `link` is the course type. `as const` keeps it as 1, 2 or 3, where a plain number would be
 * refused by `places.coursesOf`.
 */
const kinds = [
  { link: 1, name: '精选专栏' },
  { link: 2, name: '音频好课' },
  { link: 3, name: '视频好课' },
] as const

/**
 * The keys are the words on the pictures, so each must be different: a repeated key can't stand
 * twice in an object.
 */
const slides = {
  '辅食一步一步来|营养师写给新手爸妈': to(places.course(1, 2004)),
  '孕期轻音乐时光|免费收听，和宝宝一起放松': to(places.course(2, 2102)),
  '婴幼儿急救常识|但愿用不上，但一定要会': to(places.course(3, 2203)),
  // The poster comes with the home: a link from any other page might find none.
  '好店一起逛|把小店的海报发给朋友': { type: '103', url: '' },
}

const shortcuts = [
  { name: '全部课程', shows: '书', url: places.catalogue },
  { name: '课程分类', shows: '积木', url: places.courseCategories },
  { name: '我的已购', shows: '收藏', url: places.bought },
  { name: '兑换码', shows: '券', url: places.redeemCode },
  { name: '更多工具', shows: '地图', url: places.applets },
]

/**
 * The name is both the label and the words for the icon and the banner, so renaming an applet
 * changes its pictures too.
 */
const applets = [
  { appid: 'wx-pomelune-vaccines', name: '疫苗提醒', brief: '下一针什么时候打，到点告诉你' },
  { appid: 'wx-pomelune-meals', name: '辅食日记', brief: '记下每一种新食材和宝宝的反应' },
  { appid: 'wx-pomelune-album', name: '成长相册', brief: '全家一起存照片，按月龄排好' },
]

export const home: ShopTable = {
  // The spread parts share no key at present. Keep it so, since a key in a later part would
  // silently replace the same key of an earlier one.
  applet_knowpay_index(fields, world, call) {
    const member = findMember(fields, world)
    return success({
      template: template(member, call),
      ...content(member, world.shop, call),
      ...settings(call),
      shareUrl: shopPoster(member?.mid ?? '', world, call),
      isVip: member?.hasCard ? 1 : 0,
      hadAttendance: member && hasSignedIn(member) ? 1 : 0,
    })
  },

  // Needs neither fields nor world, so each visitor gets the same list.
  applet_applet_jump_list: (_, __, call) =>
    success({
      style: 1,
      list: applets.map((applet) => ({
        ...applet,
        logo: picture(call, 'icon', applet.name),
        background: picture(call, 'banner', applet.name),
      })),
    }),
}

/** Holders of a member card get the fuller of the two layouts. */
const template = (member: Member | undefined, call: Call) => ({
  temp: member?.hasCard ? 65 : 59,
  title: '知识小店',
  searchText: '想学点什么？',
  entranceOpen: 1,
  memberEntrance: picture(call, 'advert', '开通会员|好课好物享九折优惠'),
  recommendTitle: '为你推荐',
  audioTitle: '随身听',
  quotationOpen: 1,
  quotationTitle: '今日一句',
})

/**
 * Gathers the lists of the home. The member matters to the coupons and the course rows; the rest
 * is the same for all visitors.
 */
function content(member: Member | undefined, shop: Shop, call: Call) {
  // `kinds` shows the first two courses of each type. The recommendations start further on, with
  // the third to seventh of type 3 and the fourth to seventh of type 2, so given the same order no
  // course appears in both. With too few courses a slice is just shorter or empty.
  const ofKind = (kind: Course['type']) => coursesOnSale(shop).filter(({ type }) => type === kind)
  // The type chooses the page and the id goes into the query: type 2 with id 2102 gives
  // "/pagesA/audioDetail/audioDetail?id=2102".
  const urlOf = ({ type, id }: Course) => places.course(type, id)
  return {
    slide: Object.entries(slides).map(([words, link]) => ({
      img: picture(call, 'advert', words),
      ...link,
    })),
    shortcut: shortcuts.map(({ name, shows, url }) => ({
      name,
      url,
      icon: picture(call, 'icon', shows),
    })),
    coupon: claimableCoupons(member, shop, 'course'),
    shopInfo: {
      open: 1,
      ...store,
      ...shopSettings.location,
      logo: picture(call, 'logo', store.name),
      link: places.hosted(hostedIds.about),
    },
    kinds: kinds.map(({ link, name }) => ({
      link,
      name,
      url: places.coursesOf(link, name),
      goods: ofKind(link)
        .slice(0, 2)
        .map((course) => courseRow(course, member, call)),
    })),
    notice: shop.courses
      .filter(({ isNew }) => isNew)
      .map((course) => ({ title: `新课上线：${course.name}`, url: urlOf(course) })),
    recommendList: ofKind(3)
      .slice(2, 7)
      .map((course) => ({
        img: picture(call, 'course', course.name),
        title: course.name,
        linkType: '1',
        url: urlOf(course),
      })),
    recommendBig: {
      img: picture(call, 'advert', '让全家睡个好觉|从睡前故事到一只睡袋'),
      linkType: '1',
      url: places.hosted(hostedIds.sleep),
    },
    recommendAudio: ofKind(2)
      .slice(3, 7)
      .map((course) => ({ title: course.name, url: urlOf(course) })),
    quotation: quotation(call, shop),
  }
}

/**
 * Depends on the call alone, which is needed for the addresses of the pictures. The logo and the
 * watermark are both made from the shop's name, and the share cover from the share title.
 */
function settings(call: Call) {
  const { name, mobile, shareTitle } = shopSettings
  return {
    name,
    logo: picture(call, 'logo', name),
    mobile,
    phoneOpen: 1,
    customerService: 1,
    shareOpen: 1,
    shareTitle,
    shareCover: picture(call, 'course', shareTitle),
    watermark: supportTeam.watermark,
    watermarkImg: picture(call, 'logo', name),
    openWatermark: 1,
    supportOpen: 1,
  }
}
