/*
 * Answers requests for a course's page, its list of lessons, a single lesson and the parents'
 * group QR code. Each course or lesson request first finds its subject and returns a refusal when
 * there is none, then looks up the member, who may be undefined for a guest. The answer is put
 * together from shared pieces such as offer, figures and courseContents, so a price or a comment
 * count is worked out the same way wherever it appears. Opening a lesson also writes: it records
 * the study day and marks an article as read.
 */
import type { KnowpayGoodsRecord } from '../../../src/components/ksvcom/courses/courseDetail/course.ts'
import type { ArticleInfo } from '../../../src/components/ksvcom/courses/lesson/articleInfo.ts'
import { picture, type Call } from '../../call.ts'
import { inDays } from '../../dates.ts'
import { mediaAddress } from '../../media.ts'
import { phaseOf, runningSale, timesOf } from '../flashSales/slots.ts'
import { findMember } from '../identity.ts'
import { coursePrice, memberPrice } from '../prices.ts'
import { refusal, success, type ShopTable } from '../protocol.ts'
import type { Course, Member, Shop } from '../world.ts'
import { threadOf } from './comments.ts'
import { courseCover, courseRow } from './knowledge.ts'
import { findExpert, lecturerRow } from './lecturers.ts'
import { findCourse, findLesson, mayOpen } from './lessons.ts'
import { noteStudy } from './study.ts'

const tabFields = { 1: '文章', 2: '节目', 3: '课程' }
/**
 * An absent or unknown `oper` is not a key here, so the caller falls back to 0 and stays on the
 * lesson asked for.
 */
const steps: Record<string, number> = { prev: -1, next: 1 }
/** Half of the sample film. */
const trialSeconds = 4

export const courseDetail: ShopTable = {
  applet_knowpay_goods_detail(fields, world, call) {
    const { shop } = world
    const course = findCourse(fields.gid, shop)
    if (!course) return refusal('课程不存在或已下架')
    const member = findMember(fields, world)
    // The lookup covers the built-in experts alone, so a course has to carry the id of one of
    // them; with another id, reading the name below would throw.
    const expert = findExpert(course.expert)!
    // Later spreads win. courseRow brings the list price of a course that costs no points, and
    // offer then replaces it with what this member pays, so offer has to stay after it. isVipPrice
    // is 1 just for a course with a price, no points and no running sale.
    return success({
      ...courseRow(course, member, call),
      ...offer(course, member),
      oriPrice: course.price,
      isVipPrice: course.price && !course.points && !runningSale(course) ? 1 : 0,
      minVipPrice: memberPrice(course.price),
      maxVipPrice: memberPrice(course.price),
      ...flashSale(course),
      author: expert.name,
      authorInfo: { id: expert.id },
      expertInfo: lecturerRow(expert, member, shop, call),
      ...courseContents(course, shop),
      allowComment: 1,
    } satisfies KnowpayGoodsRecord)
  },

  /** A lesson that the member may not open has no id. */
  applet_knowpay_goods_knowledge(fields, world) {
    const course = findCourse(fields.gid, world.shop)
    if (!course) return refusal('课程不存在或已下架')
    const member = findMember(fields, world)
    // A locked lesson keeps its row and title but gets an empty id. With three lessons and a
    // readNum of 600, figures gives 300, 200 and 150 readers, dated 35, 28 and 21 days back.
    const rows = course.lessons.map(({ id, title }, position) => ({
      id: mayOpen(course, position, member) ? id : '',
      title,
      ...figures(course, position),
    }))
    // Reversing comes last because mayOpen and figures work from the position in course order.
    // toReversed returns a new array.
    return success(fields.sort === 'desc' ? rows.toReversed() : rows)
  },

  /** With `oper` the answer is the lesson before or after. */
  applet_knowpay_knowledge_detail(fields, world, call) {
    const { shop } = world
    const asked = findLesson(fields.id, shop)
    // An unknown lesson counts as position 0 here; the check on `asked` below still refuses it.
    const position = (asked?.position ?? 0) + (steps[fields.oper ?? ''] ?? 0)
    const lesson = asked?.course.lessons[position]
    // Stepping past either end is refused here too: `prev` from position 0 gives -1, and no lesson
    // stands at that index.
    if (!asked || !lesson) return refusal('内容不存在或已下架')
    const { course } = asked
    const member = findMember(fields, world)
    // The check uses the position after the step, so `next` from the free first lesson does not
    // open a locked second one.
    if (!mayOpen(course, position, member)) return refusal('订阅后才能查看哦~')
    // Guests leave no record. For a member this comes after the access check, so a refused lesson
    // never enters the study history.
    if (member) noteStudy(member, lesson.id, shop)
    // An article has no end to report: opened is read.
    if (course.type === 1) member?.lessons.set(lesson.id, { time: 0, isFinished: true })
    return success({
      id: lesson.id,
      gid: course.id,
      title: lesson.title,
      content: `<p>${lesson.text}</p>`,
      url: course.media ? mediaAddress(course.media, call) : '',
      cover: courseCover(course, call),
      label: course.label,
      ...figures(course, position),
      ...offer(course, member),
      passTime: member?.lessons.get(lesson.id)?.time ?? 0,
      freeTime: course.type === 3 ? trialSeconds : 0,
      hadPrev: position > 0 ? 1 : 0,
      hadNext: position < course.lessons.length - 1 ? 1 : 0,
      allowComment: 1,
      commentCount: threadOf({ gid: course.id, kid: lesson.id }, shop).length,
      recommendGoods: related(course, shop, call),
    } satisfies ArticleInfo)
  },

  applet_knowpay_group_qrcode: (_, __, call) =>
    success({
      title: '加入家长学习群',
      qrcode: picture(call, 'qrcode', 'Pomelune家长学习群'),
      brief: '用微信扫一扫，和老师、其他爸妈一起聊聊',
    }),
}

/** What the tabs under a course read, on its own page and on those of its promotions. */
export const courseContents = (course: Course, shop: Shop) => ({
  tabField: tabFields[course.type],
  detail: introduction(course),
  commentCount: threadOf({ gid: course.id }, shop).length,
})

/**
 * A course without a sale sends only seckill 0. Otherwise status is 2 once the slot has ended and
 * 1 in any other phase, including before it starts.
 */
function flashSale({ sale }: Course) {
  if (!sale) return { seckill: 0 }
  return { seckill: 1, limit: timesOf(sale.slot), status: phaseOf(sale.slot) === 'ended' ? 2 : 1 }
}

/**
 * Without a member both flags are 0, and the price is the one coursePrice gives when no member is
 * passed.
 */
const offer = (course: Course, member?: Member) => ({
  price: coursePrice(course, member),
  isVip: member?.hasCard ? 1 : 0,
  hadBuy: member?.courses.has(course.id) ? 1 : 0,
})

/** Lessons come out week by week, and the later ones have been opened less. */
const figures = ({ readNum, lessons }: Course, position: number) => ({
  readNum: Math.round(readNum / (position + 2)),
  time: inDays((position - lessons.length - 2) * 7),
})

function introduction({ brief, lessons }: Course) {
  const outline = lessons.map(({ title }) => `<li>${title}</li>`).join('')
  return `<p>${brief}。每节只讲一件事，抱着宝宝也能学完。</p>
    <h3>课程内容</h3><ul>${outline}</ul>
    <h3>订阅须知</h3><p>订阅后一直有效，之后更新的内容不再收费。课程不能代替医生的诊断，宝宝不舒服请及时就医。</p>`
}

/** Courses of the same kind, those on the same topic first. */
function related({ id, type, topic }: Course, { courses }: Shop, call: Call) {
  // filter returns a new array, so the sort leaves the shop's own course order alone. Same topic
  // counts 1 and another topic 0, which puts matches first; the sort is stable, so ties keep the
  // shop's order, and the cut to five comes after it.
  return courses
    .filter((other) => other.type === type && other.id !== id)
    .sort((one, other) => Number(other.topic === topic) - Number(one.topic === topic))
    .slice(0, 5)
    .map((other) => ({
      gid: other.id,
      name: other.name,
      cover: courseCover(other, call),
    }))
}
