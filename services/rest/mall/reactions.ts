/*
 * Serves a single note to its viewer and records what members do with it. Reading works without
 * signing in, while every change needs a signed-in member. Notes are looked up through
 * `requireNote`, so an unpublished one is found by its author alone. Likes, collections, hidings
 * and comments are written straight into the note object that the other lists read.
 */
import type {
  MediaComment,
  MediaNote,
  NoteCommentRow,
} from '../../../src/components/mall/records.ts'
import type { Call, Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { pageOf, Refusal, type Operations } from '../operations.ts'
import { provenUser, signedIn } from '../users.ts'
import { publishedNotes, requireNote, videoOf, type Note, type NoteComment } from './notes.ts'
import { isFollowing, personOf } from './people.ts'

/** A note as members meet it: they like, collect, comment and hide it; its author deletes it. */
export const noteReactions: Operations = {
  '/index/mediaDetail'(fields, world, call) {
    // Without a proven user the viewer is an empty uid, and the flags below are then 0 unless
    // something is stored under that uid.
    const viewer = provenUser(fields, world)?.uid ?? ''
    const note = askedNote(fields, world)
    const { nickname, photo } = personOf(note.author, world, call)
    const data: MediaNote = {
      id: note.id,
      video_image_address: videoOf(note, call) ?? '',
      describe: [note.title, note.text].filter(Boolean).join('\n'),
      userinfo: { photo, nickname, from_uid: note.author },
      is_follow: Number(isFollowing(viewer, note.author, world)),
      is_like: Number(note.likes.has(viewer)),
      point_ratio: note.likes.size,
      is_collection: Number(note.collections.has(viewer)),
      collection_quantity: note.collections.size,
      shop_id: note.goodsId,
    }
    return { code: 200, data }
  },

  '/index/media_like': (fields, world) => mark('likes', fields.media_id, fields, world),
  '/index/collection': (fields, world) => mark('collections', fields.id, fields, world),

  /** Answers the film to show in its place; 0 when none is left. */
  '/index/nolike'(fields, world) {
    const { uid } = signedIn(fields, world)
    // Hiding comes before the search, so the film just hidden is not offered again.
    askedNote(fields, world).hiddenBy.add(uid)
    const next = publishedNotes(world).find(
      ({ video, author, hiddenBy }) => video && author !== uid && !hiddenBy.has(uid),
    )
    return { code: 200, data: next?.id ?? 0 }
  },
  '/release/delmedia/'(fields, world) {
    const { uid } = signedIn(fields, world)
    const note = requireNote(fields.id, uid, world)
    if (note.author !== uid) throw new Refusal('只能删除自己的作品')
    // The list is replaced by a new array. An order that holds the note keeps its object and can
    // still show it.
    world.notes = world.notes.filter(({ id }) => id !== note.id)
    return { code: 200 }
  },

  '/comment/countmedia_id': (fields, world) => ({
    data: askedNote(fields, world).comments.length,
  }),
  '/v2/Home/getCommentForMedia'(fields, world, call) {
    // Five comments to a page, without the answers to them.
    const page = pageOf(newestComments(askedNote(fields, world)), Number(fields.page) || 1, 5)
    const commentData = page.map((comment): MediaComment => {
      const { photo, nickname, create_time, content } = toCommentRow(comment, world, call)
      return { photo, nikename: nickname, create_time, content }
    })
    return { commentData }
  },
  '/index/getCommlists'(fields, world, call) {
    const note = askedNote(fields, world)
    // Comments run from the newest, each followed by its answers from the oldest. With 1, 2
    // answering 1, 3, and 4 answering 1, the thread is 3, 1, 2, 4.
    const thread = newestComments(note).flatMap((comment) => [
      comment,
      ...note.comments.filter(({ replyTo }) => replyTo === comment.id),
    ])
    return { code: 200, data: thread.map((comment) => toCommentRow(comment, world, call)) }
  },
  '/index/coummentmedia': (fields, world) => comment(fields, world),
  '/index/mediaReply'(fields, world) {
    const { comments } = askedNote(fields, world)
    const answered = comments.find(({ id }) => String(id) === fields.comment_id)
    if (!answered) throw new Refusal('评论不存在')
    // An answer to an answer is tied to the comment at the top: answering 2, which answers 1,
    // stores 1. Threads stay one level deep, and `/index/getCommlists` would leave out anything
    // deeper.
    return comment(fields, world, answered.replyTo ?? answered.id)
  },
}

const askedNote = (fields: Fields, world: World) =>
  requireNote(fields.media_id, provenUser(fields, world)?.uid, world)

/**
 * `filter` makes a new array, so `reverse` leaves the note's own order alone.
 */
const newestComments = ({ comments }: Note) => comments.filter(({ replyTo }) => !replyTo).reverse()

function mark(kind: 'likes' | 'collections', id = '', fields: Fields, world: World) {
  const { uid } = signedIn(fields, world)
  const marks = requireNote(id, uid, world)[kind]
  // Any `type` but "1" takes the mark away, and doing so without a mark changes nothing.
  if (fields.type !== '1') marks.delete(uid)
  else if (!marks.has(uid)) marks.set(uid, Date.now())
  return { code: 200 }
}

/**
 * Without `replyTo` the comment starts a thread of its own.
 */
function comment(fields: Fields, world: World, replyTo?: number) {
  const { uid } = signedIn(fields, world)
  const { comments } = askedNote(fields, world)
  const content = fields.content?.trim()
  if (!content) throw new Refusal('评论内容不能为空')
  // Added at the end, since the note keeps its comments with the oldest first.
  comments.push({ id: ++world.mall.lastId, uid, content, at: Date.now(), replyTo })
  return { code: 200 }
}

function toCommentRow(comment: NoteComment, world: World, call: Call): NoteCommentRow {
  const { nickname, photo } = personOf(comment.uid, world, call)
  return {
    nickname,
    photo,
    comment_id: comment.id,
    create_time: timeText(comment.at),
    content: comment.content,
    _level: comment.replyTo ? 1 : 0,
  }
}
