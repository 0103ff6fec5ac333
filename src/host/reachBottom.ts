import { tell, type Page } from './page'
import { innerLists } from './pullDown'

const usualDistance = 50
const pullLength = 30
/** Wheel events closer together than this, in ms, are one movement of the hand. */
const wheelPause = 300

export function isScrolledToEnd({ scroller, window }: Page) {
  if (!scroller?.scrollTop) return false
  const left = scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight
  return left < (window.onReachBottomDistance ?? usualDistance)
}

/** Tells a page once each time the user arrives at its end; answers the listeners for its scroller. */
export function useReachBottom(page: Page) {
  /** How high the page was when it was told; 0 while its end is away. */
  let toldHeight = 0
  let touchedAt = 0
  let lastWheel = 0

  function scroll() {
    const { scrollHeight, scrollTop } = page.scroller!
    tell(page, 'pageScroll', scrollTop)
    if (!isScrolledToEnd(page)) toldHeight = 0
    else if (scrollHeight !== toldHeight) reach(scrollHeight)
  }

  function touchstart({ touches }: TouchEvent) {
    touchedAt = touches[0]!.clientY
  }

  function touchend({ changedTouches, target }: TouchEvent) {
    if (touchedAt - changedTouches[0]!.clientY > pullLength) pullUp(target)
  }

  function wheel({ deltaY, timeStamp, target }: WheelEvent) {
    if (deltaY > 0 && timeStamp - lastWheel > wheelPause) pullUp(target)
    lastWheel = timeStamp
  }

  /** A page too short to scroll is at its end all the time: a pull asks for more. */
  function pullUp(target: EventTarget | null) {
    const { scrollHeight, clientHeight } = page.scroller!
    if (scrollHeight <= clientHeight && !innerLists(page, target).length) reach(scrollHeight)
  }

  function reach(height: number) {
    toldHeight = height
    tell(page, 'reachBottom')
  }

  return { scroll, touchstart, touchend, wheel }
}
