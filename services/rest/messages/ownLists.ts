/*
 * Answers calls about what a user has liked, collected, posted and followed. An operation first
 * settles whose list is meant, through signedIn, knownUser or askedAbout; a shared helper then
 * picks the matching things from the world and turns them into rows, which `only` and pageFor cut
 * to the fields and the page to send. Marks are read from maps on the things themselves, so there
 * is no list per user to keep in step with them. Two operations change who follows whom, through
 * follow and unfollow.
 */
import type { Member } from '../../../src/components/messages/records.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { toPostRow } from '../find/posts.ts'
import { publishedNotes, toNoteRow } from '../mall/notes.ts'
import { fansOf, follow, followsOf, isFollowing, personOf, unfollow } from '../mall/people.ts'
import { only, pageOf, Refusal, type Operation, type Operations } from '../operations.ts'
import { toCourseRow } from '../reading/courses.ts'
import { knownUser, signedIn } from '../users.ts'

/**
 * The names double as property names: markedBy reads the map of this name on a note, post, article
 * or course, from uid to the time of the mark.
 */
type Mark = 'likes' | 'collections'

/** What lists of notes show of each. */
const shown = ['classify', 'home_photo', 'title', 'photo', 'nickname', 'point_ratio'] as const
/**
 * Unlike `shown`, this has the status, since the owner's list is not limited to published notes.
 */
const workFields = ['id', 'classify', 'home_photo', 'title', 'status', 'point_ratio'] as const

/** What a member has liked, collected, made and followed. */
export const ownLists: Operations = {
  '/message/media_like'(fields, world, call) {
    // Rows are built for all marked notes and cut to a page afterwards, so the order by time of
    // marking runs on across pages.
    const rows = markedNotes('likes', fields, world, call)
    return {
      data: { data: pageFor(fields, rows).map((row) => only(row, 'id', 'media_id', ...shown)) },
    }
  },
  '/v2/User/myLikes'(fields, world, call) {
    const rows = pageFor(fields, markedNotes('likes', fields, world, call))
    return { data: { mediaData: rows.map((row) => only(row, 'media_id', 'is_like', ...shown)) } }
  },
  '/message/mediaCollection'(fields, world, call) {
    const rows = markedNotes('collections', fields, world, call)
    // Here the whole list goes out, without pages, and directly as `data`.
    return { data: rows.map((row) => only(row, 'id', ...shown)) }
  },
  '/index/homePage'(fields, world, call) {
    const { uid } = signedIn(fields, world)
    // Owners see all their notes here, others just the published ones. A missing from_uid is not
    // replaced by the caller's own id, as askedAbout would do.
    const visible = uid === fields.from_uid ? world.notes : publishedNotes(world)
    const works = visible.filter(({ author }) => author === fields.from_uid)
    // The uid handed on is the viewer's, not that of the author whose page is shown.
    const rows = works.map((note) => toNoteRow(note, uid, world, call))
    return { data: { data: rows.map((row) => only(row, ...workFields)) } }
  },

  '/message/articleCollection': (fields, world, call) => ({
    data: markedBy(signedIn(fields, world).uid, 'collections', world.library.articles).map(
      ({ id, title, at }) => ({
        id,
        title,
        url: picture(call, 'article', title),
        create_time: timeText(at),
      }),
    ),
  }),
  /** This list shows one price: the one to pay. */
  '/message/courseCollection': (fields, world, call) => ({
    data: collectedCourses(fields, world, call).map((row) => ({
      ...only(row, 'id', 'title', 'home_photo'),
      url: row.home_photo,
      price: row.discount_price,
    })),
  }),
  '/v2/User/myCollection': (fields, world, call) =>
    answer({ courseData: pageFor(fields, collectedCourses(fields, world, call)) }),

  '/v2/Finding/ourLikeList': (fields, world, call) => ({
    data: markedPosts('likes', fields, world, call).map(({ id, ...row }) => ({
      ...row,
      article_id: id,
    })),
  }),
  '/v2/Finding/ourColloctList': (fields, world, call) => ({
    data: markedPosts('collections', fields, world, call).map(({ id, ...row }) => ({
      ...row,
      media_id: id,
    })),
  }),

  '/v2/Finding/ourFollowlist': findMembers('followed'),
  '/v2/Finding/followList': findMembers('follower'),
  '/v2/Finding/delFollow'(fields, world) {
    // The result of unfollow tells whether there was something to undo; a falsy one becomes a
    // refusal with the default code 203.
    if (!unfollow(knownUser(fields, world).uid, fields.touid, world))
      throw new Refusal('您还没有关注TA')
    return answer()
  },
  '/v2/User/MyFansAndAttention'(fields, world) {
    const { uid } = signedIn(fields, world)
    const [fans, follows] = [fansOf(uid, world), followsOf(uid, world)]
    return { data: { MyFansNum: fans.length, MyFollowNum: follows.length } }
  },
  '/v2/User/myAttention': (fields, world, call) =>
    answer({
      attentionData: pageFor(
        fields,
        membersAround('followed', askedAbout(fields, world), world, call),
      ),
    }),
  '/v2/User/myFans': (fields, world, call) =>
    answer({
      fansData: pageFor(fields, membersAround('follower', askedAbout(fields, world), world, call)),
    }),
  '/v2/User/followOrCancelUser'(fields, world) {
    // Fields are texts, so the comparison is with '1'. Any other type, and a missing one,
    // unfollows.
    const change = fields.type === '1' ? follow : unfollow
    // The result is ignored, so undoing a follow that does not exist is answered with 200 here,
    // unlike in delFollow.
    change(signedIn(fields, world).uid, fields.follow_id, world)
    return answer()
  },
}

/**
 * Without an argument `data` is undefined, and JSON.stringify leaves such a property out.
 */
const answer = (data?: unknown) => ({ code: 200, data })

/**
 * A page that is missing, zero or no number becomes 1. Page 2 gives the rows at index 10 to 19, by
 * the default size of pageOf.
 */
const pageFor = <Row>({ page }: Fields, rows: Row[]) => pageOf(rows, Number(page) || 1)

function askedAbout(fields: Fields, world: World) {
  const { uid } = signedIn(fields, world)
  // An empty from_uid falls back to the caller as a missing one does, hence `||`. The caller must
  // be signed in even when asking about somebody else.
  return fields.from_uid || uid
}

/** The latest first. */
function markedBy<Name extends Mark, Thing extends Record<Name, Map<string, number>>>(
  uid: string,
  mark: Name,
  things: Thing[],
) {
  // An unmarked thing yields 0, which the filter below takes for false, so one function serves
  // both to choose and to sort.
  const when = (thing: Thing) => thing[mark].get(uid) ?? 0
  // The filter makes a new array, so sorting leaves the world's own order alone. Marks at 100,
  // none and 300 come out as 300, 100.
  return things.filter(when).sort((one, other) => when(other) - when(one))
}

/**
 * Starts from the published notes: a note that is not among them is left out, though its mark
 * stays in the map.
 */
function markedNotes(mark: Mark, fields: Fields, world: World, call: Call) {
  const { uid } = signedIn(fields, world)
  return markedBy(uid, mark, publishedNotes(world)).map((note) => toNoteRow(note, uid, world, call))
}

function markedPosts(mark: Mark, fields: Fields, world: World, call: Call) {
  const { uid } = knownUser(fields, world)
  // The base number depends on the list and a film adds one: a liked post is 1, or 2 with a film;
  // a collected one is 2, or 3 with a film.
  const articleType = mark === 'likes' ? 1 : 2
  return markedBy(uid, mark, world.find.posts).map((post) => {
    const { id, title, ...row } = toPostRow(post, uid, world, call)
    // A post row has its picture under `url` or under `home_photo`; the name it came with is kept,
    // and the `in` test tells the two shapes apart for the types.
    const cover = 'url' in row ? { url: row.url } : { home_photo: row.home_photo }
    return { id, title, describe: post.text, type: articleType + Number(!!post.film), ...cover }
  })
}

function collectedCourses(fields: Fields, world: World, call: Call) {
  const { uid } = signedIn(fields, world)
  // The spread must come first, because create_time of the course is replaced by the time of
  // collecting. The `!` holds since markedBy lets through just the courses whose map has this uid.
  return markedBy(uid, 'collections', world.library.courses).map((course) => ({
    ...toCourseRow(course, call),
    create_time: timeText(course.collections.get(uid)!),
  }))
}

/** The find community's own lists tell less of a member. */
function findMembers(side: 'follower' | 'followed'): Operation {
  // The side is fixed when the table of operations is built; the returned function runs for each
  // call.
  return (fields, world, call) => {
    const members = membersAround(side, knownUser(fields, world).uid, world, call)
    return { data: members.map((member) => only(member, 'uid', 'photo', 'nickname')) }
  }
}

function membersAround(side: 'follower' | 'followed', uid: string, world: World, call: Call) {
  // `side` picks both the list and the end of each pair to show: for 'follower' it reads fansOf
  // and takes `follower`, the person at the other end from `uid`.
  const pairs = side === 'follower' ? fansOf(uid, world) : followsOf(uid, world)
  return pairs.map(({ [side]: other }): Member => ({
    ...personOf(other, world, call),
    media_num: publishedNotes(world).filter(({ author }) => author === other).length,
    fans_num: fansOf(other, world).length,
    is_follow: Number(isFollowing(uid, other, world)),
  }))
}
