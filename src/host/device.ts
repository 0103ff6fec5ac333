import { currentPage, forgetPages } from './navigation'

export interface SystemInfo {
  brand: string
  model: string
  platform: 'android' | 'ios' | 'web'
  /** In pixels, like the other measures. */
  statusBarHeight: number
  windowWidth: number
  /** Without the bars of the page that shows. */
  windowHeight: number
  screenHeight: number
}

export function systemInfo(): SystemInfo {
  const { brand, model, platform } = readUserAgent(navigator.userAgent)
  const phone = document.querySelector('.phone') ?? document.documentElement
  return {
    brand,
    model,
    platform,
    statusBarHeight: measureStatusBar(),
    windowWidth: phone.clientWidth,
    windowHeight: currentPage.value?.scroller?.clientHeight ?? phone.clientHeight,
    screenHeight: phone.clientHeight,
  }
}

/** A browser names its phone in brackets: "(Linux; Android 14; Redmi K70 Build/UKQ1)". */
export function readUserAgent(text: string): Pick<SystemInfo, 'brand' | 'model' | 'platform'> {
  const apple = text.match(/iPhone|iPad/)?.[0]
  if (apple) return { brand: 'Apple', model: apple, platform: 'ios' }
  const details = text.match(/\((.*?)\)/)?.[1]?.split('; ') ?? []
  const android = details.findIndex((detail) => detail.startsWith('Android'))
  if (android < 0) return { brand: 'web', model: 'web', platform: 'web' }
  const model = details[android + 1]?.split(' Build')[0] ?? 'Android'
  return { brand: model.split(' ')[0]!, model, platform: 'android' }
}

/** The page lies under the phone's status bar; the browser tells its height to styles only. */
function measureStatusBar() {
  const probe = document.createElement('div')
  probe.style.cssText = 'position: fixed; height: env(safe-area-inset-top, 0px)'
  document.body.append(probe)
  const height = probe.offsetHeight
  probe.remove()
  return height
}

export function makePhoneCall(number: string) {
  followLink({ href: `tel:${encodeURI(number)}` })
}

/** Opens an address outside the app, if it is a web address. */
export function openAddress(url: string) {
  if (/^https?:\/\//i.test(url)) followLink({ href: url, target: '_blank', rel: 'noopener' })
}

/** Starts the app anew, at its first page. */
export async function restartApp() {
  await forgetPages()
  location.replace(location.pathname)
}

/** Answers whether the text is on the clipboard. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copySelection(text)
  }
}

/** The way that also works on a page without a secure connection, which has no clipboard. */
function copySelection(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.style.cssText = 'position: fixed; opacity: 0'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}

export function followLink(attributes: Partial<HTMLAnchorElement>) {
  const link = Object.assign(document.createElement('a'), attributes)
  document.body.append(link)
  link.click()
  link.remove()
}
