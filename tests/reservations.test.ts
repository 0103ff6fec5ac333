/*
 * Tests bookings from the catalogue to the check-in. A booking goes through a trade, an order and
 * a payment, and many cases break that chain at one point to show that nothing is ordered or paid
 * twice. The page is driven as a customer would, while `playSeller` and `payAll` act for the other
 * side. Replies given by a test replace the shop's for that operation until they are deleted.
 */
import { describe, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { inDays } from '../services/dates.ts'
import { playSeller } from '../services/shop/orders/seller.ts'
import { granted, journey, lateReply, openApp, refused, takenButLost } from './app'
import { cashierAsks } from './checkout'
import { answer, barOffers, openAsMother, rowOf, tapInRow } from './orders'
import { payAll, setLooks } from './payments'
import {
  arrivesAt,
  choose,
  chooseTab,
  goBack,
  miss,
  open,
  pick,
  pullDown,
  reachEnd,
  read,
  tap,
  tapAtOnce,
  typeAt,
} from './user'

const route = (name: string) => `/subpages/${name}/${name}`
const form = route('Generalreservationdetailfillorder')
const list = route('Generalreservationlist')
const unpaid = '100000000007001'

async function answerQuestions() {
  await typeAt('请输入联系电话', '13800138000')
  await open('请选择日期')
  // `Number` drops the leading zero, so that "05" is looked for as "5日", the way the picker writes
  // it.
  const [year, month, day] = inDays(1).split('-').map(Number)
  await pick(`${year}年`, `${month}月`, `${day}日`)
  await open('请选择时间')
  // No time is named, so the test does not depend on which times are offered.
  await pick()
}

test(
  'a mother books a swim, pays, claims a refund, withdraws and is checked in',
  journey,
  async () => {
    const { world, sent } = openAsMother('/pagesA/Generalreservation/Generalreservation')
    await tap('婴儿游泳加抚触')
    await tap('立即预约')
    await tap('下一步')
    // The step is refused until a project has been chosen.
    await read('请选择项目')
    await choose('游泳加洗澡')
    await tap('增加数量')
    await tap('下一步')

    await tap('购买')
    await read('联系电话为必填项')
    await answerQuestions()
    await choose('半岁以内')
    // Ticked in this order but read as "母婴室、温奶器" later on: the answer does not follow the order of
    // the ticks.
    await page.getByRole('checkbox', { name: '温奶器' }).click()
    await page.getByRole('checkbox', { name: '母婴室' }).click()
    await tap('购买')
    await cashierAsks('176.00')
    await tap('完成付款')
    await arrivesAt(list)
    expect(sent('applet_appointment_create_order')).toMatchObject([{ address: '', time: '' }])

    // The newest order comes first, so this is the one just placed.
    const { tid } = world.shop.orders[0]!
    await chooseTab('待收货')
    await rowOf(tid).getByText('游泳加洗澡').click()
    await read('母婴室、温奶器')
    await tap('未核销')
    await expect.element(page.getByRole('figure')).toHaveTextContent(tid)
    await page.getByRole('dialog').getByText('关闭').click()
    await tap('申请退款')
    await typeAt('请输入您的退款原因哦~', '宝宝感冒了')
    await typeAt('请输入您的联系方式~', '13800138000')
    await tap('提交申请')
    await barOffers(['撤销维权', '维权记录'])
    await tap('撤销维权')
    await answer('确认')
    await barOffers(['申请退款'])

    // A booking has nothing to send, so shipping is refused; scanning its code is what completes
    // it.
    expect(playSeller('ship', tid, world)).toBe(false)
    playSeller('scanCode', tid, world)
    // The seller acted without the page knowing, so it has to be loaded again.
    await pullDown()
    await read('已核销')
  },
)

describe('the booking form', () => {
  test('a failed trade is no free booking', async () => {
    // 99 is more than the places left, so there is no trade. The page must not take the lack of a
    // price for a price of zero and offer the booking.
    openAsMother(`${form}?id=7301&num=99&gfid=`)
    await read('个名额了')
    await miss('购买')
  })

  test('a visitor is asked to sign in', async () => {
    openApp(`${form}?id=7102&num=1`)
    await read('请先登录')
  })

  test('a required checkbox that was cleared again is missing', async () => {
    const remarkExtra = [
      { name: '需要', type: 'checkbox', require: 1, options: [{ title: '车位' }] },
    ]
    const trade = granted({ remarkExtra, trade: { tid: 1, totalFee: '0.00' } })
    openAsMother(form, { applet_appointment_create_trade: trade })
    await read('免费')
    // Ticked and cleared again, the field has been touched but holds no choice, and must count as
    // empty.
    await page.getByRole('checkbox').click()
    await page.getByRole('checkbox').click()
    await tap('购买')
    await read('需要为必填项')
  })

  test('a date asks in its own words', async () => {
    const remarkExtra = [{ name: '生日', type: 'date', placeholder: '宝宝哪天出生' }]
    const trade = granted({ remarkExtra, trade: { tid: 1, totalFee: 9 } })
    openAsMother(form, { applet_appointment_create_trade: trade })
    await read('请选择日期')
  })

  test('only a choice shows options, and an empty answer reads "无"', async () => {
    // A text field that carries options all the same: its type decides, so they must not appear.
    const remarkExtra = [
      {
        name: '备注',
        type: 'text',
        multi: 1,
        placeholder: '随便写',
        options: [{ title: '选项1' }],
      },
    ]
    // The order succeeds and its payment is refused. That leaves the page with the answers fixed,
    // which is where the empty note reads "无".
    openAsMother(form, {
      applet_appointment_create_trade: granted({ remarkExtra, trade: { tid: 1, totalFee: 9 } }),
      applet_appointment_create_order: granted({ status: 'dzf' }),
      applet_order_pay: refused('支付通道维护中'),
    })
    await read('可用余额')
    await miss('选项1')
    await tap('购买')
    await read('无')
  })

  test('who has left a booking that is paid at the store is not told of a payment', async () => {
    // Holds the order back until she has left the form. What then arrives may only speak of the
    // booking, since payment is due at the store.
    const late = lateReply()
    const detail = route('Generalreservationdetail')
    const { sent } = openAsMother(`${detail}?id=7102`, {
      applet_appointment_create_order: late.reply,
    })
    await tap('立即预约')
    await tap('下一步')
    await answerQuestions()
    await choose('货到付款')
    await tap('购买')
    await expect.poll(() => sent('applet_appointment_create_order')).toHaveLength(1)
    goBack()
    await arrivesAt(detail)
    late.arrive()
    await read('预约成功')
  })

  test('a balance that was taken without an answer is taken once', journey, async () => {
    // The scene holds the whole query in encoded form and decodes to id=7102&num=1.
    const { world } = openAsMother(`${form}?scene=id%3D7102%26num%3D1`, {
      applet_appointment_create_order: takenButLost,
    })
    await answerQuestions()
    await choose('余额支付')
    // Two taps before the page can react, on top of an order whose answer is lost: either could
    // lead to a second order.
    await tapAtOnce('购买', 2)
    await expect.element(rowOf(unpaid)).toBeVisible()
    await arrivesAt(list)
    // A second deduction would leave less than 229.5.
    expect(world.shop.members.get('1001')!.money).toBe(229.5)
  })

  test('a booking whose order went unanswered waits for its payment', journey, async () => {
    const { sent } = openAsMother(`${form}?id=7102&num=1`, {
      applet_appointment_create_order: takenButLost,
    })
    await answerQuestions()
    await tap('购买')
    await read('预约已提交，请完成支付')
    await tap('支付')
    await tap('完成付款')
    await arrivesAt(list)
    // The order did reach the shop, so the page goes on to pay for it and does not place it again.
    expect(sent('applet_appointment_create_order')).toHaveLength(1)
  })

  test('an order that is placed is only paid again', journey, async () => {
    const replies: Record<string, unknown> = { applet_order_pay: refused('支付通道维护中') }
    const { sent } = openAsMother(`${form}?id=7102&num=1`, replies)
    await answerQuestions()
    await tap('购买')
    await read('支付通道维护中')
    await miss('支付方式')
    // The order is placed with these answers, so they can no longer be changed; only the payment
    // is tried again.
    await expect.element(page.getByRole('radio', { name: '半岁以内' })).toBeDisabled()
    delete replies.applet_order_pay
    await tap('支付')
    await tap('完成付款')
    await arrivesAt(list)
    expect(sent('applet_appointment_create_order')).toHaveLength(1)
  })
})

describe('the list of bookings', () => {
  test('pays an open one', async () => {
    openAsMother(list)
    await read('没有更多数据了')
    await tapInRow(unpaid, '付款')
    await cashierAsks('39.00')
    await tap('完成付款')
    await read('支付成功')
    await expect.element(rowOf(unpaid)).toHaveTextContent('待使用')
  })

  test('cancels without asking', async () => {
    const { sent } = openAsMother(list)
    await tapInRow(unpaid, '取消订单')
    await expect.element(rowOf(unpaid)).toHaveTextContent('已关闭')
    expect(sent('applet_cancel_order')).toMatchObject([{ tid: unpaid, vesk_session_applet: '123' }])
  })

  test('ends with a page that is shorter than the one before', async () => {
    // All rows share the tid 1, which is why the check below takes the first match.
    const rows = (count: number) => granted(Array.from({ length: count }, () => ({ tid: 1 })))
    openAsMother(list, {
      // Ten rows and then two: the shorter page tells the list that nothing follows, without
      // asking for an empty one.
      applet_appointment_order_list: ({ page }: { page: string }) => rows(page === '0' ? 10 : 2),
    })
    await read('正在加载中')
    await expect.element(rowOf('1').first()).toBeVisible()
    await reachEnd()
    await read('没有更多数据了')
  })

  // Each row pairs an order with the buttons it may offer. Status 1 shows that the total counts as
  // well: at 0.00 there is nothing to pay or cancel, while the default total of 9 offers both.
  // Status and feedback may come as numbers or as strings.
  test.for([
    [{ status: 1, total: '0.00' }, []],
    [{ status: 0 }, ['取消订单']],
    [{ status: '1' }, ['付款', '取消订单']],
    [{ status: 3, feedback: '0' }, ['退款']],
    [{ status: 5, feedback: 2 }, ['维权记录']],
    [{ status: 6, feedback: 0 }, []],
  ] as const)('offers for %o: %o', async ([order, names]) => {
    openAsMother(list, { applet_appointment_order_list: granted([{ tid: 1, total: 9, ...order }]) })
    await read('预约时间:')
    // The row's first button is left out, as it is there in every case and is no action on the
    // order.
    const buttons = rowOf('1').getByRole('button').elements().slice(1)
    expect(buttons.map((button) => button.textContent!.trim())).toEqual(names)
  })
})

test('the catalogue lists all projects when its categories are refused', async () => {
  const { sent } = openAsMother(route('GeneralreservationProject'), {
    applet_appointment_good_kind: refused(''),
  })
  await read('宝宝理发')
  await reachEnd()
  await read('亲子音乐课')
  // Without categories the list falls back to kind 0 and still goes on to its second page.
  expect(sent('applet_appointment_good_list')).toMatchObject([
    { kind: '0', page: '0' },
    { page: '1' },
  ])
})

test('a project that is loaded again brings its bookers too', async () => {
  const names = ['good_detail', 'join_count', 'join_list'].map((end) => `applet_appointment_${end}`)
  // `null` leaves all three requests unanswered. One tap on "重新加载" must repeat each of them, not
  // just the details.
  const replies = Object.fromEntries(names.map((name) => [name, null]))
  openAsMother(`${route('Generalreservationdetail')}?id=7101`, replies)
  await read('暂时没有加载出来')
  names.forEach((name) => delete replies[name])
  await tap('重新加载')
  await read('等57人预约')
})

test('the bookers come fifty to a page', async () => {
  openAsMother(`${route('Generalreservationdetail')}?id=7101`)
  await open('等57人预约')
  await read('努力加载中...')
  // Of the 57 bookers the first page holds 50, and the rest come at the end of the list.
  await expect.poll(() => page.getByText('下单时间：').elements().length).toBe(50)
  await reachEnd()
  await read('没有更多数据了')
})

test('a booking that was paid before the page was lost is not paid again', async () => {
  setLooks({ afterPaid: [999], patience: 999 })
  // The payment's notice is answered here in place of the shop, so the shop does not learn that it
  // was paid.
  const app = openAsMother(`${form}?id=7102&num=1`, { '/notify': { code: 200 } })
  await answerQuestions()
  await tap('购买')
  await tap('完成付款')
  await read('支付成功，正在等待商家确认')
  // Taken from the reloaded app, so the count at the end leaves out the order placed before.
  const { sent } = app.reload()
  await tap('购买')
  await read('上一笔已经支付成功，商家还没有确认。还要再付一笔吗？')
  await answer('不用了')
  // Now the shop learns of the payment, and the question changes from "not yet confirmed" to
  // "succeeded". Declining it leads to the list.
  payAll(app)
  await tap('购买')
  await read('上一笔支付已经成功，还要再付一笔吗？')
  await answer('不用了')
  await arrivesAt(list)
  expect(sent('applet_appointment_create_order')).toHaveLength(0)
})
