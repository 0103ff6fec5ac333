import { identity, restCreate, restPost, restSubmit, unlessRefused } from '@/api/rest'
import { sendOnce } from '@/api/sendOnce'
import { isSet, type Value } from '@/utils/values'
import type { ArticleRecord } from './records'

/** "2020-06-04" as "2020.06.04". */
export const dotted = (date?: string) => String(date ?? '').replaceAll('-', '.')

/** Looks for a comment whose answer was lost. */
export type Find = () => Promise<unknown>

/** The calls of articles, and those of medical headlines. */
export const articleKinds = {
  article: {
    reader: '/pages/news/news-eat',
    dateOf: dotted,
    detail: (id: Value) =>
      restPost<ArticleRecord>('/v2/Healthy/articleDetail', { ...identity(), id }),
    like: (id: Value, isLiked: boolean) =>
      restSubmit(
        '/v2/healthy/articleLike',
        { ...identity(), id, type: isLiked ? 1 : 2 },
        { method: 'GET' },
      ),
    comment(article_id: Value, content: string, find: Find) {
      const fields = { ...identity(), article_id, content }
      return unlessRefused(restCreate('/v2/Healthy/addCommentForArticle', fields, undefined, find))
    },
  },
  headline: {
    reader: '/pages/news/medicalheadline',
    dateOf: (date?: string) => date,
    detail: (id: Value) =>
      restPost<ArticleRecord>('/v2/Healthy/headLineDetail', { ...identity(), id }),
    /** One request likes and withdraws. The list sends it by GET, the reader by POST. */
    like: (id: Value, _isLiked: boolean, method?: 'GET') =>
      restSubmit('/v2/healthy/headLineLike', { ...identity(), id }, method && { method }),
    comment(line_id: Value, content: string, find: Find) {
      const fields = { ...identity(), line_id, content }
      return restCreate('/v2/Healthy/addCommentForHeadLine', fields, undefined, find)
    },
  },
}

export type ArticleKind = keyof typeof articleKinds

/** Turns the like of a `shown` article. Answers whether that may stand: only a lost one may not. */
export async function sendLike(
  kind: ArticleKind,
  shown: ArticleRecord,
  id: Value,
  isLiked: boolean,
  method?: 'GET',
) {
  const { detail, like } = articleKinds[kind]
  const { lost } = await sendOnce(
    shown,
    () => like(id, isLiked, method),
    () => detail(id),
    ({ data }) => isSet(data?.is_like) === isLiked,
  )
  return !lost
}
