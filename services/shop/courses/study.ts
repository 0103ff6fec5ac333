/*
 * Keeps the record of which member studied which lesson on which day, and answers the history and
 * record list from it. Progress inside a lesson is kept apart, in the member's own lessons map.
 * noteStudy is the one writer after the seed, called here and when a lesson is opened, and it
 * keeps the newest entry first, an order the paged list depends on.
 */
import { daysAgo, today } from '../../dates.ts'
import { membersOnly, pageOf, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'
import type { Course, Member, Shop } from '../world.ts'
import { courseCover } from './knowledge.ts'
import { findLesson, mayOpen } from './lessons.ts'

/** The seeded mother's lessons, by how many days ago she opened them. */
const seededDays = {
  1: [210102, 210301, 220101],
  2: [210101, 200102],
  3: [210302, 113660501, 113661201, 200401],
  5: [210101, 200101, 200402],
  6: [210303],
  12: [113660502, 113661202],
}

/**
 * Object.entries walks whole-number keys in ascending order, so the seed starts with one day ago
 * and is newest first as well.
 */
export function createStudy() {
  return {
    /** One entry per member, lesson and day, the newest first. */
    studied: Object.entries(seededDays).flatMap(([days, lessons]) =>
      lessons.map((kid) => ({ mid: '80001', kid, date: daysAgo(Number(days)) })),
    ),
  }
}

export const study: ShopTable = {
  applet_knowpay_record_time: membersOnly(({ kid, time, end }, member, { shop }) => {
    const found = findLesson(kid, shop)
    if (!found) return refusal('课程不存在')
    if (!mayOpen(found.course, found.position, member)) return refusal('订阅后才能查看哦~')
    const { id } = found.lesson
    // Once finished, a lesson stays finished, even if it is played again and left halfway.
    const isFinished = end === '1' || Boolean(member.lessons.get(id)?.isFinished)
    // Reaching the end stores 0, so the next visit starts from the beginning. Otherwise the
    // reported time is kept: "17" is resumed at 17.
    member.lessons.set(id, { time: end === '1' ? 0 : wholeNumber(time), isFinished })
    noteStudy(member, id, shop)
    return success()
  }),

  applet_knowpay_study_history: membersOnly((_, member, { shop }) => {
    const all = studiedBy(member, shop)
    // Seven days including today, oldest first, as the history shows them.
    const week = [6, 5, 4, 3, 2, 1, 0].map(daysAgo)
    // Without `days` it counts the whole record. A lesson studied on two days counts twice, since
    // entries are per day.
    const count = (type: Course['type'], days?: string[]) =>
      all.filter(({ course, date }) => course.type === type && (!days || days.includes(date)))
        .length
    return success({
      history: week.map((day) => ({
        date: day.slice(5),
        articleCount: count(1, [day]),
        audioCount: count(2, [day]),
        videoCount: count(3, [day]),
      })),
      recentlyArticleCount: count(1, week),
      recentlyAudioCount: count(2, week),
      recentlyVideoCount: count(3, week),
      articleTotal: count(1),
      audioTotal: count(2),
      videoTotal: count(3),
      daysTotal: new Set(all.map(({ date }) => date)).size,
    })
  }),

  applet_knowpay_record_list: membersOnly(({ page }, member, { shop }, call) =>
    success(
      pageOf(studiedBy(member, shop), page).map(({ course, lesson, date }) => ({
        type: course.type,
        kid: lesson.id,
        gid: course.id,
        cover: courseCover(course, call),
        kname: lesson.title,
        gname: course.name,
        date,
      })),
    ),
  ),
}

export function noteStudy({ mid }: Member, kid: number, shop: Shop) {
  const date = today()
  // Drops just the entry for the same member, lesson and day, so a repeat moves to the front
  // instead of adding a second one; other days remain.
  const others = shop.studied.filter(
    (old) => old.mid !== mid || old.kid !== kid || old.date !== date,
  )
  shop.studied = [{ mid, kid, date }, ...others]
}

/**
 * Joins the member's entries with their courses, keeping the order. An entry whose lesson the shop
 * no longer has is left out, of the counts too.
 */
function studiedBy(member: Member, shop: Shop) {
  return shop.studied.flatMap(({ mid, kid, date }) => {
    const found = mid === member.mid && findLesson(kid, shop)
    return found ? [{ ...found, date }] : []
  })
}
