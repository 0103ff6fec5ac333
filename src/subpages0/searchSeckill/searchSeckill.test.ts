/*
 * Checks the search in the limited sale, then compares its rows and its paging with those of the
 * neighbouring sale list. Both pages ask under the same request name, so one set of prepared rows
 * serves either. The recorded requests tell whether typing, tapping, pulling or scrolling really
 * asked the shop.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, mother, openApp } from '../../../tests/app'
import { miss, pullDown, reachEnd, read, searchFor, tap } from '../../../tests/user'

const map = 'applet_mall_limit_goods'
const route = '/subpages0/searchSeckill/searchSeckill'

test('only the magnifier searches, and a pull lists everything again', async () => {
  const { sent } = openApp(`${route}?esId=302`, { stored: mother })
  await read('宝宝防风外出服')
  await tap('搜索')
  await read('请输入搜索商品关键字')
  await searchFor('棉袜')
  // One request so far is the one from opening: neither the tap with an empty box nor the typed
  // word has sent anything.
  expect(sent(map)).toHaveLength(1)
  await tap('搜索')
  await miss('宝宝防风外出服')
  await pullDown()
  await read('宝宝防风外出服')
  await expect.element(page.getByRole('searchbox')).toHaveValue('')
  expect(sent(map).map(({ name, esId }) => [name, esId])).toEqual([
    ['', '302'],
    ['棉袜', '302'],
    ['', '302'],
  ])
})

// Here a stock of -1 is sold out while 0 shows only the price; the other list calls a limitStock
// of 0 sold out.
test.each([
  [route, { stock: -1 }, /已抢光/],
  [route, { stock: 0 }, /^湿巾\s*￥9$/],
  [route, { stock: 3, sold: 7, hadSale: '70%' }, /70%\s*已抢7件.*马上抢/],
  [
    '/subpages0/seckillGoodList/seckillGoodList',
    { limitStock: 0, limitSold: 8 },
    /8件已抢光\s*￥9$/,
  ],
])('%s shows a running sale with %o', async (target, figures, words) => {
  const rows = granted([{ id: 1, name: '湿巾', status: 1, price: 9, ...figures }])
  openApp(target, { replies: { [map]: rows } })
  await expect.element(page.getByRole('button', { name: '湿巾' })).toHaveTextContent(words)
})

// Ten rows make the search page ask for more at the end, whereas the other list has asked once for
// good.
test.each([
  [route, 2],
  ['/subpages0/seckillGoodList/seckillGoodList', 1],
])('after ten rows %s has asked %i times', async (target, calls) => {
  const rows = granted(Array.from({ length: 10 }, (_, id) => ({ id, name: `好物${id}` })))
  const { sent } = openApp(target, { replies: { [map]: rows } })
  await read('好物9')
  await reachEnd()
  expect(sent(map)).toHaveLength(calls)
})
