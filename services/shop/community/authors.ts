import type { CommentLine } from '../../../src/components/ksvcom/common/comments/useComments.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { sampleComments } from '../data/comments.ts'
import { shopSettings } from '../data/settings.ts'
import type { Member } from '../world.ts'

/** Who wrote, liked or rewarded something. */
export interface Author {
  mid: string
  nickname: string
  /** An uploaded picture; without one a portrait is drawn. */
  avatar?: string
  /** A tag before the name. */
  mark?: string
}

/** A comment under an article, a post or a quotation. */
export interface Remark {
  id: number
  author: Author
  /** Whom it answers. */
  to?: Author
  text: string
  at: number
}

const longestRemark = 500

export const seededMother: Author = { mid: '80001', nickname: '小柚妈妈' }
export const shopkeeper: Author = { mid: '80000', nickname: shopSettings.name, mark: '店主' }

/** One of the sample parents, for any number. */
export function parent(number: number): Author {
  const position = number % sampleComments.length
  return { mid: String(81000 + position), nickname: sampleComments[position]!.nickname }
}

export const parents = (count: number, first = 0) =>
  Array.from({ length: count }, (_, position) => parent(first + position))

export const authorOf = ({ mid, account: { nickname, avatar } }: Member): Author => ({
  mid,
  nickname,
  avatar,
})

export const portraitOf = ({ avatar, nickname, mid }: Author, call: Call) =>
  avatar || picture(call, mid === shopkeeper.mid ? 'logo' : 'person', nickname)

export const isAmong = (authors: Author[], member?: Member) =>
  Number(authors.some(({ mid }) => mid === member?.mid))

/** Puts the member at the head of a list, or takes them out of it. Answers 1 when they are in. */
export function toggleAmong(authors: Author[], member: Member) {
  const position = authors.findIndex(({ mid }) => mid === member.mid)
  if (position < 0) authors.unshift(authorOf(member))
  else authors.splice(position, 1)
  return Number(position < 0)
}

/** Numbers the remarks and posts of one world. */
export function createIds() {
  let last = 1000
  return () => ++last
}

/** What the member has written, or the text that says why it isn't taken. */
export function readRemark({ content }: Fields, member: Member, id: number): Remark | string {
  const text = content?.trim()
  if (!text) return '评论内容不能为空'
  if (text.length > longestRemark) return `评论最多${longestRemark}个字`
  return { id, author: authorOf(member), text, at: Date.now() }
}

export const remarkLine = ({ id, author, to, text }: Remark): CommentLine => ({
  id,
  mid: author.mid,
  nickname: author.nickname,
  mark: author.mark ?? '',
  replyMid: to?.mid ?? '',
  replyNickname: to?.nickname ?? '',
  replyMark: to?.mark ?? '',
  comment: text,
})
