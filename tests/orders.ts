import { expect } from 'vitest'
import { page } from 'vitest/browser'
import { mother, openApp } from './app'
import { photo, pickFiles } from './files'
import { tap } from './user'

/** The numbers of some of the mother's sample orders. */
export const tids = {
  unpaid: '100000000000001',
  paid: '100000000000002',
  toFetch: '100000000000004',
  shipped: '100000000000005',
  claimOpen: '100000000000008',
  claimRefused: '100000000000009',
  finished: '100000000000010',
}

export const openAsMother = (target: string, replies: Record<string, unknown> = {}) =>
  openApp(target, { stored: mother, replies })

export const rowOf = (tid: string) => page.getByRole('article', { name: `订单${tid}` })

export const tapInRow = (tid: string, name: string) =>
  rowOf(tid).getByRole('button', { name, exact: true }).click()

/** Answers the dialog on top, whose button may have a namesake on the page. */
export const answer = (name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click()

/** Waits until the page's lower bar holds these buttons and no others. */
export const barOffers = (names: string[]) =>
  expect
    .poll(() =>
      [...document.querySelectorAll('footer .van-button')]
        .filter((button) => button.checkVisibility({ visibilityProperty: true }))
        .map((button) => button.textContent!.trim()),
    )
    .toEqual(names)

/** Gives stars in the row with this name; `position` counts its namesakes. */
export const rate = (name: string, stars: number, position = 0) =>
  page
    .getByRole('radiogroup', { name })
    .nth(position)
    .getByRole('radio')
    .nth(stars - 1)
    .click()

/** Adds pictures from the album to a review's first goods. */
export async function addPictures(count: number) {
  pickFiles(...Array<File>(count).fill(await photo()))
  await page.getByRole('button', { name: '添加图片' }).first().click()
  await tap('从相册中选择')
}
