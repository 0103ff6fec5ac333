import { toValue, watchEffect, type MaybeRefOrGetter } from 'vue'
import { globalData } from '@/app-global'
import { showDialog } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { miniProgram } from '@/host/miniProgram'
import { back, relaunch, stack, switchTab } from '@/host/navigation'
import { askShop } from './askShop'

const homes = {
  '': '/pages/index/page/inoculations',
  course: '/pagesA/courseIndex/courseIndex',
  mall: '/pagesA/shoppingMall/shoppingMall',
}
const shopHome = '/pagesA/index/index'

/**
 * Titles a shop page: with a text, or with what a function answers as soon as it answers one. The
 * title that the shop's menu has for the page holds over it. Answers `setNavtitle`, for a page that
 * sets its title in a step of its own.
 */
export function useNavtitle(title?: MaybeRefOrGetter<string | undefined>) {
  const { route, window } = usePage()

  function setNavtitle(text: string) {
    return (window.navigationBarTitleText = globalData.menuTitle?.[route] ?? text)
  }

  watchEffect(() => {
    const text = toValue(title)
    if (text !== undefined) setNavtitle(text)
  })
  return setNavtitle
}

/** Returns to the course or mall tab that the user came from, else to the first tab. */
export function backHomePage() {
  switchTab(homes[globalData.backHomeType])
}

/** Returns to the home page that the shop has chosen. */
export async function backHome() {
  if (stack.length <= 1) return relaunch(shopHome)
  if (!globalData.homePath) {
    const { data } = await askShop<{ path: string }>({ map: 'applet_index_page', appletType: 1 })
    globalData.homePath = data?.path
  }
  getHomepath()
}

export function getHomepath() {
  const route = `/${globalData.homePath}`
  if (stack.some((page) => page.route === route)) back(10)
  else switchTab(route)
}

/** Opens the permission settings, and afterwards the page before or the shop's home. */
export async function openSetting(returns = false) {
  if (!miniProgram.openSetting) return explainSetting()
  await miniProgram.openSetting()
  if (returns) back()
  else relaunch(shopHome)
}

function explainSetting() {
  showDialog({
    title: '授权提示',
    text: '小程序需要您的微信授权才能使用哦~ 错过授权页面的处理方法：1、请10分钟后再次点击授权。 2、删除小程序->重新搜索进入->点击授权按钮。',
  })
}
