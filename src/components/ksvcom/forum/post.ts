import { hasRow } from '@/api/sendOnce'
import type { CommentLine } from '@/components/ksvcom/common/comments/useComments'
import { texts, type Value } from '@/utils/values'

export interface PostCategory {
  id: Value
  name: string
}

export const optionsOf = (categories: PostCategory[]) =>
  categories.map(({ id, name }) => ({ name, value: id }))

export interface ForumPost {
  id: Value
  nickname: string
  avatar?: string
  content?: string
  readNum?: Value
  commentNum?: Value
  likeNum?: Value
  isLike?: Value
  isCollection?: Value
}

/** A post as the lists bring it. */
export interface PostListRow extends ForumPost {
  imgList?: string[]
  istop?: Value
  date?: string
  day?: string
  month?: string
  collectionNum?: Value
  /** The latest few. */
  commentList?: CommentLine[]
}

export interface PostDetail extends ForumPost {
  mid: Value
  images?: string[]
  time?: string
  openReward?: Value
}

/** A comment of the member's own, with the post that it stands under. */
export interface OwnComment {
  postId: Value
  day?: string
  month?: string
  comment: string
  postContent?: string
  commentNum?: Value
}

/** How long a post stays on top, and for how much. */
export interface PinOption extends PostCategory {
  amount: Value
}

export interface QuotationRow extends Omit<ForumPost, 'readNum' | 'isCollection'> {
  categoryName?: string
  /** 2 with a linked article, 3 with a video. */
  postType?: Value
  articleCover?: string
  articleTitle?: string
  videoCover?: string
  videoUrl?: string
  images?: string[]
  label?: string[]
  likeList?: { avatar?: string[] }
  comment?: CommentLine[]
}

/** Whether a row is what was written today: the same words may have been posted on another day. */
export function isTodaysPost(
  { content, imgList, day = '' }: PostListRow,
  written: { content: string; images: string[] },
) {
  const date = parseInt(day)
  const isToday = Number.isNaN(date) || date === new Date().getDate()
  const isEqual = hasRow([{ content }], { content: written.content })
  return isToday && isEqual && texts(imgList).length === written.images.length
}
