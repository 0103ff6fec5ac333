import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { openApp } from '../../../tests/app'
import { chooseImageTap, uploadImages } from './images'

const home = '/pages/index/page/inoculations'

test('pictures go to the shop one by one, and a lost one does not hold the others up', async () => {
  const { requests } = openApp(home, { stored: { uid: '1001' } })
  const picture = URL.createObjectURL(new Blob(['picture'], { type: 'image/png' }))
  const paths = await uploadImages([picture, 'blob:gone', picture])
  expect(paths).toHaveLength(2)
  expect(requests.at(-1)!.fields).toMatchObject({ map: 'applet_img_upload', uid: '1001' })
  expect((await fetch(globalData.domin + paths[1])).headers.get('content-type')).toBe('image/png')
})

test('nothing is picked when the choice of the source is dismissed', async () => {
  openApp(home)
  const choice = chooseImageTap(3)
  await expect.element(page.getByText('从相册中选择')).toBeVisible()
  await page.getByText('取消').click()
  expect(await choice).toBeUndefined()
})
