/*
 * Checks that the download button follows a link to the operator's download page, using a click
 * listener on the document that notes the address and keeps the browser from leaving the test.
 */
import { expect, onTestFinished, test } from 'vitest'
import { page } from 'vitest/browser'
import { operator } from '@/operator'
import { openApp } from '../../../tests/app'

test('the invited person gets to the download page', async () => {
  const opened: string[] = []
  const catchLink = (event: Event) => {
    if (!(event.target instanceof HTMLAnchorElement)) return
    event.preventDefault()
    opened.push(event.target.href)
  }
  document.addEventListener('click', catchLink)
  onTestFinished(() => document.removeEventListener('click', catchLink))

  openApp('/pages/mines/inviteEnd')
  await page.getByRole('button', { name: '点击下载绑定' }).click()
  expect(opened).toEqual([operator.downloadPage])
})
