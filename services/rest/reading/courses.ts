/*
 * Serves the courses: lists and search, the detail page, buying, and comments by those who may
 * give them. Lists are cut from the rows of toCourseRow, so price, kind and cover are decided in
 * one place. Buying runs from buyCourse through signOrder to onPaid, which files the order; from
 * then on `holds` is true, myCourse lists the order, and addCommentToCourse can close it once.
 */
import type {
  BoughtCourse,
  CourseDetail,
  CourseRecord,
} from '../../../src/components/reading/records.ts'
import { picture, type Call } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { newId } from '../../ids.ts'
import { mediaAddress, sampleFilm } from '../../media.ts'
import { signOrder } from '../../payment.ts'
import type { World } from '../../world.ts'
import { categories, columns } from '../content/columnCourses.ts'
import { only, pageOf, Refusal, type Operations } from '../operations.ts'
import { provenUser, signedIn } from '../users.ts'
import { commentRows, newComment } from './comments.ts'
import { lessonRows, toLessonTile, toRecommendation } from './lessons.ts'
import { paragraph, type Course } from './library.ts'

/**
 * Put ahead of the real columns in both column lists.
 */
const recommended = { id: 0, column: '推荐', image: '' }

export const courses: Operations = {
  '/v2/Healthy/courseColumnTypeList': () => ({ code: 200, data: categories }),
  /** By POST the columns of a category; by GET the lessons of a subject. */
  '/v2/Healthy/courseColumnTwoList'({ id }, _world, call) {
    const data =
      call.method === 'GET'
        ? lessonRows(call)
            .filter(({ group }) => String(group) === id)
            .map(toLessonTile)
        : [recommended, ...columns.filter(({ category }) => String(category) === id)]
    return { code: 200, data }
  },
  '/v2/Healthy/courseColumnTypeTwoList': (_fields, _world, call) => ({
    data: [
      recommended,
      ...columns.map((row) => ({ ...row, image: picture(call, 'icon', row.column) })),
    ],
  }),
  '/v2/Healthy/typeCourseList'({ id }, { library }, call) {
    // Column numbers are compared as text with the id of the call, so a missing id finds nothing.
    const found = library.courses.filter(({ column }) => String(column) === id)
    return { code: 200, data: found.map((course) => toTile(course, call)) }
  },
  /** Subject lessons for the type 3 and for a call without fields, otherwise courses. */
  '/v2/Healthy/recomSeachCourseList'({ type, search }, world, call) {
    // A missing search differs from an empty one: the first gets recommended lessons, the second
    // goes on and matches every title.
    if (search === undefined) return { data: lessonRows(call).map(toRecommendation) }
    if (type === '3')
      return { code: 200, data: lessonRows(call).filter(titled(search)).map(toLessonTile) }
    const found = world.library.courses.filter(titled(search))
    return { data: found.map((course) => toTile(course, call)) }
  },
  '/v2/Healthy/searchCurriculum': ({ title, page }, world, call) => ({
    code: 200,
    data: { course: pageOf(courseRows(world, call).filter(titled(title)), Number(page)) },
  }),
  '/v2/Recommend/courseList'({ id }, { library }, call) {
    // Just courses without prices, and not the one whose id was sent, so a course does not
    // recommend itself.
    const free = library.courses.filter((course) => !course.prices && String(course.id) !== id)
    const rows = free.slice(0, 4).map((course) => toCourseRow(course, call))
    return { data: rows.map((row) => only(row, 'id', 'title', 'home_photo', 'click_num')) }
  },

  '/v2/Healthy/curriculumDetail'(fields, world, call) {
    const course = requireCourse(fields.id, world)
    // Media come from the upload if there is one, otherwise from the course's sound, and at last
    // from the sample film. The course list covers the whole column, with status 1 on the course
    // being shown.
    const data: CourseDetail = {
      courseData: {
        ...toCourseRow(course, call),
        video_address: course.upload?.media ?? mediaAddress(course.sound ?? sampleFilm, call),
        is_buy: Number(holds(provenUser(fields, world)?.uid, course, world)),
        buy_price: course.prices?.[0] ?? 0,
        describe: introduce(course, call),
      },
      courseList: world.library.courses
        .filter(({ column }) => column === course.column)
        .map(({ id, title }) => ({ id, title, status: Number(id === course.id) })),
      comment: commentRows(course.comments, world, call),
    }
    return { code: 200, data }
  },
  '/v2/Healthy/addCommentForCourse'(fields, world) {
    const { uid } = signedIn(fields, world)
    const course = requireCourse(fields.course_id, world)
    // A free course is open to comments from anyone signed in; a priced one asks for an order or
    // authorship.
    if (course.prices && !holds(uid, course, world)) throw new Refusal('购买后才能评价')
    course.comments.push(newComment(uid, fields.content))
    return { code: 200 }
  },

  '/v2/Course/buyCourse'(fields, world, call) {
    const { uid } = signedIn(fields, world)
    const course = requireCourse(fields.id, world)
    if (!course.prices) throw new Refusal('免费课程无需购买')
    if (holds(uid, course, world)) throw new Refusal('您已购买过该课程')
    // Made once and used both for signing and for filing, so the paid number and amount are those
    // later found in the order.
    const order = { number: newId(), amount: course.prices[0] }
    // Until this runs nothing is recorded: an unpaid purchase neither counts as a buyer nor keeps
    // the user from starting again. New orders go in front, so ordersOf gives the latest first.
    function onPaid() {
      course.buyers += 1
      world.library.courseOrders.unshift({ ...order, uid, course, at: Date.now(), status: 4 })
    }
    return { code: 200, data: signOrder({ ...order, subject: course.title, onPaid }, call, world) }
  },
  '/v2/Course/myCourse'(fields, world, call) {
    // Amounts are already in the unit shown, so they are just given two decimals and not divided
    // as fen are. Times go out in whole seconds: 1700000000500 becomes 1700000000.
    const data = ordersOf(signedIn(fields, world).uid, world).map(
      ({ course, number, amount, at, status }): BoughtCourse => ({
        id: course.id,
        title: course.title,
        home_photo: coverOf(course, call),
        order_no: number,
        amount: amount.toFixed(2),
        create_time: Math.floor(at / 1000),
        status,
      }),
    )
    return { code: 200, data }
  },
  '/v2/Course/addCommentToCourse'(fields, world) {
    const { uid } = signedIn(fields, world)
    // Searched among the user's own orders, so the number of somebody else's is answered as not
    // found.
    const order = ordersOf(uid, world).find(({ number }) => number === fields.order_no)
    if (!order) throw new Refusal('订单不存在')
    // Status 4 is a paid order still without a review and 5 one that has it, so a second review is
    // refused here.
    if (order.status !== 4) throw new Refusal('该订单已评价或已取消')
    if (!fields.quality && !fields.text?.trim()) throw new Refusal('请打个分，或写几句感受')
    // A score alone adds no comment but still closes the order. The text is tested first because
    // newComment would throw on a blank one and leave the status at 4.
    if (fields.text?.trim()) order.course.comments.push(newComment(uid, fields.text))
    order.status = 5
    return {}
  },
}

/**
 * Takes the words first and returns the test for filter. Missing or blank words let every title
 * through.
 */
const titled =
  (words = '') =>
  ({ title }: { title: string }) =>
    title.includes(words.trim())

const ordersOf = (uid: string | undefined, { library }: World) =>
  library.courseOrders.filter((order) => order.uid === uid)

function holds(uid: string | undefined, course: Course, world: World) {
  // The uid is tested first: for a course without an upload the author is undefined and would
  // equal a missing uid. Authors hold their own uploads without an order.
  if (uid && course.upload?.author === uid) return true
  // An order of status 6 does not count, so such a course can be bought again.
  return ordersOf(uid, world).some((order) => order.course === course && order.status !== 6)
}

function requireCourse(id: string | undefined, { library }: World) {
  const course = library.courses.find((course) => String(course.id) === id)
  if (!course) throw new Refusal('课程不存在或已下架', 205)
  return course
}

/**
 * The cover of an upload comes before the picture made from the title.
 */
const coverOf = ({ upload, title }: Course, call: Call) =>
  upload?.cover ?? picture(call, 'course', title)

const courseRows = ({ library }: World, call: Call) =>
  library.courses.map((course) => toCourseRow(course, call))

/**
 * Cut from the full row, so a tile cannot differ from the other lists.
 */
const toTile = (course: Course, call: Call) =>
  only(toCourseRow(course, call), 'id', 'title', 'home_photo', 'course_type')

export function toCourseRow(course: Course, call: Call) {
  const { id, title, about, prices, sound, upload, buyers, at } = course
  // An upload says itself whether it is a video; any other course is one unless it has a sound.
  const isVideo = upload?.isVideo ?? !sound
  // The row shows the column's name, not its number; a number that is not in `columns` becomes
  // '其他'.
  const column = columns.find((column) => column.id === course.column)?.column ?? '其他'
  return {
    id,
    title,
    home_photo: coverOf(course, call),
    course_type: isVideo ? 'video' : 'audio',
    type: prices ? 2 : 1,
    discount_price: prices?.[0] ?? 0,
    price: prices?.[1] ?? 0,
    describe: about,
    label: [column, isVideo ? '视频' : '音频'],
    click_num: buyers,
    create_time: timeText(at).slice(0, 10),
  } satisfies CourseRecord
}

function introduce({ title, about, upload }: Course, call: Call) {
  // Uploaded courses show just their author's words; the study hints and the banner are for the
  // others.
  if (upload) return paragraph(about)
  return `${paragraph(about)}<h3>怎么学</h3>
    <ul><li>每节不长，宝宝小睡时就能学完</li><li>可以反复回看，也欢迎家人一起学</li></ul>
    <p><img src="${picture(call, 'banner', title)}" width="750" height="320" alt=""></p>`
}
