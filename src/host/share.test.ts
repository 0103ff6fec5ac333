/*
 * These tests go through a page's share menu and the sheet that stands in for WeChat. `openPage`
 * registers the share hooks in a component's setup and replaces the clipboard's `writeText`, so
 * that a test can check both what the hook was asked and which address was copied. The last test
 * calls `shareToWechat` directly.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import { tap } from '../../tests/user'
import { onShareAppMessage, onShareTimeline, usePage } from './hooks'
import type { ShareCard } from './page'
import { shareToWechat } from './share'

const appAddress = location.href.split('#')[0]

/** Opens a page with share hooks, on a phone that keeps what is copied. */
function openPage(message: ShareCard, timeline?: ShareCard) {
  const copy = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  const asked = vi.fn(() => message)
  const setup = () => {
    usePage().window.navigationBarTitleText = '今日故事'
    onShareAppMessage(asked)
    // The menu lists "朋友圈" only when a page has a timeline hook.
    if (timeline) onShareTimeline(() => timeline)
    return () => null
  }
  openComponent({ setup })
  return { copy, asked }
}

test('a page shares the title and the address that its hook names', async () => {
  const { copy, asked } = openPage({ title: '一起听', path: 'pages/a/b?id=1' })
  await tap('分享')
  await expect.element(page.getByText('微信好友')).toBeVisible()
  await expect.element(page.getByText('朋友圈')).not.toBeInTheDocument()
  await tap('复制链接')
  expect(asked).toHaveBeenCalledWith({ from: 'menu' })
  // The hook's `path` takes the place of the page's route and query, and `pageLink` puts `#/`
  // before it.
  expect(copy).toHaveBeenCalledWith(`${appAddress}#/pages/a/b?id=1`)

  await tap('分享')
  await tap('微信好友')
  await expect.element(page.getByText('一起听')).toBeVisible()
  await tap('取消')
})

test('what follows a share waits until the card is sent', async () => {
  const onShared = vi.fn()
  openPage({ onShared })
  // Cancelling comes first: a single call after both rounds shows that only sending the card
  // triggers `onShared`.
  for (const last of ['取消', '发送']) {
    await tap('分享')
    await tap('微信好友')
    expect(onShared).not.toHaveBeenCalled()
    await tap(last)
  }
  await expect.poll(() => onShared).toHaveBeenCalledTimes(1)
})

test('what the hooks leave out is the page itself', async () => {
  const { copy } = openPage({}, { query: 'id=2' })
  await tap('分享')
  await tap('朋友圈')
  await expect.element(page.getByRole('heading', { name: '今日故事' }).last()).toBeVisible()
  await tap('复制链接')
  // The timeline hook gave a query but no path, so the page's own route is joined with `?id=2`.
  expect(copy).toHaveBeenCalledWith(`${appAddress}#/pages/index/page/add?id=2`)
  await tap('取消')
})

test.each([
  ['发送', true],
  ['取消', false],
])('"%s" answers %s', async (button, sent) => {
  // The sheet is laid over an open app, so even an empty page will do.
  openComponent({ render: () => null })
  const answer = shareToWechat({
    scene: 'WXSceneSession',
    href: 'https://x.example',
    title: '故事',
  })
  await tap(button)
  expect(await answer).toBe(sent)
})
