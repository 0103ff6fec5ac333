import { reactive } from 'vue'
import { appConfig } from '@/app-config'
import type { RouteEntry, WindowSettings } from '@/routes'

export type Query = Record<string, string>

/** What a target carries. An undefined value is left out. */
export type QueryValues = Record<string, string | number | undefined>

/** What a share hook answers about the page; whatever is missing has a default. */
export interface ShareCard {
  title?: string
  imageUrl?: string
  path?: string
  query?: string
  /** Runs once the card has really been sent. */
  onShared?: () => unknown
}

/** What a page is told, and with which arguments. */
export interface PageEvents {
  load: [query: Query, rawQuery: string]
  show: []
  hide: []
  unload: []
  reachBottom: []
  /** The refresh mark goes when the promise that the hook answers settles. */
  pullDownRefresh: []
  pageScroll: [top: number]
  /** A hook that answers true keeps the page open. */
  backPress: []
  /** What the page above left when it went back. */
  result: [result: unknown]
  /** The page above has been paid on. */
  paidAbove: []
  shareAppMessage: [asked: { from: 'menu' | 'button' }]
  shareTimeline: []
}

export type PageHook<Name extends keyof PageEvents> = (...args: PageEvents[Name]) => unknown

type Hooks = { [Name in keyof PageEvents]: PageHook<Name>[] }

/** One opened screen. It keeps its state until it leaves the stack, also while others cover it. */
export interface Page {
  readonly id: number
  readonly route: string
  readonly isTab: boolean
  readonly query: Query
  /** The query as it was written, for the few pages that read an escape form of their own. */
  readonly rawQuery: string
  /** The settings of the page's window; an open page may change its own. */
  readonly window: WindowSettings & { loading?: boolean }
  readonly hooks: Hooks
  /** The page's script has run, so its hooks can be called. */
  ready: boolean
  refreshing: boolean
  hidesTabBar?: boolean
  /** The element that scrolls the page. */
  scroller?: HTMLElement
  /** Where the page's sheets are drawn, and those that are open, the topmost last. */
  sheetLayer?: HTMLElement
  readonly sheets: { id: number; close: () => void }[]
  /** The fields that the user has typed in. */
  readonly typedIn: Set<HTMLInputElement>
  /** Its next show is a return. */
  hasShown?: boolean
  /** Files were sent for a form of the page. */
  hasUploads?: boolean
}

// Ids stay unique over a reload, after which the browser's history still holds those of before.
let lastId = Date.now()

/** For a page, or for something that lies over one. */
export const newLayerId = () => ++lastId

export function createPage(route: RouteEntry, rawQuery: string, id: number): Page {
  return reactive({
    id,
    route: route.path,
    isTab: !!route.meta,
    query: parseQuery(rawQuery),
    rawQuery,
    window: { ...appConfig.window, ...route.window },
    hooks: {
      load: [],
      show: [],
      hide: [],
      unload: [],
      reachBottom: [],
      pullDownRefresh: [],
      pageScroll: [],
      backPress: [],
      result: [],
      paidAbove: [],
      shareAppMessage: [],
      shareTimeline: [],
    },
    sheets: [],
    typedIn: new Set<HTMLInputElement>(),
    ready: false,
    refreshing: false,
  })
}

/** Whether words or files of the user would be lost if it were drawn anew. */
export function holdsWork({ typedIn, hasUploads }: Page) {
  const fields = [...typedIn].filter(({ isConnected, type }) => isConnected && type !== 'search')
  return hasUploads || fields.some(({ value }) => value.trim())
}

let returning = false

/** Whether a page is just being shown again: nobody has asked for what loads now. */
export const isReturning = () => returning

export function asReturn<Answer>(run: () => Answer) {
  const before = returning
  returning = true
  try {
    return run()
  } finally {
    returning = before
  }
}

/** Calls a page's hooks and returns their answers. */
export function tell<Name extends keyof PageEvents>(
  page: Page | undefined,
  name: Name,
  ...args: PageEvents[Name]
) {
  if (!page?.ready) return []
  const call = () => page.hooks[name].map((hook) => hook(...args))
  if (name !== 'show') return call()
  const isReturn = page.hasShown
  page.hasShown = true
  return isReturn ? asReturn(call) : call()
}

/** A target with these values in its query. Each is encoded once, here. */
export function withQuery(target: string, values: QueryValues = {}) {
  const given = Object.entries(values).filter(([, value]) => value !== undefined)
  const query = given.map(([name, value]) => `${name}=${encodeURIComponent(value!)}`).join('&')
  return query ? `${target}?${query}` : target
}

/** Each value is decoded once, here; a "%" that starts no escape stays as it is. */
function parseQuery(text: string): Query {
  const pairs = text.split('&').filter(Boolean)
  return Object.fromEntries(
    pairs.map((pair) => {
      const [name, ...value] = pair.split('=')
      return [decode(name!), decode(value.join('='))]
    }),
  )
}

function decode(text: string) {
  try {
    return decodeURIComponent(text.replace(/%(?![\da-f]{2})/gi, '%25'))
  } catch {
    return text
  }
}
