/*
 * Lists and adds the talk under a post, on three levels: comment, reply and answer. They all lie
 * in one flat array on the post, in the order they were added, and `replyTo` holds the id of the
 * parent. The adding calls append to that array, and `threadsOf` builds the tree anew for each
 * listing. New ids come from the counter in `world.find`, which all posts share, so a parent's id
 * is enough to find its post.
 */
import type { FindAnswer, FindComment, FindReply } from '../../../src/components/find/records.ts'
import type { Call } from '../../call.ts'
import type { World } from '../../world.ts'
import { personOf } from '../mall/people.ts'
import { Refusal, type Operations } from '../operations.ts'
import { newComment, toCommentLine } from '../reading/comments.ts'
import { knownUser } from '../users.ts'
import { requirePost, type Post } from './posts.ts'

const gone = '这条评论已被删除'

export const postComments: Operations = {
  '/v2/Comment/commentList': ({ id }, world, call) => ({
    data: threadsOf(requirePost(id, world), world, call),
  }),
  '/v2/Comment/addComment'({ from_uid = '', media_id, parent_id, content }, world) {
    const { uid } = knownUser({ uid: from_uid }, world)
    const { comments } = requirePost(media_id, world)
    // No parent, '0' or something that isn't a number makes it a comment of the top level.
    const replyTo = Number(parent_id) || undefined
    if (replyTo && !comments.some(({ id }) => id === replyTo)) throw new Refusal(gone)
    comments.push({ ...newComment(uid, content), id: ++world.find.lastId, replyTo })
    return { code: 200 }
  },
  '/v2/Comment/addCommentReply'(fields, world) {
    const { uid } = knownUser(fields, world)
    const replyTo = Number(fields.parent_id)
    // The call names no post, so it is searched by the parent. NaN equals no id and ends in the
    // refusal.
    const post = world.find.posts.find(({ comments }) => comments.some(({ id }) => id === replyTo))
    if (!post) throw new Refusal(gone)
    const to = fields.type === '2' ? fields.to_uid : undefined
    post.comments.push({ ...newComment(uid, fields.content), id: ++world.find.lastId, replyTo, to })
    return { code: 200 }
  },
}

/** The newest comment first; under it the talk in its order. */
function threadsOf({ comments }: Post, world: World, call: Call) {
  // Called without an id it gives the top level, whose `replyTo` is undefined.
  const under = (id?: number) =>
    comments
      .filter(({ replyTo }) => replyTo === id)
      .map((comment) => ({ ...comment, line: toCommentLine(comment, world, call) }))

  // The tree ends here, so an answer to another answer must carry the id of the reply as its
  // parent to be listed.
  const answersTo = (reply: number) =>
    under(reply).map(({ uid, to, line: { nickname, photo, ...words } }): FindAnswer => ({
      ...words,
      uid,
      uphoto: photo,
      unikename: nickname,
      parent_id: reply,
      type: to ? 2 : 1,
      tonickname: to ? personOf(to, world, call).nickname : '',
    }))

  const repliesTo = (comment: number) =>
    under(comment).map(({ id, line }): FindReply => ({
      ...line,
      comment_id: id,
      status: 'false',
      replyList: answersTo(id),
    }))

  // `under` returns a new array, so `reverse` leaves the stored order alone.
  return under()
    .reverse()
    .map(({ id, line }): FindComment => {
      // A comment without replies gets null, while a reply without answers keeps an empty list.
      const replies = repliesTo(id)
      return {
        ...line,
        comment_id: id,
        nikename: line.nickname,
        replyList: replies.length ? replies : null,
      }
    })
}
