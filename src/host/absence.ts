import { overlays } from './overlays'
import { currentPage } from './navigation'
import { holdsWork, tell, type Page } from './page'

/** In milliseconds. A picker, a share sheet or a glance at a message takes less. */
const longAbsence = 30 * 60_000

let leftAt = new Date()

/** The page that is due to be shown anew. */
let due: Page | undefined

/** Makes the return to the app a show of its page, after a long while or on another day. */
export function watchAbsences() {
  document.addEventListener('visibilitychange', () => {
    const now = new Date()
    const isLong = +now - +leftAt > longAbsence || now.toDateString() !== leftAt.toDateString()
    if (document.hidden) leftAt = now
    else if (isLong) due = currentPage.value
    showIfDue()
  })
  document.addEventListener('scroll', showIfDue, { capture: true, passive: true })
}

function showIfDue() {
  if (!due || document.hidden || isInUse(due)) return
  if (due === currentPage.value) tell(due, 'show')
  due = undefined
}

/** A show loads anew: it would close, empty or move what the user is at. */
function isInUse(page: Page) {
  const { sheets, hooks, scroller } = page
  const isReadOn = hooks.reachBottom.length > 0 && scroller!.scrollTop > 0
  return overlays.length || sheets.length || holdsWork(page) || isReadOn || hasFrame(page)
}

/** Nobody knows what was typed into a foreign page. */
function hasFrame({ scroller }: Page) {
  return !!scroller?.querySelector('iframe')
}
