/*
 * Opens a page that calls useShopShare and asks it for its chat card and its timeline card, under
 * two states of the shop's settings.
 */
import { expect, test } from 'vitest'
import { globalData } from '@/app-global'
import { currentPage } from '@/host/navigation'
import { tell } from '@/host/page'
import { getPoint } from '@/utils/ksvjs/share'
import { openComponent } from '../../tests/app'
import { isReady } from '../../tests/user'
import { shopLook, useShopShare } from './useShopShare'

test.for([
  [undefined, true, { title: '绘本', imageUrl: 'own.png', onShared: getPoint }],
  [{ shareTitle: '好物', shareCover: '' }, false, { title: '好物', imageUrl: 'own.png' }],
] as const)("the cards under the shop's settings %j", async ([shareInfo, points, card]) => {
  const setup = () => {
    globalData.shareInfo = shareInfo
    useShopShare({
      message: () => shopLook({ title: '绘本', imageUrl: 'own.png' }),
      // The & and = belong to the value and must come out encoded, or mid would read as a
      // parameter of its own.
      timeline: () => ({ query: { id: '1&mid=2' } }),
      points,
    })
    return () => null
  }
  openComponent({ setup })
  await isReady()
  // An empty cover counts as none, so own.png stays. With points off, onShared is undefined, which
  // toEqual treats like a missing key.
  expect(tell(currentPage.value, 'shareAppMessage', { from: 'menu' })).toEqual([card])
  expect(tell(currentPage.value, 'shareTimeline')).toEqual([
    { query: 'suid=pomelune&appid=pomelune-app&id=1%26mid%3D2' },
  ])
})
