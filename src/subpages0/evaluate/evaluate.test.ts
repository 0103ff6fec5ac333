/*
 * Reviews finished orders through the page and compares what was entered with the single save
 * request. Rows stand for the goods of an order, addressed by position from 0, while the ratings
 * of the shop belong to the whole order. The tests also hold the page to keeping entries after a
 * refusal and to sending nothing when the order's record is missing.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, refused } from '../../../tests/app'
import { addPictures, answer, barOffers, openAsMother, rate, tids } from '../../../tests/orders'
import { open, read, tap, typeAt } from '../../../tests/user'

const review = `/subpages0/evaluate/evaluate?orderid=${tids.finished}`
const row = (position: number) => page.getByRole('article').nth(position)
const write = (position: number, text: string) => row(position).getByRole('textbox').fill(text)

test('an order is fetched from the store and reviewed, and the review stands under the goods', async () => {
  openAsMother(`/subpages0/orderDetail/orderDetail?orderid=${tids.toFetch}`)
  await tap('未核销')
  await typeAt('请输入核销密码', '8888')
  await tap('核销')
  await answer('确定')
  await page.getByRole('dialog', { name: '核销成功' }).getByRole('button').click()
  await tap('评价')
  await rate('评分', 5)
  await write(0, '奶瓶很好洗')
  await addPictures(1)
  await rate('发货速度', 4)
  await rate('服务态度', 5)
  await tap('发表评论')
  await read('评价成功')
  await answer('确定')
  await barOffers(['申请退款', '删除订单'])
  await open('宽口玻璃奶瓶')
  await read('奶瓶很好洗')
  // An address under the shop's uploads shows that the picture was stored there, not merely
  // previewed.
  expect(document.querySelector('img[src*="/shop/uploads/"]')).not.toBeNull()
})

test('what is missing is named in order, and a refusal keeps what was entered', async () => {
  const { sent } = openAsMother(review, { applet_order_comment_save: refused('请稍后再试') })
  // Each step fills the gap just named and expects the next one: row by row, score before text,
  // then the two ratings of the shop. The single space in row 1 counts as text, so after its score
  // no complaint about that row follows. The last step has everything filled and meets the
  // refusal.
  for (const [enter, complaint] of [
    [() => write(1, ' '), '商品评分不能为空'],
    [() => rate('评分', 4), '评价内容不能为空'],
    [() => write(0, '宝宝爱看'), '商品评分不能为空'],
    [() => rate('评分', 2, 1), '店铺发货速度评分不能为空'],
    [() => rate('发货速度', 3), '店铺服务态度评分不能为空'],
    [() => rate('服务态度', 1), '请稍后再试'],
  ] as const) {
    await enter()
    await tap('发表评论')
    await read(complaint)
  }
  // The goods travel as one JSON text, so the order of the keys and the kept space matter in the
  // comparison.
  const goods = JSON.stringify([
    { toid: 1, score: 4, content: '宝宝爱看', image: [] },
    { toid: 2, score: 2, content: ' ', image: [] },
  ])
  expect(sent('applet_order_comment_save')).toMatchObject([
    { tid: tids.finished, speed: '3', attitude: '1', goods },
  ])
  await expect.element(row(0).getByRole('textbox')).toHaveValue('宝宝爱看')
})

test('rows of one goods share five pictures at most, and a refused one says why', async () => {
  let uploads = 0
  // Two rows with different toid but the same gid, which is what makes them share one review.
  const goods = [1, 2].map((toid) => ({ gid: 5, toid, title: '棉袜', price: 29 }))
  const { sent } = openAsMother(review, {
    applet_order_comment: granted({ tid: '7', goods }),
    // The second upload is refused, so three files leave /1 and /3.
    applet_img_upload: () => (++uploads === 2 ? refused('太大') : granted({ path: `/${uploads}` })),
  })
  await addPictures(3)
  await read('太大')
  // Removed through row 1, though it was added without naming a row: the pictures are common to
  // both. /3 remains.
  await row(1).getByRole('button', { name: '删除第1张图片' }).click()
  // Six are offered with one in place, so four of them, /4 to /7, fill the five.
  await addPictures(6)
  await expect.element(row(1).getByRole('button', { name: '查看第5张图片' })).toBeVisible()
  expect(page.getByRole('button', { name: '添加图片' }).elements()).toEqual([])
  // The score goes into row 1 and the text into row 0; the saved goods must have both in each row.
  await rate('评分', 5, 1)
  await write(0, '很软')
  await rate('发货速度', 5)
  await rate('服务态度', 5)
  await tap('发表评论')
  const opinion = { score: 5, content: '很软', image: ['/3', '/4', '/5', '/6', '/7'] }
  await expect.poll(() => sent('applet_order_comment_save')).toHaveLength(1)
  // One request, with the shared opinion repeated under each toid.
  expect(JSON.parse(sent('applet_order_comment_save')[0]!.goods!)).toEqual([
    { toid: 1, ...opinion },
    { toid: 2, ...opinion },
  ])
})

// A lost answer and a list in place of a record are both treated as no record.
test.for([null, granted([])])('without a record nothing is sent (%#)', async (reply) => {
  const { sent } = openAsMother(review, { applet_order_comment: reply })
  await read('暂时没有加载出来')
  // Both ratings are given, so that what holds the review back is the missing record and not an
  // empty field.
  await rate('发货速度', 5)
  await rate('服务态度', 5)
  await tap('发表评论')
  await read('网络不太顺畅')
  await tap('重新加载')
  // The second request is the retry; still no review has gone out.
  await expect.poll(() => sent('applet_order_comment')).toHaveLength(2)
  expect(sent('applet_order_comment_save')).toEqual([])
})
