/*
 * Checks which request the `tip` query selects, how the answer is drawn, and what the buttons for
 * knowing and sharing a tip do. The stored user is `expecting`, whose id goes along with the
 * requests.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { pageLink } from '@/host/share'
import { expecting, home, openApp } from '../../../../tests/app'
import { isOn, tap } from '../../../../tests/user'

const tip = { id: 1, title: '多喝水', disc: '每天八杯' }
/**
 * Has no id, so it must be skipped although it comes first in the list.
 */
const other = { title: '没有编号', disc: '不显示' }
const button = (name: string) => page.getByRole('button', { name, exact: true })

// A count of '0' is shown as 1, while 12 stays 12. 'constructor' is a name every plain object
// inherits, so a bare lookup by key would find something; it must be treated like an unknown tip
// and still ask `prenatale`.
test.for([
  ['', '/v2/baby/yday', [other, tip], undefined],
  ['?tip=2', '/v2/baby/yweek', [tip], undefined],
  ['?tip=3', '/v2/baby/prenatale', { now: tip, next: null, prenatale: '0' }, '1位家长知道这件事'],
  ['?tip=constructor', '/v2/baby/prenatale', { now: tip, prenatale: 12 }, '12位家长知道这件事'],
] as const)('"%s" asks %s', async ([query, path, data, readers]) => {
  const replies = { [path]: { code: 200, data } }
  const { sent } = openApp(`/pages/index/page/pregnantTips${query}`, { stored: expecting, replies })
  await expect.element(page.getByRole('article')).toHaveTextContent('【多喝水】每天八杯')
  expect(sent(path)).toEqual([{ id: '1002' }])
  if (readers) await expect.element(page.getByText(readers)).toBeVisible()
  else await expect.element(button('知道了')).not.toBeInTheDocument()
})

test('who knows a tip is counted, and returns to the home tab a moment later', async () => {
  const { requests } = openApp('/pages/index/page/pregnantTips?tip=3', { stored: expecting })
  await tap('知道了')
  expect(requests.at(-1)).toEqual({ path: '/v2/baby/prenatale', fields: { id: '1002', type: '1' } })
  // Checked right after the tap: the page must not close at once. `isOn` then waits for the move.
  expect(currentPage.value?.route).toBe('/pages/index/page/pregnantTips')
  await isOn(home)
})

test('a tip can be shared', async () => {
  // Replaced so that the test neither needs the browser's clipboard permission nor changes the
  // real clipboard.
  const copy = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  openApp('/pages/index/page/pregnantTips?tip=2', { stored: expecting })
  await tap('分享')
  await tap('微信')
  await expect.element(page.getByRole('heading', { name: '每日小贴士' })).toBeVisible()
  await tap('复制链接')
  expect(copy).toHaveBeenCalledWith(pageLink('/pages/index/page/pregnantTips?tip=2'))
})
