import { defineAsyncComponent, type Component } from 'vue'
import { showDialog } from './feedback'
import { historyFollows, livingPages } from './navigation'
import { ask, overlays } from './overlays'
import { holdsWork } from './page'

// Most of the app is loaded when it is needed. By then a new build may have taken the place of its files.

type Load<Part> = () => Promise<Part>

/**
 * Loads what a tap needs. While it doesn't come, the user hears why, and decides whether to go on.
 * Answers nothing when they don't.
 */
export async function loadPart<Part>(load: Load<Part>, isAwaited = () => true) {
  for (let failures = 0; ; failures++) {
    try {
      return await load()
    } catch {
      const remedy = await findRemedy(failures)
      if (!isAwaited() || !(await showDialog(offers[remedy]))) return
      if (remedy === 'reload') return void reloadApp()
    }
  }
}

/** Lays a component over the pages that is loaded now. One that can't be had counts as dismissed. */
export function loadAndAsk<Answer>(
  load: Load<{ default: Component }>,
  props?: Record<string, unknown>,
) {
  const component = defineAsyncComponent(async () => {
    const part = await loadPart(load, () => overlays.includes(overlay))
    if (!part) overlay.answer()
    return part?.default ?? {}
  })
  const answer = ask<Answer>(component, props)
  const overlay = overlays.at(-1)!
  return answer
}

export type Remedy = 'retry' | 'reload'

export const offers = {
  retry: { text: '没有加载出来，请检查网络后重试', confirmText: '重试' },
  reload: {
    text: '应用可能已更新，需要重新加载。还没有保存的内容要重新填写。',
    confirmText: '重新加载',
  },
}

/** What helps when a file doesn't come. Some browsers remember that one has failed, and ask no more. */
export async function findRemedy(failuresBefore: number): Promise<Remedy> {
  const served = await servedBuild()
  return served && (failuresBefore || served !== buildOf(document)) ? 'reload' : 'retry'
}

async function servedBuild() {
  const options: RequestInit = { cache: 'no-store', signal: AbortSignal.timeout(5000) }
  const page = await fetch(location.pathname, options)
    .then((response) => response.text())
    .catch(() => '')
  return buildOf(new DOMParser().parseFromString(page, 'text/html'))
}

/** The first script of each build has a name of its own. */
function buildOf(page: Document) {
  return page.querySelector('script[type="module"]')?.getAttribute('src') ?? undefined
}

/** Loads the app anew; the browser's history brings the pages back. */
export async function reloadApp() {
  await historyFollows()
  history.replaceState({ ...history.state, reloaded: true }, '')
  location.reload()
}

const underWay = new Set<Promise<unknown>>()

/** Lets no reload but the user's own cut this work off: a payment goes on when its page was left. */
export function holdReloads<Answer>(work: Promise<Answer>) {
  underWay.add(work)
  return work.finally(() => underWay.delete(work))
}

/**
 * Whether a reload loses nothing, and can help: each page gets one. A careless cache, or a server that
 * still has the old build, would ask for it again and again.
 */
export const mayReload = () =>
  !history.state?.reloaded && !underWay.size && !livingPages.some(holdsWork)
