/*
 * Shows lecturers in lists and on their own page, and lets members follow them. The built-in
 * experts and the approved applicants are joined into one list at each request, so a new approval
 * appears at once. lecturerRow builds the common row from the lecturer's courses and the set of
 * followers, which shop state keeps by lecturer id. The detail call can also bind the member to
 * whoever shared the page.
 */
import type { LecturerRecord } from '../../../src/components/ksvcom/lecturers/records.ts'
import { picture, type Call } from '../../call.ts'
import { escaped } from '../../markup.ts'
import { bindInviter } from '../affiliates/team.ts'
import { experts } from '../data/courses.ts'
import { findMember } from '../identity.ts'
import {
  done,
  fileAddress,
  membersOnly,
  pageOf,
  refusal,
  success,
  wholeNumber,
  type ShopTable,
} from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { admittedLecturers, type Applicant } from './lecturerApplicants.ts'

/** Those who applied here have a picture of their own, and a topic before their first course. */
type Expert = (typeof experts)[number] & Partial<Pick<Applicant, 'avatar' | 'topic'>>

/**
 * Gives the starting state. Each expert has a set of followers from the start, even if empty; an
 * applicant's set is added with the approval.
 */
export function createLecturers() {
  return {
    /** The mids of those who follow a lecturer, by the lecturer's id. */
    followers: new Map(experts.map(({ id }) => [id, new Set(id === 4 ? ['80001'] : [])])),
    /** By mid. */
    applicants: new Map<string, Applicant>(),
  }
}

export const lecturers: ShopTable = {
  /** `cate` is a topic that the lecturer teaches; `num` is the size of a block's page. */
  applet_knowpay_expert_list(fields, world, call) {
    const { keyword = '', cate, page, num } = fields
    const topic = wholeNumber(cate)
    // An empty keyword is contained in any text, and a topic of 0 switches that filter off. The
    // lecturer stands in the list beside the courses, so a topic named in the application matches
    // even before there is a course.
    const found = allExperts(world.shop).filter(
      (expert) =>
        [expert.name, expert.brief, ...expert.label].some((text) => text.includes(keyword)) &&
        (!topic || [expert, ...coursesOf(expert, world.shop)].some((one) => one.topic === topic)),
    )
    const member = findMember(fields, world)
    return success(
      pageOf(found, page, num).map((row) => lecturerRow(row, member, world.shop, call)),
    )
  },

  /** `mid` is the member who shared the page. */
  applet_knowpay_expert_detail(fields, world, call) {
    const { shop } = world
    const expert = allExperts(shop).find(({ id }) => String(id) === fields.id)
    if (!expert) return refusal('讲师不存在')
    const member = findMember(fields, world)
    // Binding needs both a known member and a sharer, so a guest's visit binds nobody.
    if (member && fields.mid) bindInviter(member, fields.mid, world)
    const row = lecturerRow(expert, member, shop, call)
    return success({ ...row, detail: introduction(expert, shop) } satisfies LecturerRecord)
  },

  applet_knowpay_follow_expert: membersOnly(({ id }, { mid }, { shop }) => {
    // The map has no set for an applicant who was never approved, so such an id is answered like
    // an unknown one.
    const followers = shop.followers.get(wholeNumber(id))
    if (!followers) return refusal('讲师不存在')
    // delete returns true only if the member was in the set, so the same call unfollows a follower
    // and otherwise goes on to follow.
    if (followers.delete(mid)) return done('已取消关注')
    followers.add(mid)
    return done('关注成功')
  }),

  /** Lecturers write their courses themselves, so the author is one of them. */
  applet_knowpay_teacher_detail({ id }, { shop }, call) {
    // Looks among the built-in experts alone; an approved applicant's id gets the refusal.
    const expert = findExpert(wholeNumber(id))
    if (!expert) return refusal('作者不存在')
    const { name, brief, label } = expert
    return success({
      avatar: picture(call, 'person', name),
      name,
      label: label.join(' · '),
      desc: brief,
      detail: introduction(expert, shop),
    })
  },
}

export const findExpert = (id: number) => experts.find((expert) => expert.id === id)

/**
 * Built anew for each call, with the experts before the applicants.
 */
const allExperts = (shop: Shop): Expert[] => [...experts, ...admittedLecturers(shop)]

function introduction(expert: Expert, shop: Shop) {
  const { name, brief, label } = expert
  const works = coursesOf(expert, shop).map((course) => `<li>《${course.name}》</li>`)
  // Without courses there is just the brief. Applicants type theirs, so it is escaped before it
  // goes into markup; an empty brief stays an empty string.
  if (!works.length) return brief && `<p>${escaped(brief)}</p>`
  return `<p>${name}，${brief}。这些年被家长问得最多的是${label.join('和')}，于是把答案一条条整理成了课程。</p>
    <h3>主讲课程</h3><ul>${works.join('')}</ul>`
}

const coursesOf = ({ id }: Expert, { courses }: Shop) =>
  courses.filter(({ expert }) => expert === id)

/**
 * The follower count adds a share of sales to the real followers: 80 sold and 1 follower make 10 +
 * 1 = 11. A guest gets isFollow 0.
 */
export function lecturerRow(expert: Expert, member: Member | undefined, shop: Shop, call: Call) {
  const { id, name, brief, label, avatar } = expert
  const courses = coursesOf(expert, shop)
  // Relies on a set existing for each listed lecturer, which createLecturers and the approval
  // provide.
  const followers = shop.followers.get(expert.id)!
  const orderNum = courses.reduce((sum, { sold }) => sum + sold, 0)
  return {
    id,
    name,
    brief,
    label,
    avatar: avatar ? fileAddress(avatar, call) : picture(call, 'person', name),
    isFollow: member && followers.has(member.mid) ? 1 : 0,
    followNum: Math.round(orderNum / 8) + followers.size,
    orderNum,
    total: courses.length,
  }
}
