import { globalData } from '@/app-global'
import { systemInfo } from '@/host/device'
import { miniProgram } from '@/host/miniProgram'
import type { Page } from '@/host/navigation'
import { setRedDot } from '@/host/tabBar'
import type { Value } from '@/utils/values'
import { showNotice } from './errorTip'

/** The measures, in pixels, of a navigation bar that a page draws by itself. */
export function calNavBarHeight() {
  const { platform, statusBarHeight } = systemInfo()
  const gap = platform === 'android' ? 8 : 4
  const button = miniProgram.getMenuButtonRect?.() ?? { top: statusBarHeight + gap, height: 32 }
  const navBarHeight = 2 * (button.top - statusBarHeight) + button.height
  return {
    navBarHeight,
    barPaddingTop: statusBarHeight,
    iconTop: (navBarHeight - 30) / 2 + statusBarHeight,
  }
}

/** The template that the shop has set for a page's route. */
export function setPageviewlink(page: Page, fallback?: Value) {
  const tempid = globalData.pageviewlink?.[page.route] ?? fallback
  if (!tempid) showNotice('后台暂未配置页面链接')
  return tempid
}

/** Marks the message tab while messages wait. */
export function setMsgNum(count: number) {
  const routes = Object.keys(globalData.menuTitle ?? {})
  const position = routes.indexOf('/pagesA/messageList/messageList')
  setRedDot(position, count > 0 && position > 0)
}

/** Keeps the number of goods in the cart, which the menus and carts show. */
export function setCartnum(count: Value) {
  globalData.requestCartNum = count
}

/** The comment input of a page that lists what others may comment on. */
interface CommentPage {
  isShowComment: boolean
}

export function showComment(page: CommentPage) {
  page.isShowComment = true
}

export function hideComment(page: CommentPage) {
  page.isShowComment = false
}

export { systemInfo as getSystemInfo }
