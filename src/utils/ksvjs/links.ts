import { follow, navigate, relaunch } from '@/host/navigation'
import { storage } from '@/host/storage'
import type { Value } from '@/utils/values'
import { shopSubmit } from './callShop'
import { makeCallphone } from './contact'
import { errorTip } from './errorTip'

/** Where the shop lets a picture, an icon or a row lead. */
export interface Link {
  type?: Value
  /** A route with its query; for some types a web address or the id of a mini-program. */
  url?: string
}

/** What the common view shows, and how it is shared. */
export interface WebviewUrl {
  vrurl: string
  cover?: string
  title?: string
}

const stay = () => {}

/** Any other type opens its url as a route. */
const linkTypes = new Map<string, (url: string) => unknown>([
  ['index', () => relaunch('/pages/index/page/inoculations')],
  ['102', () => makeCallphone()],
  ['105', requestSignFun],
  ['103', () => navigate('/pagesA/sharepage/sharepage')],
  ['3', (vrurl) => openWebPage({ vrurl })],
  // Another mini-program, which only a mini-program host can open.
  ['106', stay],
  ['101', stay],
])

export function openFenleiLink(link?: Link) {
  const open = linkTypes.get(String(link?.type)) ?? openRoute
  open(link?.url ?? '')
}

export function openRoute(url?: string) {
  if (url) follow(url)
}

export function openWebPage(record: WebviewUrl) {
  storage.set('webviewUrl', record)
  navigate('/pagesA/commonView/commonView')
}

/** The points of the daily sign-in. */
async function requestSignFun() {
  const reply = await shopSubmit<{ msg?: string }>(
    { map: 'applet_sign_get_point' },
    { loading: false },
  )
  if (reply.ok) errorTip(reply.data?.msg)
}
