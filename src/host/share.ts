import { copyText } from './device'
import { showActionSheet, showToast } from './feedback'
import { loadAndAsk } from './parts'
import { tell, type Page, type ShareCard } from './page'

/** A web page as a card; without an address it is the picture alone. */
export interface WechatCard {
  scene: 'WXSceneSession' | 'WXSceneTimeline'
  href?: string
  title?: string
  summary?: string
  imageUrl?: string
}

/** Answers whether the card was sent. */
export async function shareToWechat(card: WechatCard): Promise<boolean> {
  return (await loadAndAsk<boolean>(() => import('./ShareSheet.vue'), { card })) === true
}

/** The share button of a page's bar: the user chooses where the page goes. */
export async function sharePage(page: Page) {
  const places = ['微信好友', '复制链接']
  if (page.hooks.shareTimeline.length) places.splice(1, 0, '朋友圈')

  const place = places[(await showActionSheet(places)) ?? -1]
  if (place === '微信好友') await sendToFriend(page, 'menu')
  if (place === '朋友圈') await send(page, 'WXSceneTimeline', tell(page, 'shareTimeline'))
  if (place === '复制链接') await copyLink(page)
}

/** Sends a page, as its own hook describes it, to a chat. */
export function sendToFriend(page: Page, from: 'menu' | 'button' = 'button') {
  return send(page, 'WXSceneSession', tell(page, 'shareAppMessage', { from }))
}

async function send(page: Page, scene: WechatCard['scene'], [answer]: unknown[]) {
  const card = (await answer) as ShareCard | undefined
  if (await shareToWechat({ scene, ...describe(page, card) })) card?.onShared?.()
}

async function copyLink(page: Page) {
  const [answer] = await Promise.all(tell(page, 'shareAppMessage', { from: 'menu' }))
  if (await copyText(describe(page, answer as ShareCard | undefined).href)) showToast('链接已复制')
}

/** The app's own address of a page, which opens it for anyone. */
export const pageLink = (target: string) =>
  `${location.href.split('#')[0]}#/${target.replace(/^\//, '')}`

/** What the hook left out is the page's own: its title, its route and its query. */
function describe(page: Page, { title, imageUrl, path, query = page.rawQuery }: ShareCard = {}) {
  const target = path || page.route + (query && `?${query}`)
  return {
    title: title || page.window.navigationBarTitleText,
    imageUrl,
    href: pageLink(target),
  }
}
