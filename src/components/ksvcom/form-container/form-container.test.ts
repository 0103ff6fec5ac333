import { expect, test } from 'vitest'
import { globalData } from '@/app-global'
import { openComponent } from '../../../../tests/app'
import { isReady } from '../../../../tests/user'
import FormContainer from './form-container.vue'

test('real form ids are kept for a week and sent in one batch', async () => {
  const { sent } = openComponent(FormContainer)
  await isReady()
  for (const formId of ['a', 'undefined', 'the formId is a mock one', undefined, 'b'])
    document.querySelector('form')!.dispatchEvent(new CustomEvent('submit', { detail: { formId } }))
  await globalData.onHide!()
  // The first hide has emptied the batch, so this one must add no second call.
  await globalData.onHide!()

  // A precision of -2 allows 50 seconds either way.
  const expire = expect.closeTo(Date.now() / 1000 + 604_800, -2)
  expect(sent('applet_save_form_id').map(({ formIds }) => JSON.parse(formIds!))).toEqual([
    [
      { formId: 'a', expire },
      { formId: 'b', expire },
    ],
  ])
})
