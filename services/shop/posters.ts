/*
 * Makes share posters as SVG files. An operation supplies a function that turns the request into a
 * `Subject`, and `posterOf` does the rest: it builds a link to the subject's page carrying the
 * sharer's `mid`, draws the poster with a code for that link, stores it among the shop's files and
 * replies with its address and separate parts. Shop posters take the same path through
 * `publishPoster`, without a request for a subject.
 */
import { picture, type Call, type Fields } from '../call.ts'
import { newId } from '../ids.ts'
import { escaped } from '../markup.ts'
import { drawPicture } from '../pictures.ts'
import type { World } from '../world.ts'
import { findActivity } from './bargains/bargainBook.ts'
import { courseKind } from './courses/knowledge.ts'
import { findExpert } from './courses/lecturers.ts'
import { findCourse } from './courses/lessons.ts'
import { shopSettings } from './data/settings.ts'
import { findGoods, priceOf } from './goods/catalogue.ts'
import { findMember } from './identity.ts'
import { places } from './pages/places.ts'
import { coursePrice } from './prices.ts'
import {
  fileAddress,
  refusal,
  success,
  wholeNumber,
  type Operation,
  type ShopTable,
} from './protocol.ts'
import type { Shop } from './world.ts'

/**
 * What a poster shows and where it leads. Operations differ just in how they find one; undefined
 * means there is nothing to share and becomes a refusal.
 */
interface Subject {
  name: string
  /** Of the picture, as the picture service names them. */
  kind: string
  /**
   * Left out when there is no price in money to show. The poster then omits the price line.
   */
  price?: number
  /** What the code opens. */
  page: string
}

export const posters: ShopTable = {
  applet_knowpay_course_shareposter: posterOf(({ id = '' }, { shop }) => courseSubject(id, shop)),

  applet_knowpay_expert_shareposter: posterOf(({ id = '' }) => {
    // An unknown expert yields undefined, which the next line passes on for `posterOf` to refuse.
    const expert = findExpert(wholeNumber(id))
    return expert && { name: expert.name, kind: 'person', page: places.lecturer(expert.id) }
  }),

  applet_goods_details_poster: posterOf(({ gid = '', type }, world) => {
    if (type === 'news')
      return about('好文分享', '/pagesA/informationDetail/informationDetail', gid)
    // The id is tried as goods first and as a course second, so goods win when both have it.
    return goodsSubject(gid, world) ?? courseSubject(gid, world.shop)
  }),

  applet_bargain_share_info: posterOf(({ activityId: id = '', jid = '' }, { shop }) => {
    // An activity that cannot be found gets the course screen, since a missing result has no
    // `isGoods`. This poster is therefore not refused for an unknown id.
    const screen = findActivity(id, shop)?.isGoods ? 'bargainGoodDetail' : 'bargainDetail'
    const page = `/subpages/${screen}/${screen}?${new URLSearchParams({ id, jid })}`
    return { name: '请你帮我砍价', kind: 'course', page }
  }),
  applet_exam_test_shareposter: posterOf(({ id }) =>
    about('育儿知识小测验', '/subpages/examDetail/examDetail', id),
  ),
  applet_appletlive_live_poster: posterOf(({ id }) =>
    about('直播间见', '/subpages0/liverPrediction/liverPrediction', id, 'roomId'),
  ),
  applet_appointment_good_share: posterOf(({ id }) =>
    about('预约服务', '/subpages/Generalreservationdetail/Generalreservationdetail', id),
  ),
  applet_enter_shop_share: posterOf(({ esId }) =>
    about('好店推荐', '/pagesA/shopDetail/shopDetail', esId),
  ),
  applet_blessing_share: posterOf(({ id }) =>
    about('送你一张贺卡', '/subpages0/yearGreeting/shopGreeting/shopGreeting', id),
  ),
}

/**
 * For pages whose content is not looked up here: the id goes into the link unchecked, and
 * `URLSearchParams` escapes it. With id 7 and `roomId` as the name, the page ends in `?roomId=7`.
 */
function about(name: string, route: string, id = '', idName = 'id'): Subject {
  return { name, kind: 'course', page: `${route}?${new URLSearchParams({ [idName]: id })}` }
}

function goodsSubject(id: string, world: World): Subject | undefined {
  const goods = findGoods(id, world)
  if (!goods) return
  const { id: gid, name } = goods
  // The price is worked out from the goods alone, with no member passed in, so it does not depend
  // on who shares the poster.
  return { name, kind: 'goods', price: priceOf({ goods }), page: places.goods(gid) }
}

function courseSubject(id: string, shop: Shop): Subject | undefined {
  const course = findCourse(id, shop)
  if (!course) return
  const { name, type, points } = course
  const page = places.course(type, course.id)
  // A course that can be had for points shows no price. Otherwise no member is given to
  // `coursePrice`, so the poster shows the flash sale or full price, not the sharer's card price.
  return { name, kind: courseKind(course), price: points ? undefined : coursePrice(course), page }
}

/** Gives the finished poster, and its parts for the pages that draw their own. */
function posterOf(find: (fields: Fields, world: World) => Subject | undefined): Operation {
  return (fields, world, call) => {
    // The subject is found before anything is drawn or stored, so a refusal leaves no file behind.
    const subject = find(fields, world)
    if (!subject) return refusal('海报内容不存在')
    const { name, kind, price } = subject
    // Membership is optional: someone unknown still gets a poster, with nothing after `mid=` in
    // its link.
    const link = pageLink(subject, findMember(fields, world)?.mid ?? '', call)
    // The code within the poster and the separate `qrcode` picture use the same link, so pages
    // that draw their own poster lead to the same place.
    const poster = publishPoster(subject, link, world, call)
    return success({
      shareImg: poster,
      bargainShareImg: poster,
      cover: picture(call, kind, name),
      qrcode: picture(call, 'qrcode', link),
      shopLogo: picture(call, 'logo', shopSettings.name),
      shopName: shopSettings.name,
      shareDesc: name,
      price: price ?? '',
      profit: ((price ?? 0) * shopSettings.commission).toFixed(2),
    })
  }
}

/** The address of the shop's own poster, whose code opens its home. */
export function shopPoster(mid: string, world: World, call: Call) {
  const subject = { name: shopSettings.shareTitle, kind: 'course', page: places.home }
  return publishPoster(subject, pageLink(subject, mid, call), world, call)
}

/**
 * The file goes into the shop's files under a new id before its address is given out. A new path
 * for each call means that one poster does not overwrite another.
 */
export function publishPoster(subject: Subject, link: string, { shop }: World, call: Call) {
  const path = `/posters/${newId()}.svg`
  shop.files.set(path, new Blob([drawPoster(subject, link)], { type: 'image/svg+xml' }))
  return fileAddress(path, call)
}

/** The app itself, opened at the page and with the member who shares it. */
function pageLink({ page }: Subject, mid: string, { base }: Call) {
  // The page sits after the `#`, so its query is part of the fragment. `mid` joins an existing
  // query with `&` or starts one with `?`: `/a?id=3` becomes `/a?id=3&mid=…`, and `/a` becomes
  // `/a?mid=…`.
  return `${new URL(base).origin}/#${page}${page.includes('?') ? '&' : '?'}mid=${mid}`
}

function drawPoster({ name, kind, price }: Subject, link: string) {
  // Breaks the name into lines of up to 16 characters and keeps two, so a name of 40 loses its
  // last 8. The `u` flag keeps characters outside the basic plane, such as emoji, from being cut
  // in half. A name without a match gives no lines.
  const lines = name.match(/.{1,16}/gu)?.slice(0, 2) ?? []
  // The name is escaped because it goes into the markup as text. Its two lines sit at 565 and 607,
  // which leaves the price at 660 clear; a third line would come close to it at 649.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="860" viewBox="0 0 600 860" font-family="sans-serif">
  <rect width="600" height="860" fill="#fff"/>
  ${embed(drawPicture(`${kind}/${encodeURIComponent(name)}.svg`), 'x="30" y="30" width="540" height="480"')}
  ${lines.map((line, row) => `<text x="30" y="${565 + row * 42}" font-size="32" fill="#333">${escaped(line)}</text>`).join('')}
  ${price ? `<text x="30" y="660" font-size="36" fill="#ff6a4d">￥${price}</text>` : ''}
  ${embed(drawPicture(`qrcode/${encodeURIComponent(link)}.svg`), 'x="400" y="660" width="170" height="170"')}
  <text x="30" y="770" font-size="26" fill="#333">${shopSettings.name}</text>
  <text x="30" y="810" font-size="22" fill="#999">长按或扫描二维码查看</text>
</svg>`
}

/**
 * Puts the drawing inside the poster as a data address, because an SVG shown as an image does not
 * load other files. The encoding also removes the quotes and angle brackets that would break the
 * `href` attribute.
 */
function embed(drawing: string, place: string) {
  const address = `data:image/svg+xml,${encodeURIComponent(drawing)}`
  return `<image ${place} preserveAspectRatio="xMidYMid slice" href="${address}"/>`
}
