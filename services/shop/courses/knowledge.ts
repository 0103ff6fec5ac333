import type { Product } from '../../../src/components/home/records.ts'
import type { KnowledgeProduct } from '../../../src/components/ksvcom/courses/listItem/product.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { topics } from '../data/courses.ts'
import { findMember } from '../identity.ts'
import { coursePrice } from '../prices.ts'
import { fits, pageOf, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Course, Member, Shop } from '../world.ts'
import { findCourse } from './lessons.ts'

type CourseRow = KnowledgeProduct & Product & Pick<Course, 'type'>

const audio = '2'
const recommendations = 6

/** By the number that the filter chips send: all, free, paid, new. */
const filters: ((course: Course) => boolean)[] = [
  () => true,
  ({ price }) => price === 0,
  ({ price }) => price > 0,
  ({ isNew }) => Boolean(isNew),
]

export const knowledge: ShopTable = {
  applet_knowpay_goods_list(fields, world, call) {
    const filter = filters[wholeNumber(fields.type)] ?? (() => true)
    const courses = findCourses(fields, world).filter(filter)
    return success(courseRows(pageOf(courses, fields.page), fields, world, call))
  },

  /** A block of a home page. One that names no kind is for listening. */
  applet_knowpay_index_goods_list(fields, world, call) {
    const courses = findCourses({ ...fields, knowType: fields.knowType || audio }, world)
    return success(courseRows(pageOf(courses, fields.page, fields.goodsNum), fields, world, call))
  },

  /** Every call shows the next ones. */
  applet_knowpay_recommend_goods(_, { shop }, call) {
    const sets = findSets(shop)
    const start = (shop.recommendationsShown * recommendations) % sets.length
    shop.recommendationsShown += 1
    return success(
      [...sets, ...sets].slice(start, start + recommendations).map(({ id, name, price, type }) => ({
        id,
        type,
        name,
        price,
        cover: picture(call, 'goods', name),
      })),
    )
  },
}

/**
 * Articles of the mall that come with a course. Both have the same id, since one page opens the
 * article and another the course.
 */
function findSets(shop: Shop) {
  return shop.goods.flatMap((article) => {
    const course = findCourse(article.id, shop)
    return course ? [{ ...article, type: course.type }] : []
  })
}

/** Lists name prices in yuan, so a course that costs points shows only where it is searched for. */
export const coursesOnSale = ({ courses }: Shop) => courses.filter(({ points }) => !points)

/** `knowType` 0 is every kind; `esId` is the lecturer whose page asks. */
export function findCourses({ knowType, category, esId, keyword = '' }: Fields, { shop }: World) {
  return (keyword.trim() ? shop.courses : coursesOnSale(shop)).filter(
    (course) =>
      fits(course.type, knowType) &&
      fits(course.topic, category) &&
      fits(course.expert, esId) &&
      wordsOf(course).some((text) => text.includes(keyword.trim())),
  )
}

function wordsOf({ name, brief, label, topic }: Course) {
  return [name, brief, ...label, topics.find(({ id }) => id === topic)?.name ?? '']
}

export function courseRows(courses: Course[], fields: Fields, world: World, call: Call) {
  const member = findMember(fields, world)
  return courses.map((course) => courseRow(course, member, call))
}

export function courseRow(course: Course, member: Member | undefined, call: Call): CourseRow {
  const { id, type, name, brief, label, sold, readNum, lessons } = course
  return {
    id,
    type,
    name,
    brief,
    label,
    ...(!course.points && {
      price: coursePrice(course),
      vipPrice: coursePrice(course, { hasCard: true }),
    }),
    isPoint: course.points ? 1 : 0,
    points: course.points ?? 0,
    sold,
    readNum,
    cover: courseCover(course, call),
    coverType: type === 3 ? 2 : 1,
    isNew: course.isNew ? 1 : 0,
    updateNum: lessons.length,
    totalNum: course.planned ?? lessons.length,
    hadBuy: member?.courses.has(id) ? 1 : 0,
    hadReadNum: lessons.filter((lesson) => member?.lessons.get(lesson.id)?.isFinished).length,
  }
}

/** The kind of picture that covers a course. */
export const courseKind = ({ type }: Course) => (type === 2 ? 'audio' : 'course')

export const courseCover = (course: Course, call: Call) =>
  picture(call, courseKind(course), course.name)
