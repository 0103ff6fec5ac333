import { expect, test } from 'vitest'
import { globalData } from '@/app-global'
import { home, openApp } from '../../../tests/app'
import { askShop } from './askShop'
import { getNewRequestUrl } from './inviter'

test('a shared link tells the shop who shared it and never changes who asks', async () => {
  const { sent } = openApp(home, { stored: { uid: '1001' } })
  for (const mid of ['80002', '7&uid=1002']) globalData.requestUrl = getNewRequestUrl(mid)
  await askShop({ map: 'applet_water_mark' })
  expect(sent('applet_water_mark')).toMatchObject([{ uid: '1001', sharemid: '7&uid=1002' }])
})
