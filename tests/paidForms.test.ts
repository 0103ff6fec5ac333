/*
 * Covers the time between paying a fee and the shop's learning of it, with a pinned post as the
 * example. The payment is remembered in localStorage under a "paidFee:" key, so the form can be
 * sent later, from another page or after a reload, without a second fee. `looks` sets how long the
 * app keeps asking, and `payAll` delivers the news that was held back. The tests count posts,
 * payments and submissions to show that one fee gives one post, in the right user's name.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { looks } from '@/composables/usePaymentLooks'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { pause } from '@/utils/pause'
import { expecting, granted, mother, openApp, refused } from './app'
import { answer } from './orders'
import { payAll, setLooks } from './payments'
import { goBack, isOn, miss, read, tap } from './user'
import { waysToPay } from './waysToPay'

const ownPosts = '/subpages/myPostList/myPostList'
const { route, buy } = waysToPay['a pinned post']!
const submission = 'applet_community_submit_post'
const waiting = '支付成功，正在等待商家确认'
/**
 * Answers the payment's notice without passing it on, so the shop goes on regarding the fee as
 * unpaid.
 */
const toldLater = { '/notify': { code: 200 } }

// The tests alter the shared `looks`, so each begins by setting them anew.
beforeEach(() => setLooks())

/** Pays for a pinned post, on top of the page that lists them. */
async function payForPost(replies: Record<string, unknown> = toldLater) {
  // The list is opened first, so that leaving the form leads back to it.
  const app = openApp(ownPosts, { stored: mother, replies })
  await isOn(ownPosts)
  navigate(route)
  await buy()
  await tap('完成付款')
  return app
}

/** As if the fee had been paid ten minutes ago. */
function agePayment() {
  const [key] = Object.keys(localStorage).filter((key) => key.startsWith('paidFee:'))
  const fee = storage.get<{ since: number }>(key!)
  // Moves the remembered moment back by 600,000 milliseconds and leaves the rest of the record as
  // it was.
  storage.set(key!, { ...fee, since: fee.since - 10 * 60_000 })
}

const postsOf = ({ world }: ReturnType<typeof openApp>, words: string) =>
  world.shop.posts.filter(({ content }) => content === words)

test.for([false, true])(
  'who leaves a paid form hears that it went out; told the app not to wait: %s',
  async (isTold) => {
    if (isTold) looks.patience = 0.2
    const app = await payForPost()
    await read(waiting)
    if (isTold) {
      await tap('不等了')
      await read('请稍后再提交一次')
    }
    goBack()
    await isOn(ownPosts)
    // The shop hears of the fee when the form has already been left, so the submission can't
    // depend on that page being open.
    payAll(app)
    await read('发布成功')
    await read('求推荐理发店')
    expect(postsOf(app, '求推荐理发店')).toHaveLength(1)
  },
)

test('who taps again after "不等了" has one post, as soon as the shop has heard', async () => {
  looks.patience = 0.2
  const app = await payForPost()
  await tap('不等了')
  await read('请稍后再提交一次')
  // With the short patience of before, the app might give up again before `payAll` is reached.
  looks.patience = 5
  await tap('立即发布￥2.00')
  await read(waiting)
  payAll(app)
  await answer('确定')
  await isOn(ownPosts)
  expect(postsOf(app, '求推荐理发店')).toHaveLength(1)
  // A single notice means a single payment: the second tap used the fee that was already paid.
  expect(app.sent('/notify')).toHaveLength(1)
})

test('a form that is written anew takes the place of the one that was left', async () => {
  const app = await payForPost()
  await read(waiting)
  goBack()
  await isOn(ownPosts)
  navigate(route)
  await page.getByPlaceholder('请输入要发布的内容').fill('重新写')
  await page.getByRole('switch').click()
  await tap('立即发布￥2.00')
  await read(waiting)
  await pause(200)
  payAll(app)
  await answer('确定')
  await read('重新写')
  // The one fee went to the new words, and the form left earlier must not be sent as well.
  expect(postsOf(app, '求推荐理发店')).toEqual([])
  expect(app.sent('/notify')).toHaveLength(1)
})

test('nothing goes out in the name of who signs in meanwhile', async () => {
  const { sent } = await payForPost()
  await read(waiting)
  for (const [key, value] of Object.entries(expecting)) storage.set(key, value)
  // The page's own writes raise no storage event in its window, so the test raises one by hand.
  dispatchEvent(new Event('storage'))
  await miss(waiting)
  // Absence can be judged just after some time in which a wrong submission would have gone out.
  await pause(300)
  expect(sent(submission).map(({ uid }) => uid)).not.toContain(expecting.uid)
})

test('a number that was used up unheard bars nobody from paying for the next form', async () => {
  // A promise that never settles: the request is recorded, but the page waits for its answer for
  // good.
  const replies: Record<string, unknown> = { [submission]: () => new Promise(() => {}) }
  const app = await payForPost(replies)
  await expect.poll(() => app.sent(submission)).toHaveLength(1)
  // The shop has taken it, and the phone has thrown the page away before the answer came.
  for (const charge of app.world.shop.charges.values()) charge.state = 'spent'
  // The reloaded page finds the payment remembered but old, and so asks whether to pay again
  // instead of merely waiting.
  agePayment()
  delete replies[submission]

  const { sent } = app.reload()
  await buy()
  await answer('再付一笔')
  await tap('完成付款')
  await read('发布成功')
  expect(sent('applet_city_post_pay')).toHaveLength(1)
})

describe('a number that was paid long ago', () => {
  async function tapLongAfter(replies?: Record<string, unknown>) {
    // Waiting ends by itself after a fraction of a second here, with no tap on "不等了".
    Object.assign(looks, { patience: 0.2, longest: 0.4 })
    const app = await payForPost({ ...toldLater, ...replies })
    await read('请稍后再提交一次')
    agePayment()
    await tap('立即发布￥2.00')
    return app
  }

  test('is kept by who gives up a second payment', async () => {
    const { world, sent } = await tapLongAfter()
    await answer('再付一笔')
    // The second payment is called off halfway. The record of the first must outlive this, as the
    // shop accepts that one in the end.
    await tap('暂不付款')
    await answer('确定')
    const [first] = world.payments.values()
    // Marked as paid before the shop is told by the call below; the next tap then goes through on
    // the first fee.
    first!.paid = true
    first!.onPaid()
    await tap('立即发布￥2.00')
    await read('发布成功')
    expect(sent('/notify')).toHaveLength(1)
  })

  test('is enough once the shop has taken the form, whatever its words', async () => {
    const answers = { [submission]: refused('请先支付') }
    // The answer is looked up at each request, so replacing the entry later changes what the next
    // tap gets.
    const { sent } = await tapLongAfter({ [submission]: () => answers[submission] })
    await answer('不用了')
    // The message in `em` differs from the usual one. Success must be read from the rest of the
    // answer, and no second payment may be started.
    answers[submission] = { ...granted({ msg: '发布成功' }), em: '已支付' }
    await tap('立即发布￥2.00')
    await read('发布成功')
    expect(sent('applet_city_post_pay')).toHaveLength(1)
  })
})
