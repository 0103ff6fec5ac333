import { ref } from 'vue'
import { tell, type Page } from './page'

/** How far the mark has to come down, in px. It follows the finger at half its pace. */
export const pullLength = 50

/**
 * Refreshes a page that is pulled down from its top; answers how far, and the listeners for its
 * scroller. The page itself stands still, so that what it has fixed stays in place.
 */
export function usePullDown(page: Page) {
  const pulled = ref(0)
  let start: Touch | undefined

  function touchstart({ touches, target }: TouchEvent) {
    const canRefresh = page.window.enablePullDownRefresh && page.hooks.pullDownRefresh.length
    const isAtTop = page.scroller!.scrollTop <= 0 && !innerLists(page, target).some(isScrolled)
    start = canRefresh && isAtTop && !page.refreshing ? touches[0] : undefined
  }

  function touchmove({ touches }: TouchEvent) {
    if (!start) return
    const down = touches[0]!.clientY - start.clientY
    const across = Math.abs(touches[0]!.clientX - start.clientX)
    // The first stretch tells a pull from a scroll or a sideways swipe.
    if (pulled.value || down > across) pulled.value = Math.max(0, Math.min(down / 2, 80))
    else if (across > 10 || down < -10) start = undefined
  }

  function touchend() {
    if (pulled.value >= pullLength) refresh()
    touchcancel()
  }

  function touchcancel() {
    pulled.value = 0
    start = undefined
  }

  async function refresh() {
    page.refreshing = true
    await Promise.allSettled(tell(page, 'pullDownRefresh'))
    page.refreshing = false
  }

  return { pulled, listeners: { touchstart, touchmove, touchend, touchcancel } }
}

const isScrolled = (list: Element) => list.scrollTop > 0

/** The areas around a touched element that scroll up and down by themselves. */
export function innerLists({ scroller }: Page, target: EventTarget | null) {
  const lists: Element[] = []
  for (let at = target as Element | null; at && at !== scroller; at = at.parentElement) {
    const scrolls = /auto|scroll/.test(getComputedStyle(at).overflowY)
    if (scrolls && at.scrollHeight > at.clientHeight + 1) lists.push(at)
  }
  return lists
}
