import { createWebHashHistory } from 'vue-router'

/**
 * The browser's history, walked by its entries rather than by steps. A page in a frame has steps of its
 * own, which would end a walk early and unheard. However slow the browser is, a walk that is asked for
 * again leads no further than the first.
 */
export function createBrowserHistory() {
  const history = createWebHashHistory()
  const takeSteps = carefulSteps(history)
  history.go = (steps) => {
    const entry = entryAt(steps)
    if (entry) window.navigation.traverseTo(entry.key)
    else takeSteps(steps)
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
  let underwayUntil = 0
  let hasFrames = false
  listen(() => (underwayUntil = 0))

  return (steps: number) => {
    hasFrames ||= window.length > 0
    if (performance.now() < underwayUntil && !hasFrames) return
    // A step past the entries that the browser remembers leads nowhere, and is never heard.
    underwayUntil = performance.now() + 5000
    go(steps)
  }
}
