import { pause } from '@/utils/pause'
import { loadScreen } from './screens'

/** The first page's own answers and pictures have the line for this long. */
const headStart = 700

/** Loads the code of these screens one by one while the phone has nothing else to do. */
export async function prefetchScreens(routes: string[]) {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  if (connection?.saveData) return
  await pause(headStart)
  for (const route of routes) {
    await idle()
    if (!navigator.onLine) return
    try {
      await loadScreen(route)
    } catch {
      // The page tells of it, should it be opened.
      return
    }
  }
}

function idle() {
  return 'requestIdleCallback' in window
    ? new Promise((resolve) => requestIdleCallback(resolve))
    : pause(200)
}
