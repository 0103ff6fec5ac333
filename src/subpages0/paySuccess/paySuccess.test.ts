/*
 * Opens the result page of order 77 with prepared shop replies and checks its texts and where its
 * buttons lead. Replies are looked up by the name of the request, so a queue behind one name plays
 * a failure followed by a retry. The summary decides what the page shows, while the type in the
 * address decides which order page comes next.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { stack } from '@/host/navigation'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { isOn, miss, open, read, tap } from '../../../tests/user'

const success = '/subpages0/paySuccess/paySuccess?orderid=77'

test('the summary shows only what the order has', async () => {
  const summary = { total: '31.00', discount: '0.00', return: '2.50', points: 0, openPrize: 1 }
  openApp(success, {
    stored: mother,
    replies: { applet_community_orderFinish_detail: granted(summary) },
  })
  await read('待返现金额：￥2.50')
  await read('查看可用积分')
  await miss('优惠金额')
  await miss('趣味答题')
  await open('幸运抽奖')
  await isOn('/subpages/getReward/getReward')
})

test.for([
  ['', '/subpages0/orderDetail/orderDetail', { orderid: '77' }],
  ['bargain', '/subpages/bargainOrderDetail/bargainOrderDetail', { id: '77' }],
  ['group', '/subpages/groupResult/groupResult', { tid: '77' }],
] as const)('an order of the type "%s" opens without its summary', async ([type, route, query]) => {
  openApp(`${success}&type=${type}`, { stored: mother })
  await read('订单不存在')
  await tap('查看订单')
  await isOn(route)
  // One entry means that the order page took the place of the result page. The id 77 travels as
  // orderid, id or tid, depending on the type.
  expect(stack.map((page) => page.query)).toEqual([query])
})

test.for([refused('订单尚未支付'), null])(
  'a summary answered with %j is no success',
  async (answer) => {
    // The opening takes the first answer and the tap on 重新查询 the second, so success may show only
    // after the retry.
    const answers = [answer, granted({ total: '31.00' })]
    const replies = { applet_community_orderFinish_detail: () => answers.shift() }
    openApp(success, { stored: mother, replies })
    await read('暂未查到支付结果')
    await miss('支付成功')
    await tap('重新查询')
    await read('支付金额：￥31.00')
    await expect.element(page.getByRole('heading', { name: '支付成功' }).last()).toBeVisible()
  },
)
