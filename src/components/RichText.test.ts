/*
 * Checks what `cleanHtml` leaves of foreign markup, and how `RichText` shows the rest: where links
 * lead, how wide contents fit, and what a text may not do to the page around it. Outside addresses
 * are opened by a call of an anchor's `click`, so the tests replace that method and no browser
 * page leaves the test.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { openComponent } from '../../tests/app'
import { cleanHtml } from './cleanHtml'
import RichText from './RichText.vue'

// Pairs of input and result. A handler, a script address and a class go while their element stays;
// a style sheet goes with its text; a form goes but leaves its harmless contents.
test.for([
  ['<img src="x" onerror="alert(1)">', '<img src="x" loading="lazy">'],
  ['<a href="javascript:alert(1)">看</a>', '<a>看</a>'],
  [
    '<style>body{display:none}</style><p class="card" style="color:red">好</p>',
    '<p style="color:red">好</p>',
  ],
  ['<iframe src="https://a.example"></iframe><form><b>登录</b><input></form>', '<b>登录</b>'],
] as const)('%s becomes %s', ([html, cleaned]) => {
  expect(cleanHtml(html)).toBe(cleaned)
})

test('links open pages of the app inside and web addresses outside it', async () => {
  const opened: string[] = []
  // A plain function, because an arrow function would not receive the clicked anchor as `this`.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    opened.push(this.href)
  })
  const html = [
    ['https://pomelune.example/guide', '指南'],
    ['tel:10086', '电话'],
    ['#', '顶部'],
    ['/pages/register/xieyi', '协议'],
  ].map(([address, text]) => `<a href="${address}">${text}</a>`)
  openComponent(RichText, { html: html.join(' ') })
  const { route } = currentPage.value!

  for (const text of ['指南', '电话', '顶部']) await page.getByText(text).click()
  // The telephone link and the bare hash open nothing, neither outside nor, as the next line
  // shows, inside.
  expect(opened).toEqual(['https://pomelune.example/guide'])
  expect(currentPage.value!.route).toBe(route)
  await page.getByText('协议').click()
  expect(currentPage.value!.route).toBe('/pages/register/xieyi')
})

test('a wide table scrolls, and wide pictures shrink', async () => {
  const cells = '<td>星期一二三四五</td>'.repeat(12)
  openComponent(RichText, {
    html: `<table><tr>${cells}</tr></table><img alt="南瓜泥" style="width: 900px" src="data:,">`,
  })
  const table = page.getByRole('table')
  await expect.element(table).toBeVisible()
  const { scrollWidth, clientWidth } = table.element()
  // The overflow has to lie within the table itself, which then scrolls while the page keeps its
  // width.
  expect(scrollWidth).toBeGreaterThan(clientWidth)
  expect(clientWidth).toBeLessThanOrEqual(375)
  expect(page.getByAltText('南瓜泥').element().clientWidth).toBeLessThanOrEqual(375)
})

test('a text can neither cover the page nor lead the app away', async () => {
  const opened = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  // The default shape covers the whole picture, so a click anywhere on it meets the link.
  const map = `
    <img alt="地图" src="/local/pictures/banner/map.svg" usemap="#map">
    <map name="map"><area shape="default" href="https://other.example/"></map>`
  const cover = '<p style="position: fixed; inset: 0; z-index: 9999">请重新登录</p>'
  openComponent({ render: () => [map, cover].map((html) => h(RichText, { html })) })
  // If the paragraph kept its fixed position, it would lie over the picture and catch this click.
  await page.getByAltText('地图').click()
  expect(opened).toHaveBeenCalledOnce()
})
