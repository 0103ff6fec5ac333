/*
 * Shares a web page shown inside the app, opens the shared link and expects the same address,
 * title and cover. Addresses that can't be shown end in a plain message.
 */
import { expect, test } from 'vitest'
import { currentPage } from '@/host/navigation'
import { tell, type ShareCard } from '@/host/page'
import { openApp } from '../../../tests/app'
import { read } from '../../../tests/user'

const route = '/pagesA/commonView/commonView'

test('a shared link shows the same address again', async () => {
  // Holds an escaped blank, a raw blank, `&` and a Chinese character, each of which a careless
  // encoding would change.
  const webviewUrl = { vrurl: '/static/icon.svg?b=1%20&c=中 d', title: '客厅&卧室', cover: 'c.png' }
  openApp(route, { stored: { webviewUrl } })
  await read('VR全景')
  const shown = document.querySelector('iframe')!.src
  const [card] = tell(currentPage.value, 'shareAppMessage', { from: 'menu' }) as ShareCard[]
  // The `%20` becomes `%2520`, so one decoding restores it. `decodeURIComponent` would throw on
  // the `%u4E2D` form.
  expect(card!.path).toContain('?type=share&url=/static/icon.svg%3Fb%3D1%2520%26c%3D%u4E2D%20d&')

  openApp(card!.path!)
  await expect.poll(() => document.querySelector('iframe')?.src).toBe(shown)
  expect(tell(currentPage.value, 'shareAppMessage', { from: 'menu' })).toMatchObject([
    { title: '客厅&卧室', imageUrl: 'c.png' },
  ])
})

// A script address counts as nothing to show, just like a missing one.
test.for(['', '?type=share', '?type=share&url=javascript%3Aalert(1)'])(
  'there is nothing to show for "%s"',
  async (query) => {
    openApp(route + query)
    await read('暂无相关内容~')
  },
)
