/*
 * Checks messages that the app shows in place of, or before, something the phone does: a call, the
 * points of a share, the permission settings. Each test opens the home page, triggers one helper
 * without awaiting it, and looks for the text.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { home, openApp } from '../../../tests/app'
import { makeCallphone } from './contact'
import { openSetting } from './navigation'
import { getPoint } from './share'

test('a call goes to the given number, or else to the shop', async () => {
  openApp(home)
  makeCallphone()
  await expect.element(page.getByText('暂未获取到电话')).toBeVisible()

  globalData.telphone = '400-800'
  // An empty number counts as none and falls back to the shop's.
  for (const [given, dialled] of [
    ['', '400-800'],
    ['13800138000', '13800138000'],
  ]) {
    makeCallphone(given)
    await expect.element(page.getByText(`拨打电话 ${dialled}`)).toBeVisible()
    await page.getByRole('button', { name: '取消' }).click()
  }
})

test('the points of a share show a moment after it', async () => {
  openApp(home, { stored: { uid: '1001' } })
  // Only setTimeout is faked, and the real one returns before the polling below, which needs time
  // to pass.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  getPoint()
  vi.advanceTimersByTime(3000)
  vi.useRealTimers()
  await expect.element(page.getByText('分享成功，获得2积分')).toBeVisible()
})

test('where the phone has no permission settings the app explains the way', async () => {
  openApp(home)
  openSetting()
  await expect.element(page.getByText('授权提示')).toBeVisible()
})
