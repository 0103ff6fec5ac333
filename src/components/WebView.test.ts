/*
 * Opens a foreign and a local address in WebView and checks the frame's sandbox and the heading.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import WebView from './WebView.vue'

// A page of the app's own origin goes without allow-same-origin: together with allow-scripts it
// could reach the app and lift its own sandbox.
test.for<[string, string, RegExp]>([
  ['https://help.invalid/', 'allow-scripts allow-forms allow-same-origin', /^\+ help.invalid$/],
  ['/local/nowhere', 'allow-scripts allow-forms', /^\+$/],
])('the page at %s has the rights "%s" under the title "%s"', async ([src, rights, title]) => {
  openComponent(WebView, { src })
  await expect.element(page.getByTitle('网页')).toHaveAttribute('sandbox', rights)
  await expect.element(page.getByRole('heading', { level: 1 })).toHaveTextContent(title)
})
