/*
 * Makes, checks and shows comments for articles and courses. Lists are kept oldest first: new
 * comments are pushed to the end, and commentRows turns the order around for the app. A comment
 * stores just the uid, so name and photo are looked up each time it is shown.
 */
import type { ArticleComment } from '../../../src/components/reading/records.ts'
import type { Call } from '../../call.ts'
import { hoursAgo, timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { parents } from '../mall/content/neighbours.ts'
import { personOf } from '../mall/people.ts'
import { Refusal } from '../operations.ts'

export interface Comment {
  uid: string
  content: string
  /**
   * Milliseconds, as from Date.now().
   */
  at: number
}

/** One of the sample parents, another for each number. */
export const someParent = (seed: number) => parents[seed % parents.length]!.uid

/** A count that looks grown, and is always the same for one id. */
export const sampleCount = (id: number, most: number) => 12 + (((id * id * 7919) % 9973) % most)

/**
 * The texts run from old to new, 20.3, 13.9, 7.5 and 1.1 hours ago; a fifth would lie in the
 * future.
 */
export const sampleComments = (id: number, texts: string[] = []): Comment[] =>
  texts.map((content, turn) => ({
    uid: someParent(id + turn * 3),
    content,
    at: hoursAgo(20.3 - turn * 6.4),
  }))

export function newComment(uid: string, content = ''): Comment {
  // Blank text is refused, but what passes is stored as typed, with its outer spaces.
  if (!content.trim()) throw new Refusal('评论内容不能为空')
  return { uid, content, at: Date.now() }
}

export function toCommentLine({ uid, content, at }: Comment, world: World, call: Call) {
  const { nickname, photo } = personOf(uid, world, call)
  return { nickname, photo, content, create_time: timeText(at) }
}

/** The newest first. */
export const commentRows = (comments: Comment[], world: World, call: Call): ArticleComment[] =>
  comments.map((comment) => toCommentLine(comment, world, call)).reverse()
