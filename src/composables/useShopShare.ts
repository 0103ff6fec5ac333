import { globalData } from '@/app-global'
import { onShareAppMessage, onShareTimeline } from '@/host/hooks'
import { withQuery, type QueryValues, type ShareCard } from '@/host/page'
import { getPoint } from '@/utils/ksvjs/share'

type Look = Pick<ShareCard, 'title' | 'imageUrl'>

interface ShopShare {
  /** The card for a chat. */
  message: (asked: { from: 'menu' | 'button' }) => Look & Pick<ShareCard, 'path'>
  /** The card for the timeline, if the page has one. Its query follows the shop's and the app's id. */
  timeline?: () => Look & { query?: QueryValues }
  /** A share to a chat earns points, unless this is false. */
  points?: boolean
  /** Follows a share to a chat, in place of asking for its points. */
  onShared?: () => unknown
}

/** Gives a shop page its share button and cards. */
export function useShopShare({ message, timeline, points = true, onShared }: ShopShare) {
  const afterShare = onShared ?? (points ? getPoint : undefined)
  onShareAppMessage((asked) => ({ ...message(asked), onShared: afterShare }))
  if (!timeline) return
  onShareTimeline(() => {
    const { query, ...look } = timeline()
    const { suid, appid } = globalData
    return { ...look, query: withQuery('', { suid, appid, ...query }).slice(1) }
  })
}

/** The shop's own share title and cover once its home has loaded them, else the page's. */
export function shopLook(own: Look = {}): Look {
  const { shareTitle, shareCover } = globalData.shareInfo ?? {}
  return { title: shareTitle || own.title, imageUrl: shareCover || own.imageUrl }
}
