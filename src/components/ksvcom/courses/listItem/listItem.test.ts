import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { openComponent } from '../../../../../tests/app'
import { isReady } from '../../../../../tests/user'
import listItem from './listItem.vue'

const product = {
  ...{ id: 7, name: '辅食课', cover: 'data:,', label: ['辅食', ''], coverType: 1, price: '9.90' },
  ...{ updateNum: 3, totalNum: 12, sold: 40, readNum: 0, hadBuy: 0, hadReadNum: 2 },
}

test.for([
  ['zhuanlan', {}, '已更新3/12期\u300040人订阅￥9.90', '/pagesA/zlDetail/zlDetail'],
  [
    'zhuanlan',
    { coverType: 2, price: '0.00' },
    '3/12期\u300040人订阅免费',
    '/pagesA/zlDetail/zlDetail',
  ],
  ['audiolist', { isPoint: 1, points: 80 }, '12节80积分', '/pagesA/audioDetail/audioDetail'],
  ['audiolist', { hadBuy: '1' }, '4012节已听2/12', '/pagesA/audioDetail/audioDetail'],
  ['videolist', { readNum: 55, price: 0 }, '5512节免费', '/pagesA/videoDetail/videoDetail'],
  [
    'zhuanlan',
    { updateNum: undefined, sold: undefined, hadBuy: 1, hadReadNum: undefined },
    '已更新0/12期\u30000人订阅已阅读0/12',
    '/pagesA/zlDetail/zlDetail',
  ],
] as const)('a row of "%s" with %o reads %s', async ([goodType, fields, figures, route]) => {
  openComponent(listItem, { goodType, goodData: [{ ...product, ...fields }] })
  const row = page.getByRole('button', { name: '辅食课' })
  await expect.element(row).toBeVisible()
  expect(row.element().textContent!.replace(/[ \n]/g, '')).toContain(figures)
  await row.click()
  expect(currentPage.value).toMatchObject({ route, query: { id: '7' } })
})

test("the user's own purchases show no price, and an unknown kind shows nothing", async () => {
  openComponent(listItem, { goodType: 'zhuanlan', alreadyBuy: true, goodData: [product] })
  await expect.element(page.getByText('辅食课')).toBeVisible()
  expect(page.getByText('￥').elements()).toHaveLength(0)
  openComponent(listItem, { goodType: 'other', goodData: [product] })
  await isReady()
  await expect.element(page.getByText('辅食课')).not.toBeInTheDocument()
})
