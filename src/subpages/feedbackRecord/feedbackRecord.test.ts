/*
 * Drives the refund record page in a browser as a buyer, from the first claim to its withdrawal.
 * The first test walks one order through the states in sequence, so each step there relies on the
 * one before; the later tests open the page with an order or a canned reply that sets up a single
 * case. The shop's side is a simulated world, which a test can also change directly, and `sent`
 * gives back the calls that reached it under one `map` name.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { playSeller } from '../../../services/shop/orders/seller.ts'
import { granted } from '../../../tests/app'
import { answer, barOffers, openAsMother, tids } from '../../../tests/orders'
import { goBack, isOn, miss, read, tap } from '../../../tests/user'

const record = '/subpages/feedbackRecord/feedbackRecord'
const detail = '/subpages0/orderDetail/orderDetail'

/** The order's detail, which lies below the record, has the same form. */
const fill = (placeholder: string, text: string) =>
  page.getByRole('dialog').getByPlaceholder(placeholder).fill(text)

/**
 * Ends by submitting, so a test that wants its own amount has to fill that field before calling
 * this.
 */
async function apply(reason: string) {
  await fill('请输入您的退款原因哦~', reason)
  await fill('请输入您的联系方式~', '0571-88886666')
  await tap('提交申请')
}

test('a claim is made, refused, made again and withdrawn', async () => {
  const { sent, world } = openAsMother(`${detail}?orderid=${tids.paid}`)
  await tap('申请退款')
  await apply('买多了')
  await answer('确定')
  await tap('维权记录')
  await read('退款原因：买多了')
  await read('等待商家处理的剩余时间：')
  await miss('卖家（处理了退款申请）')
  await barOffers(['撤销维权'])

  // The refusal happens in the shop's world and not on the page, so the record is left and opened
  // again to read the new state.
  playSeller('refuse', tids.paid, world)
  goBack()
  await tap('维权记录')
  await read('处理结果：商品不符合退款条件')
  await read('等待买家处理的剩余时间：')
  await tap('再次维权')
  await apply('还没有拆封')
  await read('退款原因：还没有拆封')
  // Index 1 is the second application. No amount was typed, so 152.00 is what the form sends by
  // itself.
  expect(sent('applet_order_refund')[1]).toMatchObject({
    money: '152.00',
    contact: '0571-88886666',
  })

  await tap('撤销维权')
  await answer('确认')
  await isOn(detail)
  await read('维权已撤销')
  await barOffers(['提醒发货', '申请退款'])
})

test('a scanned code opens the record, whose form leaves the amount to the shop', async () => {
  // The scene is a query packed into one parameter: `%3D` is an equals sign, so it reads
  // `orderid=` and the id.
  const { sent } = openAsMother(`${record}?scene=orderid%3D${tids.claimRefused}`)
  await tap('再次维权')
  await fill('请输入退款金额', '9999')
  await apply('太贵了')
  await read('退款金额不能大于订单金额')
  // The amount did reach the shop, so the refusal read above is an answer to this call.
  expect(sent('applet_order_refund')).toMatchObject([{ tid: tids.claimRefused, money: '9999' }])
})

test('here the form closes without an answer too', async () => {
  openAsMother(`${record}?orderid=${tids.claimRefused}`, { applet_order_refund: null })
  await tap('再次维权')
  await apply('太贵了')
  await read('网络不太顺畅')
  await expect.element(page.getByText('提交申请')).not.toBeVisible()
})

test('an empty list is no record', async () => {
  openAsMother(record, { applet_order_refund_record: granted([]) })
  await read('暂时没有加载出来')
})

// 90119 seconds are 86400 + 3600 + 60 + 59, thus 1 day, 1 hour, 1 minute and 59 seconds; `5\d`
// leaves room for the seconds that pass while the page opens. `turnEnd` takes whole seconds above
// zero only, so 61.5 and an absent time both show zeros. The state may come as a number or as
// text, and one that `claimStates` doesn't list offers no button.
test.each([
  [{ rfStatus: 1, time: '90119' }, /^1天1时01分5\d秒$/, ['撤销维权']],
  [{ rfStatus: '2', time: 61.5 }, /^0天0时00分00秒$/, ['撤销维权', '再次维权']],
  [{ rfStatus: 9 }, /^0天0时00分00秒$/, []],
])('%o counts %s', async (claim, countdown, buttons) => {
  openAsMother(record, { applet_order_refund_record: granted({ tid: '7', ...claim }) })
  await expect.element(page.getByRole('timer')).toHaveTextContent(countdown)
  await barOffers(buttons)
})

test('a closed claim ends with its state alone', async () => {
  const claim = { tid: '7', rfStatus: 3, refundStatus: '退款成功', time: 60 }
  openAsMother(record, { applet_order_refund_record: granted(claim) })
  // `elements()` is a snapshot that doesn't wait, hence the poll. The 60 seconds in the reply must
  // not bring up a countdown once the claim is closed.
  await expect.poll(() => page.getByText('退款成功').elements()).toHaveLength(2)
  await miss('剩余时间')
  await barOffers([])
})
