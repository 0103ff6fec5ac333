import { reactive } from 'vue'
import { currentPage } from './navigation'

/** The state of the phone's tab bar, which stands below the five tab pages. */
export const tabBar = reactive({ redDots: [] as number[] })

/** Hides it under this page only: the other tabs keep theirs. */
export function hideTabBar(page = currentPage.value) {
  if (page) page.hidesTabBar = true
}

/** Marks the tab at a position, counted from 0. */
export function setRedDot(position: number, shown: boolean) {
  tabBar.redDots = tabBar.redDots.filter((dot) => dot !== position).concat(shown ? position : [])
}
