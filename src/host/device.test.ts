/*
 * Checks what the app learns from the phone and asks of it: position, clipboard, links, user agent
 * and window size. Browser features are replaced where a test needs a refusal or must not leave
 * the page, and restored after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import { standAt } from '../../tests/user'
import { copyText, openAddress, readUserAgent, systemInfo } from './device'
import { choosePlace, getPosition } from './location'

afterEach(() => vi.restoreAllMocks())

// The first two lie within 1,000 km of a listed city and get its address. The third is farther
// from all of them, so it keeps its coordinates but has no address.
test.each<[string, [number, number], object | undefined]>([
  ['a suburb', [30.2, 120.3], { country: '中国', province: '浙江省', city: '杭州市' }],
  ['the far west', [39.5, 76.1], { province: '新疆维吾尔自治区', city: '喀什市' }],
  ['abroad', [52.5, 13.4], undefined],
])('a position in %s', async (_place, position, address) => {
  standAt(position)
  const found = await getPosition()
  expect([found.latitude, found.longitude]).toEqual(position)
  if (address) expect(found.address).toMatchObject(address)
  else expect(found.address).toBeUndefined()
})

test('a refused position rejects, and a place can be chosen all the same', async () => {
  standAt()
  // Code 1 is the geolocation standard's PERMISSION_DENIED.
  await expect(getPosition()).rejects.toMatchObject({ code: 1 })

  openComponent({ render: () => null })
  // Not awaited yet, because the promise settles only after a city is tapped below.
  const place = choosePlace()
  await userEvent.fill(page.getByRole('searchbox'), '苏州市平江路 8 号')
  await expect.element(page.getByText('北京市')).not.toBeInTheDocument()
  await userEvent.click(page.getByRole('button', { name: '苏州市' }))
  // The name is the text as typed, while the latitude is that of the chosen city in the list.
  expect(await place).toMatchObject({ name: '苏州市平江路 8 号', latitude: 31.3 })
})

test('without a clipboard the text is copied the old way', async () => {
  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValue(new Error('refused'))
  const copied: string[] = []
  // The fallback selects the text in a temporary field and removes it at once, so the selection
  // has to be read during the copy event.
  document.addEventListener('copy', () => copied.push(String(getSelection())), { once: true })
  await userEvent.click(document.body)
  expect(await copyText('SF123')).toBe(true)
  expect(copied).toEqual(['SF123'])
})

test('only web addresses open', () => {
  // The link is made and clicked inside openAddress. Stubbing the click shows whether it got that
  // far, without opening a tab.
  const opened = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  openAddress('javascript:alert(1)')
  expect(opened).not.toHaveBeenCalled()
  openAddress('https://shop.example/app')
  expect(opened).toHaveBeenCalledOnce()
})

// The model is the detail after the Android one, up to " Build", and the brand is its first word:
// "Redmi K70 Build/UKQ1" gives Redmi K70 and Redmi. Whatever stands there is taken, hence K and
// Mobile. Without an Android detail, all three read web.
test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', ['ios', 'Apple', 'iPhone']],
  ['Mozilla/5.0 (Linux; Android 14; Redmi K70 Build/UKQ1)', ['android', 'Redmi', 'Redmi K70']],
  ['Mozilla/5.0 (Linux; Android 10; K) AppleWebKit', ['android', 'K', 'K']],
  ['Mozilla/5.0 (Android 13; Mobile; rv:109.0)', ['android', 'Mobile', 'Mobile']],
  ['Mozilla/5.0 (X11; Linux x86_64)', ['web', 'web', 'web']],
])('the phone behind "%s"', (userAgent, expected) => {
  const { platform, brand, model } = readUserAgent(userAgent)
  expect([platform, brand, model]).toEqual(expected)
})

test('the window is what the bars leave of the phone', async () => {
  openComponent({ render: () => null })
  // The page's bars take 667 − 623 = 44 pixels here. It is polled because the height without them
  // is known only once the page has its scroller.
  await expect.poll(systemInfo).toMatchObject({
    statusBarHeight: 0,
    windowWidth: 375,
    windowHeight: 623,
    screenHeight: 667,
  })
})
