import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openComponent } from '../../tests/app'
import { showToast } from './feedback'

test('a message lets taps through to the page', async () => {
  openComponent({ render: () => null })
  showToast('已保存')
  const message = page.getByText('已保存')
  await expect.element(message).toBeVisible()
  const { x, y } = message.element().getBoundingClientRect()
  expect(document.elementFromPoint(x + 5, y + 5)?.closest('.page')).not.toBeNull()
})
