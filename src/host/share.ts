import { copyText } from './device'
import { showActionSheet, showToast } from './feedback'
import { loadAndAsk } from './overlays'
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

/** Shares a page as its own hooks describe it, to the place that the user chooses. */
export async function sharePage(page: Page, from: 'menu' | 'button') {
  const [answer] = await Promise.all(tell(page, 'shareAppMessage', { from }))
  const message = describe(page, answer as ShareCard | undefined)
  const places = ['微信好友', '复制链接']
  if (page.hooks.shareTimeline.length) places.splice(1, 0, '朋友圈')

  const place = places[(await showActionSheet(places)) ?? -1]
  if (place === '微信好友') await shareToWechat({ scene: 'WXSceneSession', ...message })
  if (place === '朋友圈') await shareToTimeline(page)
  if (place === '复制链接' && (await copyText(message.href))) showToast('链接已复制')
}

async function shareToTimeline(page: Page) {
  const [answer] = await Promise.all(tell(page, 'shareTimeline'))
  await shareToWechat({
    scene: 'WXSceneTimeline',
    ...describe(page, answer as ShareCard | undefined),
  })
}

/** What the hook left out is the page's own: its title, its route and its query. */
function describe(page: Page, { title, imageUrl, path, query = page.rawQuery }: ShareCard = {}) {
  const target = path || page.route + (query && `?${query}`)
  return {
    title: title || page.window.navigationBarTitleText,
    imageUrl,
    href: `${location.href.split('#')[0]}#/${target.replace(/^\//, '')}`,
  }
}
