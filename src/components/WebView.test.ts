import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import WebView from './WebView.vue'

test.for([
  ['https://help.invalid/', 'allow-scripts allow-forms allow-same-origin'],
  ['/local/nowhere', 'allow-scripts allow-forms'],
])('the page at %s has the rights "%s"', async ([src, rights]) => {
  openComponent(WebView, { src })
  await expect.element(page.getByTitle('网页')).toHaveAttribute('sandbox', rights)
})
