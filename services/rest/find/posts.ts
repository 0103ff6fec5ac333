/*
 * Defines posts and their comments, makes the sample posts the world starts with, and turns a post
 * into the row that lists and details share. Ids, ages and counts of the samples are computed from
 * their position, with times set back from now. `lastId` then numbers both new posts and new
 * comments, starting above the sample ids. Callers find a post through `postById`, or through
 * `requirePost` when going on without one makes no sense.
 */
import type { FindPostDetail } from '../../../src/components/find/records.ts'
import { picture, type Call } from '../../call.ts'
import { hoursAgo } from '../../dates.ts'
import type { World } from '../../world.ts'
import { postTexts, type PostText } from '../content/findPosts.ts'
import type { NoteComment } from '../mall/notes.ts'
import { personOf } from '../mall/people.ts'
import { only, Refusal } from '../operations.ts'
import { sampleCount, someParent } from '../reading/comments.ts'

export interface Post extends Omit<PostText, 'talk'> {
  /** Above those of the recipes, which the same calls serve. */
  id: number
  /** What the author uploaded. */
  pictures: string[]
  /**
   * In milliseconds, as `Date.now()` gives it.
   */
  at: number
  views: number
  /** When each person did it, by their uid. */
  likes: Map<string, number>
  collections: Map<string, number>
  /** All three levels, the oldest first. */
  comments: PostComment[]
}

/** A reply is to a comment, and an answer to a reply. */
export interface PostComment extends NoteComment {
  /** Whom an answer addresses. */
  to?: string
}

/** The newest first. */
export const createFind = () => ({ find: { posts: postTexts.map(toPost), lastId: 900_000 } })

function toPost({ talk, ...text }: PostText, position: number): Post {
  const id = 7001 + position
  // In hours: 26 for the first post, 41.4 for the third. A later position is older, which keeps
  // the list newest first.
  const age = 26 + position * 7.7
  const marks = (count: number, isMine: boolean) => {
    // The same parent may come up twice, and the author is taken out, so the map can hold fewer
    // than `count`.
    const others = Array.from({ length: count }, (_, turn) => someParent(id + turn))
    const uids = [...others, ...(isMine ? ['1001'] : [])].filter((uid) => uid !== text.author)
    // Marks start an hour after the post and follow every 2.3 hours. There are nine at most, so on
    // a post of 26 hours the last is still 6.6 hours old.
    return new Map(uids.map((uid, turn) => [uid, hoursAgo(age - 1 - turn * 2.3)]))
  }
  const comments = talk.flatMap((turns, thread) => {
    // The second thread of post 7001 starts at 700110. Ids stay unique while a thread has up to
    // ten turns and a post up to ten threads.
    const first = id * 100 + thread * 10
    // The first candidate may be the author, who shouldn't ask under their own post, so a second
    // one is at hand.
    const asker = [0, 1]
      .map((next) => someParent(id + thread * 3 + next))
      .find((uid) => uid !== text.author)!
    // Asker and author take turns. Turn 0 is the comment, turn 1 replies to it, and later turns
    // all hang on turn 1: in a thread from 700100, turn 3 has `replyTo` 700101.
    return turns.map((content, turn): PostComment => ({
      id: first + turn,
      uid: turn % 2 ? text.author : asker,
      content,
      at: hoursAgo(age - 2 - thread * 5.1 - turn * 0.7),
      replyTo: turn ? first + Math.min(turn - 1, 1) : undefined,
      to: turn > 2 ? asker : undefined,
    }))
  })
  return {
    ...text,
    id,
    pictures: [],
    at: hoursAgo(age),
    views: 80 + sampleCount(id, 1900),
    likes: marks(3 + (id % 6), position % 3 === 1),
    collections: marks(id % 4, position % 4 === 1),
    comments,
  }
}

/**
 * Requests bring ids as text, so the number is turned into text; an undefined id matches nothing.
 */
export const postById = (id: string | undefined, { find }: World) =>
  find.posts.find((post) => String(post.id) === id)

export function requirePost(id: string | undefined, world: World) {
  const post = postById(id, world)
  if (!post) throw new Refusal('内容不存在或已被删除', 205)
  return post
}

/** A post as any list shows it to `viewer`. */
export function toPostRow(post: Post, viewer: string | undefined, world: World, call: Call) {
  // 'article/a/b' gives the kind 'article' and the words 'a b', so a slash in a title does no
  // harm.
  const [kind = '', ...words] = post.shows.split('/')
  // Several uploads become one text, separated by commas; without any, a picture is made from the
  // words.
  const pictures = post.pictures.join() || picture(call, kind, words.join(' '))
  return {
    id: post.id,
    typeName: post.film ? 'video' : 'article',
    title: post.title,
    ...(post.film ? { home_photo: pictures } : { url: pictures }),
    userInfo: only(personOf(post.author, world, call), 'photo', 'nickname'),
    islike: Number(post.likes.has(viewer ?? '')),
  } satisfies FindPostDetail
}
