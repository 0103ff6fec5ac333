/*
 * Checks the small shared store through the two components that use it: the loading overlay and
 * the footer.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import Footer from '@/components/Footer.vue'
import FrLoading from '@/components/FrLoading.vue'
import { storage } from '@/host/storage'
import { openComponent } from '../../tests/app'
import { $loading, store } from '.'

test('the loading overlay covers the app until it is tapped', async () => {
  openComponent(FrLoading)
  const layer = page.getByRole('status', { name: '加载中' })
  // Without a value each call flips the state, so two calls go from "0" to "1" and back. The "2"
  // is no valid state and changes nothing.
  $loading()
  $loading()
  $loading('2')
  expect(store.loading).toBe('0')
  $loading('1')
  await layer.click()
  await expect.element(layer).not.toBeInTheDocument()
})

test('the footer tells the store which item was chosen', async () => {
  openComponent(Footer)
  await page.getByRole('button', { name: '健康' }).click()
  // Choosing 健康 moves the index to 1 but leaves `indexs` empty, while 我的 writes its index 4 to
  // storage as well.
  expect([store.footer_store.now_page_index, storage.get('indexs')]).toEqual([1, ''])
  await page.getByRole('button', { name: '我的' }).click()
  expect([store.footer_store.now_page_index, storage.get('indexs')]).toEqual([4, 4])
})
