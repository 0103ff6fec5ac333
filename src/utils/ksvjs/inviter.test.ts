/*
 * Follows a sharer's id from a link to the shop, first as `sharemid` in the request address, then
 * as a binding sent once the visitor has signed in. The tests open the app on a link, sign in and
 * read which requests the simulated shop got.
 */
import { expect, test } from 'vitest'
import { signIn } from '@/api/identity'
import { globalData } from '@/app-global'
import { navigate } from '@/host/navigation'
import { expecting, home, openApp, refused } from '../../../tests/app'
import { answersArrive, isReady } from '../../../tests/user'
import { askShop } from './askShop'
import { getNewRequestUrl } from './inviter'

test('a shared link tells the shop who shared it and never changes who asks', async () => {
  const { sent } = openApp(home, { stored: { uid: '1001' } })
  // The second pass cuts the address at `&sharemid=` first, so it replaces 80002. Its id carries
  // `&uid=1002`, which has to arrive encoded, inside `sharemid`.
  for (const mid of ['80002', '7&uid=1002']) globalData.requestUrl = getNewRequestUrl(mid)
  await askShop({ map: 'applet_water_mark' })
  expect(sent('applet_water_mark')).toMatchObject([{ uid: '1001', sharemid: '7&uid=1002' }])
})

const binding = 'applet_three_set_level_new'
const goods = '/subpages0/goodDetail/goodDetail'

test.for([
  `${goods}?scene=${encodeURIComponent('id=1136607&mid=80001')}`,
  '/subpages0/goodDetailtwo/goodDetailtwo?id=1136607&mid=80001',
  '/pagesA/videoDetail/videoDetail?id=2201&mid=80001',
  '/pagesA/index/index?mid=80001',
  `/pagesA/shopDetail/shopDetail?params=${encodeURIComponent('{"id":301,"mid":80001}')}`,
  '/subpages0/lecturerDetail/lecturerDetail?id=4&mid=80001',
])('a visitor whom %s has brought is bound once they sign in', async (link) => {
  const { sent, world } = openApp(link)
  await isReady()
  await answersArrive()
  signIn(expecting)
  await expect.poll(() => world.shop.members.get('1002')?.inviter).toBe('80001')
  navigate('/pages/index/page/add')
  await answersArrive()
  // Bindings sent before the sign-in have no uid and don't count. The page change gives a kept
  // inviter another chance to go out, so a single request shows that it was dropped after the
  // shop's answer.
  expect(sent(binding).filter(({ uid }) => uid)).toHaveLength(1)
})

test('the last link counts, and a binding that the shop has not heard is sent again', async () => {
  // Used up in turn: a lost answer and a demand to sign in both make `bindToKeptInviter` store the
  // id again, while the refusal because of an existing inviter settles it.
  const answers = [null, refused('请先登录'), refused('您已经有邀请人了')]
  const { sent } = openApp(`${goods}?id=1136607&mid=81001`, {
    replies: { [binding]: () => answers.shift() },
  })
  await isReady()
  navigate(goods, { id: 1136607, mid: 80001 })
  await isReady()
  signIn(expecting)
  await expect.poll(() => sent(binding)).toHaveLength(1)
  await answersArrive()
  for (const page of ['add', 'map', 'add']) {
    navigate(`/pages/index/page/${page}`)
    await answersArrive()
  }
  // The sign-in and three page changes give four chances, but the third answer ends the retries.
  // 81001 is missing because the later link overwrote the one stored id.
  expect(sent(binding).map(({ mid }) => mid)).toEqual(['80001', '80001', '80001'])
})
