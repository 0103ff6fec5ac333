/*
 * Checks the list of favourites: how prices are worded, that it is fresh after a look at a goods,
 * and that it is called empty only once an answer is there.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { expecting, granted, lateReply, mother, openApp } from '../../../tests/app'
import { arrivesAt, goBack, miss, open, read } from '../../../tests/user'

const map = 'applet_community_my_collection'
const route = '/subpages0/myCollect/myCollect'

// Amounts of "0.00" drop out of the text, and `isDiscuss` replaces price, sales and purchase
// altogether. The `$` makes sure that nothing follows the button's word.
test.for([
  [{}, /￥9.90元\s*门市价：￥20\s*VIP￥8元\s*已购买3份\s*购买$/],
  [{ oriPrice: '0.00', vipPrice: '0.00' }, /￥9.90元\s*已购买3份\s*购买$/],
  [{ isDiscuss: '1' }, /面议\s*咨询$/],
] as const)('a favourite with %o', async ([fields, text]) => {
  const goods = {
    id: 7,
    name: '奶瓶',
    price: '9.90',
    oriPrice: 20,
    vipPrice: 8,
    sold: 3,
    ...fields,
  }
  const { sent } = openApp(route, { replies: { [map]: granted([goods]) } })
  await expect.element(page.getByRole('button', { name: '奶瓶' })).toHaveTextContent(text)
  await read('没有更多了')
  expect(sent(map)).toMatchObject([{ page: '0', type: '2', lng: '', lat: '' }])
})

// The favourites are cleared while the goods page is open, so only a new request can lead to the
// empty notice.
test('is loaded again on the way back from a goods', async () => {
  const { world } = openApp(route, { stored: mother })
  await open('四季婴儿背带')
  await arrivesAt('/subpages0/goodDetail/goodDetail', { id: '1136622' })
  world.shop.collectedGoods.clear()
  goBack()
  await read('暂无相关内容哦~')
})

test("doesn't call the list empty before the shop has answered", async () => {
  const { reply, arrive } = lateReply()
  openApp(route, { stored: expecting, replies: { [map]: reply } })
  await read('数据加载中')
  await miss('暂无相关内容哦~')
  arrive()
  await read('暂无相关内容哦~')
  await miss('数据加载中')
})
