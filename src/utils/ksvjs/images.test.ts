/*
 * Takes pictures from the choice of a source to their stored paths, with uploads that succeed, are
 * refused or get lost. Replies are prepared per test, and the results are read from the returned
 * paths, the sent calls and the toast. A failed picture drops out of the list without stopping the
 * rest.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { feedback } from '@/host/feedback'
import { errorPage, home, openApp, refused } from '../../../tests/app'
import { pickFiles, pictureFile } from '../../../tests/files'
import { chooseImageTap, pickPicture, uploadImages } from './images'

test('pictures go to the shop one by one, and a lost one does not hold the others up', async () => {
  const { sent } = openApp(home, { stored: { uid: '1001' } })
  const picture = URL.createObjectURL(new Blob(['picture'], { type: 'image/png' }))
  // The middle address has no picture behind it, so it fails before any upload: only two calls are
  // sent.
  const paths = await uploadImages([picture, 'blob:gone', picture])
  expect(paths).toHaveLength(2)
  expect(sent('applet_img_upload').map(({ uid }) => uid)).toEqual(['1001', '1001'])
  expect((await fetch(globalData.domin + paths[1])).headers.get('content-type')).toBe('image/png')
})

test('a refused picture among several says why, and the others are kept', async () => {
  // One answer is taken per upload, in order; undefined leaves the upload to succeed as usual.
  const answers = [undefined, refused('图片太大'), undefined]
  openApp(home, { stored: { uid: '1001' }, replies: { applet_img_upload: () => answers.shift() } })
  const picture = URL.createObjectURL(new Blob(['picture'], { type: 'image/png' }))
  expect(await uploadImages([picture, picture, picture])).toHaveLength(2)
  await expect.element(page.getByText('图片太大')).toBeVisible()
})

// Only a refusal brings the shop's own words. An error page and a lost answer have none, so both
// get the general text.
test.for([
  [refused('图片太大'), '图片太大'],
  [errorPage(413), '有图片没有上传成功，请重试'],
  [null, '有图片没有上传成功，请重试'],
] as const)('an upload answered with %j says %s', async ([reply, text]) => {
  openApp(home, { replies: { applet_img_upload: reply } })
  await uploadImages([URL.createObjectURL(new Blob(['picture']))])
  expect(feedback.toast?.text).toBe(text)
})

test('a picked picture goes to the shop at once, and a refusal says why', async () => {
  const replies: Record<string, unknown> = {}
  openApp(home, { stored: { uid: '1001' }, replies })
  pickFiles(pictureFile())
  const pick = async () => {
    // Not awaited here, because the promise settles only after the tap on the next line.
    const path = pickPicture()
    await page.getByText('从相册中选择').click()
    return path
  }
  expect(await pick()).toMatch(/^\/uploads\/.*png$/)
  // The app was opened with this same object, so the change applies to the next upload.
  replies.applet_img_upload = { ec: 400, em: '图片太大' }
  expect(await pick()).toBeUndefined()
  await expect.element(page.getByRole('dialog').getByText('图片太大')).toBeVisible()
})

test('nothing is picked when the choice of the source is dismissed', async () => {
  openApp(home)
  const choice = chooseImageTap(3)
  await expect.element(page.getByText('从相册中选择')).toBeVisible()
  await page.getByText('取消').click()
  // Dismissing resolves to undefined instead of rejecting, so callers need no catch for it.
  expect(await choice).toBeUndefined()
})
