import { identity, restPost, restSubmit } from '@/api/rest'
import type { Value } from '@/utils/values'
import type { ArticleRecord } from './records'

/** "2020-06-04" as "2020.06.04". */
export const dotted = (date?: string) => String(date ?? '').replaceAll('-', '.')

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
    comment: (article_id: Value, content: string) =>
      restSubmit('/v2/Healthy/addCommentForArticle', { ...identity(), article_id, content }),
  },
  headline: {
    reader: '/pages/news/medicalheadline',
    dateOf: (date?: string) => date,
    detail: (id: Value) =>
      restPost<ArticleRecord>('/v2/Healthy/headLineDetail', { ...identity(), id }),
    /** One request likes and withdraws. The list sends it by GET, the reader by POST. */
    like: (id: Value, _isLiked: boolean, method?: 'GET') =>
      restSubmit('/v2/healthy/headLineLike', { ...identity(), id }, method && { method }),
    comment: (line_id: Value, content: string) =>
      restSubmit('/v2/Healthy/addCommentForHeadLine', { ...identity(), line_id, content }),
  },
}

export type ArticleKind = keyof typeof articleKinds
