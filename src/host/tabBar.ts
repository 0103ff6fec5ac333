import { reactive } from 'vue'

/** The state of the phone's tab bar, which stands below the five tab pages. */
export const tabBar = reactive({ hidden: false, redDots: [] as number[] })

export function showTabBar() {
  tabBar.hidden = false
}

export function hideTabBar() {
  tabBar.hidden = true
}

/** Marks the tab at a position, counted from 0. */
export function setRedDot(position: number, shown: boolean) {
  tabBar.redDots = tabBar.redDots.filter((dot) => dot !== position).concat(shown ? position : [])
}
