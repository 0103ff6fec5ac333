import type { World } from './world.ts'

/** What the pages in the app's frames ask for: what they show, and the consulting room itself. */
const forFrames = /^\/local\/((pictures|media|files)\/|doctor\/index\.php\/(room|record)$)/

/**
 * Whether a request comes from the app, from a person's address bar or from no browser at all.
 * The app's sandboxed frames have no origin. Any site can pass for one, so they get little.
 */
export function isWelcome({ url, headers }: Pick<Request, 'url' | 'headers'>, { shop }: World) {
  const { host, pathname } = new URL(url)
  const origin = headers.get('origin')
  if (isForeign(origin === 'null' ? null : origin, host)) return false
  if (isForeign(headers.get('referer'), host)) return false
  const isNameless = origin === 'null' || /-site$/.test(headers.get('sec-fetch-site') ?? '')
  if (!isNameless) return true
  return forFrames.test(pathname) || shop.files.has(pathname.replace('/local/shop', ''))
}

export function isForeign(sender: string | null | undefined, host: string | undefined) {
  return !!sender && (!URL.canParse(sender) || new URL(sender).host !== host)
}

/**
 * The server's rule for the hosts of pages, for what doesn't pass through it: a foreign name that leads
 * to this computer would otherwise be taken for the app's own.
 */
export function isOwnHost(host: string, allowed: true | string[]) {
  if (allowed === true) return true
  if (!URL.canParse(`http://${host}`)) return false
  const { hostname } = new URL(`http://${host}`)
  const isAddress = /^[\d.]+$|^\[/.test(hostname)
  // A name that starts with a dot stands for all below it, too.
  const isIn = (name: string) =>
    name === hostname || (name.startsWith('.') && `.${hostname}`.endsWith(name))
  return isAddress || ['.localhost', ...allowed].some(isIn)
}
