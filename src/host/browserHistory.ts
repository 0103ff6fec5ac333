import { createWebHashHistory } from 'vue-router'

/**
 * The browser's history, walked by its entries rather than by steps. A page in a frame has steps of its
 * own, which would end a walk early and unheard. However slow the browser is, a walk that is asked for
 * again leads no further than the first.
 */
export function createBrowserHistory() {
  const history = createWebHashHistory()
  const takeSteps = carefulSteps(history)
  let underway: string | undefined

  history.go = (steps) => {
    const key = entryAt(steps)?.key
    if (!key) return takeSteps(steps)
    if (key === underway) return
    underway = key
    const arrive = () => (underway = undefined)
    window.navigation.traverseTo(key).finished?.then(arrive, arrive)
  }
  return history
}

function entryAt(steps: number) {
  const { navigation } = window as Partial<Window>
  const position = navigation?.currentEntry?.index
  return position === undefined ? undefined : navigation?.entries()[position + steps]
}

/** For a browser that doesn't tell its entries: its silence means a slow step, unless there are frames. */
function carefulSteps({ go, listen }: ReturnType<typeof createWebHashHistory>) {
  let isUnderway = false
  let hasFrames = false
  listen(() => (isUnderway = false))

  return (steps: number) => {
    hasFrames ||= window.length > 0
    if (isUnderway && !hasFrames) return
    isUnderway = true
    go(steps)
  }
}
