/*
 * Keeps the comments on courses and lessons, with one level of replies, and seeds them for a new
 * shop. A request is first resolved to a place, a course with or without a lesson, and threadOf
 * picks the comments of exactly that place. Comments and replies share one run of ids, continued
 * from shop.lastCommentId. New comments go to the head of the list and replies to the end of
 * theirs.
 */
import type {
  CommentLine,
  ThreadComment,
} from '../../../src/components/ksvcom/common/comments/useComments.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { daysAgo, today } from '../../dates.ts'
import { ownComments, sampleComments } from '../data/comments.ts'
import { findMember } from '../identity.ts'
import {
  done,
  membersOnly,
  pageOf,
  refusal,
  success,
  wholeNumber,
  type ShopTable,
} from '../protocol.ts'
import type { Course, Member, Shop } from '../world.ts'
import { courseCover } from './knowledge.ts'
import { findExpert } from './lecturers.ts'
import { findCourse, findLesson } from './lessons.ts'

interface Line {
  id: number
  mid: string
  nickname: string
  comment: string
}

interface Reply extends Line {
  replyMid: string
  replyNickname: string
}

interface Comment extends Line {
  /**
   * The course's id, also set when the comment is about a lesson.
   */
  gid: number
  /** The lesson that it is about; without one it is about the course. */
  kid?: number
  /** An uploaded picture; without one a portrait is drawn. */
  avatar?: string
  time: string
  /** The mids of those who like it. */
  likes: Set<string>
  replyList: Reply[]
}

const longestComment = 500
const bestKnownCourse = 2101

/** The newest comes first. */
export function createComments(courses: Course[]) {
  const comments = courses.flatMap(seedCourse)
  // The list holds the same objects as comments, so numbering them here numbers the seeded
  // comments and replies too. A first comment with one reply gets 1 and 2, the next comment 3. The
  // length is then the last id given.
  const lines = comments.flatMap((comment) => [comment, ...comment.replyList])
  for (const [position, line] of lines.entries()) line.id = position + 1
  return { comments, lastCommentId: lines.length }
}

export const comments: ShopTable = {
  applet_knowpay_comment_list(fields, world, call) {
    const place = findPlace(fields, world.shop)
    if (!place) return refusal('课程不存在')
    const member = findMember(fields, world)
    const rows = pageOf(threadOf(place, world.shop), fields.page)
    return success(rows.map((row) => commentRow(row, member, call)))
  },

  applet_knowpay_comment: membersOnly((fields, member, { shop }, call) => {
    const place = findPlace(fields, shop)
    const comment = fields.content?.trim()
    if (!place) return refusal('课程不存在')
    if (!comment) return refusal('请输入评论内容')
    if (comment.length > longestComment) return refusal(`评论最多${longestComment}个字`)
    const { nickname, avatar } = member.account
    // Drawn once for a comment or a reply. If answer then finds no comment to reply to, the number
    // is skipped.
    const line = { id: ++shop.lastCommentId, mid: member.mid, nickname, comment }
    // A pid means a reply, which goes into an existing comment; without one a new comment is made
    // below.
    if (wholeNumber(fields.pid)) return answer(threadOf(place, shop), fields, line)
    const row = {
      ...line,
      ...place,
      avatar,
      time: today(),
      likes: new Set<string>(),
      replyList: [],
    }
    shop.comments.unshift(row)
    return success({ comment: commentRow(row, member, call), msg: '评论成功' })
  }),

  applet_knowpay_comment_like: membersOnly(({ pid }, { mid }, { shop }) => {
    // Only comments can be liked: the id of a reply isn't found here and is refused.
    const likes = shop.comments.find(({ id }) => id === wholeNumber(pid))?.likes
    if (!likes) return refusal('评论不存在')
    // delete answers true if the mid was there, so one call both tests for the like and takes it
    // back.
    if (likes.delete(mid)) return done('已取消点赞')
    likes.add(mid)
    return done('点赞成功')
  }),

  /** One row per course, the one written about last at the top. */
  applet_knowpay_my_comment: membersOnly(({ page }, member, { shop }, call) => {
    // Courses without lines must go before the sort, which reads the first line of each. ownLines
    // puts the latest first, so that line decides the course's rank.
    const rows = shop.courses
      .map((course) => ({ course, lines: ownLines(course, member, shop) }))
      .filter(({ lines }) => lines.length)
      .sort((one, other) => other.lines[0]!.id - one.lines[0]!.id)
    return success(
      pageOf(rows, page).map(({ course, lines }) => {
        const { id, type, name, brief, label } = course
        const cover = courseCover(course, call)
        return { goods: { id, type, name, brief, label, cover }, comment: lines }
      }),
    )
  }),
}

type Place = Pick<Comment, 'gid' | 'kid'>

/**
 * Both fields must match, so the thread of a course, where kid is undefined, leaves out the
 * comments on its lessons.
 */
export const threadOf = ({ gid, kid }: Place, { comments }: Shop) =>
  comments.filter((comment) => comment.gid === gid && comment.kid === kid)

/**
 * A known lesson decides the place, and its course is taken from the lesson, whatever gid says.
 * gid counts only when no lesson is found.
 */
function findPlace({ gid, kid }: Fields, shop: Shop): Place | undefined {
  const found = findLesson(kid, shop)
  if (found) return { gid: found.course.id, kid: found.lesson.id }
  const course = findCourse(gid, shop)
  return course && { gid: course.id }
}

/**
 * pid names the comment and cid a reply under it. With pid 1 and cid 2 the line is addressed to
 * the writer of reply 2 but still goes into the list of comment 1; without a matching cid it is
 * addressed to the writer of the comment.
 */
function answer(thread: Comment[], { pid, cid }: Fields, line: Line) {
  const parent = thread.find(({ id }) => id === wholeNumber(pid))
  if (!parent) return refusal('评论不存在')
  const asked = parent.replyList.find(({ id }) => id === wholeNumber(cid)) ?? parent
  const reply = { ...line, replyMid: asked.mid, replyNickname: asked.nickname }
  parent.replyList.push(reply)
  return success({ comment: replyRow(reply), msg: '回复成功' })
}

const replyRow = ({ id, mid, nickname, replyNickname, comment }: Reply): CommentLine => ({
  ...{ id, mid, nickname, replyNickname, comment },
})

function commentRow(
  { id, mid, nickname, avatar, comment, time, likes, replyList }: Comment,
  member: Member | undefined,
  call: Call,
): ThreadComment {
  // A visitor who isn't logged in gets isLike 0 but sees the full count of likes.
  return {
    ...{ id, mid, nickname, comment, time },
    avatar: avatar || picture(call, 'person', nickname),
    isLike: member && likes.has(member.mid) ? 1 : 0,
    likeCount: likes.size,
    replyCount: replyList.length,
    replyList: replyList.map(replyRow),
  }
}

/**
 * Replies are laid out beside comments before the filter, so a member's replies under other
 * people's comments are found too. Comments get an empty addressee to have the same fields as
 * replies. Lines on lessons are included, as only the course is compared.
 */
function ownLines(course: Course, member: Member, { comments }: Shop) {
  return comments
    .filter(({ gid }) => gid === course.id)
    .flatMap(({ id, mid, nickname, comment, replyList }) => [
      { id, mid, nickname, comment, replyMid: 0, replyNickname: '' },
      ...replyList,
    ])
    .filter(({ mid }) => mid === member.mid)
    .sort((one, other) => other.id - one.id)
}

function seedCourse(course: Course): Comment[] {
  // Spreads the samples over the courses: id 2102 gives 6, so it shows the seventh to the ninth
  // sample, or fewer if the list ends earlier.
  const start = course.id % 8
  const samples =
    course.id === bestKnownCourse ? sampleComments : sampleComments.slice(start, start + 3)
  const text = ownComments[course.id]
  // This sample isn't in sampleComments, so indexOf in seed gives -1 and the mid '80999'. The mid
  // set after the spread replaces it.
  const own = text ? [{ ...seed(course, { nickname: '小柚妈妈', text }, 0), mid: '80001' }] : []
  // These get the lesson's id on top of the course's. For a course without lessons kid is
  // undefined, and they join the course's own thread.
  const onFirstLesson = sampleComments
    .slice(0, 3)
    .map((sample, position) => ({ ...seed(course, sample, position), kid: course.lessons[0]?.id }))
  return [
    ...own,
    ...samples.map((sample, position) => seed(course, sample, position + 1)),
    ...onFirstLesson,
  ]
}

/** Its ids are given once all are seeded. */
function seed(course: Course, sample: (typeof sampleComments)[number], position: number): Comment {
  const { nickname, text, answer } = sample
  // indexOf compares objects, so the sample must come from the list itself, not be a copy. The
  // fifth one gives '81004', the same mid that parent gives for that position.
  const mid = String(81000 + sampleComments.indexOf(sample))
  // Expects an expert for the course; without one, seeding the shop throws.
  const lecturer = { mid: String(82000 + course.expert), nickname: findExpert(course.expert)!.name }
  // The length of the text sets the number of likes, from 0 to 12, so it is the same on each
  // start: 30 characters give 4, from '83000' to '83003'.
  const fans = Array.from({ length: text.length % 13 }, (_, fan) => String(83000 + fan))
  return {
    id: 0,
    gid: course.id,
    mid,
    nickname,
    comment: text,
    time: daysAgo(1 + position * 3),
    likes: new Set(fans),
    replyList: answer
      ? [{ id: 0, ...lecturer, comment: answer, replyMid: mid, replyNickname: nickname }]
      : [],
  }
}
