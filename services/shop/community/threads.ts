/*
 * Adds and deletes remarks for anything that holds a list of them, so posts and quotations follow
 * the same rules. Callers look up the thread for adding and may pass undefined; for deleting they
 * pass the whole list of threads.
 */
import type { Fields } from '../../call.ts'
import { done, refusal, success, wholeNumber } from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { readRemark, remarkLine, type Remark } from './authors.ts'

/** A post or a quotation. Its comments and their answers stand in one line, the oldest first. */
interface Thread {
  remarks: Remark[]
}

export function addRemark(thread: Thread | undefined, fields: Fields, member: Member, shop: Shop) {
  if (!thread) return refusal('内容不存在或已删除')
  // The id is drawn before the text is checked, so a refused remark leaves a gap in the numbering.
  const remark = readRemark(fields, member, shop.nextCommunityId())
  if (typeof remark === 'string') return refusal(remark)
  // Keeps the answered author, not the remark, so the name stays when that remark is deleted. An
  // unknown cid makes this a plain comment.
  remark.to = thread.remarks.find(({ id }) => id === wholeNumber(fields.cid))?.author
  thread.remarks.push(remark)
  return success({ comment: remarkLine(remark), msg: remark.to ? '回复成功' : '评论成功' })
}

export function deleteRemark(threads: Thread[], { cid }: Fields, { mid }: Member) {
  const isMeant = ({ id }: Remark) => id === wholeNumber(cid)
  // Finding the thread by the remark's id alone works because remark ids come from one counter for
  // the whole shop.
  const thread = threads.find(({ remarks }) => remarks.some(isMeant))
  if (!thread) return refusal('评论不存在或已删除')
  if (thread.remarks.find(isMeant)?.author.mid !== mid) return refusal('只能删除自己的评论')
  thread.remarks = thread.remarks.filter((remark) => !isMeant(remark))
  return done('删除成功')
}
