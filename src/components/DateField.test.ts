/*
 * Works the date field as a user does, through its button and the dialog with the wheels. The
 * field keeps no date for the test: each choice goes out as an update and comes back in as
 * `modelValue`.
 */
import { defineComponent, h, ref } from 'vue'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { toDateText } from '@/utils/dates'
import { openComponent } from '../../tests/app'
import { pick } from '../../tests/user'
import DateField from './DateField.vue'

const field = page.getByRole('button', { name: '生日' })

/**
 * Plays the parent that binds the value, and returns its ref so that a test can read what was
 * stored. An update without a date is stored as empty text.
 */
function openField(stored = '') {
  const date = ref(stored)
  const change = (chosen?: string) => (date.value = chosen ?? '')
  const props = { label: '生日', placeholder: '请选择', 'onUpdate:modelValue': change }
  openComponent(defineComponent(() => () => h(DateField, { ...props, modelValue: date.value })))
  return date
}

test('an empty field opens at today, between 60 years back and two years ahead', async () => {
  const today = new Date()
  openField()
  await expect.element(field).toHaveTextContent('请选择')
  await field.click()
  const years = page.getByRole('dialog').getByText('年')
  await expect.element(years.first()).toHaveTextContent(`${today.getFullYear() - 60}年`)
  await expect.element(years.last()).toHaveTextContent(`${today.getFullYear() + 2}年`)
  await pick()
  await expect.element(field).toHaveTextContent(toDateText(today))
})

test('a date is chosen, and a cancelled choice changes nothing', async () => {
  const date = openField('2024-3-31')
  await field.click()
  // Only year and month are turned; the day stays 31, which May has too. The result is padded,
  // though the stored text was not.
  await pick('2023年', '5月')
  await expect.element(field).toHaveTextContent('2023-05-31')
  await field.click()
  await page.getByRole('button', { name: '取消' }).click()
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  expect(date.value).toBe('2023-05-31')
})

test('the arrow keys turn the wheels', async () => {
  openField('2024-03-05')
  await field.click()
  const year = page.getByRole('dialog').getByRole('button', { name: '1990年' })
  await expect.element(year).toBeInTheDocument()
  ;(year.element() as HTMLElement).focus()
  // Up goes from the chosen 2024 to 2023, although 1990 has the focus. Right moves on to the
  // months, where two steps down lead from 3 to 5.
  await userEvent.keyboard('{ArrowUp}{ArrowRight}{ArrowDown}{ArrowDown}')
  await pick()
  await expect.element(field).toHaveTextContent('2023-05-05')
})
