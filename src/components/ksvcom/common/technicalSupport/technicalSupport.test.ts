/*
 * Checks the support footer against settings that the cases put into the shop's reply. The footers
 * share one `waterMark`, and one that mounts while it is empty asks the shop.
 */
import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { openComponent } from '../../../../../tests/app'
import technicalSupport from './technicalSupport.vue'
import { waterMark } from './waterMark'

const supportPage = '/subpages/technicalPage/technicalPage'
const operation = 'applet_water_mark'
const settings = {
  openWatermark: 1,
  watermark: '柚子提供支持',
  supportOpen: 1,
  supportMobile: '400',
}

function openFooter(data: Partial<typeof settings> = {}) {
  const reply = { ec: 200, em: '', data: { ...settings, ...data } }
  return openComponent(technicalSupport, {}, { replies: { [operation]: reply } })
}

// `waterMark` belongs to its module and outlives a test. Left filled, it would keep the next
// footer from asking, and the settings of the case before would show.
beforeEach(() => (waterMark.value = undefined))

test('the first footer loads the settings for all', async () => {
  const first = openFooter()
  await expect.element(page.getByText('柚子提供支持')).toBeVisible()
  expect(first.sent(operation)).toHaveLength(1)

  const second = openFooter()
  await expect.element(page.getByText('柚子提供支持')).toBeVisible()
  // The second footer finds `waterMark` filled, so it shows the text without a request of its own.
  expect(second.sent(operation)).toEqual([])
})

test('the footer leads to the support page, its call button does not', async () => {
  openFooter()
  await page.getByRole('button', { name: '拨打电话' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  // A tap on the call button must not count as one on the footer too, so the route is checked once
  // the dialog is dismissed.
  expect(currentPage.value!.route).not.toBe(supportPage)
  await page.getByText('柚子提供支持').click()
  expect(currentPage.value!.route).toBe(supportPage)
})

test('a footer without support is a text alone', async () => {
  openFooter({ supportOpen: 0 })
  await page.getByText('柚子提供支持').click()
  expect(currentPage.value!.route).not.toBe(supportPage)
  expect(page.getByText('做一样的小程序').elements()).toHaveLength(0)
})
