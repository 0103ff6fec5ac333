/*
 * Serves the lists of courses: topics by kind, pages filtered by topic and title, what a member
 * has bought, and search with its hot words. Selection goes through findCourses except for bought
 * courses, which are picked by the member's own ids. The rows come from courseRows, and bought and
 * found courses are then grouped by kind.
 */
import type { Call, Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { courseCategories } from '../categories.ts'
import { boughtInPromotion } from '../promotions/hub.ts'
import { membersOnly, pageOf, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Course } from '../world.ts'
import { courseRows, findCourses } from './knowledge.ts'

const kinds = [
  { name: '专栏', type: 1, sort: 1 },
  { name: '音频', type: 2, sort: 2 },
  { name: '视频', type: 3, sort: 3 },
]

/** By what is searched: courses, shops, posts, goods. */
const hotWords = [
  ['辅食', '睡眠', '新生儿', '孕期', '绘本', '情绪', '早教'],
  ['绘本', '游泳', '摄影'],
  ['辅食', '睡', '绘本', '推车', '待产包'],
  ['纸尿裤', '睡袋', '奶瓶', '推车', '玩具'],
]

export const courseLists: ShopTable = {
  applet_knowpay_cfg: () => success({ type: kinds }),

  /** Only the topics that have a course of the kind. */
  applet_goods_cate_news({ payType }, world) {
    const courses = findCourses({ knowType: playedKind(payType) }, world)
    const tree = courseCategories.map(({ name, subordinate }) => ({
      name,
      subordinate: subordinate.filter(({ id }) => courses.some(({ topic }) => topic === id)),
    }))
    // A category whose topics were all filtered out is dropped, so no empty heading is sent.
    return success(tree.filter(({ subordinate }) => subordinate.length))
  },

  applet_goods_list_news(fields, world, call) {
    const { payType, cateIds = '', title = '', page } = fields
    // Takes the runs of digits whatever separates them: "12,15" becomes [12, 15]. Text without
    // digits gives undefined, which means no topic filter.
    const chosen = cateIds.match(/\d+/g)?.map(Number)
    const courses = findCourses({ knowType: playedKind(payType), keyword: title }, world).filter(
      ({ topic }) => !chosen || chosen.includes(topic),
    )
    const rows = courseRows(pageOf(courses, page), fields, world, call)
    return success(rows.map(({ id, cover, name, brief }) => ({ id, cover, title: name, brief })))
  },

  applet_knowpay_had_buy: membersOnly((fields, member, world, call) => {
    // With a `type` the question is about promotions, and the answer has one list instead of three
    // groups.
    if (fields.type)
      return success({ all: boughtInPromotion(fields.type, member, world.shop, call) })
    // Filters the shop's whole list, not coursesOnSale, so a course that was got for points is
    // included.
    const bought = world.shop.courses.filter(({ id }) => member.courses.has(id))
    return success(byKind(bought, fields, world, call))
  }),

  applet_knowpay_search(fields, world, call) {
    // A blank name matches the courses on sale but leaves out those that cost points.
    const found = findCourses({ keyword: fields.name ?? '' }, world)
    return success({ total: found.length, ...byKind(found, fields, world, call) })
  },

  applet_community_hot_search: ({ type }) => success(hotWords[wholeNumber(type)] ?? []),
}

/** `payType` counts 1 audio and 2 video. */
const playedKind = (payType?: string) => (payType === '2' ? '3' : '2')

/**
 * The groups hold full results without paging, in the order of `courses`. The numbers match the
 * types in `kinds`, and an empty group is still sent as an empty array.
 */
function byKind(courses: Course[], fields: Fields, world: World, call: Call) {
  const rows = courseRows(courses, fields, world, call)
  const ofKind = (kind: number) => rows.filter(({ type }) => type === kind)
  return { article: ofKind(1), audio: ofKind(2), video: ofKind(3) }
}
