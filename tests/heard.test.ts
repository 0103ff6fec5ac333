/*
 * Pays in the ways listed in waysToPay and lets the service learn of it at once, late or not at
 * all. With `bankOnly` the payer is told of success while the order stays unpaid at the service,
 * until payAll lets it hear. setLooks sets how long and how often the app goes on asking, which
 * keeps the waits short or holds one state in place. The requests recorded by `sent` then show
 * that nothing was paid twice unasked, and the texts that no paid order was denied.
 */
import { describe, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { pause } from '@/utils/pause'
import { granted, mother, openApp, refused } from './app'
import { cashierAsks } from './checkout'
import { answer, tapInRow, tids } from './orders'
import { goBack, isOn, miss, read, tap } from './user'
import { payAll, setLooks } from './payments'
import { waysToPay, type WayToPay } from './waysToPay'

const bankOnly = { '/notify': { code: 200 } }

/**
 * Stops right after the payment is finished, so the caller decides what the service hears next.
 * The way's own `stored` values win over those of `mother`, and `confirm` runs just for ways that
 * have that step.
 */
async function payFor(
  { route, stored, buy, confirm }: WayToPay,
  replies?: Record<string, unknown>,
) {
  const app = openApp(route, { stored: { ...mother, ...stored }, replies })
  await buy()
  await confirm?.()
  await tap('完成付款')
  return app
}

/** Some pages tell first that it was paid. */
async function readAfterNotices(text: string | RegExp) {
  // A page lower in the stack can still hold the text, so an element counts when it is visible,
  // with CSS visibility taken into account.
  const isThere = () =>
    page
      .getByText(text)
      .elements()
      .some((words) => words.checkVisibility({ visibilityProperty: true }))
  await expect
    .poll(async () => {
      const notice = page.getByRole('dialog').getByRole('button', { name: '确定', exact: true })
      // The text is looked for first, so that a dialog which holds it isn't answered away. A
      // notice may close between the look and the tap; the error is dropped and the next poll
      // looks again.
      if (!isThere() && notice.elements().length) await answer('确定').catch(() => {})
      return isThere()
    })
    .toBe(true)
}

describe.for(Object.entries(waysToPay))('%s is paid once, and not denied', ([, way]) => {
  const { route, buy, then, denial, isForm } = way

  test('when the service hears at once', async () => {
    const { sent } = await payFor(way)
    await readAfterNotices(then)
    if (denial) await miss(denial)
    expect(sent('/notify')).toHaveLength(1)
  })

  test('when the service hears late', async () => {
    setLooks()
    const app = await payFor(way, bankOnly)
    await readAfterNotices('支付成功，正在等待商家确认')
    // Gives the app 200 ms of asking in vain before the service hears.
    await pause(200)
    payAll(app)
    await readAfterNotices(then)
    if (denial) await miss(denial)
    expect(app.sent('/notify')).toHaveLength(1)
  })

  test('when the service never hears', async () => {
    // Small limits let the app give up within the test.
    setLooks({ patience: 0.2, longest: 0.4 })
    const { sent } = await payFor(way, bankOnly)
    await readAfterNotices(isForm ? '请稍后再提交一次' : '支付成功，可能稍后才会显示')
    // A form stays open and is submitted again, which takes up the old wait; the large patience
    // keeps that notice on screen long enough to read. The other ways start over from their route
    // and meet a question instead.
    if (isForm) setLooks({ patience: 999 })
    else navigate(route)
    await buy()
    if (isForm) await read('支付成功，正在等待商家确认')
    else {
      await read('上一笔已经支付成功，商家还没有确认。还要再付一笔吗？')
      await answer('不用了')
    }
    // The second attempt has not reached the bank.
    expect(sent('/notify')).toHaveLength(1)
  })
})

const unpaid = `/subpages0/orderDetail/orderDetail?orderid=${tids.unpaid}`

test('who leaves it at that sees the page anew once the service has heard', async () => {
  setLooks({ patience: 0.2 })
  const app = openApp(unpaid, { stored: mother, replies: bankOnly })
  await tap('去支付')
  await tap('完成付款')
  await tap('不等了')
  await read('可能稍后才会显示')
  await read('待付款')
  // Nothing is tapped or opened from here on: the page has to find the change by itself, although
  // its waiting notice was dismissed.
  payAll(app)
  await read('待发货')
})

test('an order that the bank has paid is not cancelled', async () => {
  setLooks({ patience: 0.2, longest: 0.4 })
  const { sent } = openApp(unpaid, { stored: mother, replies: bankOnly })
  await tap('去支付')
  await tap('完成付款')
  await read('可能稍后才会显示')
  navigate('/subpages0/myorder/myorder')
  await tapInRow(tids.unpaid, '取消订单')
  await read('现在不能取消')
  await answer('确定')
  // The service still holds the order as unpaid, so the list itself has to keep the cancelling
  // back before a request goes out.
  expect(sent('applet_cancel_order')).toHaveLength(0)
})

// Going back meets the page as it was left, the other case a fresh one. The question has to come
// up in both.
test.for([
  ['its own page', goBack],
  ['a new page', () => navigate(waysToPay['an exchange']!.route)],
] as const)('a second exchange on purpose is a new one, from %s', async ([, returns]) => {
  setLooks({ patience: 0.2, longest: 0.4 })
  const way = waysToPay['an exchange']!
  const { sent } = await payFor(way, bankOnly)
  await isOn('/subpages/dhOrderDetail/dhOrderDetail')
  returns()
  await way.buy()
  await answer('再付一笔')
  await cashierAsks('15.90')
  // The first exchange and the confirmed one: a new order is made, and the old one is not paid
  // again.
  expect(sent('applet_community_points_trade')).toHaveLength(2)
})

test('a second exchange is a new one, also after the page was lost at a silent bank', async () => {
  // Puts the next look after a silent bank far off, so the page is lost while the result is still
  // open.
  setLooks({ afterSilence: [999] })
  const way = waysToPay['an exchange']!
  const app = await payFor(way, { '/notify': null })
  await read('正在查询支付结果')
  const again = app.reload()
  payAll(app)
  await way.buy()
  await answer('再付一笔')
  await cashierAsks('15.90')
  // `again` records what is sent after the reload, so this one request is the second exchange.
  expect(again.sent('applet_community_points_trade')).toHaveLength(1)
})

test.for(['an exchange', 'a recharge', 'a reward', 'a first member card'])(
  'who lost the page before %s was heard is told of it before paying again',
  async (name) => {
    // No look comes before the reload. That the service has heard can therefore be found out at
    // the next purchase at the earliest, and the question speaks of a payment that succeeded, not
    // of one still unconfirmed.
    setLooks({ afterPaid: [999], patience: 999 })
    const way = waysToPay[name]!
    const app = await payFor(way, bankOnly)
    await read('支付成功，正在等待商家确认')
    const again = app.reload()
    payAll(app)
    await way.buy()
    await read('上一笔支付已经成功，还要再付一笔吗？')
    await answer('不用了')
    await miss('再付一笔')
    // The two apps keep separate records, so they are added up: one payment before the reload and
    // none after it.
    expect([...app.sent('/notify'), ...again.sent('/notify')]).toHaveLength(1)
  },
)

test('an article that a reading card has paid for is not paid on its own as well', async () => {
  setLooks({ patience: 0.2, longest: 0.4 })
  const { sent } = await payFor(waysToPay['a reading card']!, bankOnly)
  await readAfterNotices('可能稍后才会显示')
  await tap('支付￥1.9')
  await read('上一笔已经支付成功，商家还没有确认。还要再付一笔吗？')
  // The tap on the article's price has raised the question without sending a second request.
  expect(sent('applet_information_pay')).toHaveLength(1)
})

test('the buying sheet that led to a paid order is closed', async () => {
  await payFor(waysToPay['a group']!)
  await readAfterNotices('参团的人')
  goBack()
  await isOn('/subpages0/groupGoodDetail/groupGoodDetail')
  // Shows that the page below is back, before the absence of a dialog is taken as proof.
  await expect.element(page.getByRole('button', { name: '选择团购人数' })).toBeVisible()
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
})

test('the sheet of a note that led to a paid order is closed', async () => {
  openApp('/pages/detail/imgText?imgTextId=113', { stored: mother })
  await tap('立即购买')
  // The page has a button of the same name, so the search is kept to the sheet.
  await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()
  await waysToPay['an order of a note']!.buy()
  await tap('完成付款')
  await isOn('/pages/mines/allItem')
  goBack()
  await isOn('/pages/detail/imgText')
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
})

describe('what the service hasn’t heard of is in doubt in other places, too', () => {
  const question = '上一笔已经支付成功，商家还没有确认。还要再付一笔吗？'

  test('an older order in the order list', async () => {
    setLooks({ patience: 0.2, longest: 0.4 })
    await payFor(waysToPay['an older order']!, bankOnly)
    await isOn('/pages/mines/allItem')
    await page.getByRole('button', { name: '去付款' }).first().click()
    await waysToPay['an order of a note']!.buy()
    await read(question)
  })

  test('a first membership where doctors are bought', async () => {
    setLooks({ patience: 0.2, longest: 0.4 })
    await payFor(waysToPay['a first membership']!, bankOnly)
    await isOn('/pages/information/doctorMy')
    const doctor = waysToPay['a private doctor']!
    navigate(doctor.route)
    await doctor.buy()
    await read(question)
  })
})

test('a renewal that the service heard of when nobody looked any more is asked about once', async () => {
  // A single look, at once, finds nothing; payAll comes after it, so the success goes unnoticed
  // until the next purchase.
  setLooks({ afterPaid: [0] })
  const way = waysToPay['a renewed membership']!
  const app = await payFor(way, bankOnly)
  await isOn('/pages/information/doctorMy')
  payAll(app)
  navigate(way.route)
  await way.buy()
  await read('上一笔支付已经成功，还要再付一笔吗？')
  await answer('再付一笔')
  await cashierAsks('365.00')
})

test('a first membership is not denied while the service doesn’t answer', async () => {
  setLooks({ patience: 1 })
  let isFirst = true
  // Returning undefined lets the services answer, and null gives no answer. The first request for
  // the membership succeeds and the later ones fail, which must not read as "not a member".
  const membership = () => {
    if (!isFirst) return null
    isFirst = false
  }
  const replies = { ...bankOnly, '/v2/vip/vipDetail': membership }
  await payFor(waysToPay['a first membership']!, replies)
  await tap('不等了')
  await isOn('/pages/information/doctorMy')
})

test('who has gone on reading about a course stays there once it is paid', async () => {
  setLooks()
  const app = await payFor(waysToPay['a lesson']!, bankOnly)
  await read('支付成功，正在等待商家确认')
  // She leaves the lesson before the service hears. The notice and the buying button must go, yet
  // she must not be pulled to another page.
  goBack()
  payAll(app)
  await miss('支付成功，正在等待商家确认')
  await miss('立即购买')
  await isOn('/pages/mines/course')
})

// Each row gives a way, the operation whose answer is replaced, and that answer. 'for good' keeps
// the answer even after the service has heard, so the payment has to be recognised although this
// operation doesn't change.
test.for([
  ['an exchange', 'applet_community_order_detail', granted({ statusNote: '等待买家付款' })],
  ['a pinned post', 'applet_community_submit_post', refused('请先付费')],
  ['a course', 'applet_order_detail', refused('订单不存在'), 'for good'],
  ['a first membership', '/v2/vip/vipDetail', { code: 200, data: { vipDetail: [] } }, 'for good'],
] as const)(
  '%s is told from an unpaid one by any words of %s',
  async ([name, asked, answer, lasts]) => {
    setLooks()
    let isHeard = false
    const way = waysToPay[name]!
    const app = await payFor(way, {
      ...bankOnly,
      [asked]: () => (isHeard && !lasts ? undefined : answer),
    })
    await readAfterNotices('支付成功，正在等待商家确认')
    // After 300 ms of such answers the notice must still stand: they count neither as paid nor as
    // the end of waiting.
    await pause(300)
    await read('支付成功，正在等待商家确认')
    payAll(app)
    isHeard = true
    await readAfterNotices(way.then)
    await miss('可能稍后才会显示')
  },
)
