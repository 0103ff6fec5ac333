import { config } from '@/config'
import { withQuery, type QueryValues } from '@/host/page'
import { pageLink } from '@/host/share'
import { operator } from '@/operator'

/**
 * The link of a shared page: the app's own address. An operator who also has a web copy of the app
 * names its host, and links lead to the page's place there.
 */
export function sharedLink(page: string, placeThere = `/index/web/index${page}`) {
  return operator.webHost ? operator.webHost + placeThere : pageLink(page)
}

/** The same for a page whose copy lies on the REST host, where it can have another route. */
export function sharedRestLink(route: string, routeThere: string, query?: QueryValues) {
  if (!operator.webHost) return pageLink(withQuery(route, query))
  return `${config.apiUrl}/index.php/v2/Index/index.html#${withQuery(routeThere, query)}`
}
