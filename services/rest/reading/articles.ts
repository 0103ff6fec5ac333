/*
 * Serves the two shelves of reading, articles and headlines, with their likes and comments. The
 * functions paged, detail, like and comment each build an operation for a given shelf, so both
 * shelves share one course of action and differ in field names and small rules. Reading takes the
 * viewer from provenUser and works without one; liking and commenting demand signedIn. Likes,
 * views and comments are changed directly on the article in world.library.
 */
import type { ArticleRecord } from '../../../src/components/reading/records.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { articleTypes } from '../content/articles.ts'
import { only, pageOf, Refusal, type Operation, type Operations } from '../operations.ts'
import { provenUser, signedIn } from '../users.ts'
import { commentRows, newComment, sampleCount } from './comments.ts'
import { paragraph, type Article } from './library.ts'

/**
 * The names are also the keys of the library under which the lists are found.
 */
type Shelf = 'articles' | 'headlines'

export const articles: Operations = {
  '/v2/Recommend/articleTwoTypeList'({ id = '' }) {
    // The id '1' matches every type, any other just its own: '3' keeps the entry with the key '3'.
    // An unknown id leaves nothing, and then the recommended entry is left out too.
    const chosen = Object.entries(articleTypes).filter(([type]) => ['1', type].includes(id))
    const types = chosen.flatMap(([, seconds]) => seconds)
    return { code: 200, data: types.length ? [{ id: 0, name: '推荐' }, ...types] : [] }
  },
  '/v2/Recommend/articleList'(fields, world, call) {
    const found = world.library.articles.filter(({ type }) => String(type) === fields.type_id)
    // The page must be given: without it Number makes NaN, which slice reads as 0 at both ends, so
    // the list is empty.
    return { data: rowsOf(pageOf(found, Number(fields.page)), fields, world, call) }
  },
  /** Without words it is the first page of all articles. */
  '/v2/Recommend/recomSeachArticleList'(fields, world, call) {
    const words = fields.search?.trim() ?? ''
    const found = world.library.articles.filter(({ title, summary }) =>
      (title + summary).includes(words),
    )
    // With words all finds are sent at once. Without them the filter has kept everything, as each
    // text includes the empty one, so it is cut to ten.
    return { code: 200, data: rowsOf(words ? found : pageOf(found, 1), fields, world, call) }
  },
  '/v2/Healthy/articles': paged('articles', 'article'),
  '/v2/Healthy/articleDetail': detail('articles'),
  '/v2/Healthy/articleLike': like('articles', ({ type }) => type === '1'),
  '/v2/Healthy/addCommentForArticle': comment('articles', 'article_id'),

  '/v2/Healthy/headLine': paged('headlines', 'line'),
  '/v2/Healthy/headLineDetail': detail('headlines'),
  '/v2/Healthy/headLineLike': like('headlines', (_fields, isLiked) => !isLiked),
  '/v2/Healthy/addCommentForHeadLine': comment('headlines', 'line_id'),
}

function paged(shelf: Shelf, listName: string): Operation {
  return (fields, world, call) => {
    const page = pageOf(world.library[shelf], Number(fields.page))
    return { code: 200, data: { [listName]: rowsOf(page, fields, world, call) } }
  }
}

function detail(shelf: Shelf): Operation {
  return (fields, world, call) => {
    const article = requireArticle(shelf, fields.id, world)
    // Counted before the row is made, so the reader's own visit is in the number shown: after 9
    // views it says 10.
    article.views += 1
    const row = toArticleRow(article, provenUser(fields, world)?.uid, call)
    // A headline is sent without id, url and describe; spreading the `false` of the other case
    // adds nothing.
    const data: Partial<ArticleRecord> = {
      ...only(row, 'title', 'create_time', 'viewcount', 'is_like'),
      ...(shelf === 'articles' && only(row, 'id', 'url', 'describe')),
      content: bodyOf(article, call),
      comment: commentRows(article.comments, world, call),
    }
    return { data }
  }
}

function like(shelf: Shelf, likesNow: (fields: Fields, isLiked: boolean) => boolean): Operation {
  return (fields, world) => {
    const { uid } = signedIn(fields, world)
    const { likes } = requireArticle(shelf, fields.id, world)
    // `likesNow` gives the state to reach. Articles take it from the call, so repeating a call
    // changes nothing but the time; headlines turn the present state around.
    if (likesNow(fields, likes.has(uid))) likes.set(uid, Date.now())
    else likes.delete(uid)
    return {}
  }
}

function comment(shelf: Shelf, idField: string): Operation {
  return (fields, world) => {
    const { uid } = signedIn(fields, world)
    // The article is looked up before newComment runs, so an unknown id is refused first, even if
    // the text is blank as well.
    requireArticle(shelf, fields[idField], world).comments.push(newComment(uid, fields.content))
    return shelf === 'articles' ? {} : { code: 200 }
  }
}

function requireArticle(shelf: Shelf, id: string | undefined, { library }: World) {
  // The id arrives as text and is compared as text; a missing one matches no article.
  const article = library[shelf].find((article) => String(article.id) === id)
  if (!article) throw new Refusal('文章不存在或已下架', 205)
  return article
}

function rowsOf(list: Article[], fields: Fields, world: World, call: Call) {
  // Found once for the whole list, not for each row.
  const viewer = provenUser(fields, world)?.uid
  return list.map((article) => toArticleRow(article, viewer, call))
}

function toArticleRow(article: Article, viewer: string | undefined, call: Call) {
  // The ratio adds real likes to a made-up base: for id 1, 7919 % 180 is 179, plus 12 is 191, so
  // two likes show 193.
  const { id, title, summary, at, views, likes } = article
  return {
    id,
    title,
    url: picture(call, 'article', title),
    describe: summary,
    create_time: timeText(at),
    viewcount: views,
    is_like: Number(likes.has(viewer ?? '')),
    point_ratio: sampleCount(id, 180) + likes.size,
  } satisfies ArticleRecord
}

function bodyOf({ title, summary, sections }: Article, call: Call) {
  const cover = `<p><img src="${picture(call, 'article', title)}" width="600" height="400" alt=""></p>`
  const parts = sections.map((section) => {
    // The first full-width colon ends the heading. Later ones belong to the text and are put back
    // by the join: "A：B：C" gives the heading A and the text "B：C".
    const [heading, ...text] = section.split('：')
    return `<h3>${heading}</h3>${paragraph(text.join('：'))}`
  })
  const caution = '<blockquote>本文是科普，不能代替医生的诊断。</blockquote>'
  return `${cover}<div style="text-align: left">${paragraph(summary)}${parts.join('')}${caution}</div>`
}
