import { keepQuiet } from '@/host/feedback'
import { asReturn } from '@/host/page'

let waiting = 0
let turns = 0
const dueLoads = new Set<() => unknown>()

/** Follows the call of a tap: what loads beside it may have been answered before its change. */
export async function followTap<Answer>(call: Promise<Answer>) {
  waiting++
  turns++
  try {
    return await call
  } finally {
    turns++
    // First the tap's own page shows what has changed.
    if (!--waiting) setTimeout(loadDue)
  }
}

/** Answers whether a tap waits for its answer, or has got it since this was asked. */
export function watchTaps() {
  const before = turns
  return () => waiting > 0 || turns !== before
}

/** Loads again, in silence, once no tap waits for its answer. */
export function loadAfterTaps(load: () => unknown) {
  dueLoads.add(load)
  if (!waiting) setTimeout(loadDue)
}

function loadDue() {
  if (waiting || !dueLoads.size) return
  const loads = [...dueLoads]
  dueLoads.clear()
  keepQuiet()
  asReturn(() => loads.forEach((load) => load()))
}
