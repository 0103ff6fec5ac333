/*
 * Buys the same card twice, refused first and then let through, to show that a refusal does not
 * lock the page.
 */
import { test } from 'vitest'
import { mother, openApp, refused } from '../../../tests/app'
import { cashierAsks } from '../../../tests/checkout'
import { open, read } from '../../../tests/user'

test('after a refused purchase the cards are still there to buy', async () => {
  // Holds one refusal; the second purchase finds the list empty and reaches the cashier.
  const answers = [refused('系统繁忙')]
  openApp('/subpages/payRead/payRead', {
    stored: mother,
    replies: { applet_information_pay: () => answers.shift() },
  })
  await open('阅读月卡')
  await read('系统繁忙')
  await open('阅读月卡')
  await cashierAsks('9.90')
})
