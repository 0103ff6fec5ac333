import { config } from '@/config'
import { withQuery, type QueryValues } from '@/host/page'

/** A page of the app's web copy on the REST host. */
export const webCopyLink = (route: string, query: QueryValues) =>
  `${config.apiUrl}/index.php/v2/Index/index.html#${withQuery(route, query)}`

export const articleLink = (article_id = '') => webCopyLink('/pages/news/news-eat1', { article_id })
