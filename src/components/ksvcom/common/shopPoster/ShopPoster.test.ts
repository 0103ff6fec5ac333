/*
 * Covers the two uses of the poster, saving it as an image and sending it to friends, and what is
 * said when saving fails.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { mother, openApp } from '../../../../../tests/app'
import { read, tap } from '../../../../../tests/user'

test("the home's poster can be kept, and sending it earns points", async () => {
  openApp('/pagesA/index/index', { stored: mother })
  // Saving ends in a click on a link. Replacing that click keeps the browser from a real download
  // and lets the test count it.
  const follow = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  await tap('宣传海报')
  await expect.element(page.getByRole('img', { name: '宣传海报' })).toBeVisible()
  await tap('保存卡片')
  await read('图片保存成功')
  expect(follow).toHaveBeenCalledOnce()

  await tap('分享给朋友')
  await read('给宝宝挑好东西')
  await tap('发送')
  await read('分享成功，获得2积分')
})

test.for([
  ['', '海报图片不存在'],
  ['/local/nowhere/poster.png', '图片保存失败'],
] as const)('with the poster "%s" saving says %s', async ([shareUrl, text]) => {
  openApp('/pagesA/sharepage/sharepage')
  globalData.sharedata = { shareOpen: 1, shareUrl, shareTitle: '' }
  await tap('保存卡片')
  await read(text)
})
