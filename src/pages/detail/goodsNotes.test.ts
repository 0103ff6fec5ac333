/*
 * Covers the way from a goods page through its purchase sheet to an order, along with the comments
 * and the shop link on a note. Tests open a product by its id, press the buy button on the page,
 * then the button inside the sheet, and inspect the requests at `orderPath`. Replies that are held
 * back show what happens when the user acts before an answer has come.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { lateReply, mother, openApp } from '../../../tests/app'
import { doubleTap } from '../../../tests/finger'
import { answersArrive, arrivesAt, goBack, isOn, miss, open, read, tap } from '../../../tests/user'

const note = (id: number) => `/pages/detail/imgText?imgTextId=${id}`
const orderPath = '/v2/Orders/addShopsToOrder'
/**
 * The page and its sheet can both have a button with the same name, so the search is limited to
 * the dialog.
 */
const inSheet = (name: string) => page.getByRole('dialog').getByRole('button', { name })

test('another variant keeps the count, and a double tap orders once', async () => {
  const { sent } = openApp(note(105), { stored: mother })
  await tap('立即购买')
  // The count starts at 1 and does not fall below it here. Reducing leaves 1, adding makes 2, and
  // 2 times ￥85.00 gives the ￥170.00 read below.
  await tap('减少数量')
  await tap('增加数量')
  await tap('M码 54片')
  await read('已选:M码 54片')
  await read('￥85.00')
  await doubleTap(inSheet('立即购买'))
  await read('合计:￥170.00')
  const [order, ...more] = sent(orderPath)
  // Anything left in `more` would be a second order made by the double tap.
  expect(more).toEqual([])
  expect(order).toMatchObject({ shop_id: '105', model_id: '1051', shop_number: '2' })
  // Joining the keys checks their order as well as their names, which `toMatchObject` ignores.
  expect(Object.keys(order!).join()).toBe(
    'uid,token,shop_id,model_id,shop_number,image,goodname,is_seckill,buy_mode',
  )
})

test('who closes the sheet before its order has come stays, and finds that order again', async () => {
  const late = lateReply()
  const { sent } = openApp(note(105), { stored: mother, replies: { [orderPath]: late.reply } })
  await tap('立即购买')
  await inSheet('立即购买').click()
  await expect.poll(() => sent(orderPath)).toHaveLength(1)
  // This closes the sheet while the order is still under way. The answer that follows must not
  // move the user to the confirmation.
  goBack()
  late.arrive()
  await answersArrive()
  await isOn('/pages/detail/imgText')
  await tap('立即购买')
  await inSheet('立即购买').click()
  await read('合计:￥79.00')
  // The confirmation opened from the order that had already been made, so the count of requests
  // stays at 1.
  expect(sent(orderPath)).toHaveLength(1)
})

test('comments come by fives, until a page is empty', async () => {
  openApp(note(101))
  await tap('点击加载更多')
  await read('回购第三次了')
  await tap('点击加载更多')
  // The second tap brings an empty page, which ends the list and removes the button.
  await read('没有更多了')
  await miss('点击加载更多')

  openApp(note(103))
  await read('回购第三次了')
  await miss('点击加载更多')
})

// The note answers to 203 and the other pages to 403. The confirming button also has a different
// name on the shop page.
test.for([
  [note(101), 203, '立即购买'],
  ['/pages/detail/businessDetail?businessId=101', 403, '立即购买'],
  ['/pages/detail/shopDetail?shop_id=101', 403, '确定'],
  ['/pages/detail/imgTextnext?imgTextId=101', 403, '立即购买'],
] as const)('%s leads to the sign-in on %i', async ([target, code, button]) => {
  openApp(target, { replies: { [orderPath]: { code, msg: '请先登录' } } })
  await tap('立即购买')
  await inSheet(button).click()
  await isOn('/pages/register/register')
})

test('a count of 0 is sent, and the refusal is told', async () => {
  const { sent } = openApp('/pages/detail/shopDetail?shop_id=101', { stored: mother })
  await tap('立即购买')
  await tap('减少数量')
  await tap('确定')
  await read('请选择购买数量')
  // On this page the count does go from 1 down to 0, and the refusal comes from the service, so
  // the request must have been sent.
  expect(sent(orderPath)).toMatchObject([{ shop_number: '0' }])
  goBack()
  // Without `exact` the search would also match the message 请选择购买数量, which contains these words.
  await expect.element(page.getByText('购买数量', { exact: true })).not.toBeVisible()
  await isOn('/pages/detail/shopDetail')
})

test('the goods of the day are ordered from the shop 1', async () => {
  const { sent } = openApp('/pages/detail/imgTextnext?imgTextId=105', { stored: mother })
  await tap('立即购买')
  await read('库存10件')
  await inSheet('立即购买').click()
  await read('合计:￥79.00')
  // Here the product id travels as `model_id` and the shop is fixed at 1, whereas a note sends the
  // product as `shop_id` and the variant as `model_id`.
  expect(sent(orderPath)).toMatchObject([{ shop_id: '1', model_id: '105' }])
})

test('nothing is ordered before the variants have come', async () => {
  const late = lateReply()
  const replies = { '/v2/good/goodsDetails': late.reply }
  const { sent } = openApp(note(101), { stored: mother, replies })
  await tap('立即购买')
  // No variant is known yet, so this tap must neither order now nor be made up for once the
  // details arrive.
  await inSheet('立即购买').click()
  late.arrive()
  await read('已选:160ml')
  expect(sent(orderPath)).toEqual([])
})

test('a member’s note sells the goods that it links, and nothing without one', async () => {
  openApp(note(207), { stored: mother })
  await read('从沙发到爸爸怀里')
  await tap('立即购买')
  await inSheet('立即购买').click()
  await read('软底学步鞋内长11.5cm')

  openApp(note(212), { stored: mother })
  await read('断夜奶的第七天')
  await miss('立即购买')
  await miss('--宝贝详情--')
})

test('the shop opens for who is signed in, and its note takes its place', async () => {
  openApp(note(101))
  await open('小满母婴馆')
  await isOn('/pages/register/register')

  openApp(note(101), { stored: mother })
  await open('小满母婴馆')
  await arrivesAt('/pages/detail/alone', { videoId: '3001' })
  await open('一键收车')
  await arrivesAt('/pages/detail/imgText', { imgTextId: '109' })
  goBack()
  // Going back skips the shop page, because the note opened from it replaced it on the stack.
  await arrivesAt('/pages/detail/imgText', { imgTextId: '101' })
})
