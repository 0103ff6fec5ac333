/*
 * Checks that a hosted page shows by its id, that the community is asked for only while it is
 * unknown, and that a missing id gives a notice without a request.
 */
import { expect, test } from 'vitest'
import { globalData } from '@/app-global'
import { navigate } from '@/host/navigation'
import { openApp } from '../../../tests/app'
import { read } from '../../../tests/user'

const route = '/pagesA/webviewPage/webviewPage'

test('hosted pages ask for the community once', async () => {
  globalData.comInfor = undefined
  const { sent } = openApp(`${route}?id=6001`)
  await read('迎接新生儿')
  // The second page may open only after the community is known, or it would rightly ask for it
  // too.
  await expect.poll(() => globalData.comInfor).toBeTruthy()
  navigate(route, { id: 6002 })
  await read('一夜好眠')
  expect(sent('applet_sequence_index')).toHaveLength(1)
})

test('a link without a page says so', async () => {
  const { sent } = openApp(route)
  await read('后台暂未配置页面链接')
  expect(sent('applet_custom_tpl_base')).toEqual([])
})
